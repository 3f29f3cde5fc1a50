/// <summary>How one part of a weapon looks at one level.</summary>
public sealed class WeaponPrefabSet
{
    public string friendlyID = ""; // of the set; empty for that of the record before
    public int level;
    public string setType = "";
    public string prefab = "";
    public string scopeOverlayPrefab = "";
}
