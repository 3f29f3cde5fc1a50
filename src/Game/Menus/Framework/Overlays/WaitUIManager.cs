/// <summary>Blocks the menus while anybody waits for something, and shows a spinner once that has gone on for a while.</summary>
public sealed class WaitUIManager : MonoSingletonAuto<WaitUIManager>, IGameFlow
{
    /// <summary>Asks for <see cref="SpinnerVisDelay"/>.</summary>
    public const float UsualDelay = -1;

    const float NoCountdown = -1;

    static readonly int[] candidateLayers =
    [
        MenuLayers.Main,
        MenuLayers.Overlay,
        MenuLayers.Shop,
        MenuLayers.Confirmation,
    ];

    int waitCount;
    float spinnerTimer = NoCountdown;

    static SceneObject? Spinner => Helper.FindInChildren(GetDialog(), "Border:Wait");

    /// <summary>Seconds of waiting before the spinner shows.</summary>
    public float SpinnerVisDelay { get; set; } = 2;

    public static SceneObject? GetDialog() =>
        MenuController.Current?.uiCommonElements?.uiElement_waitDialog is { } dialog && dialog.Alive()
            ? dialog.SceneObject
            : null;

    public bool GetIsWaiting() => waitCount > 0;

    public bool SpinnerUIIsShowing() => Spinner is { ActiveInHierarchy: true };

    /// <param name="visibilityDelaySecs">Seconds until the spinner shows; only the first waiter's value counts.</param>
    public void PushWaitState(float visibilityDelaySecs)
    {
        if (waitCount++ == 0)
            ShowDialog(visibilityDelaySecs);
    }

    public void PopWaitState()
    {
        if (waitCount > 0 && --waitCount == 0)
            DismissDialog();
    }

    public void FlushWaitStack()
    {
        if (waitCount == 0)
            return;
        waitCount = 0;
        DismissDialog();
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        FlushWaitStack();
        return null;
    }

    protected override void OnFrame()
    {
        if (spinnerTimer < 0)
            return;
        spinnerTimer -= Time.UnscaledDelta; // a paused mission waits for the server too
        if (spinnerTimer > 0)
            return;
        spinnerTimer = NoCountdown;
        Spinner?.Active = true;
    }

    /// <summary>A layer of the topmost UI camera that is on.</summary>
    static int TopmostLayer()
    {
        var (layer, depth) = (0, float.NegativeInfinity);
        foreach (var camera in Camera.AllEnabled)
        {
            var shown = Array.FindIndex(candidateLayers, candidate => (camera.CullingMask & 1 << candidate) != 0);
            if (camera.Orthographic && camera.Depth > depth && shown >= 0)
                (layer, depth) = (candidateLayers[shown], camera.Depth);
        }
        return layer;
    }

    void ShowDialog(float visibilityDelaySecs)
    {
        if (GetDialog() is not { } dialog)
            return;
        var root = dialog.Get<UIRoot>();
        root?.Activate(false);
        dialog.Active = true;
        root.MoveToLayer(TopmostLayer());
        MenuMode_Helpers.ForceUpdate(dialog);
        spinnerTimer = visibilityDelaySecs >= 0 ? visibilityDelaySecs : SpinnerVisDelay;
    }

    void DismissDialog()
    {
        spinnerTimer = NoCountdown;
        Spinner?.Active = false;
        GetDialog()?.Active = false;
    }
}
