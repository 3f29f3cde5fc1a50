/*
 * Makes the template of a leaderboard's row and a text block for names that players chose. Entry
 * builds the row and gets its left end from Place; both fill the same view, whose fields the game
 * uses to put in names, numbers and marks. Plain is shared with the leaderboard screen, which
 * shows its winner's name and cartel through it.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The row of a leaderboard, and the other widgets that show players and cartels by name.</summary>
public static class LeaderboardRows
{
    /// <summary>
    /// The whole row is one button. Glow and selection are outlines of the same shape, so where
    /// both are shown the later one, uiElementSelected, covers the glow. Fixed widths keep the
    /// columns of different rows in line: the name starts 112 units from the left (12 inset, 44
    /// place, 12 gap, 32 emblem, 12 gap), and the amount hangs at the right of a field of 120, so
    /// that numbers of any length end at the same edge.
    /// </summary>
    public static SceneObject Entry() =>
        Widget<XUIPanelLeaderboardEntryItem>(
            "PF_LeaderboardEntry",
            view =>
                ButtonAround(
                        Pile(
                            Backed(Surface.BoldOutline, Ink.Accent).Hidden().To(out view.uiElementGlow),
                            Backed(Surface.BoldOutline, Ink.Paper).Hidden().To(out view.uiElementSelected),
                            Across(
                                    12,
                                    Place(view),
                                    Emblems.Widget(32, out view.cartelIcon).At(Anchor.Middle),
                                    Column(
                                            0,
                                            Plain(Face.Emphasis).To(out view.uiTextBlockName),
                                            Plain(Face.Small).To(out view.uiTextBlockInfo)
                                        )
                                        .At(Anchor.Middle)
                                        .Fills(),
                                    Image(Icon.Armour, 24).At(Anchor.Middle).To(out view.uiImageLeague),
                                    Row(
                                            Space.XS,
                                            Image(Icon.Person, 16, Ink.Secondary).At(Anchor.Middle),
                                            Readout(Face.Body).To(out view.uiTextBlockCartelDetailsCount)
                                        )
                                        .Collapsed()
                                        .To(out view.uiElementCartelDetails),
                                    Pile(
                                            Amount(
                                                    Image(Icon.Trophy).At(Anchor.Middle).To(out view.uiImageCommodity),
                                                    Readout(Face.Figure).To(out view.uiTextBlockCommodity)
                                                )
                                                .At(Anchor.Right)
                                        )
                                        .Wide(120)
                                )
                                .Inset(12, 0)
                        ),
                        Look.Quiet
                    )
                    .High(48)
                    .With(out view.buttonPanel)
        );

    /// <summary>For things that players have named: markup in the name is ignored.</summary>
    public static UITextBlock Plain(Face face) => Readout(face).Set(text => text.RichTextFormat = false);

    /// <summary>
    /// Both backgrounds start hidden, which leaves a bare number. They are white so that the game
    /// can give them a colour, and they come before the number so that it stays readable on top.
    /// The gradient is full at the bottom and clear at the top. The size is fixed, so a position of
    /// one digit takes as much room as one of three.
    /// </summary>
    static UIElement Place(XUIPanelLeaderboardEntryItem view) =>
        Pile(
                Plate(Colour.White).Hidden().To(out view.uiBorderPositionBkgnd),
                Backed(Surface.FadeFromBottom, Colour.White).Hidden().To(out view.uiBorderPositionGradient),
                Counter(Face.Emphasis).Centred().To(out view.uiTextBlockPosition)
            )
            .Sized(44, 28)
            .At(Anchor.Middle);
}
