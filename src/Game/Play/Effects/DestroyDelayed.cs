/// <summary>Removes its object after some seconds: to its pool, for good, or only from sight.</summary>
public sealed class DestroyDelayed : ScriptComponent, IPoolRecycleable
{
    public float delay;
    public bool destroyOnTimeout = true; // otherwise the object is only switched off

    float? delayTimer; // seconds left; null before the countdown has begun

    public void InitialiseDestroyDelayed(float delay) => delayTimer = this.delay = delay;

    public void ForceTime(float time) => delayTimer = time;

    public void ForceTimeout()
    {
        delayTimer = 0;
        if (destroyOnTimeout)
            ObjectPoolManager.Instance.Destroy(SceneObject);
        else
            SceneObject.Active = false;
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() => delayTimer = delay;

    public void PoolObject_OnDestroy() => delayTimer = null;

    protected override void OnFrame()
    {
        delayTimer = (delayTimer ?? delay) - Time.Delta;
        if (delayTimer <= 0)
            ForceTimeout();
    }
}
