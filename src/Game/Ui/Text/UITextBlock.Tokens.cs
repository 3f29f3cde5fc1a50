// The pictures among the letters are separate elements, which the text holds and places.
public partial class UITextBlock
{
    /// <summary>
    /// Replaced rather than changed, so an array that Children has handed out keeps its contents.
    /// </summary>
    UIElement[] tokenElements = [];
    Func<string, float, UIElement?>? tokenHandler;

    /// <summary>Creates the element for a token, given the line height in screen units.</summary>
    public Func<string, float, UIElement?>? TokenHandler
    {
        get => tokenHandler;
        set => ChangeText(ref tokenHandler, value);
    }

    public override UIElement[] Children => tokenElements;

    /// <summary>
    /// Runs after shaping, which fills units, and before the lines are laid out, so that they use
    /// the sizes set here.
    /// </summary>
    void CreateTokenElements()
    {
        if (decomposeMethod == DecomposeMethodType.None)
            return;
        foreach (var token in units.Select(static unit => unit.Token).OfType<TextTokenInfo>())
        {
            // Without an element the token gets no child, and PlaceLine has nothing to place.
            if ((decomposeMethod == DecomposeMethodType.Native ? ImageOf(token) : AskHandler(token)) is not { } element)
                continue;
            token.Element = element;
            tokenElements = [.. tokenElements, element];
            element.SceneObject.SaveFlags = SaveFlags.HiddenAndNeverSaved;
            Helper.SetLayer(element.SceneObject, SceneObject.Layer, recursive: true);
            AddChild(element);
            // Unbounded, to learn the size the element wants. Only a handler's element passes it
            // on to the token.
            element.Measure(Size.Unbounded);
            if (decomposeMethod == DecomposeMethodType.Callback)
                token.Size = element.DesiredSize;
        }
    }

    /// <summary>
    /// A line height of 40, an adjustment of 0.5 and a scale of 2 give 40. Scaling to fit isn't
    /// included, as it is only known after layout.
    /// </summary>
    UIElement? AskHandler(TextTokenInfo token) =>
        tokenHandler?.Invoke(
            token.Token,
            fontStyle!.font.FontInfo.lineHeight * fontStyle.font.ScaleAdjustment * fontScale
        );

    static UIImage? ImageOf(TextTokenInfo token)
    {
        if (token.Atlas == null)
            return null;
        var image = new SceneObject($"Image:{token.Token}").Add<UIImage>();
        (image.Atlas, image.AtlasSprite) = (token.Atlas, token.Sprite);
        return image;
    }

    static void PlaceToken(UIElement element, Rect place)
    {
        // Replaces the unbounded measurement with the final size, which includes scaling to fit.
        element.Measure(new Size(place.Width, place.Height));
        element.Arrange(place);
    }

    void DestroyTokenElements()
    {
        (var gone, tokenElements) = (tokenElements, []);
        // Children is already empty here, so it doesn't list elements that are being destroyed.
        foreach (var element in gone)
            DestroyChild(element);
    }
}
