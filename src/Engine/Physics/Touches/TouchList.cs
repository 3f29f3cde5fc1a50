namespace Vaskel;

/// <summary>What a script's object touches, and what has changed since the last update.</summary>
abstract class TouchList(ScriptComponent script)
{
    public ScriptComponent Script => script;

    /// <summary>Finds what is touched now, and tells the script.</summary>
    public abstract void Update();
}

/// <typeparam name="T">What the script is told about.</typeparam>
abstract class TouchList<T>(ScriptComponent script) : TouchList(script)
    where T : class
{
    Comparison<T>? order;

    /// <summary>Everything that was touched at the last update.</summary>
    protected List<T> Before { get; private set; } = [];

    protected List<T> Now { get; private set; } = [];

    public override void Update()
    {
        if (!Script.Running)
            return;
        Now.Clear();
        Look();
        // Trees and hash tables have no reliable order.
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
            return; // an earlier call has switched it off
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
