/// <summary>
/// The handle of long work. Whoever does the work marks it as waiting meanwhile; whoever needs the result yields the
/// handle from a routine, or asks it.
/// </summary>
public class UlvarYieldInstruction(string id) : CustomYieldInstruction
{
    string iid = id;
    bool asyncOpWaiting;

    public UlvarYieldInstruction()
        : this("????") { }

    public override bool keepWaiting => asyncOpWaiting;

    /// <param name="id">Names the work in log lines.</param>
    public void SetYieldInstructionID(string id) => iid = id;

    public void SetWaiting() => asyncOpWaiting = true;

    /// <summary>The work is done; its results have to be there by now.</summary>
    public void ClearWaiting() => asyncOpWaiting = false;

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
