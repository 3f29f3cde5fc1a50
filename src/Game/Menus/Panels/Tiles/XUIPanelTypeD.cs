/// <summary>A tile for one thing to do: a picture with the stars that it has earned, or grey with a padlock.</summary>
public sealed class XUIPanelTypeD : ClickablePanel<string[]>
{
    /// <summary>
    /// Index in uiImagesStars of the image that doubles as the padlock. The array needs at least
    /// three images, or a locked tile shows no padlock.
    /// </summary>
    const int PadlockPlace = 2;

    static readonly Colour colourImageGreyed = new(0, 1, 1); // to the picture's material: no saturation

    public UIBorder? uiBorderOutline;
    public UIImage? uiImageMain;
    public UIBorder? uiBorderFooterFG;
    public UITextBlock? uiTextBlockFooterTitle;
    public UIImage[] uiImagesStars = [];
    public UIImage[] uiImagesEmptyStars = []; // one behind each star
    public string spriteStar = "";
    public string spritePadlock = "";

    readonly XUIImageLoader imageLoader = new();

    public static XUIPanelTypeD? Create() => MenuController.uiPrefabs?.prefabPanelTypeD?.Copy().Get<XUIPanelTypeD>();

    /// <param name="icon">The path of a material, without its extension.</param>
    public void Populate(string title, string icon, int stars, Colour colour, bool isPlayable)
    {
        uiTextBlockFooterTitle?.Text = title;
        uiTextBlockFooterTitle.SetColour(isPlayable ? UIPalette.cW : UIPalette.cGyL);
        uiBorderOutline.SetColour(isPlayable ? colour : UIPalette.cGyM);
        uiBorderFooterFG.SetColour(isPlayable ? colour : UIPalette.cGyM);
        uiImageMain.SetColour(isPlayable ? Colour.White : colourImageGreyed);
        foreach (var (index, star) in uiImagesStars.Index())
        {
            // The same images serve as stars and as padlock, so each call sets the sprite again; a
            // reused tile would otherwise keep the one from its last state.
            star.AtlasSprite = isPlayable ? spriteStar : spritePadlock;
            // With 2 stars on a playable tile, indexes 0 and 1 are present. On a locked tile index
            // 2 alone is present, whatever the number of stars.
            star.SetPresent(isPlayable ? index < stars : index == PadlockPlace);
        }
        foreach (var (index, backing) in uiImagesEmptyStars.Index())
            backing.SetPresent(isPlayable && index < stars);
        // Handlers from an earlier call go first, so filling a tile twice doesn't install them
        // twice, and a tile that has become locked loses them.
        RemoveEventHandlers();
        if (isPlayable)
            InstallEventHandlers();
        // Lets go of the last picture before the next load. With an empty icon nothing is loaded
        // in its place.
        CleanUp();
        imageLoader.Bind(uiImageMain, handleImageVisibility: true);
        if (icon != "")
            imageLoader.LoadFromPath(icon, null, addMatExtension: true);
    }

    public void Show() => GetUI().SetShown(true);

    public void Hide() => GetUI().SetShown(false);

    public void CleanUp() => imageLoader.CleanUp();

    protected override void OnDestroyed() => CleanUp();
}
