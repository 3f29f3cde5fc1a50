// UNFINISHED: it has no template yet, and shows nothing.
/// <summary>A line with the name and the value of a statistic.</summary>
public sealed class XUISalesInfoStat : XUIWidget
{
    public void PopulateStat(WeaponCardDefinition def, WeaponManager.WeaponStatID id) { }

    public void PopulateStat(string name, string value) { }

    public void PopulateStatRaw(string name, string value) { }
}
