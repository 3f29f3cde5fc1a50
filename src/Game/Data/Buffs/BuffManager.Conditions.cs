using System.Globalization;
using static EquippedBuff;

public partial class BuffManager
{
    const float PlayerHealth = 100; // percent; conditions assume that the player is unhurt

    /// <summary>
    /// Whether all terms joined by "&amp;&amp;" hold. Each term may have alternatives, joined by "||". All of them are
    /// evaluated every time, so that the same random numbers are drawn whatever the result.
    /// </summary>
    public bool CheckStatCondition(ReadOnlySpan<char> condition, HitInfo? hitInfo, RandomType randType)
    {
        if (condition.IsEmpty)
            return true;
        var holds = true;
        foreach (var place in condition.Split("&&"))
        {
            var term = condition[place];
            var any = false;
            foreach (var alternative in term.Split("||"))
                any |= CheckStatConditionSingle(term[alternative], hitInfo, randType);
            holds &= any;
        }
        return holds;
    }

    /// <summary>One test, such as "Rand&lt;%25", "WeaponType=$rifle" or "GameMode=$arena".</summary>
    public bool CheckStatConditionSingle(ReadOnlySpan<char> test, HitInfo? hitInfo, RandomType randType)
    {
        if (Asks(test, "HP", out var rest))
        {
            Log.Error("CheckModifyStatCondition HP condition needs implementing");
            return Compare(PlayerHealth, rest);
        }
        if (Asks(test, "Rand", out rest))
            return randType == RandomType.random
                ? Compare(GlobalRandom.Range(0f, 100f), rest)
                : randType == RandomType.forceTrue;
        if (Asks(test, "EnemyType=$", out rest))
            return rest is "TODO"; // enemies have no types here: this placeholder matches all of them
        if (Asks(test, "WeaponType=$", out rest))
            return hitInfo?.attackingWeapon is { } weapon && rest.SequenceEqual(weapon.GetWeaponType());
        return Asks(test, "GameMode=$", out rest) && IsCurrentMissionType(rest);
    }

    bool IsCurrentMissionType(ReadOnlySpan<char> name)
    {
        var current =
            registeredMissionType.Length > 0 ? registeredMissionType : MissionManager.LastStartedMission.MissionType;
        return current.Length > 0
            && (name.SequenceEqual(current) || (name is "story" && MissionManager.IsStoryType(current)));
    }

    static bool Asks(ReadOnlySpan<char> test, string subject, out ReadOnlySpan<char> rest)
    {
        var start = test.IndexOf(subject);
        rest = start < 0 ? default : test[(start + subject.Length)..];
        return start >= 0;
    }

    /// <param name="comparison">Two characters for the operator, then a number.</param>
    static bool Compare(float value, ReadOnlySpan<char> comparison)
    {
        if (comparison.Length < 2 || !float.TryParse(comparison[2..], CultureInfo.InvariantCulture, out var other))
            return false;
        return comparison[..2] switch
        {
            "<%" => value < other,
            ">%" => value > other,
            "==" => value == other,
            _ => false,
        };
    }
}
