/*
 * Builds panels whose whole surface takes clicks, and hands each one back in two forms: the
 * element to lay out, and, through an out parameter, the typed component whose fields point at its
 * parts. A public method gives WidgetIn a name and a callback; the callback receives the
 * component, creates the texts, images and borders, and stores the parts in its fields with To or
 * With. Statistic wraps its row in a TouchArea, while the others pile their face inside Clickable
 * and share helpers for pictures and bands. An array that a callback both stores and lays out has
 * to be assigned before the layout expression reads it.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>General-purpose panels, each of them a button as a whole.</summary>
public static class Tiles
{
    /// <summary>
    /// The callback writes to view because a C# lambda cannot capture an out parameter; panel is
    /// assigned through WidgetIn, and its type also fixes the type of view. Body text and body
    /// image share one place and both start hidden, so neither shows until it is switched on. The
    /// header icon, the highlight, the progress bar and the corner dot start collapsed in the same
    /// way. The bar is a widget of its own, with a nested callback that fills its uiImageValue.
    /// </summary>
    public static UIElement Choice(out XUIPanelTypeA panel) =>
        WidgetIn(
            "PF_PanelTypeA",
            view =>
                Clickable(
                    out view.button,
                    Plate(Ink.Raised).To(out view.uiBorderBackground),
                    Stretched(Surface.FadeFromBottom, Colour.White)
                        .Set(image => image.TintColour = Ink.Hairline)
                        .To(out view.uiImageBackground),
                    Downwards(
                            Space.S,
                            Across(
                                    Space.S,
                                    Image(Icon.Cartel).Collapsed().To(out view.uiImageHeaderIcon),
                                    Readout(Face.Action).Fills().To(out view.uiTextBlockHeader),
                                    Plate(Colour.White, Readout(Face.Label).To(out view.uiTextBlockHeaderHighlight))
                                        .Padded(Space.S, 2)
                                        .Collapsed()
                                        .To(out view.uiBorderHeaderHighlight)
                                )
                                .High(24),
                            Stretched(Surface.Solid, Ink.Hairline).High(2).To(out view.uiImageHeaderSeparator),
                            Pile(
                                    Readout(Face.LargeFigure).Hidden().To(out view.uiTextBlockBody),
                                    Image(Icon.Cartel, 48).Hidden().To(out view.uiImageBody)
                                )
                                .Fills(),
                            WidgetIn(
                                    "Bar",
                                    bar => ProgressBar(Ink.Information, out bar.uiImageValue),
                                    out view.progressBar
                                )
                                .Collapsed()
                        )
                        .Inset(12),
                    Backed(Surface.Outline, Ink.Secondary).To(out view.uiBorder),
                    Image(Icon.Dot, ink: Ink.Accent)
                        .At(Anchor.TopRight)
                        .Shifted(6, -6)
                        .Collapsed()
                        .To(out view.uiElementOverlayNew)
                ),
            out panel
        );

    /// <summary>
    /// The two pictures are piled in the same area, so one can replace the other in place; the
    /// previous one starts hidden. Only the pictures are clipped, which leaves the notification
    /// icon free to reach past the edge. No size is set here or in Choice, so the surrounding
    /// layout decides it, unlike the tiles fixed at 200 by 160.
    /// </summary>
    public static UIElement Feature(out XUIPanelTypeB panel) =>
        WidgetIn(
            "PF_PanelTypeB",
            view =>
                Clickable(
                    out view.button,
                    Pile(Picture().To(out view.uiImageMain), Picture().Hidden().To(out view.uiImageMainPrevious))
                        .Clipping(),
                    Band(
                        Anchor.Top,
                        Across(
                            Space.XS,
                            Readout(Face.Action).Fills().To(out view.uiTextBlockHeaderTitle),
                            Image(Icon.Energy).To(out view.uiImageHeader),
                            Readout(Face.Emphasis).To(out view.uiTextBlockHeaderSubLeft),
                            Readout(Face.Small).To(out view.uiTextBlockHeaderSubRight)
                        )
                    ),
                    Band(
                        Anchor.Bottom,
                        Column(
                            Space.XS,
                            Across(
                                    Space.S,
                                    ProgressBar(Ink.Information, out view.uiImageProgress).Fills(),
                                    Readout(Face.Small).To(out view.uiTextBlockProgress)
                                )
                                .Hidden()
                                .To(out view.uiElementProgress),
                            Row(
                                    Space.S,
                                    Image(Icon.Trophy).To(out view.uiImageFooter),
                                    Column(
                                        0,
                                        Readout(Face.Body).To(out view.uiTextBlockFooterLine1),
                                        Readout(Face.Small).To(out view.uiTextBlockFooterLine2)
                                    )
                                )
                                .To(out view.uiElementFooter)
                        )
                    ),
                    Widgets.NotifyIcon(out view.notificationWidget)
                ),
            out panel
        );

    /// <summary>
    /// The footer piles two alternatives in one spot, the progress text with its tick and a padlock
    /// that starts collapsed. Nothing here links them, so a change of state has to switch both, or
    /// they overlap.
    /// </summary>
    public static UIElement Collection(out XUIPanelTypeC panel) =>
        WidgetIn(
                "PF_PanelTypeC",
                view =>
                {
                    // Assigned before the return because the array is read again as the last
                    // argument of Clickable. It goes in as a whole, so an element added here is
                    // also laid out on the tile.
                    view.uiColouredElements = [Backed(Surface.Outline, Ink.Paper)];
                    return Clickable(
                        out view.button,
                        Pile(Picture().To(out view.uiImageBody)).Clipping(),
                        Band(Anchor.Top, Readout(Face.Action).To(out view.uiTextBlockHeaderTitle)),
                        Band(
                            Anchor.Bottom,
                            Pile(
                                Amount(
                                        Image(Icon.Tick, ink: Ink.Good),
                                        Readout(Face.Emphasis).To(out view.uiTextBlockFooterProgress)
                                    )
                                    .To(out view.uiElementFooter),
                                Image(Icon.Locked).Collapsed().To(out view.uiElementFooterLocked)
                            )
                        ),
                        view.uiColouredElements
                    );
                },
                out panel
            )
            .Sized(200, 160);

    /// <summary>
    /// The stars are two rows in one pile: dark ones shifted by 1 and 2, and accent ones in front.
    /// All three accent stars start visible. To show two out of three, hide the entry at index 2,
    /// which uncovers the dark star behind it, provided the hidden one keeps its place in the row.
    /// </summary>
    public static UIElement Task(out XUIPanelTypeD panel) =>
        WidgetIn(
                "PF_PanelTypeD",
                view =>
                {
                    (view.spriteStar, view.spritePadlock) = (Icon.Star, Icon.Locked);
                    // The spread runs the query once and stores its results. A bare Select would
                    // make new images each time it was enumerated, and the field would then not
                    // hold the ones on screen.
                    view.uiImagesStars = [.. Enumerable.Range(0, 3).Select(_ => Image(Icon.Star, ink: Ink.Accent))];
                    // Runs over the filled stars only for their number and ignores each element,
                    // so both arrays have equal length: a count of 5 above would give five dark
                    // stars too. It therefore has to follow the line that fills uiImagesStars.
                    view.uiImagesEmptyStars =
                    [
                        .. view.uiImagesStars.Select(_ => Image(Icon.Star, ink: Ink.Ground).Shifted(1, 2)),
                    ];
                    return Clickable(
                        out view.button,
                        Pile(Picture().To(out view.uiImageMain)).Clipping(),
                        Band(
                            Anchor.Bottom,
                            Across(
                                Space.S,
                                Readout(Face.Emphasis).Fills().To(out view.uiTextBlockFooterTitle),
                                Pile(Row(0, view.uiImagesEmptyStars), Row(0, view.uiImagesStars))
                            )
                        ),
                        Fill(Ink.Accent).High(3).At(Anchor.Bottom).To(out view.uiBorderFooterFG),
                        Backed(Surface.Outline, Ink.Accent).To(out view.uiBorderOutline)
                    );
                },
                out panel
            )
            .Sized(200, 160);

    /// <summary>
    /// The shadow is a second image, tinted black at half opacity and shifted by 6 and 8, so its
    /// outline matches the weapon only while both carry the same picture. It comes first in the
    /// pile to lie behind the weapon, and the clipping cuts off whatever the shift pushes over the
    /// edge.
    /// </summary>
    public static UIElement Weapon(out XUIWeaponWallItem panel) =>
        WidgetIn(
                "PF_WeaponWallItem",
                view =>
                    Clickable(
                        out view.xuiButtonFull,
                        Plate(Ink.Raised),
                        Pile(
                                Picture()
                                    .Set(shadow => shadow.VertexColour = Colour.Black with { A = 0.5f })
                                    .Shifted(6, 8)
                                    .To(out view.uiImageWeaponShadow),
                                Picture().To(out view.uiImageWeapon)
                            )
                            .Clipping(),
                        Plate(Colour.White, Readout(Face.Label).To(out view.uiTextBlockRegion))
                            .Padded(Space.S, 2)
                            .At(Anchor.TopRight)
                            .Inset(Space.S)
                            .To(out view.uiBorderRegion),
                        Band(Anchor.Bottom, Readout(Face.Emphasis).To(out view.uiTextBlockWeaponName))
                    ),
                out panel
            )
            .Sized(200, 160);

    /// <summary>
    /// Lays out one row with three framed cells: the title with its blocks takes the remaining
    /// width, while value and change are 80 wide each, so these columns line up from row to row.
    /// </summary>
    public static UIElement Statistic(out XUIPanelStatistic row) =>
        WidgetIn(
                "Statistic",
                view =>
                {
                    // Five blocks of 8 with gaps of 2 take 5 * 8 + 4 * 2 = 48 units, and the title
                    // gets the rest of its cell.
                    view.uiImageProgressBlocks =
                    [
                        .. Enumerable.Range(0, 5).Select(_ => Stretched(Surface.Solid, Ink.Secondary).Sized(8, 14)),
                    ];
                    // The cells are built from left to right, and that order decides the indexes
                    // in the frame and outline arrays: title first, then value, then change.
                    // Moving a cell moves its entries as well.
                    return TouchArea(
                            Across(
                                Space.XS,
                                Fill(Ink.Accent).Wide(3).Hidden().To(out view.uiElementSelection),
                                Framed(
                                        Across(
                                            Space.S,
                                            Readout(Face.Body).Fills().To(out view.uiTextBlockTitle),
                                            Row(2, view.uiImageProgressBlocks)
                                        )
                                    )
                                    .Fills(),
                                Framed(Readout(Face.Emphasis).RightAligned().To(out view.uiTextBlockValue)).Wide(80),
                                Framed(
                                        Amount(
                                            Image(Icon.Upgrade, 16).To(out view.uiImageDelta),
                                            Readout(Face.Emphasis).To(out view.uiTextBlockDelta)
                                        )
                                    )
                                    .Wide(80)
                                    .To(out view.uiElementDelta)
                            )
                        )
                        .With(out view.button);

                    // Puts a plate behind the content and an outline in front, and records both on
                    // the component under the same index, so entry n of each array belongs to the
                    // same cell.
                    UIElement Framed(UIElement content)
                    {
                        // Spreading copies the old entries into a new collection and adds one at
                        // the end. The field must not be null beforehand, since spreading null
                        // throws.
                        view.uiBorderFrames = [.. view.uiBorderFrames, Plate(Ink.Raised)];
                        view.uiBorderOutlines = [.. view.uiBorderOutlines, Backed(Surface.Outline, Ink.Hairline)];
                        // The index ^1 picks the plate and outline just appended. This holds
                        // because content is already built when the method starts, so no other
                        // frame can be added in between.
                        return Pile(view.uiBorderFrames[^1], content.Inset(Space.S, 0), view.uiBorderOutlines[^1]);
                    }
                },
                out row
            )
            .Clipping();

    /// <summary>
    /// The face pieces are arguments and so are all built before the button exists. The out field
    /// is filled last, and a piece that read it while being built would find its old value.
    /// </summary>
    static UIButton Clickable(out XUIButtonHelper button, params Pieces[] face) =>
        ButtonAround(Pile(face), Look.Quiet).With(out button);

    /// <summary>
    /// Gives no size of its own and scales to cover its area while keeping its proportions, so
    /// callers clip it. A square picture in an area of 200 by 160 grows to 200 by 200 and, being
    /// centred, loses 20 at the top and 20 at the bottom.
    /// </summary>
    static UIImage Picture() =>
        Photograph(float.NaN, float.NaN)
            .Set(image => image.Stretch = UIContent.Stretch.UniformToFill)
            .At(Anchor.MiddleCentre);

    /// <summary>
    /// The strip takes its height from the content plus the padding, so a taller text covers more
    /// of the picture behind it.
    /// </summary>
    static UIElement Band(Anchor side, UIElement content) => Fill(Ink.Panel, content).Padded(12, Space.S).At(side);
}
