/// <summary>One line of what a weapon can do: a name and a value.</summary>
public sealed class XUISalesInfoStat : XUIWidget
{
    public UITextBlock uiTextBlockStatName = null!;
    public UITextBlock uiTextBlockStatValue = null!;

    /// <summary>
    /// The range runs from the weapon's lowest to its highest value. NowAndBest compares the
    /// formatted texts, so "12" and "20" give "12 / 20", but two values that format alike give a
    /// single figure.
    /// </summary>
    public void PopulateStat(WeaponCardDefinition weapon, WeaponManager.WeaponStatID statID) =>
        PopulateStatRaw(
            PartTypes.NameOf(statID),
            WeaponFacts.NowAndBest(
                PartTypes.Format(statID, WeaponManager.Instance.GetMinWeaponStat(weapon.friendlyID, statID)),
                PartTypes.Format(statID, WeaponManager.Instance.GetMaxWeaponStat(weapon.friendlyID, statID))
            )
        );

    /// <param name="name">Such as "RateOfFire".</param>
    public void PopulateStat(string name, string value) =>
        PopulateStatRaw(TextManager.Msg($"TX_WEAPON_Statistic_{name}"), value);

    /// <summary>
    /// Takes finished text; both overloads above look up the name first.
    /// </summary>
    public void PopulateStatRaw(string name, string value) =>
        (uiTextBlockStatName.Text, uiTextBlockStatValue.Text) = (name, value);
}
