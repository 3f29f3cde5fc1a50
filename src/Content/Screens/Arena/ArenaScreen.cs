/*
 * Builds the arena's menu scene in code: one tree of interface elements, and two stages for the
 * globe and the player's figure, all under a single scene object. Make creates one View and passes
 * it to the helpers, and each helper returns its piece of the layout while writing the elements
 * that matter later into the View's fields. The finished View then goes to the scene's menu mode.
 * The opponents, the word between the sides and the results each carry a timeline with named
 * ranges that pause at their end; they start in "Default", so another range has to be played to
 * bring them in.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_ArenaMission;

namespace Vaskel.Content.Screens;

/// <summary>The player at the right, before the globe; at the left the pay, then opponents, then results.</summary>
public static class ArenaScreen
{
    /// <summary>
    /// Sets both the number of rows and the stagger of their entrance: the third row starts at 0.1
    /// + 0.12 × 2 = 0.34 seconds. With more rows, the last one may not arrive before "SlideIn"
    /// pauses at 1.
    /// </summary>
    const int Opponents = 3;
    /// <summary>
    /// Used for the first payment and for paying again after a match, so both rows offer the same
    /// choices. The buttons are named from 1, "Button: Cost 1" to "Button: Cost 3".
    /// </summary>
    const int Stakes = 3;
    const float PayWidth = 520;
    /// <summary>
    /// The photograph is 520 × 9 / 16 = 292.5 high. With 70 cut off above and 150 in the window,
    /// the lowest 72.5 are cut off as well.
    /// </summary>
    const float PhotoHeight = 150;
    const float PhotoAbove = 70; // how much of it is cut off at the top
    const float ResultsWidth = 356;
    /// <summary>
    /// Also the left margin of the word between the sides and, with a gap, of the results, so that
    /// neither lies over the opponents.
    /// </summary>
    const float OpponentWidth = 380;
    const float PlayerWidth = 324;

    public static SceneObject Make()
    {
        // The helpers fill this one object through out arguments, which works because they all
        // hold the same reference. A helper that is left out of the pile below leaves its fields
        // unset.
        var view = new View();
        // The parts share one area and keep apart only by anchors and margins. The top margins
        // clear the strip at the top, and the player's bottom margin of Space.Control + Space.M
        // keeps his panel above the row of actions. A change in the size of one part doesn't move
        // the others.
        var content = Pile(
                Pay(view).At(Anchor.TopLeft).Margins(top: Space.TopStrip + Space.M),
                Rivals(view).At(Anchor.MiddleLeft),
                Against(view).At(Anchor.Middle).Margins(left: OpponentWidth, right: PlayerWidth),
                Results(view).At(Anchor.Middle | Anchor.Left).Margins(left: OpponentWidth + Space.M),
                WinningStreak(view).At(Anchor.TopRight).Margins(top: Space.TopStrip + Space.M),
                Player(view).At(Anchor.BottomRight).Margins(bottom: Space.Control + Space.M),
                Actions(
                    WithBadge(Look.Quiet).With(out view.buttonActionLeft),
                    Widgets.DownloadButton(out view.buttonActionRight, Icon.Play).Wide(210)
                )
            )
            .Inset(Space.Edge);
        var scene = ScreenScene("MenuScene_ArenaMission", transitions: true, Root("UIRoot:Arena", content));
        // The stages take their poses relative to the scene, so the positions set in Earth and
        // Figure count from the scene's own origin.
        foreach (var stage in (SceneObject[])[Earth(view), Figure(view)])
            stage.Transform.SetParent(scene.Transform, keepWorldPose: false);
        // Comes after Earth and Figure, which still write to the View, so that the mode receives
        // it complete.
        scene.Add<MenuMode_ElementCollection_ArenaMission>().elements = view;
        return scene;
    }

    /// <summary>
    /// The map's window and the rewards go into the View as separate elements, so either can be
    /// shown without the other. The window clips, which cuts the photograph down to PhotoHeight. In
    /// the pile the fade comes after the photograph and before the texts, so that it darkens the
    /// picture and not the words.
    /// </summary>
    static UIElement Pay(View view) =>
        Column(
                Space.S,
                Pile(
                        Photograph(PayWidth, PayWidth * 9 / 16)
                            .At(Anchor.TopLeft)
                            .Shifted(0, -PhotoAbove)
                            .Hidden()
                            .To(out view.uiImageInfoMap),
                        Stretched(Surface.FadeFromBottom, Ink.Ground),
                        Column(
                                Space.XS,
                                Readout(Face.Title.OverWorld).StartAligned().To(out view.uiTextBlockInfoMapName),
                                Paragraph(null, Face.Body.OverWorld).To(out view.uiTextBlockInfoMapInfo),
                                Readout(Face.Small.In(Ink.Accent).OverWorld)
                                    .StartAligned()
                                    .To(out view.uiTextBlockInfoMapTime)
                            )
                            .At(Anchor.Bottom)
                            .Inset(12, Space.S)
                    )
                    .High(PhotoHeight)
                    .Clipping()
                    .To(out view.uiElementInfo),
                Panel(
                        Column(
                            Space.S,
                            Stake("TX_ARENA_Cost", out view.uiElementRewardCost),
                            Rule(),
                            Column(0).To(out view.uiStackRewardsRank),
                            Bonuses(
                                out view.buttonRewardsPanelDropdown,
                                out view.uiImageRewardsPanelDropdownArrow,
                                out view.uiElementRewardsPanelDropdown,
                                out view.uiStackRewardsLeft,
                                out view.uiStackRewardsRight
                            )
                        ),
                        12
                    )
                    .To(out view.uiElementRewards)
            )
            .Wide(PayWidth);

    /// <summary>A bolt for each unit of energy.</summary>
    static UIElement Stake(string key, out UIElement choice) =>
        Across(
            Space.M,
            Text(key, Face.Small).At(Anchor.Middle).Fills(),
            Row(
                    Space.XS,
                    Several(
                        Stakes,
                        i =>
                            ButtonAround(
                                    Pile(
                                        ButtonIcon(Icon.Energy, Look.Quiet).At(Anchor.MiddleCentre),
                                        Fill(Ink.Information)
                                            .High(3)
                                            .At(Anchor.Bottom)
                                            .Named("Border: Selected Overlay")
                                            .Inactive()
                                    ),
                                    Look.Quiet
                                )
                                .Sized(Space.Control, 36)
                                .Named($"Button: Cost {i + 1}")
                    )
                )
                .To(out choice)
        );

    /// <summary>
    /// A heading button over a panel that can fold. The two columns hang from the top of a clipping
    /// holder, so a lower panel hides their rows from the bottom up instead of squeezing them. It
    /// is built once for the pay and once for the results, each with its own out arguments, so the
    /// two fold independently.
    /// </summary>
    static UIElement Bonuses(
        out XUIButtonHelper button,
        out UIImage arrow,
        out UIElement panel,
        out UIStackPanel left,
        out UIStackPanel right
    ) =>
        Column(
            0,
            ButtonAround(
                    Across(
                        Space.S,
                        Text("TX_ARENA_Rewards_Bonuses", Face.Label).Fills(),
                        Image(Icon.Up, 16, Ink.Secondary).At(Anchor.Middle).To(out arrow)
                    ),
                    Look.Bare
                )
                .High(36)
                .With(out button),
            Holder(Across(0, Column(0).To(out left).Fills(), Column(0).To(out right).Fills()).At(Anchor.Top))
                .Clipping()
                .To(out panel)
        );

    /// <summary>
    /// Builds the opponents' rows and the timeline that slides them in from the left, one after
    /// another.
    /// </summary>
    static UIElement Rivals(View view)
    {
        // Has to be set first: the moves and the column below both read it, and must work on the
        // same blocks that the View holds.
        view.uiElementCharacterOpponents = Several(Opponents, _ => Rival());
        // Each key is a time followed by an offset in x and y. The blocks start at 0.1, 0.22 and
        // 0.34 seconds, 600 to the left, which is more than their width of 380, and each reaches
        // its own place after Motion.Slow.
        TimelinePart[] moves =
        [
            .. view.uiElementCharacterOpponents.Select(
                (block, i) => Slides(block, (0.1f + 0.12f * i, -600, 0), (0.1f + 0.12f * i + Motion.Slow, 0, 0))
            ),
        ];
        // "Default" ends at 0.02, before the first block moves, and so keeps them all aside.
        // "SlideIn" pauses at 1, so the last block, which starts at 0.34, arrives only if
        // Motion.Slow is at most 0.66.
        return Column(Space.S, view.uiElementCharacterOpponents)
            .Wide(OpponentWidth)
            .Animated(
                out view.timelineOpponents,
                seconds: 2,
                plays: "Default",
                [.. moves, Timeline.Range("Default", 0, 0.02f, Pause), Timeline.Range("SlideIn", 0.05f, 1, Pause)]
            );
    }

    /// <summary>
    /// A width of NaN leaves the character's block without a fixed width, so that it fills what the
    /// portrait and the score leave. The portrait's out value is dropped: the View holds the row as
    /// a whole, and not its parts.
    /// </summary>
    static UIElement Rival() =>
        Pile(
                Panel(Holder()),
                Across(
                        12,
                        PlayerRows.Portrait(out _, 64).At(Anchor.Middle),
                        PlayerRows.Character().At(Anchor.Middle).Wide(float.NaN).Fills(),
                        Score()
                    )
                    .Inset(12, Space.S)
            )
            .High(124);

    /// <summary>The game finds both texts by their names.</summary>
    static UIElement Score() =>
        Column(
                0,
                Readout(Face.Label.In(Ink.Accent)).RightAligned().Named("TextBlock: Rank"),
                Pile(
                        Fill(Ink.Paper).High(2).At(Anchor.Bottom).Named("Border"),
                        Counter(Face.Figure).RightAligned().Named("TextBlock")
                    )
                    .High(32)
                    .Named("Grid: Score")
            )
            .Wide(84)
            .At(Anchor.Middle);

    /// <summary>
    /// The word is invisible until second 1, so "Default" shows nothing. "Show" starts at 1, where
    /// the word is 1.8 times its size, and it fades in while it shrinks to 1. The key at 0.99 puts
    /// the jump in size between the two ranges, where it isn't played. Motion.Slow must not exceed
    /// 0.5, or the range pauses before the word is complete.
    /// </summary>
    static UIElement Against(View view) =>
        Holder(Text("TX_ARENA_VS", Face.Display.OverWorld).Centred().To(out var word))
            .Animated(
                out view.timelineVS,
                seconds: 2,
                plays: "Default",
                Fades(word, (0, 0), (1, 0), (1 + Motion.Slow, 1)),
                Grows(word, (0.99f, 1), (1, 1.8f), (1 + Motion.Slow, 1)),
                Timeline.Range("Default", 0, 0.1f, Pause),
                Timeline.Range("Show", 1, 1.5f, Pause)
            );

    /// <summary>
    /// An opponent's row without the portrait. The names inside Score are the same here as in each
    /// opponent's row, so a search by name has to begin at the block and not at the root of the
    /// screen.
    /// </summary>
    static UIElement Player(View view) =>
        Panel(Across(12, PlayerRows.Character().Wide(float.NaN).Fills(), Score()), 12)
            .Wide(PlayerWidth)
            .To(out view.uiElementCharacterPlayer);

    /// <summary>
    /// The panel is animated inside a holder, and the View gets the holder. Showing or hiding the
    /// results therefore doesn't disturb the scale and offset that the timeline sets on the panel.
    /// </summary>
    static UIElement Results(View view)
    {
        var panel = Panel(
                Column(
                    Space.S,
                    Pile(
                            Readout(Face.Title).Centred().Named("TextBlock"),
                            Fill(Ink.Paper).High(2).At(Anchor.Bottom).Named("Border")
                        )
                        .High(44)
                        .To(out view.uiElementResultsRankHeader),
                    Row(
                            Space.L,
                            Amount(
                                Image(Icon.Cash, 28).At(Anchor.Middle).To(out view.uiImageRewards_CashTotal),
                                Counter(Face.LargeFigure).To(out view.uiTextBlockRewards_CashTotal)
                            ),
                            Amount(
                                Image(Icon.Cartel, 28).At(Anchor.Middle).To(out view.uiImageRewards_ClanPointsTotal),
                                Counter(Face.LargeFigure).To(out view.uiTextBlockRewards_ClanPointsTotal)
                            )
                        )
                        .At(Anchor.Centre),
                    Rule(),
                    Column(0).To(out view.uiStackResultsRank),
                    Bonuses(
                        out view.buttonResultsPanelDropdown,
                        out view.uiImageResultsPanelDropdownArrow,
                        out view.uiElementResultsPanelDropdown,
                        out view.uiStackResultsLeft,
                        out view.uiStackResultsRight
                    ),
                    Rule(),
                    Stake("TX_ARENA_CostAgain", out view.uiElementResultCost)
                ),
                12
            )
            .Wide(ResultsWidth);
        // Where the two endings begin on the one timeline. Each range lasts 0.5 seconds, so
        // "ShowWIN" runs from 1 to 1.5 and "ShowLose" from 2 to 2.5, without overlap and within
        // the 3 seconds.
        const float won = 1,
            lost = 2;
        // A win grows the panel from 0.8 to its full size; a loss slides it in from an offset of
        // Space.XL. The keys 0.01 before each start hold the resting pose, so that neither
        // movement leaks into "Default" or the other ending. Both need Motion.Slow to be at most
        // 0.5.
        return Holder(panel)
            .Animated(
                out view.timelineResults,
                seconds: 3,
                plays: "Default",
                Grows(panel, (won - 0.01f, 1), (won, 0.8f), (won + Motion.Slow, 1)),
                Slides(panel, (lost - 0.01f, 0, 0), (lost, 0, Space.XL), (lost + Motion.Slow, 0, 0)),
                Timeline.Range("Default", 0, 0.1f, Pause),
                Timeline.Range("ShowWIN", won, won + 0.5f, Pause),
                Timeline.Range("ShowLose", lost, lost + 0.5f, Pause)
            )
            .To(out view.uiElementResults);
    }

    static UIElement WinningStreak(View view) =>
        ButtonAround(
                Row(Space.S, ButtonIcon(Icon.Trophy, Look.OverWorld), Caption(null, Look.OverWorld)).Inset(12, 0),
                Look.OverWorld
            )
            .High(Space.Control)
            .With(out view.buttonWinningStreak);

    /// <summary>
    /// Returns a button and not a plain element, so that Make can still take its helper with With.
    /// The caption has no text key, and the minimum width keeps the button from shrinking around a
    /// short or empty caption.
    /// </summary>
    static UIButton WithBadge(Look look) =>
        ButtonAround(Pile(Caption(null, look).Inset(Space.M, 0), Widgets.NotifyIcon(out _)), look)
            .High(Space.Control)
            .AtLeast(width: 160);

    /// <summary>
    /// The backdrop of the screen: a camera, a picture of the place, and an empty object for the
    /// globe, whose transform goes into the View.
    /// </summary>
    static SceneObject Earth(View view)
    {
        var camera = GlobeStage.Camera(out _);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ink.Ground);
        // The picture and the globe's object aren't moved here, so this is also the camera's
        // distance from them. Moving it changes how large both appear.
        camera.Transform.LocalPosition = new Vector3(0, 0, -4.3f);
        // Shifts the image on the screen without turning or moving the camera, so the globe sits
        // off centre but is still seen straight on.
        camera.SceneObject.Add<LensShift>().shift = new Vector2(0.1f, -0.08f);
        var material = new Material(Shader.Find("Ulvar/Backdrop")) { Name = "Arena" };
        // The same colour as the camera's background, so that the picture's rim melts into it.
        // Change the two together, or the edge of the quad shows.
        material.SetColour("_EdgeColor", Ink.Ground);
        material.SetColour("_Color", Ink.Information with { A = 0.5f });
        var picture = Build.Object("Place", Picture.Quad("Picture", 2, 2, material));
        // Recursive, because the quad that is drawn is a child of "Place"; setting the layer on
        // the parent alone wouldn't reach it.
        Helper.SetLayer(picture, MenuLayers.Scenery, recursive: true);
        // The View needs the renderer itself, which sits on the child quad, so that the picture
        // can be changed later.
        view.locationBkgndMeshRenderer = picture.GetBelow<MeshRenderer>(includeInactive: true)!;
        view.transformEarth = Build.Object("Earth").Transform;
        return Place("Globe stage", camera.SceneObject, picture, view.transformEarth.SceneObject);
    }

    /// <summary>
    /// Sets the figure to the right, where the player's panel is. The turn of 195 degrees is a half
    /// turn and 15 more, so he stands slightly at an angle.
    /// </summary>
    static SceneObject Figure(View view) =>
        FigureStage
            .Make(
                "Figure stage",
                FigureStage.Viewer(out view.spawnViewerPlayer, x: 1.15f, z: 0.2f, turn: 195, besidePanels: true)
            )
            .BehindTheScreen();
}
