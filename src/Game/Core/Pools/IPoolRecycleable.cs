/// <summary>A script that is told when its object leaves a pool and returns to it.</summary>
public interface IPoolRecycleable
{
    /// <summary>Called when the object is prepared ahead of its first use.</summary>
    void PoolObject_Warmup();

    /// <summary>Called when the object has been handed out.</summary>
    void PoolObject_Start();

    /// <summary>Called when the object has been returned.</summary>
    void PoolObject_OnDestroy();
}
