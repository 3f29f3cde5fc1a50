// UNFINISHED: there is no strip yet, and so no side window with chat, inbox and options. It is never on and never open.
/// <summary>The tabs at the right edge of the menus, and the window that they open.</summary>
public static class MenuOverlay_RightStrip
{
    public static bool GetIsEnabled() => false;

    public static bool IsOpen() => false;

    public static void Enable() { }

    public static void Disable() { }

    public static void PromoteDepth(int newDepth, bool forTransition) { }

    public static void RevertDepth(bool forTransition) { }

    public static UIElement? GetOpenTab(out int layer)
    {
        layer = MenuLayers.Main;
        return null;
    }

    public static UIElement? GetCloseTab() => null;
}
