using System.Collections;
using Ulvar;

/// <summary>Runs routines for an owner that needs to know how many are still running.</summary>
public sealed class CoroutineManager : ScriptComponent
{
    readonly List<ManagedRoutine> managedRunning = [];
    readonly Dictionary<Type, int> instanceIDs = [];

    public Routine StartManagedCoroutine(IEnumerator e)
    {
        var type = e.GetType();
        var id = CreateInstanceID(type);
        var routine = StartCoroutine(e);
        managedRunning.Add(new ManagedRoutine(routine, type, id));
        return routine;
    }

    public int RunningCoroutines()
    {
        Prune();
        return managedRunning.Count;
    }

    /// <summary>Logs the names of all running routines.</summary>
    public void TraceRunningCoroutines()
    {
        Prune();
        foreach (var managed in managedRunning)
            Log.Error(managed.Type.FullName!, this);
    }

    /// <summary>The next number for a kind of routine. Each kind starts at a random number.</summary>
    public int CreateInstanceID(Type t)
    {
        if (!instanceIDs.TryGetValue(t, out var id))
            id = Rand.RandomInt();
        instanceIDs[t] = id + 1;
        return id;
    }

    protected override void OnFrame() => Prune();

    void Prune() => managedRunning.RemoveAll(static managed => managed.Routine.Finished);

    /// <summary>The class of a routine identifies it; the number distinguishes its runs.</summary>
    readonly record struct ManagedRoutine(Routine Routine, Type Type, int InstanceID);
}
