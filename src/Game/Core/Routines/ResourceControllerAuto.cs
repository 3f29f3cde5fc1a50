using System.Collections;

/// <summary>A singleton made on demand that counts as busy while routines that it started are running.</summary>
public abstract class ResourceControllerAuto<T> : MonoSingletonAuto<T>, ICoroutineManager
    where T : ResourceControllerAuto<T>, new()
{
    ICoroutineManagerImpl? myCoroutineManager;

    /// <summary>
    /// The routine counts, and runs on an object beside this one, so it goes on while this one is switched off. Those that
    /// are started on the controller as on any script, such as delayed calls, don't count and end with it.
    /// </summary>
    public new Routine StartCoroutine(IEnumerator e) => GetCoroutineManager().StartManagedCoroutine(e);

    public virtual int RunningCoroutines() => GetCoroutineManager().RunningCoroutines();

    public virtual CoroutineManager GetCoroutineManager() =>
        (myCoroutineManager ??= new ICoroutineManagerImpl(SceneObject)).GetCoroutineManager();

    public int ResourceBusyCount() => RunningCoroutines();

    public bool ResourceBusy() => RunningCoroutines() > 0;
}
