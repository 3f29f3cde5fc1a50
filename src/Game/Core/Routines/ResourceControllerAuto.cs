using System.Collections;

/// <summary>A singleton created on demand that counts as busy while its own routines are running.</summary>
public abstract class ResourceControllerAuto<T> : MonoSingletonAuto<T>, ICoroutineManager
    where T : ResourceControllerAuto<T>, new()
{
    CoroutineHost? myCoroutineManager;

    /// <summary>
    /// Starts a routine that counts as busy. It runs on an object beside this one, so it continues while this one is
    /// off. Routines started as on any other script, such as delayed calls, don't count and end with this object.
    /// </summary>
    public new Routine StartCoroutine(IEnumerator e) => GetCoroutineManager().StartManagedCoroutine(e);

    public virtual int RunningCoroutines() => GetCoroutineManager().RunningCoroutines();

    public virtual CoroutineManager GetCoroutineManager() =>
        (myCoroutineManager ??= new CoroutineHost(SceneObject)).GetCoroutineManager();

    public int ResourceBusyCount() => RunningCoroutines();

    public bool ResourceBusy() => RunningCoroutines() > 0;
}
