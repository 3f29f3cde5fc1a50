using Stat = WeaponManager.WeaponStatID;
using State = WeaponPartMarker.State;

/// <summary>What the mission that the player is preparing for asks of a weapon.</summary>
public sealed record WeaponDemands(MissionWeaponSpec? Required, MissionWeaponSpec? Recommended)
{
    public static readonly WeaponDemands None = new(null, null);

    /// <summary>Null if any type will do.</summary>
    public string? WeaponType =>
        Required is { WeaponType: not "" } ? Required.WeaponType
        : Recommended is { WeaponType: not "" } ? Recommended.WeaponType
        : null;

    public bool ApplyTo(WeaponCardDefinition weapon) => (WeaponType ?? weapon.weaponType) == weapon.weaponType;

    /// <summary>A weapon without a part for a demanded statistic fails, though it has no weak part to show.</summary>
    public bool AreMetBy(WeaponCardDefinition weapon)
    {
        return ApplyTo(weapon) && PartTypes.All.Select(PartTypes.StatOf).All(IsMet);

        bool IsMet(Stat stat)
        {
            var value = WeaponManager.Instance.GetWeaponStat(weapon.friendlyID, stat);
            return Required?.CompareStat(stat, value) != false && Recommended?.CompareStat(stat, value) != false;
        }
    }

    /// <summary>How one of a weapon's statistics falls short. Like missions, it doesn't count the weapon's own buffs.</summary>
    public Shortfall Judge(WeaponCardDefinition weapon, Stat stat)
    {
        if (
            !ApplyTo(weapon) || WeaponManager.Instance.GetPartDefForStat(weapon.friendlyID, stat, out _) is not { } part
        )
            return default;
        var value = WeaponManager.Instance.GetWeaponStat(weapon.friendlyID, stat);
        return Against(Required, State.Required) ?? Against(Recommended, State.Suggested) ?? default;

        Shortfall? Against(MissionWeaponSpec? spec, State state) =>
            spec == null || spec.CompareStat(stat, value)
                ? null
                : new(
                    state,
                    spec.GetStat(stat),
                    spec.GetStatLevel(stat, part),
                    OutOfReach: !spec.CompareStat(
                        stat,
                        WeaponManager.Instance.GetMaxWeaponStat(weapon.friendlyID, stat)
                    )
                );
    }

    /// <summary>The types of the parts that the weapon has to improve.</summary>
    public IEnumerable<string> WeakParts(WeaponCardDefinition weapon) =>
        PartTypes.All.Where(type => Judge(weapon, PartTypes.StatOf(type)).State != State.None);

    /// <param name="Level">The level at which the part will do.</param>
    /// <param name="OutOfReach">Whether not even the best part will do.</param>
    public readonly record struct Shortfall(State State, float Wanted, int Level, bool OutOfReach);
}
