namespace Vaskel;

/// <summary>What a script's object touches: who is new, who is still there and who has gone since the last look.</summary>
abstract class TouchList(ScriptComponent script)
{
    public ScriptComponent Script => script;

    /// <summary>Looks again, and tells the script.</summary>
    public abstract void Update();
}

/// <typeparam name="T">What the script is told of.</typeparam>
abstract class TouchList<T>(ScriptComponent script) : TouchList(script)
    where T : class
{
    Comparison<T>? order;

    /// <summary>What was touched when this look began.</summary>
    protected List<T> Before { get; private set; } = [];

    protected List<T> Now { get; private set; } = [];

    public override void Update()
    {
        if (!Script.Running)
            return;
        Now.Clear();
        Look();
        // Trees and hash tables have no order worth relying on.
        Now.Sort(order ??= (a, b) => OrderOf(a).CompareTo(OrderOf(b)));
        foreach (var touch in Now)
            Tell(touch, Before.Contains(touch) ? Phase.Stay : Phase.Enter);
        foreach (var touch in Before)
        {
            if (!Now.Contains(touch))
                Tell(touch, Phase.Exit);
        }
        (Before, Now) = (Now, Before);
    }

    protected enum Phase
    {
        Enter,
        Stay,
        Exit,
    }

    /// <summary>Adds everything that the script's object touches to <see cref="Now"/>, once each.</summary>
    protected abstract void Look();

    protected abstract int OrderOf(T touch);

    protected abstract void Call(T touch, Phase phase);

    void Tell(T touch, Phase phase)
    {
        if (!Script.Running)
            return; // one of the calls before has switched it off
        try
        {
            Call(touch, phase);
        }
        catch (Exception error)
        {
            Log.Exception(error, Script);
        }
    }
}
