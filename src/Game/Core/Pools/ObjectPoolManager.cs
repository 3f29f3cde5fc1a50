/// <summary>Keeps a pool of copies for each template, for objects that come and go often.</summary>
public sealed partial class ObjectPoolManager : MonoSingletonAuto<ObjectPoolManager>
{
    readonly Dictionary<SceneObject, ObjectPool> objectPools = [];

    /// <summary>The template's pool, made when there is none yet.</summary>
    public ObjectPool GetPool(SceneObject template)
    {
        if (!objectPools.TryGetValue(template, out var pool))
            objectPools[template] = pool = new ObjectPool(template);
        return pool;
    }

    public ObjectPool? TryGetPool(SceneObject template) => objectPools.GetValueOrDefault(template);

    /// <summary>Takes a copy out of the template's pool; none when all that the pool may hold are in use.</summary>
    /// <param name="warmupPool">Takes it only to make it ready: it stays inactive and does not count as in use.</param>
    public SceneObject? Instantiate(
        SceneObject template,
        Vector3 translation,
        Quaternion rotation,
        Transform? parent = null,
        bool warmupPool = false
    ) => GetPool(template).Instantiate(translation, rotation, parent, warmupPool, InstantiateDisabled: false);

    /// <summary>Takes a copy at the template's own local pose.</summary>
    public SceneObject? Instantiate(SceneObject template, bool warmupPool = false) =>
        Instantiate(
            template,
            template.Transform.LocalPosition,
            template.Transform.LocalRotation,
            parent: null,
            warmupPool
        );

    /// <summary>Takes a copy at the template's own local pose, then moves it below the parent.</summary>
    public SceneObject? Instantiate(SceneObject? template, Transform? parent) =>
        template.Alive()
            ? Instantiate(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent)
            : null;

    /// <summary>Takes a copy that the caller will activate.</summary>
    public SceneObject? InstantiateDisabled(
        SceneObject template,
        Vector3 translation,
        Quaternion rotation,
        Transform? parent
    ) => GetPool(template).Instantiate(translation, rotation, parent, warmupPool: false, InstantiateDisabled: true);

    public SceneObject? InstantiateDisabled(SceneObject template, Transform? parent = null) =>
        InstantiateDisabled(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent);

    /// <summary>Gives a copy back to its pool; anything else is destroyed, and the answer is false.</summary>
    public bool Destroy(SceneObject? instance) => Destroy(instance, null);

    /// <param name="newParent">Where the copy waits, in place of the pool's partition.</param>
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

    /// <summary>Chooses where the free copies of a template wait.</summary>
    public void SetWarmUpPartition(SceneObject template, PartitionID id) => GetPool(template).WarmUpPartition = id;

    /// <summary>Makes copies ready ahead of their use, as many as the template asks for.</summary>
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

    /// <summary>Warms up the pools of all templates that are loaded.</summary>
    public void WarmUpObjectPools() =>
        WarmUpObjectPools(Find.Everything<PoolObject>().FindAll(static obj => obj.ObjectPool == null));

    public void WarmUpObjectPools(IReadOnlyList<PoolObject> templates)
    {
        foreach (var template in templates)
            WarmUpPool(template);
    }

    /// <summary>Destroys all copies of a template.</summary>
    /// <param name="remove">Forgets the pool too; the next copy makes a new one.</param>
    public void EmptyPool(SceneObject template, bool remove)
    {
        TryGetPool(template)?.DestroyInstances();
        if (remove)
            objectPools.Remove(template);
    }

    /// <summary>Forgets all pools. Their copies stay where they are, and belong to no pool any more.</summary>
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
