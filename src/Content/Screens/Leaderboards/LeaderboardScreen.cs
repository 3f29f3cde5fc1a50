/*
 * Builds the leaderboard's scene and the collection of elements through which its menu mode works.
 * Make creates the collection first, lets the builders of the three columns fill it, wraps the
 * columns in a screen, and adds the stage with the winner's figure. The menu mode is added last
 * and receives the finished collection. Winner builds the right column, whose panel sits at the
 * bottom under the figure.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The boards at the left, the open board's list in the middle, and its last winner at the right.</summary>
public static class LeaderboardScreen
{
    /// <summary>
    /// The number of buttons that are built, and so the length of buttonBoards; a board beyond the
    /// fifth would have no button.
    /// </summary>
    const int MostBoards = 5;

    public static SceneObject Make()
    {
        // The array has to exist before the buttons are made, because each of them is written
        // straight into its slot by an out argument.
        var view = new UIElementCollection_Leaderboard { buttonBoards = new XUIButtonSecondaryA[MostBoards] };
        // The spring takes up the spare height, which keeps the boards at the top and the button
        // that changes the category at the bottom.
        var boards = Downwards(
            Space.S,
            Column(Space.S, Several(MostBoards, i => Widgets.SecondaryButton(out view.buttonBoards[i]))),
            Spring(),
            Button(null, Look.OverWorld, Icon.Change).With(out view.buttonToggleCategory)
        );
        // The prompt and the rows share the space under the rule. The prompt is visible from the
        // start and lies beneath the list, so it has to be hidden once there are rows, or it shows
        // between them.
        var list = Panel(
            Downwards(
                Space.S,
                Across(
                    Space.M,
                    Readout(Face.Heading).Fills().To(out view.uiTextBlockHeaderTitle),
                    Readout(Face.Small).To(out view.uiTextBlockEntriesFooterPrompt)
                ),
                Rule(),
                Pile(
                        Text("TX_LEADERBOARD_Fetching", Face.Body.In(Ink.Secondary))
                            .Centred()
                            .To(out view.uiTextBlockBoardPrompt),
                        ScrollList(Column(0).To(out view.uiStackPanelEntries)).To(out view.uiScrollViewerEntries)
                    )
                    .Fills()
            )
        );
        // The outer columns have fixed widths, and the list takes what is left. Winner runs within
        // this line, so the view is complete only after it.
        var content = ScreenFrame(null, Across(Space.M, boards.Wide(220), list.Fills(), Winner(view).Wide(300)));
        var scene = ScreenScene("MenuScene_Leaderboard", transitions: true, Root("UIRoot:Leaderboard", content));
        // The stage becomes a child of the scene so that it shares the scene's lifetime; without
        // keepWorldPose its local pose now counts from the scene's root.
        FigureStage
            .Make(
                "Figure stage",
                FigureStage.Viewer(out view.spawnViewer, x: 1.28f, z: 0, turn: 195, besidePanels: true)
            )
            .BehindTheScreen()
            .Transform.SetParent(scene.Transform, keepWorldPose: false);
        // The elements are assigned after Add has returned, so code that runs while the component
        // is being added can't use them yet.
        scene.Add<MenuMode_ElementCollection_Leaderboard>().elements = view;
        return scene;
    }

    /// <summary>The winner's figure stands above this.</summary>
    static UIElement Winner(UIElementCollection_Leaderboard view)
    {
        // Kept in a variable because it is used three times: as the holder's content and as the
        // target of both movements. In the animation the emblem shrinks from three times its size
        // to its own within 0.5 seconds, and is opaque after 0.2, so most of the shrinking is
        // seen.
        var emblem = Emblems.Widget(32, out view.playerInfoCartelIcon);
        return Panel(
                Column(
                    Space.S,
                    Readout(Face.Label.In(Ink.Accent)).To(out view.uiTextBlockPlayerInfoPrompt),
                    Across(
                        Space.S,
                        LeaderboardRows.Plain(Face.Figure).Fills().To(out view.uiTextBlockPlayerInfoName),
                        Image(Icon.Armour, 28).To(out view.uiImagePlayerInfoLeague)
                    ),
                    Across(
                        Space.S,
                        Holder(emblem)
                            .At(Anchor.Middle)
                            .Animated(
                                out view.tcCartelInfo,
                                seconds: 0.5f,
                                plays: null,
                                Grows(emblem, (0, 3), (0.5f, 1)),
                                Fades(emblem, (0, 0), (0.2f, 1))
                            ),
                        LeaderboardRows.Plain(Face.Body).Fills().To(out view.uiTextBlockPlayerInfoCartel),
                        Amount(
                            Image(Icon.Trophy).At(Anchor.Middle).To(out view.uiImagePlayerInfoCommodity),
                            Readout(Face.Figure).To(out view.uiTextBlockPlayerInfoCommodity)
                        )
                    )
                )
            )
            .At(Anchor.Bottom)
            .Hidden()
            .To(out view.uiElementPlayerInfo);
    }
}
