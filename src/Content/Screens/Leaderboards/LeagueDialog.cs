/*
 * Makes the dialog with the list of leagues and the templates of three kinds of row: a league, the
 * mark of a reset, and a notice. Make leaves the list empty and hands out its stack panel, to
 * which rows can be added at run time. The rows are separate widgets, each with a view of its own
 * that carries the parts to fill in.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The ladder of leagues, and its rows.</summary>
public static class LeagueDialog
{
    /// <summary>
    /// Five rows fit into the list's height of 360: 5 × 64 plus four gaps of 8 make 352. Change
    /// this together with that height.
    /// </summary>
    const float RowHeight = 64;

    /// <summary>
    /// The list has a fixed height and scrolls within it, so the dialog keeps its size however many
    /// leagues there are. The close button is bound to buttonCancel, the dialog's way out.
    /// </summary>
    public static SceneObject Make() =>
        Template(
            "PF_Dialog_League",
            (ModalDialog_League view) =>
                Dialog(
                    "TX_LEAGUE_Title",
                    Column(
                        Space.M,
                        ScrollList(Column(Space.S).To(out view.uiStackPanelLeagues))
                            .High(360)
                            .To(out view.uiScrollViewerLeagues),
                        Actions(Button("TX_DIALOG_Close", Look.Primary).With(out view.buttonCancel))
                    ),
                    width: 560
                )
        );

    /// <summary>
    /// The row itself isn't a button; just the chest at its right is. Despite its name,
    /// uiImageBackground is the strip of 4 units at the left edge, white until it is given the
    /// league's colour, while the plate behind the row keeps its own. The glow starts hidden and
    /// lies above both, but under the texts.
    /// </summary>
    public static SceneObject League() =>
        Widget<XUIPanelLeagueItem>(
            "PF_LeagueItem",
            view =>
                Pile(
                        Plate(Ink.Raised),
                        Fill(Colour.White).Wide(4).At(Anchor.Left).To(out view.uiImageBackground),
                        Backed(Surface.BoldOutline, Ink.Accent).Hidden().To(out view.uiGridGlow),
                        Across(
                                Space.M,
                                Image(Icon.Armour, 36).At(Anchor.Middle).To(out view.uiImageLeagueIcon),
                                Column(
                                        0,
                                        Readout(Face.Action).To(out view.uiTextBlockName),
                                        Readout(Face.Small).To(out view.uiTextBlockTrophyRange)
                                    )
                                    .At(Anchor.Middle)
                                    .Fills(),
                                ButtonAround(
                                        Image(Icon.Chest, 28).Inset(Space.M, 6).To(out view.uiImageCrateIcon),
                                        Look.Quiet
                                    )
                                    .At(Anchor.Middle)
                                    .With(out view.buttonCrate)
                            )
                            .Inset(Space.M, 0)
                    )
                    .High(RowHeight)
        );

    /// <summary>
    /// Both rules fill, so they share the spare width equally and keep the prompt, the trophies and
    /// the information button together in the middle.
    /// </summary>
    public static SceneObject Reset() =>
        Widget<XUIPanelLeagueResetItem>(
            "PF_LeagueResetItem",
            view =>
                Across(
                        Space.S,
                        Rule().At(Anchor.Middle).Fills(),
                        Text("TX_LEAGUE_ResetPrompt", Face.Small),
                        Amount(
                            Image(Icon.Trophy, 16, Ink.Accent).At(Anchor.Middle),
                            Readout(Face.Emphasis).To(out view.uiTextBlockTrophies)
                        ),
                        IconButton(Icon.Information, Look.Bare).With(out view.buttonInfo),
                        Rule().At(Anchor.Middle).Fills()
                    )
                    .High(Space.Control)
        );

    /// <summary>
    /// Has no fixed height, unlike the other rows, as the length of its text is known only when
    /// uiTextBlockPrompt is set.
    /// </summary>
    public static SceneObject NotQualified() =>
        Widget<XUIPanelLeagueNotQualifiedItem>(
            "PF_LeagueNotQualifiedItem",
            view => Tile(Paragraph(null, Face.Body).Centred().To(out view.uiTextBlockPrompt))
        );
}
