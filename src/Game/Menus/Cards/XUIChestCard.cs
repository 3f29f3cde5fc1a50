/// <summary>The parts of a card that shows a closed chest and its time. Its owner fills them.</summary>
public sealed class XUIChestCard : XUIWidget
{
    public UIImage? uiImageTimer;
    public UITextBlock? uiTextBlockTimer;
    public UIImage? uiImageBody;
    public UITextBlock? uiTextBlockFooter;
    public UIElement[] uiColouredElements = []; // show the chest's state
}
