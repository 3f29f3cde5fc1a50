/*
 * Builds the lobby of a duel as a scene: a flat interface and, beside it, stages with a camera, a
 * globe and figures. Make creates one view object and hands it down, and the builders return their
 * elements while they store the controls in the view's fields through out parameters. The finished
 * view goes to a component of the scene, which is how other code reaches the controls. The
 * builders lay things out and define two timelines, but they put in no names, scores or times of a
 * match. A field is set only if the builder that names it is called from Make, directly or through
 * another builder.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_PvP_1v1_Lobby;

namespace Vaskel.Content.Screens;

/// <summary>
/// The duellists at the left and the right, and between them the chests, the stake, the count-down and the result.
/// </summary>
public static partial class LobbyScreen
{
    /// <summary>
    /// Common width of the character panels, the standings below them, the search block and the
    /// stake, so that what is stacked at one side lines up. The bonus panel adds Space.M to it.
    /// </summary>
    const float BlockWidth = 280;
    /// <summary>
    /// Serves as the bottom margin of the bonus panel and the standings, and as part of the margin
    /// of the character panels, so a change here raises all of them together.
    /// </summary>
    const float Foot = Space.Control + Space.M; // above the buttons

    /// <summary>
    /// The interface comes first, then the scene around it, then the stages that are hung into the
    /// scene. Each call makes a new view and a new scene.
    /// </summary>
    public static SceneObject Make()
    {
        var view = new View();
        var content = Pile(
            Stretched(Surface.FadeFromBottom, Ink.Ground with { A = 0.85f }).High(300).At(Anchor.Bottom),
            Shelf(view),
            ScreenFrame(
                null,
                Pile(
                    Information(view).At(Anchor.TopCentre),
                    Stats(view).At(Anchor.BottomLeft),
                    Duellists(view),
                    Versus(view).At(Anchor.MiddleCentre),
                    Result(view).At(Anchor.MiddleCentre),
                    Search(view).At(Anchor.MiddleRight).Margins(right: Space.XL),
                    Bonus(view).At(Anchor.BottomRight).Margins(bottom: Foot),
                    Stake(view).At(Anchor.BottomCentre),
                    Actions(
                        WithBadge("TX_MISSIONINTRO_Button_LoadOut", Icon.Upgrade).With(out view.buttonActionLeft),
                        Widgets.DownloadButton(out view.buttonActionRight, Icon.Play).Wide(240)
                    )
                )
            )
        );
        var scene = ScreenScene(
            MenuMode_PvP_1v1_Lobby.modeScene,
            transitions: true,
            Root("UIRoot:PvP_1v1_Lobby", content)
        );
        // The component gets the view before the stages below are built. They write their cameras
        // and viewers into the same object, so these fields are unset until the loop has its
        // array.
        scene.Add<MenuMode_ElementCollection_PvP_1v1_Lobby>().elements = view;
        // The cast gives the collection expression a type, which foreach needs. The parts are
        // built in the order written, and keepWorldPose: false lets each keep its local pose, now
        // relative to the scene.
        foreach (var part in (SceneObject[])[Earth(view), People(view), Ring(view)])
            part.Transform.SetParent(scene.Transform, keepWorldPose: false);
        return scene;
    }

    /// <summary>
    /// The pile around the row is what uiGridNextMapTime receives, so the label and the time can be
    /// handled as one, apart from the names of mode and map above them. The time starts as an empty
    /// text.
    /// </summary>
    static UIElement Information(View view) =>
        Column(
                0,
                Readout(Face.Label.In(Ink.Paper).OverWorld).Centred().To(out view.uiTextBlockInfoModeName),
                Readout(Face.Title.OverWorld).Centred().To(out view.uiTextBlockInfoMapName),
                Pile(
                        Row(
                                6,
                                Text("TX_PVP_Lobby_NextMatch", Face.Body.OverWorld),
                                Counter(Face.Emphasis.OverWorld, "").To(out view.uiTextBlockInfoMapTime)
                            )
                            .At(Anchor.Centre)
                    )
                    .To(out view.uiGridNextMapTime)
            )
            .Wide(420)
            .To(out view.uiElementInfo);

    static UIElement Stats(View view) =>
        Row(
                Space.S,
                Stat("TX_PVP_League_WinningStreak", Icon.Duel).With(out view.buttonWinningStreak),
                Stat("TX_PVP_League_Standing", Icon.Leaderboard).With(out view.buttonStanding),
                Stat("TX_PVP_League_Trophies", Icon.Trophy).With(out view.buttonTrophies)
            )
            .To(out view.uiElementStats);

    /// <summary>
    /// The view receives only the whole button. Its figure is not handed out, and is told apart
    /// from the caption by the name "TextBlock". The width of 104 is a minimum, so a longer caption
    /// can widen the button, while the height is fixed.
    /// </summary>
    static UIButton Stat(string key, AtlasSprite icon) =>
        ButtonAround(
                Column(
                        2,
                        Row(
                                Space.S,
                                Image(icon, ink: Ink.Paper).At(Anchor.Middle),
                                Counter(Face.Figure).Named("TextBlock")
                            )
                            .At(Anchor.Centre),
                        Text(key, Face.Small).Centred()
                    )
                    .Inset(Space.S, 0)
                    .At(Anchor.Middle),
                Look.OverWorld
            )
            .High(56)
            .AtLeast(104);

    /// <summary>The duellists, and below them their trophies and winning streaks.</summary>
    static UIElement Duellists(View view)
    {
        // Used twice: as the height of the strip with the standings, and in the margin that lifts
        // the character panels over that strip. One constant keeps them from overlapping when the
        // height changes.
        const float standingHeight = 32;
        return Pile(
            Who(Anchor.BottomLeft).To(out view.uiElementCharacterPlayer),
            Who(Anchor.BottomRight).To(out view.uiElementCharacterOpponent),
            Pile(
                    Standing(out view.uiTextBlockStandingPlayerTrophies, out view.uiTextBlockStandingPlayerWinStreak)
                        .At(Anchor.Left)
                        .To(out view.uiElementStandingPlayer),
                    Standing(
                            out view.uiTextBlockStandingOpponentTrophies,
                            out view.uiTextBlockStandingOpponentWinStreak
                        )
                        .At(Anchor.Right)
                        .To(out view.uiElementStandingOpponent)
                )
                .High(standingHeight)
                .At(Anchor.Bottom)
                .Margins(bottom: Foot)
                .To(out view.uiElementStanding)
        );

        // Stands on top of the standings: the margin is the strip's own margin, Foot, plus its
        // height of 32 and a gap of Space.XS. Each call makes its own panel, so the two sides
        // share no elements.
        static UIElement Who(Anchor side) =>
            Panel(PlayerRows.Character(), padding: 12)
                .Wide(BlockWidth)
                .At(side)
                .Margins(bottom: Foot + standingHeight + Space.XS);
    }

    /// <summary>
    /// Called once for each duellist. The out parameters let the caller choose the fields of the
    /// view, so both sides get the same layout.
    /// </summary>
    static UIElement Standing(out UITextBlock trophies, out UITextBlock streak) =>
        Plate(
                Ink.Panel,
                Row(
                        Space.M,
                        Amount(
                            Image(Icon.Trophy, ink: Ink.Paper).At(Anchor.Middle),
                            Readout(Face.Emphasis).To(out trophies)
                        ),
                        Amount(
                            Image(Icon.Duel, ink: Ink.Paper).At(Anchor.Middle),
                            Readout(Face.Emphasis).To(out streak)
                        )
                    )
                    .Inset(12, 0)
            )
            .Wide(BlockWidth);

    /// <summary>
    /// One timeline holds two scenes that are played as separate ranges: the word between the
    /// duellists, then the figures 3, 2, 1. In its first second everything is transparent, so at
    /// time 0 nothing shows.
    /// </summary>
    static UIElement Versus(View view)
    {
        // Seconds on the timeline at which the word and the count-down begin. The keys and both
        // ranges are reckoned from them, except the end of the count-down, which is fixed at 5.5
        // and has to be moved by hand.
        const float start = 1,
            countdown = 2;
        string[] figures = ["3", "2", "1"];
        // ConvertAll builds the three elements at once. They are used twice, as children of the
        // pile and as targets of the timeline, and a lazy Select would make a second set for the
        // timeline that is not on the screen.
        var digits = Array.ConvertAll(figures, figure => Readout(Face.Display.OverWorld, figure).Centred());
        // StartRange pauses at 1.8, while the word is still opaque, as it fades only from 2 to
        // 2.01. CountdownRange begins at 2.02, when the word is gone, and pauses at 5.5, after the
        // last figure has vanished at 5.0.
        return Pile(
                Holder(
                        Pile(Text("TX_PVP_Lobby_Versus", Face.Display.OverWorld).Centred().To(out var versus), digits)
                            .Sized(160, 80)
                    )
                    .Animated(
                        out view.timelineVS,
                        seconds: 6,
                        plays: null,
                        [
                            Fades(
                                versus,
                                (0, 0),
                                (start, 0),
                                (start + 0.01f, 1),
                                (countdown, 1),
                                (countdown + 0.01f, 0)
                            ),
                            Grows(versus, (start, 1.8f), (start + Motion.Slow, 1)),
                            .. digits.Index().SelectMany(digit => Beat(digit.Item, countdown + 0.05f + digit.Index)),
                            Timeline.Range("StartRange", start, start + 0.8f, Pause),
                            Timeline.Range("CountdownRange", countdown + 0.02f, 5.5f, Pause),
                        ]
                    )
            )
            .To(out view.uiElementVS);

        // Shows one figure for just under a second. "3" starts at 2.05, is opaque from 2.07 to
        // 2.75 and gone at 3.0, and "2" starts at 3.05. The last key must stay below at + 1, or
        // neighbouring figures would overlap.
        static IEnumerable<TimelinePart> Beat(UIElement digit, float at) =>
            [
                Fades(digit, (0, 0), (at, 0), (at + 0.02f, 1), (at + 0.7f, 1), (at + 0.95f, 0)),
                Grows(digit, (at, 1.8f), (at + Motion.Slow, 1)),
            ];
    }

    /// <summary>
    /// The faint hoop and the dial have the same size of 96, so the dial runs exactly over the hoop
    /// as its track. The dial goes to the view, as something else has to move it.
    /// </summary>
    static UIElement Search(View view) =>
        Column(
                Space.M,
                Pile(
                        Image(Surface.Hoop, 96, Ink.Paper with { A = 0.2f }),
                        Dial(96, Ink.Accent).To(out view.uiImageSearch),
                        Image(Icon.Scope, 40, Ink.Paper).At(Anchor.MiddleCentre)
                    )
                    .Sized(96, 96)
                    .At(Anchor.Centre),
                Text("TX_PVP_Lobby_Searching", Face.Emphasis.OverWorld).Centred(),
                Readout(Face.Body.OverWorld).Centred().To(out view.uiTextBlockBotTime)
            )
            .Wide(BlockWidth)
            .To(out view.uiElementSearch);

    /// <summary>
    /// Takes the same place in the middle of the screen as the versus block. Each has its own field
    /// for its outermost element, so that one can be shown without the other.
    /// </summary>
    static UIElement Result(View view) =>
        Column(
                Space.S,
                Readout(Face.Display.OverWorld).Centred().To(out view.uiTextBlockResult),
                Amount(
                        Image(Icon.Trophy, 32, Ink.Accent).At(Anchor.Middle),
                        Readout(Face.LargeFigure.OverWorld).To(out view.uiTextBlockResultTrophies)
                    )
                    .At(Anchor.Centre)
            )
            .Wide(440)
            .To(out view.uiElementResult);

    /// <summary>
    /// A win lists five shares and a loss three, without gear and winning streak. The totals are
    /// fields of their own and are not added up here, so whoever fills in the shares must set the
    /// total to match.
    /// </summary>
    static UIElement Bonus(View view) =>
        Panel(
                Column(
                    Space.XS,
                    Sum("TX_PVP_Lobby_IfWon", Ink.Good, out view.uiTextBlockBonusWinTotal),
                    Share("TX_PVP_Lobby_Stake", out view.uiTextBlockBonusWin),
                    Share("TX_PVP_Lobby_Weapon", out view.uiTextBlockBonusWinWeapon),
                    Share("TX_PVP_Lobby_Perks", out view.uiTextBlockBonusWinPerk),
                    Share("TX_PVP_Lobby_Gear", out view.uiTextBlockBonusWinGear),
                    Share("TX_PVP_League_WinningStreak", out view.uiTextBlockBonusWinStreak),
                    Rule().Margins(top: Space.S, bottom: Space.S),
                    Sum("TX_PVP_Lobby_IfLost", Ink.Bad, out view.uiTextBlockBonusLoseTotal),
                    Share("TX_PVP_Lobby_Stake", out view.uiTextBlockBonusLose),
                    Share("TX_PVP_Lobby_Weapon", out view.uiTextBlockBonusLoseWeapon),
                    Share("TX_PVP_Lobby_Perks", out view.uiTextBlockBonusLosePerk)
                )
            )
            .Wide(BlockWidth + Space.M)
            .To(out view.uiElementBonus);

    /// <summary>
    /// The caption fills the spare width, which pushes the icon and the figure to the right edge.
    /// The icon and the figure take the same ink, so gain and loss differ by colour.
    /// </summary>
    static UIElement Sum(string key, Colour ink, out UITextBlock total) =>
        Across(
            Space.S,
            Text(key, Face.Emphasis).Fills(),
            Image(Icon.Trophy, ink: ink).At(Anchor.Middle),
            Readout(Face.Figure.In(ink)).To(out total)
        );

    static UIElement Share(string key, out UITextBlock value) =>
        Across(Space.S, Text(key, Face.Small).Fills(), Readout(Face.Small.In(Ink.Paper)).To(out value));

    static UIElement Stake(View view) =>
        Column(
                Space.S,
                Text("TX_PVP_Lobby_Stake", Face.Label.In(Ink.Paper).OverWorld).Centred(),
                Row(
                        Space.S,
                        Pip(1).With(out view.buttonCost1),
                        Pip(2).With(out view.buttonCost2),
                        Pip(3).With(out view.buttonCost3)
                    )
                    .At(Anchor.Centre)
            )
            .Wide(BlockWidth)
            .To(out view.uiElementCost);

    /// <summary>
    /// The energy only goes into the object's name, such as "Stake 2"; the picture is the same for
    /// all three. Which button means which stake therefore follows from the field that Stake stores
    /// it in.
    /// </summary>
    static UIButton Pip(int energy) =>
        TouchArea(
                Pile(
                    Plate(Ink.Shade),
                    Backed(Surface.BoldOutline, Colour.White).Named("Border"),
                    Image(Icon.Energy, 28).At(Anchor.MiddleCentre).Named("Image")
                )
            )
            .Named($"Stake {energy}")
            .Sized(48, 48);

    /// <summary>
    /// The handle of the badge is discarded, so it can be reached only through the button's
    /// children. It comes after the row in the pile and is not part of the caption's layout.
    /// </summary>
    static UIButton WithBadge(string key, AtlasSprite icon) =>
        ButtonAround(
                Pile(
                    Row(Space.S, ButtonIcon(icon, Look.Quiet), Caption(key, Look.Quiet)).Inset(Space.M, 0),
                    Widgets.NotifyIcon(out _)
                ),
                Look.Quiet
            )
            .High(Space.Control);

    /// <summary>
    /// "Earth" is an empty object, whose transform is given to the view as the place to hang a
    /// globe. The camera stands 4.3 in front of the stage's origin.
    /// </summary>
    static SceneObject Earth(View view)
    {
        // The background is cleared to Ink.Ground, the same colour that the picture of the
        // location gets for its edge, so the two should be changed together.
        var camera = view.cameraEarth = GlobeStage.Camera(out view.lightEarth);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ink.Ground);
        camera.Transform.LocalPosition = new Vector3(0, 0, -4.3f);
        camera.SceneObject.Add<LensShift>().shift = new Vector2(-0.2f, -0.1f);
        view.transformEarth = Build.Object("Earth").Transform;
        return Place("Globe stage", camera.SceneObject, view.transformEarth.SceneObject, Location(view));
    }

    /// <summary>A picture of the duel's location, which covers the globe.</summary>
    static SceneObject Location(View view)
    {
        var material = new Material(Shader.Find("Ulvar/Place")) { Name = "Place of the duel" };
        material.SetColour("_EdgeColor", Ink.Ground);
        var (gone, there) = (Ink.Paper with { A = 0 }, Ink.Paper);
        // Starts with no alpha, so the picture leaves the globe visible until the timeline runs.
        material.SetColour("_Color", gone);
        // Intro pauses at 0.5, after the picture is fully there at 0.4, and End starts at 1, where
        // it is still there. It is gone at 1.25, before End pauses at 1.4. The track finds the
        // quad by the name "Picture", so both must be renamed together.
        var location = view.locationBkgnd = Build.Object(
            "Place of the duel",
            Picture.Quad("Picture", 2, 2, material),
            Build.Timeline(
                seconds: 2,
                Timeline
                    .Track("Picture")
                    .Paint("_Color", (0, gone), (0.4f, there), (1, there), (1.25f, gone), (2, gone)),
                Timeline.Range("Intro", 0, 0.5f, Pause),
                Timeline.Range("End", 1, 1.4f, Pause)
            )
        );
        Helper.SetLayer(location, MenuLayers.Scenery, recursive: true);
        // Both lookups need the finished object: the controller sits on the object itself and the
        // renderer on the quad below it. The exclamation marks only silence the compiler and check
        // nothing.
        view.locationBkgndTimelineController = location.Get<Ulvar.TimelineController>()!;
        view.locationBkgndMeshRenderer = location.GetBelow<MeshRenderer>(includeInactive: true)!;
        return location;
    }

    /// <summary>
    /// The two stand as mirror images: x is -1.15 and 1.15, and the turns of 155 and 205 are 180
    /// less and plus 25. Change them in pairs to keep the symmetry.
    /// </summary>
    static SceneObject People(View view) =>
        FigureStage
            .Make(
                "Duellists",
                FigureStage.Viewer(out view.spawnViewerPlayer, x: -1.15f, z: 0.35f, turn: 155, besidePanels: true),
                FigureStage.Viewer(out view.spawnViewerOpponent, x: 1.15f, z: 0.35f, turn: 205, besidePanels: true)
            )
            .BehindTheScreen();
}
