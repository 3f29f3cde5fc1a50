/// <summary>Lets developers write over the picture: calls every registered callback once a frame.</summary>
public sealed class DebugOverlayManager : MonoSingletonAuto<DebugOverlayManager>
{
    public bool debugEnable = true;

    readonly List<PerformOverlayDelegate> delegateList = [];
    /// <summary>
    /// Kept between frames so that drawing needn't allocate a new list each time.
    /// </summary>
    readonly List<PerformOverlayDelegate> delegateListTempClone = [];

    public delegate void PerformOverlayDelegate();

    /// <summary>
    /// Adding the same callback twice still runs it once per frame.
    /// </summary>
    public static void Add(PerformOverlayDelegate callback) => Instance.delegateList.AddUnique(callback);

    public static void Remove(PerformOverlayDelegate callback)
    {
        if (ValidInstance())
            Instance.delegateList.Remove(callback);
    }

    protected override void OnEnabled() => Overlay.Drawing += Perform;

    protected override void OnDisabled() => Overlay.Drawing -= Perform;

    void Perform()
    {
        if (!debugEnable)
            return;
        // A copy, because callbacks may add and remove others.
        delegateListTempClone.Clear();
        // A callback removed by an earlier one still runs this frame, and one added now waits for
        // the next.
        delegateListTempClone.AddRange(delegateList);
        // Restored after each callback, so that a changed matrix, colour or depth doesn't carry
        // over to the next one or to later drawing.
        var (matrix, colour, depth) = (Overlay.Matrix, Overlay.Colour, Overlay.Depth);
        foreach (var callback in delegateListTempClone)
        {
            callback();
            (Overlay.Matrix, Overlay.Colour, Overlay.Depth) = (matrix, colour, depth);
        }
    }
}
