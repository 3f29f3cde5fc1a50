namespace Ulvar;

/// <summary>Holds the objects that live outside the loaded scenes, below one holder for each kind.</summary>
public sealed class SceneManager : MonoSingletonAuto<SceneManager>
{
    readonly SceneObject[] holders = new SceneObject[Enum.GetValues<PartitionID>().Length];

    public static void AddToPartition(SceneObject thing, PartitionID id) => AddToPartition(thing.Transform, id);

    /// <summary>The object keeps its place in the world.</summary>
    public static void AddToPartition(Transform thing, PartitionID id) =>
        thing.Parent = Instance.holders[(int)id].Transform;

    public override void OnCreate()
    {
        var root = new SceneObject("[Partitions]");
        root.SurviveSceneLoads();
        foreach (var id in Enum.GetValues<PartitionID>())
        {
            var holder = new SceneObject($"[{(int)id}] Partition : {id}");
            holder.Transform.Parent = root.Transform;
            holders[(int)id] = holder;
        }
        foreach (var id in ProjectGlobals.HidePartitions())
            holders[(int)id].Active = false;
    }
}
