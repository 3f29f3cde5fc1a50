using static UIElement;

/// <summary>The two ways to hide an element: keeping its room, or giving it up.</summary>
public static class Showing
{
    public static bool IsShown(this UIElement element) => element.Visibility == VisibilityType.Visible;

    public static void SetShown(this UIElement? element, bool shown) =>
        element?.Visibility = shown ? VisibilityType.Visible : VisibilityType.Hidden;

    public static void SetPresent(this UIElement? element, bool present) =>
        element?.Visibility = present ? VisibilityType.Visible : VisibilityType.Collapsed;
}
