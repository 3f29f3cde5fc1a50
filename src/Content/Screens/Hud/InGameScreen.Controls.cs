/*
 * Builds the controls for weapon, zoom and aids. Most are a Disc, a round button with an icon and
 * optional layers, put by Keyed above the key that does the same. The methods store widgets in the
 * shared hud object for game code to drive. Zoom also creates the slider that Sight reads, so it
 * has to run before Sight.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// The controls that a finger can press. Each shows the key that does the same.
public static partial class InGameScreen
{
    /// <summary>
    /// Diameter of the discs and of the dials laid over them, which must agree for a dial to follow
    /// the disc's rim. It is also the width of the zoom strip.
    /// </summary>
    const float ControlSize = 52;

    /// <summary>
    /// Shows the rounds left beside the buttons for reloading and firing. The region for reloading
    /// is the whole column with its key cap, but the one for firing is the disc alone;
    /// uiElementFire is the column round it.
    /// </summary>
    static UIElement Weapon(UIElementCollection_InGame hud)
    {
        // The bottom margins lift the smaller figures nearer to the foot of the large one. The two
        // icons come out as locals, because the hud wants them in arrays, which can be filled only
        // once the row is built.
        var row = Row(
            Space.M,
            Row(
                    Space.XS,
                    Counter(Face.Display.OverWorld).To(out hud.uiTextBlock_ClipAmount),
                    Readout(Face.Figure.OverWorld, "/").At(Anchor.Bottom).Margins(bottom: 6),
                    Counter(Face.Figure.OverWorld).At(Anchor.Bottom).Margins(bottom: 6).To(out hud.uiTextBlock_ClipSize)
                )
                .Inside(figures => Plate(Ink.Shade, figures).Padded(12, 0))
                .At(Anchor.Top),
            Keyed(
                    "R",
                    Disc(
                        Icon.Reload,
                        out var reloadIcon,
                        Dial(ControlSize, Ink.Accent).Hidden().To(out hud.uiImageReloadProgress)
                    )
                )
                .To(out hud.uiButtonReloadRegion),
            Keyed(MouseButton(Icon.LeftClick), Disc(Icon.Bullet, out var fireIcon).To(out hud.uiButtonFireRegion))
                .To(out hud.uiElementFire)
        );
        (hud.colouredImagesFireButton, hud.colouredImagesReloadButton) = ([fireIcon], [reloadIcon]);
        return row;
    }

    /// <summary>
    /// The slider's colours are set before the strip is built, since the track takes its first tint
    /// from colourDefault.
    /// </summary>
    static UIElement Zoom(UIElementCollection_InGame hud) =>
        WidgetIn(
                "Zoom",
                (HUD_ZoomSlider slider) =>
                {
                    (slider.colourDefault, slider.colourDragActive) = (Ink.Paper with { A = 0.7f }, Ink.Accent);
                    // The dark line is 4 wide and the light one 2, and its inset is one less, so a
                    // rim of one unit shows on each side and at both ends. Two equal springs hold
                    // the puck in the middle at first: of the 220 units it takes 24, which leaves
                    // 98 above and 98 below.
                    return Keyed(
                        MouseButton(Icon.RightClick),
                        Pile(
                                Fill(Ink.Shade).Wide(4).At(Anchor.Centre).Inset(0, Space.S - 1), // visible on snow
                                Stretched(Surface.Solid, slider.colourDefault)
                                    .Wide(2)
                                    .At(Anchor.Centre)
                                    .Inset(0, Space.S)
                                    .To(out slider.uiImageBackground),
                                Downwards(0, Spring(), Puck(slider), Spring()).To(out slider.uiGridPuck)
                            )
                            .Sized(ControlSize, 220)
                            .To(out slider.uiElementRegion)
                    );
                },
                out hud.hudZoomSlider
            )
            .To(out hud.uiElementZoom);

    /// <summary>
    /// Sets only the height, so the puck takes its width from the strip. The factor's text comes
    /// last in the pile to stay above the plate and the outline.
    /// </summary>
    static UIElement Puck(HUD_ZoomSlider slider) =>
        Pile(
                Plate(Ink.Panel),
                Stretched(Surface.Solid, Ink.Clear),
                Backed(Surface.Outline, Ink.Secondary),
                Counter(Face.Small.In(Ink.Paper), "").Centred().To(out slider.uiTextBlockFactor)
            )
            .High(24)
            .To(out slider.uiGridPuckSlider);

    static UIElement Aids(UIElementCollection_InGame hud)
    {
        // The local and the hud's field are the same array, so the calls below fill the hud's
        // list.
        var buttons = hud.buttonPowerUpList = new XUIInGamePowerUpButton[3];
        // The slots are chosen by the enum's values, which must stay between 0 and 2. The unknown
        // one gets a collapsed holder with a real button on it, so code that walks the list meets
        // no null. The thermal button is stored in a field of its own, outside the list.
        return Row(
            Space.M,
            PowerUp("1", Icon.SlowMotion, out buttons[(int)MenuMode_InGame.PowerUpBtn.slowMoBtn]),
            PowerUp("2", Icon.ArmourPiercing, out buttons[(int)MenuMode_InGame.PowerUpBtn.armourPiercingBtn]),
            Holder().Collapsed().With(out buttons[(int)MenuMode_InGame.PowerUpBtn.unknownToDoBtn]),
            Keyed("T", WidgetIn("Thermal", Thermal, out hud.buttonThermal)).To(out hud.uiGridThermalTimer)
        );
    }

    /// <summary>
    /// The cross is the last layer, so once shown it covers both the icon and the dial.
    /// </summary>
    static UIElement Thermal(XUIInGameThermalButton button) =>
        Disc(
            Icon.Thermal,
            out button.uiImageIcon,
            Dial(ControlSize, Ink.Information).To(out button.uiImageProgress),
            Image(Icon.Close, 36, Ink.Bad).At(Anchor.MiddleCentre).Hidden().To(out button.uiImageDisabled)
        );

    /// <summary>
    /// The view sits on the whole column, key cap included. The plate with the value is raised 22
    /// units from the disc's top, so it stands clear of the icon.
    /// </summary>
    static UIElement PowerUp(string key, AtlasSprite icon, out XUIInGamePowerUpButton button) =>
        WidgetIn(
            icon.Name,
            (XUIInGamePowerUpButton view) =>
                Keyed(
                    key,
                    Disc(
                        icon,
                        out view.uiImageIcon,
                        WidgetIn("Timer", PowerUpTimer, out view.timeBar).Collapsed(),
                        Plate(Ink.Shade, Readout(Face.Label.In(Ink.Paper)).Centred().To(out view.uiTextBlockValue))
                            .Padded(6, 1)
                            .At(Anchor.TopCentre)
                            .Shifted(0, -22)
                    )
                ),
            out button
        );

    /// <summary>
    /// Adds one more level: the button's timeBar is this timer, whose own timeBar is the progress
    /// bar that drives the dial.
    /// </summary>
    static UIElement PowerUpTimer(XUIInGamePowerUpTimer timer) =>
        WidgetIn(
            "Time left",
            (XUIProgressBar bar) => Dial(ControlSize, Ink.Accent).To(out bar.uiImageValue),
            out timer.timeBar
        );

    /// <summary>
    /// The order is the stacking: ground, faint rim, icon, then the caller's layers. The icon is 28
    /// wide on a disc of 52, which leaves 12 on each side for a dial round it. It is handed out so
    /// that callers can store it.
    /// </summary>
    static UIGrid Disc(AtlasSprite sprite, out UIImage icon, params UIElement[] over) =>
        Pile(
                Image(Surface.Round, ControlSize, Ink.Shade),
                Image(Surface.Hoop, ControlSize, Ink.Paper with { A = 0.3f }),
                Image(sprite, 28, Ink.Paper).At(Anchor.MiddleCentre).To(out icon),
                over
            )
            .Sized(ControlSize, ControlSize);

    static UIStackPanel Keyed(string key, UIElement control) => Keyed(KeyCap(key), control);

    /// <summary>
    /// Returns the column itself rather than the control, so a field set on the result covers the
    /// key cap as well.
    /// </summary>
    static UIStackPanel Keyed(UIElement key, UIElement control) => Column(Space.XS, control, key.At(Anchor.Centre));
}
