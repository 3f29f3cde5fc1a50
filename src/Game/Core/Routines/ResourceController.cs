using System.Collections;

/// <summary>A placed singleton that counts as busy while routines that it started are running.</summary>
public abstract class ResourceController<T> : MonoSingleton<T>, ICoroutineManager
    where T : ResourceController<T>
{
    ICoroutineManagerImpl? myCoroutineManager;

    ICoroutineManagerImpl Manager => myCoroutineManager ??= new ICoroutineManagerImpl(SceneObject);

    /// <summary>The routine runs on an object beside this one, so it goes on while this one is switched off.</summary>
    public override Routine StartCoroutine(IEnumerator e) => GetCoroutineManager().StartManagedCoroutine(e);

    public virtual int RunningCoroutines() => Manager.RunningCoroutines();

    public virtual CoroutineManager GetCoroutineManager() => Manager.GetCoroutineManager();

    public int ResourceBusyCount() => RunningCoroutines();

    public bool ResourceBusy() => RunningCoroutines() > 0;

    /// <summary>Logs the name of each routine that is running.</summary>
    public void TraceRunningCoroutines() => Manager.TraceRunningCoroutines();
}
