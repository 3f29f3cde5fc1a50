using static MenuMode_Helpers;

/// <summary>A tile for a set of things to do: a picture, and how many of them are done or that it is locked.</summary>
public sealed class XUIPanelTypeC : ClickablePanel<string>
{
    public UITextBlock? uiTextBlockHeaderTitle;
    public UIImage? uiImageBody;
    public UIElement? uiElementFooter;
    public UITextBlock? uiTextBlockFooterProgress;
    public UIElement? uiElementFooterLocked;
    public UIElement[] uiColouredElements = []; // show that it is selected
    public Colour colourImageLocked = FromBytes(20, 255, 255); // to the picture's material: hardly saturated
    public Colour colourImageUnlocked = Colour.White;

    readonly XUIImageLoader imageLoader = new();

    public static XUIPanelTypeC? Create() => MenuController.uiPrefabs?.prefabPanelTypeC?.Copy().Get<XUIPanelTypeC>();

    public void Populate(string title, int total, int completed)
    {
        uiTextBlockHeaderTitle?.Text = title;
        uiTextBlockFooterProgress?.Text = $"{FormatNumber(completed)}/{FormatNumber(total)}";
    }

    /// <param name="path">The path of a material, without its extension.</param>
    public void ShowImage(string path)
    {
        imageLoader.Bind(uiImageBody, handleImageVisibility: false);
        if (path != "")
            imageLoader.LoadFromPath(path, null, addMatExtension: true);
    }

    public void ShowSelected(bool isSelected)
    {
        foreach (var element in uiColouredElements)
            element.SetColour(isSelected ? UIPalette.cO : UIPalette.cW);
    }

    public void ShowLocked(bool isLocked)
    {
        uiElementFooter.SetPresent(!isLocked);
        uiElementFooterLocked.SetPresent(isLocked);
        uiImageBody.SetColour(isLocked ? colourImageLocked : colourImageUnlocked);
    }

    public void CleanUp() => imageLoader.CleanUp();

    protected override void OnDestroyed() => CleanUp();
}
