/// <summary>Runs an owner's routines on an object beside it, which is created when first needed.</summary>
public sealed class CoroutineHost(SceneObject goManagerOwner) : ICoroutineManager
{
    CoroutineManager? coroutineManager;

    /// <summary>Creates a new manager if the last one was destroyed with its scene.</summary>
    public CoroutineManager GetCoroutineManager()
    {
        if (coroutineManager.Alive())
            return coroutineManager;
        var proxy = new SceneObject($"{goManagerOwner.Name}CoroutineProxy", goManagerOwner.Scene);
        proxy.Transform.Parent = goManagerOwner.Transform.Parent;
        return coroutineManager = proxy.Add<CoroutineManager>();
    }

    public int RunningCoroutines() => GetCoroutineManager().RunningCoroutines();

    public void TraceRunningCoroutines() => GetCoroutineManager().TraceRunningCoroutines();
}
