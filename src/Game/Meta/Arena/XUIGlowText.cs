/// <summary>A line in a coloured frame. Finds both by name.</summary>
public sealed class XUIGlowText
{
    readonly UIElement root;
    /// <summary>
    /// Null if no child has the expected name; Show then skips that part and still shows the root.
    /// </summary>
    readonly UITextBlock? uiTextBlock;
    readonly UIBorder? uiBorder;

    public XUIGlowText(UIElement root)
    {
        this.root = root;
        uiTextBlock = Helper.FindInChildren<UITextBlock>(root.SceneObject, "TextBlock");
        uiBorder = Helper.FindInChildren<UIBorder>(root.SceneObject, "Border");
        Hide();
    }

    /// <summary>
    /// Formats the number, then leaves the rest to the overload for text.
    /// </summary>
    public void Show(long value, Colour colour) => Show(MenuMode_Helpers.FormatNumber(value), colour);

    public void Show(string value, Colour colour)
    {
        uiTextBlock?.Text = value;
        uiBorder?.VertexColour = colour;
        // Frame and line appear together, because only their common root is switched.
        root.SetShown(true);
    }

    public void Hide() => root.SetShown(false);
}
