using System.Collections;

namespace Vaskel;

/// <summary>Long work in steps: the handle of an enumerator that the engine advances for its host component.</summary>
public sealed class Routine
{
    internal readonly ScriptComponent host;
    internal readonly IEnumerator steps;

    internal CustomYieldInstruction? instruction; // what the routine waits for
    internal List<Routine>? waiters;
    internal Routine? part; // an enumerator that the routine has yielded, and that ends with it
    internal bool stepping;
    internal int place; // its index among the host's routines

    internal Routine(ScriptComponent host, IEnumerator steps)
    {
        this.host = host;
        this.steps = steps;
    }

    public bool Finished { get; internal set; }

    /// <summary>
    /// Ends the routine where it is, along with the enumerators that it has yielded; their "finally" blocks run.
    /// Routines that wait for it continue.
    /// </summary>
    public void Stop()
    {
        if (!Finished)
            Engine.Current.Routines.End(this);
    }
}
