/// <summary>Setters that ignore a missing element, so that a screen still works with an incomplete layout.</summary>
public static class SafeUI
{
    public static void SetActive(UIElement? ui, bool isActive) => Present(ui)?.SceneObject.Active = isActive;

    public static void SetVisibility(UIElement? ui, UIElement.VisibilityType visibility) =>
        Present(ui)?.Visibility = visibility;

    public static void SetText(UITextBlock? ui, string? text) => Present(ui)?.Text = text;

    public static void SetColour(UIBorder? ui, Colour colour) => Present(ui)?.VertexColour = colour;

    public static void SetColour(UIImage? ui, Colour colour) => Present(ui)?.VertexColour = colour;

    public static void SetColour(UITextBlock? ui, Colour colour) => Present(ui)?.FontColour = colour;

    /// <summary>Colours a border, an image or a text; other elements stay as they are.</summary>
    public static void SetColourGeneric(UIElement? ui, Colour colour)
    {
        SetColour(ui as UIBorder, colour);
        SetColour(ui as UIImage, colour);
        SetColour(ui as UITextBlock, colour);
    }

    static T? Present<T>(T? ui)
        where T : UIElement => ui.Alive() ? ui : null;
}
