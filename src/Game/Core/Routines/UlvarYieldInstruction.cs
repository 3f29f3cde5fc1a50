using System.Collections;

/// <summary>
/// The handle of long work. Whoever does the work marks it as waiting meanwhile; whoever needs the result yields the
/// handle from a routine, or asks it.
/// </summary>
public class UlvarYieldInstruction(string id) : CustomYieldInstruction
{
    string iid = id;
    bool asyncOpWaiting;
    bool brokeOff;

    public UlvarYieldInstruction()
        : this("????") { }

    public override bool keepWaiting => asyncOpWaiting;

    /// <summary>The work broke off, and the log says why. Whoever needs its result has to do without.</summary>
    public bool Failed => brokeOff && !asyncOpWaiting;

    /// <param name="id">Names the work in log lines.</param>
    public void SetYieldInstructionID(string id) => iid = id;

    public void SetWaiting() => asyncOpWaiting = true;

    /// <summary>The work is done; its results have to be there by now.</summary>
    public void ClearWaiting() => asyncOpWaiting = false;

    /// <summary>Does the work, as a routine. Whoever waits for it goes on when it has ended, however that came.</summary>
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

/// <summary>The handle of long work that has one result.</summary>
public class UlvarYieldInstruction<T>(T param, string id) : UlvarYieldInstruction($"YieldInstructionParam : {id}")
{
    T returnParam = param;

    public UlvarYieldInstruction(string id)
        : this(default!, id) { }

    public void SetParam(T value) => returnParam = value;

    public T Param() => returnParam;
}
