using System.Collections;

/// <summary>
/// A handle for long work. Whoever does the work marks it as waiting in the meantime; whoever needs the result yields
/// the handle in a routine or checks it.
/// </summary>
public class UlvarYieldInstruction(string id) : CustomYieldInstruction
{
    string iid = id;
    bool asyncOpWaiting;
    bool brokeOff;

    public UlvarYieldInstruction()
        : this("????") { }

    public override bool keepWaiting => asyncOpWaiting;

    /// <summary>Whether the work was broken off. The log says why, and there is no result.</summary>
    public bool Failed => brokeOff && !asyncOpWaiting;

    /// <param name="id">The work's name in log lines.</param>
    public void SetYieldInstructionID(string id) => iid = id;

    public void SetWaiting() => asyncOpWaiting = true;

    /// <summary>Marks the work as done. Its results must be there by now.</summary>
    public void ClearWaiting() => asyncOpWaiting = false;

    /// <summary>Does the work as a routine. Waiting routines continue when it ends, even if it failed.</summary>
    public IEnumerator During(IEnumerator work)
    {
        (asyncOpWaiting, brokeOff) = (true, true);
        try
        {
            while (work.MoveNext())
                yield return work.Current;
            brokeOff = false;
        }
        finally
        {
            (work as IDisposable)?.Dispose();
            ClearWaiting();
        }
    }

    public override string ToString() => $"YI : {iid}";
}

/// <summary>A handle for long work with a single result.</summary>
public class UlvarYieldInstruction<T>(T param, string id) : UlvarYieldInstruction($"YieldInstructionParam : {id}")
{
    T returnParam = param;

    public UlvarYieldInstruction(string id)
        : this(default!, id) { }

    public void SetParam(T value) => returnParam = value;

    public T Param() => returnParam;
}
