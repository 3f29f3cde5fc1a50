/// <summary>A font in one size, as an asset that texts share.</summary>
public class UIFontStyle : UIStyle
{
    public UIFont font = new();

    /// <summary>The format at the start of a text in this style.</summary>
    public TextFormat BaseFormat => field ??= new TextFormat(this, Colour.White);

    /// <summary>The loaded style with that name, ignoring case.</summary>
    public static UIFontStyle? Find(string assetName) =>
        Vaskel
            .Find.Everything<UIFontStyle>()
            .Find(style => style.Name.Equals(assetName, StringComparison.OrdinalIgnoreCase));

    /// <summary>Draws all texts of one style with the font of another.</summary>
    public static void Substitute(UIFontStyle? existingStyle, UIFontStyle? replacementStyle)
    {
        if (!existingStyle.Alive() || !replacementStyle.Alive())
            return;
        existingStyle.font = replacementStyle.font;
        EventManager.BroadcastEvent(UIFontManager.FontChangedEvent);
    }
}
