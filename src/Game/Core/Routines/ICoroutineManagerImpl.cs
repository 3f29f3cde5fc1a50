/// <summary>Makes the object beside an owner that runs the owner's routines, when it is first needed.</summary>
public sealed class ICoroutineManagerImpl(SceneObject goManagerOwner) : ICoroutineManager
{
    CoroutineManager? coroutineManager;

    /// <summary>A new one when the last has been destroyed with its scene.</summary>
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
