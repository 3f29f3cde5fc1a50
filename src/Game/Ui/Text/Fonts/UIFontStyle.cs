/// <summary>A font in one size, as an asset that texts share.</summary>
public class UIFontStyle : UIStyle
{
    public UIFont font = new();

    /// <summary>What a text in this style begins with.</summary>
    public TextFormat BaseFormat => field ??= new TextFormat(this, Colour.White);

    /// <summary>The loaded style of that name, in whatever case.</summary>
    public static UIFontStyle? Find(string assetName) =>
        Vaskel
            .Find.Everything<UIFontStyle>()
            .Find(style => style.Name.Equals(assetName, StringComparison.OrdinalIgnoreCase));

    /// <summary>Has all texts of a style drawn with the font of another.</summary>
    public static void Substitute(UIFontStyle? existingStyle, UIFontStyle? replacementStyle)
    {
        if (!existingStyle.Alive() || !replacementStyle.Alive())
            return;
        existingStyle.font = replacementStyle.font;
        EventManager.BroadcastEvent(UIFontManager.FontChangedEvent);
    }
}
