/// <summary>On a template: the settings of its pool. On a copy: its state in the pool.</summary>
public sealed class PoolObject : ScriptComponent
{
    public int maxInstances = 16;
    public int maxWarmUpInstances = 8;
    public bool raisePoolEvents = true; // whether scripts are told when a copy is handed out and returned

    /// <summary>The copy's pool; null on a template.</summary>
    public ObjectPoolManager.ObjectPool? ObjectPool { get; set; }

    /// <summary>Whether the copy is free in its pool.</summary>
    public bool IsAvailable { get; set; }

    /// <summary>The copy's number in its pool, in order of creation.</summary>
    public int PoolID { get; set; }

    /// <summary>A name for the copy's present use.</summary>
    public string PooledInstanceName { get; set; } = "";

    public void WarmUp(ObjectPoolManager mgr) => mgr.WarmUpPool(this);

    /// <summary>The template of this copy; null on a template.</summary>
    public SceneObject? GetPrefab() => ObjectPool?.PrefabObject;

    public void OnPoolDestroyed() => ObjectPool = null;

    protected override void OnDestroyed() => ObjectPool?.InstanceDestroyed(this);
}
