/// <summary>A script that hears when its object comes out of a pool and goes back.</summary>
public interface IPoolRecycleable
{
    /// <summary>The object is being made ready, ahead of its first use.</summary>
    void PoolObject_Warmup();

    /// <summary>The object has been handed out.</summary>
    void PoolObject_Start();

    /// <summary>The object has been given back.</summary>
    void PoolObject_OnDestroy();
}
