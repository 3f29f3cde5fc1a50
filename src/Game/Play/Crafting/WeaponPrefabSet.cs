/// <summary>How one part of a weapon looks at one level.</summary>
public sealed class WeaponPrefabSet
{
    public string friendlyID = ""; // the set's id; if empty, that of the previous record
    public int level;
    public string setType = "";
    public string prefab = "";
    public string scopeOverlayPrefab = "";
}
