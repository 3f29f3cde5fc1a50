using Ulvar;

/// <summary>Keys on a screen. They count only when a click would: not under a dialog, in a wait, or beside what a tutorial points at.</summary>
public static class MenuKeys
{
    static bool ReachScreen => ReachSideWindow && !MenuOverlay_RightStrip.IsOpen();

    static bool ReachSideWindow => KeysCount && MenuController.Current is { DialogIsOpen: false };

    static bool KeysCount =>
        UIManager.ProcessControlEvents && !WaitUIManager.Instance.GetIsWaiting() && !OSKHelper.Instance.GetIsActive();

    static bool ReturnIsPressed => Input.KeyPressed(Key.Return) || Input.KeyPressed(Key.KeypadEnter);

    /// <summary>Whether Return has been pressed in the side window, where it begins a line of a chat.</summary>
    public static bool BeginsLine() => ReturnIsPressed && ReachSideWindow;

    /// <summary>Whether Return has been pressed while the button could be clicked.</summary>
    /// <param name="inDialog">Whether the button belongs to the open dialog, rather than to the screen.</param>
    public static bool Confirms(XUIButtonHelper? button, bool inDialog = false)
    {
        var confirms =
            ReturnIsPressed
            && (inDialog ? KeysCount : ReachScreen)
            && button?.GetUI() is { SceneObject.ActiveInHierarchy: true } element
            && element.GetIsVisibleInHierarchy()
            && button.IsEnabled()
            && UIRoot.IsAllowed(element)
            && Time.PreciseUnscaledNow > UIRoot.SeenSince(element);
        if (confirms)
            XUIAudioHelper.Play(button!.clickSFX);
        return confirms;
    }

    /// <returns>-1 or 1 if one of the two has been pressed, else 0.</returns>
    public static int Step(Key back, Key forth)
    {
        var step = (Input.KeyPressed(forth) ? 1 : 0) - (Input.KeyPressed(back) ? 1 : 0);
        return step != 0 && ReachScreen && MenuOverlay_Tutorial.TrackingElement() == null ? step : 0;
    }
}
