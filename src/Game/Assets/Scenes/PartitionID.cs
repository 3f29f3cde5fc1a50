/// <summary>The kinds of objects that live outside the loaded scenes.</summary>
public enum PartitionID
{
    WarmUpPool = 0,
    SceneGroups = 1,
    Persistent = 2,
    CraftWeapons = 3,
    VFX = 4,
    Skins = 5,
    Spawned = 6,
    DynamicHUD = 7,
}
