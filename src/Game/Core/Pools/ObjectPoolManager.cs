/// <summary>Keeps a pool of copies for each template, for objects that come and go often.</summary>
public sealed partial class ObjectPoolManager : MonoSingletonAuto<ObjectPoolManager>
{
    readonly Dictionary<SceneObject, ObjectPool> objectPools = [];

    /// <summary>The template's pool, which is created if necessary.</summary>
    public ObjectPool GetPool(SceneObject template)
    {
        if (!objectPools.TryGetValue(template, out var pool))
            objectPools[template] = pool = new ObjectPool(template);
        return pool;
    }

    public ObjectPool? TryGetPool(SceneObject template) => objectPools.GetValueOrDefault(template);

    /// <summary>Takes a copy from the template's pool; null if all that the pool may hold are in use.</summary>
    /// <param name="warmupPool">Only prepares the copy: it stays inactive and doesn't count as in use.</param>
    public SceneObject? Instantiate(
        SceneObject template,
        Vector3 translation,
        Quaternion rotation,
        Transform? parent = null,
        bool warmupPool = false
    ) => GetPool(template).Instantiate(translation, rotation, parent, warmupPool, InstantiateDisabled: false);

    /// <summary>Takes a copy, placed at the template's own local pose.</summary>
    public SceneObject? Instantiate(SceneObject template, bool warmupPool = false) =>
        Instantiate(
            template,
            template.Transform.LocalPosition,
            template.Transform.LocalRotation,
            parent: null,
            warmupPool
        );

    /// <summary>Takes a copy, placed at the template's own local pose and then moved below the parent.</summary>
    public SceneObject? Instantiate(SceneObject? template, Transform? parent) =>
        template.Alive()
            ? Instantiate(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent)
            : null;

    /// <summary>Takes a copy for the caller to activate.</summary>
    public SceneObject? InstantiateDisabled(
        SceneObject template,
        Vector3 translation,
        Quaternion rotation,
        Transform? parent
    ) => GetPool(template).Instantiate(translation, rotation, parent, warmupPool: false, InstantiateDisabled: true);

    public SceneObject? InstantiateDisabled(SceneObject template, Transform? parent = null) =>
        InstantiateDisabled(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent);

    /// <summary>Returns a copy to its pool. Destroys any other object, and then returns false.</summary>
    public bool Destroy(SceneObject? instance) => Destroy(instance, null);

    /// <param name="newParent">Where the copy waits, instead of in the pool's partition.</param>
    public bool Destroy(SceneObject? instance, Transform? newParent)
    {
        if (!instance.Alive())
            return false;
        if (instance.Get<PoolObject>()?.ObjectPool is { } pool)
        {
            pool.Destroy(instance, newParent);
            return true;
        }
        instance.Destroy();
        return false;
    }

    public IReadOnlyList<PoolObject>? PoolInstances(SceneObject template) => TryGetPool(template)?.PoolInstances();

    public bool IsPoolBusy(SceneObject template) => TryGetPool(template)?.IsBusy() == true;

    /// <summary>Sets the partition in which a template's free copies wait.</summary>
    public void SetWarmUpPartition(SceneObject template, PartitionID id) => GetPool(template).WarmUpPartition = id;

    /// <summary>Prepares copies ahead of their use, as many as the template requests.</summary>
    public void WarmUpPool(PoolObject obj)
    {
        var count = Math.Min(obj.maxInstances, obj.maxWarmUpInstances);
        if (count < 1)
            return;
        var template = obj.SceneObject;
        var partition = GetPool(template).WarmUpPartition;
        var warm = new List<SceneObject>(count);
        for (var i = 0; i < count; i++)
        {
            if (Instantiate(template, warmupPool: true) is not { } instance)
                break;
            Ulvar.SceneManager.AddToPartition(instance, partition);
            warm.Add(instance);
        }
        foreach (var instance in warm)
            Destroy(instance);
    }

    /// <summary>Warms up the pools of all loaded templates.</summary>
    public void WarmUpObjectPools() =>
        WarmUpObjectPools(Find.Everything<PoolObject>().FindAll(static obj => obj.ObjectPool == null));

    public void WarmUpObjectPools(IReadOnlyList<PoolObject> templates)
    {
        foreach (var template in templates)
            WarmUpPool(template);
    }

    /// <summary>Destroys all copies of a template.</summary>
    /// <param name="remove">Whether to remove the pool too. The next copy then creates a new one.</param>
    public void EmptyPool(SceneObject template, bool remove)
    {
        TryGetPool(template)?.DestroyInstances();
        if (remove)
            objectPools.Remove(template);
    }

    /// <summary>Drops all pools. Their copies stay where they are, but no longer belong to a pool.</summary>
    public void ReleaseAllPools()
    {
        foreach (var (template, pool) in objectPools)
        {
            if (!template.Alive())
                Log.Error($"ZOMG Pool Key is NULL! - {pool.DebugName()}");
            pool.Release();
        }
        objectPools.Clear();
    }
}
