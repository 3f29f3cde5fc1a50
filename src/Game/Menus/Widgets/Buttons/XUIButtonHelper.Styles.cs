// Which effects each style of button has.
public sealed partial class XUIButtonHelper
{
    const float PressedScale = 0.9f;
    /// <summary>
    /// Factors for ScaleValue, applied to the base colour: 2 when pressed, 0.5 when disabled,
    /// unless a style passes its own.
    /// </summary>
    const float Brighter = 2;
    const float Dimmer = 0.5f;

    static readonly Colour colorBorderDisabled = MenuMode_Helpers.FromBytes(20, 255, 255, 128);
    static readonly Colour colorTextDisabled = MenuMode_Helpers.FromBytes(117, 117, 117);

    public enum StateType
    {
        /// <summary>
        /// StyleEffects has no arm for it, so such a button gets only the overlays, the highlight
        /// and the image's sprites.
        /// </summary>
        Unknown,
        AnimateGraphics,
        AnimateBorderColours,
        AnimateBorderColoursNotSize,
        AnimateBorderColoursTween,
        AnimateBorderColoursTweenLesserScale,
        AnimateImageBrightness,
        AnimateImageBrightnessAndScale,
        AnimateImageBrightnessAndButtonScale,
        AnimateMultiImageBrightness,
        AnimateSize,
        AnimateSizeTween,
    }

    // Made when first needed: a button is often set up while its screen is still switched off.
    FXItemBase[] Effects => field ??= GetUIButton() is { } button ? [.. AllEffects(button).OfType<FXItemBase>()] : [];

    /// <summary>
    /// A missing element gives null, which Effects filters out, so the style lists need no checks
    /// of their own.
    /// </summary>
    static FXColourItem? Brightening(UIElement? element, float disabled = Dimmer) =>
        element == null ? null : new FXColourItem(element, Scaled(Brighter), Scaled(disabled));

    /// <summary>
    /// Without a pressed rule the element keeps its base colour during a press.
    /// </summary>
    static FXColourItem? Dimming(UIElement? element) =>
        element == null ? null : new FXColourItem(element, pressed: null, Scaled(Dimmer));

    /// <summary>
    /// Returns a function and not a colour, so the look is worked out from the base at the time it
    /// is applied and follows a later recolouring.
    /// </summary>
    static Func<Colour, Colour> Scaled(float by) => colour => MenuMode_Helpers.ScaleValue(colour, by);

    static FXScaleItem? Shrinking(UIElement? element, float to = PressedScale, float seconds = 0) =>
        element == null ? null : new FXScaleItem(element, to, seconds);

    /// <summary>
    /// The overlays, the highlight and the image's sprites come with every style. An image may have
    /// both a colour and an atlas effect; they don't clash, as one sets the colour and the other
    /// the sprite. For a sprite "play", the pressed look is "play down" if the atlas has it, else
    /// "play" stays.
    /// </summary>
    FXItemBase?[] AllEffects(UIButton button) =>
        [
            Part<UIBorder>("Border: Disabled Overlay") is { } overlay
                ? new FXActiveStateItem(overlay, ButtonState.Disabled)
                : null,
            Part<UIBorder>("Border: Selected Overlay") is { } mark
                ? new FXActiveStateItem(mark, ButtonState.Selected)
                : null,
            Part<UIImage>("Image:Highlight") is { } highlight ? new FXVisibilityItem(highlight) : null,
            .. StyleEffects(button),
            Image is { Type: UIImage.ImageType.Atlas } image
                ? new FXAtlasItem(image, image.Atlas, image.AtlasSprite)
                : null,
        ];

    /// <summary>
    /// Shrinking(button) scales the whole control, Shrinking(Image) only the picture. A tween first
    /// waits the 0.1 s of FXScaleItem, so AnimateSizeTween reaches 0.9 about 0.25 s after the look
    /// is applied, while AnimateSize jumps there at once. For AnimateGraphics, the nine-slice test
    /// comes after Borders has made its choice: if only one border is taken and it is of another
    /// type, none gets an effect.
    /// </summary>
    FXItemBase?[] StyleEffects(UIButton button) =>
        stateType switch
        {
            StateType.AnimateGraphics =>
            [
                .. Borders("Border")
                    .Where(static border => border.Type == UIBorder.BorderType.NineSlice)
                    .Select(static border => new FXAtlasItem(border, border.Atlas, border.AtlasSprite, "Basic button")),
            ],
            StateType.AnimateBorderColours => [.. ColourEffects(), Shrinking(button)],
            StateType.AnimateBorderColoursNotSize => ColourEffects(),
            StateType.AnimateBorderColoursTween => [.. ColourEffects(), Shrinking(button, seconds: 0.1f)],
            StateType.AnimateBorderColoursTweenLesserScale => [.. ColourEffects(), Shrinking(button, 0.95f, 0.1f)],
            StateType.AnimateImageBrightness => [Brightening(Image)],
            StateType.AnimateImageBrightnessAndScale => [Brightening(Image), Shrinking(Image)],
            StateType.AnimateImageBrightnessAndButtonScale => [Brightening(Image), Shrinking(button)],
            StateType.AnimateMultiImageBrightness =>
            [
                .. SceneObject.GetAllBelow<UIImage>(true).Select(static image => Brightening(image, disabled: 0.4f)),
                Shrinking(button),
            ],
            StateType.AnimateSize => [Shrinking(button)],
            StateType.AnimateSizeTween => [Shrinking(button, seconds: 0.15f)],
            _ => [],
        };

    /// <summary>
    /// The disabled colours of caption and borders are fixed and ignore the base, so recolouring
    /// the button does not change them. The images are dimmed from their base instead.
    /// </summary>
    FXItemBase?[] ColourEffects() =>
        [
            Caption is { } caption ? new FXColourItem(caption, pressed: null, static _ => colorTextDisabled) : null,
            Brightening(Part<UIBorder>("Border:Glow")),
            Dimming(Image),
            Dimming(Part<UIImage>("Image2")),
            .. Borders("Border")
                .Concat(Borders("Border:Dark"))
                .Select(static border => new FXColourItem(border, Scaled(Brighter), static _ => colorBorderDisabled)),
        ];

    /// <summary>
    /// The limit holds for each name: without hasMultipleBorders, ColourEffects gets at most one
    /// "Border" and one "Border:Dark". The flag is read while the effects are built, so it must be
    /// set before that.
    /// </summary>
    IEnumerable<UIBorder> Borders(string name) =>
        (Helper.FindAllInChildren<UIBorder>(SceneObject, name) ?? []).Take(hasMultipleBorders ? int.MaxValue : 1);
}
