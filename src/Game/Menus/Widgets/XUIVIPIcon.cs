/// <summary>The mark of a premium player: an image and a label.</summary>
public sealed class XUIVIPIcon : XUIWidget
{
    public UIImage? uiImage;
    public UITextBlock? uiImageTextBlock;
}
