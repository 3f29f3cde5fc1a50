// The button's caption, image and border, which it finds by their names. Each may be missing.
public sealed partial class XUIButtonHelper
{
    /// <summary>
    /// A part that was found is kept; a missing one is searched for again at each use, since null
    /// is not remembered.
    /// </summary>
    UITextBlock? Caption => field ??= Part<UITextBlock>("TextBlock");

    UIImage? Image => field ??= Part<UIImage>("Image");

    UIBorder? Border => field ??= Part<UIBorder>("Border");

    XUINotifyIcon? NotifyIcon => field ??= SceneObject.GetBelow<XUINotifyIcon>(includeInactive: true);

    public UITextBlock? GetUITextBlock() => Caption;

    public UIImage? GetImage() => Image;

    public XUINotifyIcon? GetNotifyIcon() => NotifyIcon;

    public void SetText(string text)
    {
        // A caption that still has a key goes on even if its text is the same, so that the key is
        // cleared. Otherwise an equal text returns early and does not restart the typing.
        if (Caption is not { } caption || (string.IsNullOrEmpty(caption.TextManagerMessage) && caption.Text == text))
            return;
        caption.TextManagerMessage = "";
        caption.Text = text;
        UITextTyper.RestartTyperText(caption);
    }

    /// <summary>Shows the text of a key, in whatever language is chosen. With another one, the button does something else.</summary>
    public void SetManagedText(string managedText)
    {
        if (Caption is not { } caption || caption.TextManagerMessage == managedText)
            return;
        GetUIButton()?.Renew();
        caption.TextManagerMessage = managedText;
        UITextTyper.RestartTyperText(caption);
    }

    public void ShowText(bool state) => Caption.SetShown(state);

    public void SetTextHorizontalAlignment(UIElement.HorizontalAlignmentType type) =>
        Caption?.HorizontalAlignment = type;

    public void SetTextVerticalAlignment(UIElement.VerticalAlignmentType type) => Caption?.VerticalAlignment = type;

    public void SetTextColour(Colour colour) => Recolour(Caption, colour);

    /// <summary>
    /// Works only for a state that already has a rule, and shows when that state is next applied.
    /// The border styles give the caption a rule for Disabled but none for Pressed.
    /// </summary>
    public void SetTextColour(Colour colour, ButtonState state) =>
        EffectOn<FXColourItem>(Caption)?.SetState(state, colour);

    /// <summary>Lasts until the state changes, unless <see cref="RefreshImageColour"/> follows.</summary>
    public void SetImageColour(Colour c) => Image?.VertexColour = c;

    /// <summary>
    /// Takes the colour shown at this moment as the new base, so call it right after
    /// SetImageColour: during a press it would take the pressed look.
    /// </summary>
    public void RefreshImageColour() => EffectOn<FXColourItem>(Image)?.Base = Image.GetColour();

    public void SetImageAtlasSprite(string sprite) => SetImageAtlasSprite(Image?.Atlas, sprite);

    public void SetImageAtlasSprite(UIAtlas? atlas, string sprite) => Repicture(Image, atlas, sprite);

    /// <summary>Of its plate and its caption.</summary>
    public (Colour Plate, Colour Caption) Colours
    {
        get => (Border.GetColour(), Caption.GetColour());
        set
        {
            // The caption goes first because SetBorderColour ends with Skin, which then applies
            // the state to both new colours.
            SetTextColour(value.Caption);
            SetBorderColour(value.Plate);
        }
    }

    public void SetBorderColour(Colour colour)
    {
        Recolour(Border, colour);
        // Recolour has just painted the plain colour, so a disabled or pressed button needs its
        // state's look put back.
        Skin();
    }

    public void SetBorderColour(Colour colour, ButtonState state) =>
        EffectOn<FXColourItem>(Border)?.SetState(state, colour);

    public void SetBorderSprite(string atlasSprite)
    {
        Repicture(Border, Border?.Atlas, atlasSprite);
        Skin();
    }

    T? Part<T>(string name)
        where T : UIElement => Helper.FindInChildren<T>(SceneObject, name);

    /// <summary>
    /// Reading Effects builds them if need be. A null element matches nothing, and of several
    /// borders only the very one passed in is found.
    /// </summary>
    T? EffectOn<T>(UIElement? element)
        where T : FXItemBase
    {
        foreach (var effect in Effects)
        {
            if (effect is T wanted && effect.Target == element)
                return wanted;
        }
        return null;
    }

    void Recolour(UIElement? element, Colour colour)
    {
        // The effect must be looked up before the element is painted: the first lookup builds the
        // effects, and they note the colour of that moment as the one to restore.
        EffectOn<FXColourItem>(element)?.Base = colour;
        element.SetColour(colour);
    }

    void Repicture(UIElement? element, UIAtlas? atlas, string sprite)
    {
        // SetAll drops the pressed and disabled sprites, so the new sprite serves all states.
        // RestoreToOriginal then shows the new sprite too, whereas colours go back to the first
        // one.
        EffectOn<FXAtlasItem>(element)?.SetAll(atlas, sprite);
        FXAtlasItem.Show(element, atlas, sprite);
    }
}
