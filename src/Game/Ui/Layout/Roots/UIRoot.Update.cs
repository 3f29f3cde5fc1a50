// The work of a frame. It runs early, so that scripts find the layout after the touches' changes, and again late, so
// that the scripts' changes appear in this frame's picture.
public partial class UIRoot
{
    /// <summary>Arranging may require measuring again, as when pages learn the size of their viewer.</summary>
    const int LayoutCycles = 2;

    readonly Queue<UIElement> measureQueue = new();
    readonly Queue<UIElement> arrangeQueue = new();
    bool updating;

    /// <summary>Changes whenever something different may have come under a still pointer.</summary>
    public static int LayoutVersion { get; private set; }

    /// <summary>Whether something in the tree has changed since the last update.</summary>
    public bool RequiresUpdate { get; set; } = true;

    /// <summary>Lays out and renders at once.</summary>
    public override void ForceUpdate()
    {
        if (this.Alive())
            UpdateUI();
    }

    public void UpdateUI()
    {
        if (passthrough || updating)
            return;
        updating = true;
        LayoutVersion++;
        try
        {
            LayOut(FitToCamera());
            RequiresUpdate = measureQueue.Count > 0 || arrangeQueue.Count > 0;
            UIClipper.ResetClippingInfo();
            Render();
            if (modal)
                CoverEverything();
        }
        finally
        {
            updating = false;
        }
    }

    internal void QueueMeasure(UIElement element)
    {
        if (element.measureQueuedAt == this)
            return;
        element.measureQueuedAt = this;
        measureQueue.Enqueue(element);
    }

    internal void QueueArrange(UIElement element)
    {
        if (element.arrangeQueuedAt == this)
            return;
        element.arrangeQueuedAt = this;
        arrangeQueue.Enqueue(element);
    }

    protected override void OnFrame()
    {
        if (RequiresUpdate)
            UpdateUI();
    }

    protected override void OnLateFrame()
    {
        if (RequiresUpdate)
            UpdateUI();
        if (ViewportClipAdjust && !passthrough)
            KeepViewportOnScreen();
    }

    void LayOut(Size available)
    {
        Measure(available);
        Arrange(new Rect(0, 0, available.Width, available.Height));
        for (var cycle = 0; cycle < LayoutCycles; cycle++)
        {
            DrainMeasureQueue();
            DrainArrangeQueue();
        }
    }

    void DrainMeasureQueue()
    {
        while (measureQueue.TryDequeue(out var element))
        {
            if (element.measureQueuedAt != this)
                continue;
            element.measureQueuedAt = null;
            if (element.ActiveInHierarchy)
                element.Measure(element.PreviousConstraint);
        }
    }

    void DrainArrangeQueue()
    {
        while (arrangeQueue.TryDequeue(out var element))
        {
            if (element.arrangeQueuedAt != this)
                continue;
            element.arrangeQueuedAt = null;
            if (element.ActiveInHierarchy)
                element.Arrange(element.FinalRect);
        }
    }
}
