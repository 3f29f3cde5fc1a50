using static Ulvar.EasingFunctions;

// Darkening what lies behind a dialog, and showing the player that the game is waiting for the server.
public sealed partial class UIHelper
{
    public const float defaultFaderDuration = 0.5f;

    static readonly Colour colourDefaultFaderImage = new Colour(20, 26, 33, 150) * (1 / 255f); // screen background
    static readonly Colour colourDarkFaderImage = colourDefaultFaderImage with { A = 0.74f };

    readonly List<int> activeFaderSlots = [];

    static IReadOnlyList<UIElementContainer.FaderImage> Slots =>
        MenuController.Current?.uiCommonElements?.uiElement_faderImages ?? [];

    /// <summary>Waits nest: each needs its own dismissal.</summary>
    /// <param name="visibilityDelaySecs">Until the spinner shows; negative for the usual time.</param>
    public static void ShowServerWaitDialog(float visibilityDelaySecs) =>
        WaitUIManager.Instance.PushWaitState(visibilityDelaySecs);

    public static void DismissServerWaitDialog() => WaitUIManager.Instance.PopWaitState();

    /// <summary>Makes the player wait for a request. He is told of an error before anything else hears of it.</summary>
    /// <param name="send">Sends the request, with the callback that it is given.</param>
    /// <param name="onAnswer">Takes a refusal too: see <see cref="RequestHandle.ResponseFail"/>.</param>
    public static void AskServer(
        Func<Action<RequestHandle>, RequestHandle> send,
        Action<RequestHandle>? onAnswer = null,
        Action? onError = null
    )
    {
        ShowServerWaitDialog(WaitUIManager.UsualDelay);
        send(reply =>
        {
            DismissServerWaitDialog();
            if (reply.AckResponse())
                onError?.Invoke();
            else
                onAnswer?.Invoke(reply);
        });
    }

    public bool FaderActive() => activeFaderSlots.Count > 0;

    /// <summary>-1 if all slots of that kind are taken.</summary>
    public int FindFreeFaderSlot(bool useDarkFader)
    {
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            if (Slots[slot].fader != null && Slots[slot].isDark == useDarkFader && !activeFaderSlots.Contains(slot))
                return slot;
        }
        return -1;
    }

    /// <returns>The slot to pass to <see cref="HideFader"/>; -1 if none is free.</returns>
    public int ShowFader(int onLayer, int newFaderZIndex, bool useDarkFader)
    {
        var slot = FindFreeFaderSlot(useDarkFader);
        if (slot < 0)
            return slot;
        activeFaderSlots.Add(slot);
        var (border, fader) = (Slots[slot].uiBorder, Slots[slot].fader);
        border.ZIndex = newFaderZIndex;
        border.SceneObject.Layer = onLayer;
        border.VertexColour = useDarkFader ? colourDarkFaderImage : colourDefaultFaderImage;
        border.SceneObject.Active = true;
        fader?.OnComplete(null);
        fader?.BeginFade(EaseType.CubicEaseOut, 0, 1, defaultFaderDuration, 0);
        return slot;
    }

    /// <summary>The slot stays taken until the fader has faded out.</summary>
    public void HideFader(int faderSlot)
    {
        if (faderSlot < 0 || faderSlot >= Slots.Count)
            return;
        var (border, fader) = (Slots[faderSlot].uiBorder, Slots[faderSlot].fader);
        fader?.OnComplete(() =>
        {
            border.SceneObject.Active = false; // deactivating the border also restores its colour
            activeFaderSlots.Remove(faderSlot);
        });
        fader?.BeginFade(EaseType.CubicEaseOut, 1, 0, defaultFaderDuration, 0);
    }
}
