/*
 * Builds two kinds of tile: WayToPlay, which the main menu uses for several modes, and SupplyDrop,
 * which shows a picture or chests. In both, WidgetIn hands the builder a view, the builder stores
 * the elements in the view's fields while it lays them out, and the view comes back through the
 * out parameter. Both wrap their face in one button and lay a notification icon over it. Energy,
 * Lines and Leader build parts of the WayToPlay face and write into the same view.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The tiles of the main menu.</summary>
public static class HubTiles
{
    /// <summary>
    /// Besides setting the height of the low tiles, this gives the size of the chest showcase and
    /// of the drop's picture, so a change here alters all of them.
    /// </summary>
    public const float LowHeight = 112;

    /// <param name="actionKey">Set only for the tile that is the thing to do next.</param>
    public static UIElement WayToPlay(AtlasSprite icon, out XUIPanelTypeE tile, string? actionKey = null) =>
        WidgetIn(
            "Tile",
            view =>
            {
                // The middle part fills the height left between the title row and the action
                // plate. Default and score content lie in the same place at its bottom, and score
                // starts hidden. Without an actionKey the last child is null, and the middle part
                // gets that room too.
                var face = Downwards(
                    Space.S,
                    Across(
                        Space.S,
                        Image(icon, ink: Ink.Paper).At(Anchor.Middle),
                        Readout(Face.Heading.OverWorld).Fills().To(out view.uiTextBlockTitle),
                        Energy(view)
                    ),
                    Pile(
                            Lines(view).At(Anchor.Bottom).With(out view.contentDefault),
                            Leader(view).At(Anchor.Bottom).Hidden().With(out view.contentScore)
                        )
                        .Fills(),
                    actionKey == null ? null : ActionPlate(actionKey)
                );
                // Both pictures start hidden, with uiImageMainPrevious lying over uiImageMain. The
                // two fades come after them and so darken whichever shows, which keeps the text on
                // top readable.
                var pictures = Pile(
                    Picture().To(out view.uiImageMain),
                    Picture().To(out view.uiImageMainPrevious),
                    Stretched(Surface.FadeFromTop, Ink.Ground).High(96).At(Anchor.Top),
                    Stretched(Surface.FadeFromBottom, Ink.Ground).Margins(top: Space.XL)
                );
                // The inset of 1 leaves a thin edge of the plate visible around the pictures. The
                // notification icon stands outside the button, beyond the reach of the clipping.
                return Pile(
                    ButtonAround(
                            Pile(pictures.Clipping().Inset(1), face.Inset(Space.M, 12)),
                            Look.Quiet with
                            {
                                Plate = Ink.Panel,
                            }
                        )
                        .With(out view.button),
                    Widgets.NotifyIcon(out view.notificationWidget)
                );
            },
            out tile
        );

    public static UIElement SupplyDrop(out XUIPanelLootDrop tile) =>
        WidgetIn(
                "Supply drop",
                view =>
                {
                    var place = Build.Object("Chest"); // for the next one; the badge counts them
                    view.tfChestModels = [place.Transform];
                    // Two less than the tile, 110 of 112, leaves one unit free above and below.
                    const float width = 150,
                        height = LowHeight - 2;
                    var chests = Showcase(out view.stage, side: 1.05f, middle: 0.2f, place).Sized(width, height);
                    var drop = PictureOfDrop(width, height);
                    // The timeline holds two states. Default covers 0 to 0.5 and pauses, with the
                    // drop's picture shown and the chests faded out. Play loops from 1 to 3.5,
                    // with the reverse. The cross-fade from 0.9 to 1 lies between the ranges, so
                    // neither shows a half-faded picture. Within Play the chests shift by 6 and
                    // are back at 1.45, then rest, which makes one hop per round of 2.5.
                    var face = Across(
                        0,
                        Column(
                                Space.XS,
                                Amount(
                                    Image(Icon.SupplyDrop, ink: Ink.Paper).At(Anchor.Middle),
                                    Text("TX_MAINMENU_Panel_SupplyDrop_Title", Face.Heading)
                                ),
                                Readout(Face.Body).To(out view.uiTextBlockDetailsInfoLine1),
                                Readout(Face.Small).To(out view.uiTextBlockDetailsInfoLine2)
                            )
                            .At(Anchor.Middle)
                            .Margins(left: Space.M)
                            .Fills(),
                        Pile(drop, chests)
                            .Animated(
                                out view.mainTimelineController,
                                seconds: 4,
                                plays: "Default",
                                Fades(drop, (0, 1), (0.9f, 1), (1, 0)),
                                Fades(chests, (0, 0), (0.9f, 0), (1, 1)),
                                Slides(chests, (1, 0, 0), (1.2f, 0, -6), (1.45f, 0, 0)),
                                Timeline.Range("Default", 0, 0.5f, EndAction.Pause),
                                Timeline.Range("Play", 1, 3.5f, EndAction.Loop)
                            )
                    );
                    return Pile(
                        ButtonAround(face, Look.Quiet with { Plate = Ink.Panel }).With(out view.buttonUI),
                        Widgets.NotifyIcon(out view.notificationWidget)
                    );
                },
                out tile
            )
            .High(LowHeight);

    /// <summary>Stands in for the chests until one has landed.</summary>
    static UIImage PictureOfDrop(float width, float height)
    {
        // The photo has twice the size of its place, 300 by 220 pixels for 150 by 110, so it stays
        // sharp when the interface is scaled up.
        var photo = Photo.Of(AirDrop.Make(), (int)(2 * width), (int)(2 * height), round: -25, up: 4);
        return Photograph(width, height, KitAssets.PictureMaterial("Supply drop", photo));
    }

    static UIImage Picture() =>
        Photograph(float.NaN, float.NaN).Hidden().Set(picture => picture.Stretch = UIContent.Stretch.UniformToFill);

    /// <summary>
    /// The view calls these its footer fields, but here they stand in the title row.
    /// </summary>
    static UIElement Energy(XUIPanelTypeE view) =>
        Row(
            Space.XS,
            Image(Icon.Energy).At(Anchor.Middle).To(out view.uiImageFooterEnergy),
            Counter(Face.Emphasis.OverWorld).To(out view.uiTextBlockFooterEnergyValue),
            Readout(Face.Small.In(Ink.Paper).OverWorld).To(out view.uiTextBlockFooterEnergyTotal)
        );

    /// <summary>
    /// The zone text goes into two fields, one for its text and one for the element as a whole.
    /// Collapsed lines take up no height until they are shown, while the hidden progress text keeps
    /// its room beside the info text.
    /// </summary>
    static UIElement Lines(XUIPanelTypeE view) =>
        Pile(
            Column(
                    0,
                    Readout(Face.Label.In(Ink.Paper).OverWorld)
                        .Collapsed()
                        .To(out view.uiTextBlockZone)
                        .To(out view.uiElementZone),
                    Readout(Face.LargeFigure.OverWorld).Collapsed().To(out view.uiTextBlockFooter),
                    Across(
                        Space.S,
                        Readout(Face.Body.In(Ink.Secondary)).Fills().To(out view.uiTextBlockInfo),
                        Readout(Face.Emphasis).Hidden().To(out view.uiTextBlockProgress)
                    )
                )
                .At(Anchor.Bottom),
            Photograph(64, 64).At(Anchor.BottomRight).Shifted(0, -Space.L).Hidden().To(out view.uiImageMainOverlay)
        );

    /// <summary>
    /// The names of the leader and the cartel go through Plain because players choose them; the
    /// prompt and the value use an ordinary Readout. The brag button is collapsed and takes no
    /// width until it is shown.
    /// </summary>
    static UIElement Leader(XUIPanelTypeE view) =>
        Across(
            Space.S,
            Image(Icon.Trophy, 36).At(Anchor.Middle).To(out view.uiImageScoreLeague),
            Column(
                    0,
                    Readout(Face.Label).To(out view.uiTextBlockScorePrompt),
                    Plain(Face.Emphasis).To(out view.uiTextBlockScoreName),
                    Across(
                        Space.XS,
                        Emblems.Widget(18, out view.scoreCartelIcon).At(Anchor.Middle),
                        Plain(Face.Small).Fills().To(out view.uiTextBlockScoreCartel)
                    )
                )
                .Fills(),
            Amount(
                Image(Icon.Trophy).At(Anchor.Middle).To(out view.uiImageScoreValue),
                Readout(Face.Figure).To(out view.uiTextBlockScoreValue)
            ),
            IconButton(Icon.Chat, Look.Quiet).At(Anchor.Middle).Collapsed().With(out view.buttonScoreBrag)
        );

    /// <summary>For things that players have named: markup in the name is ignored.</summary>
    static UITextBlock Plain(Face face) => Readout(face).Set(text => text.RichTextFormat = false);

    /// <summary>
    /// This has the look of a primary button but is only a plate: it lies inside the tile's own
    /// button, so a press on it counts as a press on the tile.
    /// </summary>
    static UIElement ActionPlate(string key) =>
        Plate(
                Look.Primary.Plate,
                Row(Space.S, ButtonIcon(Icon.Play, Look.Primary), Caption(key, Look.Primary)).At(Anchor.Centre)
            )
            .High(Space.Control)
            .Margins(bottom: Space.XS);
}
