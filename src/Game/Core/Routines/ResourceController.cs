using System.Collections;

/// <summary>A placed singleton that counts as busy while its own routines are running.</summary>
public abstract class ResourceController<T> : MonoSingleton<T>, ICoroutineManager
    where T : ResourceController<T>
{
    CoroutineHost? myCoroutineManager;

    CoroutineHost Manager => myCoroutineManager ??= new CoroutineHost(SceneObject);

    /// <summary>
    /// Starts a routine that counts as busy. It runs on an object beside this one, so it continues while this one is
    /// off. Routines started as on any other script, such as delayed calls, don't count and end with this object.
    /// </summary>
    public new Routine StartCoroutine(IEnumerator e) => GetCoroutineManager().StartManagedCoroutine(e);

    public virtual int RunningCoroutines() => Manager.RunningCoroutines();

    public virtual CoroutineManager GetCoroutineManager() => Manager.GetCoroutineManager();

    public int ResourceBusyCount() => RunningCoroutines();

    public bool ResourceBusy() => RunningCoroutines() > 0;

    /// <summary>Logs the names of all running routines.</summary>
    public void TraceRunningCoroutines() => Manager.TraceRunningCoroutines();
}
