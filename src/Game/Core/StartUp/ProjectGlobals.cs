/// <summary>What this project tells the framework: names, sizes and choices.</summary>
public static class ProjectGlobals
{
    /// <summary>The kinds of object that stay when the others are cleared away between levels.</summary>
    public static PartitionID[] PersistentPartitions() =>
        [PartitionID.SceneGroups, PartitionID.Persistent, PartitionID.CraftWeapons];

    /// <summary>The kinds of object that start out inactive.</summary>
    public static PartitionID[] HidePartitions() => [];
}
