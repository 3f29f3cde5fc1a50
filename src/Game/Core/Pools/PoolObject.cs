/// <summary>On a template, how large its pool is; on a copy, its place in the pool.</summary>
public sealed class PoolObject : ScriptComponent
{
    public int maxInstances = 16;
    public int maxWarmUpInstances = 8;
    public bool raisePoolEvents = true; // whether scripts hear when a copy is handed out and given back

    /// <summary>The copy's pool; none on a template.</summary>
    public ObjectPoolManager.ObjectPool? ObjectPool { get; set; }

    /// <summary>Whether the copy is free in its pool.</summary>
    public bool IsAvailable { get; set; }

    /// <summary>The copy's number in its pool, in the order of making.</summary>
    public int PoolID { get; set; }

    /// <summary>For those who name copies by what they are used for.</summary>
    public string PooledInstanceName { get; set; } = "";

    public void WarmUp(ObjectPoolManager mgr) => mgr.WarmUpPool(this);

    /// <summary>The template that this is a copy of; none on a template.</summary>
    public SceneObject? GetPrefab() => ObjectPool?.PrefabObject;

    public void OnPoolDestroyed() => ObjectPool = null;

    protected override void OnDestroyed() => ObjectPool?.InstanceDestroyed(this);
}
