/*
 * Builds two tiles as trees of elements, each inside a widget whose component arrives in the
 * lambda as view. The builders hand the parts that the game later changes to that component
 * through out arguments, so a tile needs no lookup by name afterwards. Leaderboards is one large
 * button with fixed texts. League layers a button, a coloured strip and a chest that has a button
 * of its own, and takes its changing texts from Lines.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The main menu's tiles for leaderboards and the player's league.</summary>
public static class BoardTiles
{
    /// <summary>
    /// Used twice in League, for the chest's picture and for the gap that keeps the text clear of
    /// it; the two must stay equal, or the text runs under the chest.
    /// </summary>
    const float ChestWidth = 112;

    /// <summary>
    /// The title fills the row between the two icons, which pushes the arrow to the right end. The
    /// with expression copies Look.Quiet, so changing the plate here leaves other users of that
    /// look as they are.
    /// </summary>
    public static UIElement Leaderboards() =>
        WidgetIn(
                "Leaderboards",
                (XUIPanelLeaderboard view) =>
                    ButtonAround(
                            Across(
                                    Space.S,
                                    Image(Icon.Leaderboard, ink: Ink.Paper).At(Anchor.Middle),
                                    Text("TX_MAINMENU_Panel_Leaderboards", Face.Heading).Fills(),
                                    Image(Icon.Forward, 16, Ink.Secondary).At(Anchor.Middle)
                                )
                                .Inset(Space.M, 0),
                            Look.Quiet with
                            {
                                Plate = Ink.Panel,
                            }
                        )
                        .With(out view.button),
                out _
            )
            .High(56);

    public static UIElement League() =>
        WidgetIn(
                "League",
                (XUIPanelLeague view) =>
                {
                    // The same object goes to the view and into the showcase, so a model that is
                    // put under tfChestModelParent appears in the picture on the tile.
                    var place = Build.Object("Chest");
                    view.tfChestModelParent = place.Transform;
                    var chest = Showcase(out view.stage, side: 1.3f, middle: 0.35f, place)
                        .Sized(ChestWidth, HubTiles.LowHeight - 2);
                    // Order matters in this pile: the chest comes last and lies over the wide
                    // button, so a touch on it reaches buttonLeagueCrate, while the rest of the
                    // tile belongs to buttonLeague.
                    return Pile(
                        ButtonAround(
                                Across(
                                    0,
                                    Pile(
                                            Column(
                                                    Space.XS,
                                                    Text("TX_MAINMENU_Panel_League_Title", Face.Label),
                                                    Lines(view)
                                                )
                                                .At(Anchor.Middle)
                                        )
                                        .Margins(left: Space.M)
                                        .Fills(),
                                    Gap(ChestWidth, 0)
                                ),
                                Look.Quiet with
                                {
                                    Plate = Ink.Panel,
                                }
                            )
                            .With(out view.buttonLeague),
                        Fill(Colour.White).Wide(4).At(Anchor.Left).To(out view.uiImageLeagueBackground),
                        TouchArea(chest).At(Anchor.Right).With(out view.buttonLeagueCrate)
                    );
                },
                out _
            )
            .High(HubTiles.LowHeight);

    /// <summary>
    /// Three alternatives share one place and start out of sight, so a new tile shows just its
    /// title. The details become visible with their parent, uiElementLeagueActive; the call to
    /// collect needs the parent shown as well as itself, and the details hidden, or the two
    /// overlap. uiElementNoLeague lies outside that parent and is switched separately. Mind the
    /// names: InfoLine2 is the upper heading, and InfoLine1 the small text beside the timer.
    /// </summary>
    static UIElement Lines(XUIPanelLeague view) =>
        Pile(
            Pile(
                    Column(
                            0,
                            Readout(Face.Heading).To(out view.uiTextBlockLeagueInfoLine2),
                            Row(
                                Space.XS,
                                Image(Icon.Timer, 16, Ink.Secondary).At(Anchor.Middle),
                                Readout(Face.Small).To(out view.uiTextBlockLeagueInfoLine1)
                            )
                        )
                        .To(out view.uiElementLeagueActiveDetails),
                    Text("TX_MAINMENU_Panel_League_Collect", Face.Emphasis.In(Ink.Accent))
                        .Hidden()
                        .To(out view.uiElementLeagueActiveCollect)
                )
                .Hidden()
                .To(out view.uiElementLeagueActive),
            Paragraph("TX_MAINMENU_Panel_League_None", Face.Small).Hidden().To(out view.uiElementNoLeague)
        );
}
