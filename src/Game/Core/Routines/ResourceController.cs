using System.Collections;

/// <summary>A placed singleton that counts as busy while routines that it started are running.</summary>
public abstract class ResourceController<T> : MonoSingleton<T>, ICoroutineManager
    where T : ResourceController<T>
{
    ICoroutineManagerImpl? myCoroutineManager;

    ICoroutineManagerImpl Manager => myCoroutineManager ??= new ICoroutineManagerImpl(SceneObject);

    /// <summary>
    /// The routine counts, and runs on an object beside this one, so it goes on while this one is switched off. Those that
    /// are started on the controller as on any script, such as delayed calls, don't count and end with it.
    /// </summary>
    public new Routine StartCoroutine(IEnumerator e) => GetCoroutineManager().StartManagedCoroutine(e);

    public virtual int RunningCoroutines() => Manager.RunningCoroutines();

    public virtual CoroutineManager GetCoroutineManager() => Manager.GetCoroutineManager();

    public int ResourceBusyCount() => RunningCoroutines();

    public bool ResourceBusy() => RunningCoroutines() > 0;

    /// <summary>Logs the name of each routine that is running.</summary>
    public void TraceRunningCoroutines() => Manager.TraceRunningCoroutines();
}
