namespace Ulvar;

/// <summary>
/// Holds the objects that live outside the loaded scenes, in one partition for each kind. Only a flush empties them.
/// </summary>
public sealed class SceneManager : MonoSingletonAuto<SceneManager>
{
    readonly Partition[] partitions = new Partition[Enum.GetValues<PartitionID>().Length];
    readonly List<string> registeredScenes = [];

    /// <summary>Whether to load scenes with small textures.</summary>
    public static bool Use512Scenes => DeviceSettings.UseSmallMemoryModel;

    public static void AddToPartition(SceneObject thing, PartitionID id) => AddToPartition(thing.Transform, id);

    /// <summary>Keeps the object's position in the world.</summary>
    public static void AddToPartition(Transform thing, PartitionID id) => thing.Parent = GetPartition(id).Transform;

    /// <summary>The parent of all objects of that kind.</summary>
    public static SceneObject GetPartition(PartitionID id) => Instance.partitions[(int)id].Root;

    /// <summary>The first object with that name in the partition, active or not.</summary>
    public static SceneObject? FindInPartition(PartitionID id, string name) =>
        Helper.FindInChildren(GetPartition(id), name);

    public static SceneObject? FindInPartitions(string name)
    {
        foreach (var partition in Instance.partitions)
        {
            if (Helper.FindInChildren(partition.Root, name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Destroys everything in the partitions, except what persists.</summary>
    public static void FlushPartitions()
    {
        foreach (var id in Enum.GetValues<PartitionID>())
            FlushPartition(id);
    }

    public static void FlushPartition(PartitionID id)
    {
        if (!ValidInstance())
            return;
        var partition = Instance.partitions[(int)id];
        if (!partition.Persists)
            Helper.DestroyAllChildren(partition.Root);
    }

    public override void OnCreate()
    {
        var root = new SceneObject("[Partitions]");
        root.SurviveSceneLoads();
        var persistent = ProjectGlobals.PersistentPartitions();
        foreach (var id in Enum.GetValues<PartitionID>())
        {
            var holder = new SceneObject($"[{(int)id}] Partition : {id}");
            holder.Transform.Parent = root.Transform;
            partitions[(int)id] = new Partition(holder, persistent.Contains(id));
        }
        foreach (var id in ProjectGlobals.HidePartitions())
            partitions[(int)id].Root.Active = false;
    }

    /// <summary>Records a name for anyone who asks which scenes are in use.</summary>
    public void RegisterScene(string name) => registeredScenes.Add(name);

    public void DeRegisterScene(string name) => registeredScenes.Remove(name);

    public bool SceneRegistered(string name) => registeredScenes.Contains(name);

    readonly record struct Partition(SceneObject Root, bool Persists);
}
