/*
 * Builds the scene of the display shown during a mission. Make creates one hud object and passes
 * it to a builder for each part; the builders return elements to be stacked and store in the hud
 * the widgets that game code will need. The filled hud is then attached to the scene through a
 * component. Calls run in the order in which they are written, which matters where one builder
 * reads what another has stored, as Sight does with the slider from Zoom. Moving parts are
 * timelines whose named ranges stand for states such as shown and hidden.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Timeline;

namespace Vaskel.Content.Screens;

/// <summary>The display over a mission: thin lines and figures in the corners, and little near the sight.</summary>
public static partial class InGameScreen
{
    // From the middle. The scope's picture is black there. Where that is narrow, the lens leaves room only above the zoom.
    static readonly Vector2 besideTheLens = new(385, 0);
    /// <summary>
    /// Right of the middle by 460 and above it by 135, since negative y is up. Sight places the
    /// distance at the other position and gives this one to NarrowPictureOffset.
    /// </summary>
    static readonly Vector2 besideTheLargeLens = new(460, -135);

    /// <summary>
    /// Builds the whole scene in one go. The parts for arena and duel are included in every mission
    /// and wait out of sight.
    /// </summary>
    public static SceneObject Make()
    {
        var hud = new UIElementCollection_InGame();
        // The order is the stacking, from the bottom up. The black fader covers wounds, controls,
        // radio and letterbox, while the failure text, the banners, the scorecard and the pause
        // panel come after it and stay readable on a black screen. A new part has to be placed on
        // the right side of the fader.
        var content = Pile(
            Wounds(hud),
            Controls(hud),
            Radio(hud),
            Letterbox(hud),
            Fill(Colour.Black).Hidden().To(out hud.globalFader),
            Failure(hud),
            DuelBanners(hud),
            Scorecard(hud),
            WidgetIn("Pause", PausePanel.Compose, out hud.pauseUI).Hidden()
        );
        var scene = ScreenScene(MenuMode_InGame.modeScene, transitions: true, Root("UIRoot:InGame", content));
        // This component is the way from the scene to the hud's fields. By now the builders have
        // run, so the fields they set are filled.
        scene.Add<MenuMode_ElementCollection_InGame>().elements = hud;
        return scene;
    }

    /// <summary>
    /// Nests two groups that can be switched apart: uiElementHUD is everything here, while
    /// uiElementControls leaves out the sight and the duel's arrows.
    /// </summary>
    static UIElement Controls(UIElementCollection_InGame hud)
    {
        // Built ahead of its place in the layout, because Sight reads hud.hudZoomSlider and yet
        // comes first in the pile, to lie beneath the rest. Written in place, Zoom would run after
        // Sight, which would then fail on a null slider.
        var zoom = Zoom(hud);
        // The gap at the bottom shows nothing; it only marks a position 80 units above the lower
        // inset, kept in uiBottomStrip.
        return Pile(
                Sight(hud),
                DuelArrows(hud),
                Pile(
                        Column(Space.M, Objective(hud), Opponent(hud), Spree(hud), Ranking(hud)).At(Anchor.TopLeft),
                        Column(Space.M, Alert(hud), Heat(hud), Notice(hud)).At(Anchor.TopCentre),
                        PauseButton(hud).At(Anchor.TopRight),
                        zoom.At(Anchor.MiddleRight),
                        Aids(hud).At(Anchor.BottomLeft),
                        Weapon(hud).At(Anchor.BottomRight),
                        Gap(1, 1).At(Anchor.BottomCentre).Margins(bottom: 80).To(out hud.uiBottomStrip)
                    )
                    .Inset(Space.Edge)
                    .To(out hud.uiElementControls)
            )
            .Named("HUD")
            .To(out hud.uiElementHUD);
    }

    /// <summary>
    /// The time has an element of its own and starts collapsed, so the box closes up round the
    /// objective alone until a timer is shown. The text is held to 380 units, which keeps a long
    /// objective away from the middle.
    /// </summary>
    static UIElement Objective(UIElementCollection_InGame hud) =>
        Across(
                0,
                Fill(Ink.Accent).Wide(3),
                Fill(
                    Ink.Shade, // keeps it readable on snow
                    Column(
                            0,
                            Text("TX_INGAME_Objective", Face.Label.In(Ink.Paper)),
                            Readout(Face.Figure).Typed().AtMost(width: 380).To(out hud.uiTextBlock_Objective),
                            Column(
                                    0,
                                    Text("TX_INGAME_TimeLeft", Face.Label.In(Ink.Paper)),
                                    Counter(Face.Figure).To(out hud.uiTextBlock_MissionTimer)
                                )
                                .Collapsed()
                                .To(out hud.uiElementMissionTimer)
                        )
                        .Inset(Space.S, 4)
                )
            )
            .To(out hud.uiGrid_Objective);

    /// <summary>
    /// The touch area is wrapped round the disc and its key cap together, and the button is
    /// attached to that area, so a press on either counts.
    /// </summary>
    static UIElement PauseButton(UIElementCollection_InGame hud) =>
        Keyed(
                "Esc",
                Pile(Backed(Surface.Round, Ink.Shade), Image(Icon.Pause, ink: Ink.Paper).At(Anchor.MiddleCentre))
                    .Sized(Space.Control, Space.Control)
            )
            .Inside(TouchArea)
            .Named("Pause button")
            .With(out hud.xuiButtonPause);

    /// <summary>Four marks that fill as the enemy becomes surer of where the shots come from.</summary>
    static UIElement Alert(UIElementCollection_InGame hud)
    {
        // Four marks need five states, Alert_0 to Alert_4, one second apart; hence the steps + 1
        // in the timeline's length and in its ranges.
        const int steps = 4;
        // Must exist before the row is built, since each bar is written into its slot there; the
        // tracks further down read the slots again.
        var marks = new UIImage[steps];
        // Mark i fills at second i + 1. Alert_2, for example, plays from 2 to 2.5: mark 0 has been
        // full since second 1, mark 1 fills now, and marks 2 and 3 are still empty. Motion.Slow
        // must stay below 0.5, or a range would pause with its mark half filled. The eye has a
        // timeline of its own, so its pulse can be replayed without moving the marks.
        return Plate(
                Ink.Shade,
                Row(
                    Space.S,
                    Holder(Image(Icon.Eye, ink: Ink.Bad).To(out var eye))
                        .Animated(
                            out hud.uiTimelineAlertCircle,
                            seconds: 1,
                            plays: "Play",
                            Grows(eye, (0, 1.8f), (0.5f, 1)),
                            Range("Play", 0, 0.6f, Pause)
                        ),
                    Text("TX_INGAME_Alert", Face.Label.In(Ink.Paper)),
                    Row(3, Several(steps, i => ProgressBar(Ink.Bad, out marks[i]).Wide(20).At(Anchor.Middle)))
                )
            )
            .Padded(12, 6)
            .At(Anchor.Centre)
            .Animated(
                out hud.uiTimelineAlert,
                seconds: steps + 1,
                plays: "Alert_0",
                [
                    .. marks.Select(
                        (mark, i) => Changes(mark, nameof(mark.FillAmount), (i + 1, 0), (i + 1 + Motion.Slow, 1))
                    ),
                    .. Enumerable.Range(0, steps + 1).Select(step => Range($"Alert_{step}", step, step + 0.5f, Pause)),
                ]
            )
            .Hidden()
            .To(out hud.uiElementAlert);
    }

    /// <summary>
    /// Comes last in the top centre column, below the alert and the heat bars. The pile is what
    /// gets shown, the readout inside takes the words.
    /// </summary>
    static UIElement Notice(UIElementCollection_InGame hud) =>
        Pile(Plate(Ink.Shade, Readout(Face.Body).To(out hud.uiTextBlockPvpNotify)).Padded(Space.M, Space.S))
            .Hidden()
            .To(out hud.uiGridPvPNotify);

    /// <summary>The cross-hair without the scope; through the scope, the target's distance.</summary>
    static UIElement Sight(UIElementCollection_InGame hud)
    {
        // Set by Zoom, which must already have run.
        var slider = hud.hudZoomSlider;
        (slider.colourZoomDistInRange, slider.colourZoomDistOutOfRange) = (Ink.Paper, Ink.Bad);
        // Its length also decides how many lines are built below.
        var scores = new UITextBlock[4];
        // The hud gets the array while it is still empty; the lines built below go into the same
        // array, so the hud sees them.
        hud.uiTextBlockScoringMessages = scores;
        // The cross-hair and the scope's text have separate roots, with the cross-hair shown at
        // first and the text hidden, so that one can be swapped for the other. The scoring lines
        // belong to neither root and stay available in both views. Their column is 240 wide and
        // centred 260 to the right, so it spans 140 to 380 and leaves the aim free.
        return Pile(
            Pile(
                    Hair(4, 11, 0, -10).To(out slider.uiDefaultOverlayBorder1),
                    Hair(4, 11, 0, 10).To(out slider.uiDefaultOverlayBorder2),
                    Hair(11, 4, -10, 0).To(out slider.uiDefaultOverlayBorder3),
                    Hair(11, 4, 10, 0).To(out slider.uiDefaultOverlayBorder4)
                )
                .To(out slider.uiDefaultOverlayRoot),
            Holder(
                    Counter(Face.LargeFigure.OverWorld, "")
                        .At(Anchor.MiddleCentre)
                        .Shifted(besideTheLens.X, besideTheLens.Y)
                        .Set(text => text.SceneObject.Add<NarrowPictureOffset>().offset = besideTheLargeLens)
                        .To(out slider.uiZoomOverlayTextBlock)
                )
                .Hidden()
                .To(out slider.uiZoomOverlayRoot),
            Column(0, Several(scores.Length, i => Readout(Face.Emphasis.OverWorld).Hidden().To(out scores[i])))
                .Wide(240)
                .At(Anchor.MiddleCentre)
                .Shifted(260, -110)
        );

        // Places a line by its centre, measured from the middle of the screen. The upper one is 11
        // high at -10, so it reaches from -15.5 to -4.5; with its opposite that leaves an opening
        // of 9 units round the aim.
        static UIBorder Hair(float width, float height, float x, float y) =>
            Backed(Surface.EdgedLine, Ink.Paper).Sized(width, height).At(Anchor.MiddleCentre).Shifted(x, y);
    }

    /// <summary>
    /// Show fades the panel in while it rises by Space.M, then pauses and keeps it up until Hide is
    /// played, however long the message lasts. The tracks move the inner panel, so the holder's
    /// anchor and margin are not disturbed. Motion.Usual has to fit into the half second of each
    /// range.
    /// </summary>
    static UIElement Radio(UIElementCollection_InGame hud) =>
        Holder(
                Panel(
                        Across(
                            12,
                            Image(Icon.Chat, ink: Ink.Information).At(Anchor.Middle),
                            Paragraph(null, Face.Body).At(Anchor.Middle).Fills().To(out hud.uiTextBlock_MissionChatter)
                        ),
                        padding: 12
                    )
                    .Wide(480)
                    .To(out var panel)
            )
            .At(Anchor.BottomCentre)
            .Margins(bottom: Space.Edge)
            .Animated(
                out hud.timelineChatter,
                seconds: 3,
                plays: "Default",
                Fades(panel, (1, 0), (1 + Motion.Usual, 1), (2, 1), (2 + Motion.Usual, 0)),
                Slides(panel, (1, 0, Space.M), (1 + Motion.Usual, 0, 0)),
                Range("Default", 0, 0.5f, Pause),
                Range("Show", 1, 1.5f, Pause),
                Range("Hide", 2, 2.5f, Pause)
            )
            .To(out hud.uiElementChatter);

    /// <summary>The edges close in as the player's health, which is the timeline's time, falls from 1 to 0.</summary>
    static UIElement Wounds(UIElementCollection_InGame hud) =>
        Pile(
                Pile(
                        Stretched(Surface.Vignette, Ink.Blood).Hidden().To(out hud.uiBlood),
                        Stretched(Surface.Vignette, Ink.Ground).Hidden().To(out hud.uiNoBlood1)
                    )
                    .To(out var edges),
                Pile(Fill(Ink.Blood).Hidden().To(out hud.uiBlood2), Fill(Ink.Ground).Hidden().To(out hud.uiNoBlood2))
                    .To(out var whole)
            )
            .Animated(
                out hud.timelineHit,
                seconds: 2,
                plays: "Default",
                Fades(edges, (0, 1), (0.3f, 0.9f), (0.6f, 0.7f), (0.8f, 0.4f), (1, 0)),
                Fades(whole, (0, 0.45f), (0.6f, 0)),
                Range("Show", 0.3f, 1, Pause),
                Range("Default", 1.5f, 2, Pause)
            );

    /// <summary>
    /// The gap has eight shares against the single share of each bar, so the bars grow with the
    /// height of the screen and stay equal.
    /// </summary>
    static UIElement Letterbox(UIElementCollection_InGame hud) =>
        Downwards(
                0,
                Fill(Colour.Black).Fills().To(out hud.uiBorderLetterboxTop),
                Spring().Fills(8),
                Fill(Colour.Black).Fills().To(out hud.uiBorderLetterboxBottom)
            )
            .Hidden()
            .To(out hud.uiGridLetterbox);

    /// <summary>Says why the mission is lost.</summary>
    static UIElement Failure(UIElementCollection_InGame hud) =>
        Pile(
                Stretched(Surface.Vignette, Ink.Blood).To(out hud.uiBorderSnipedBlood),
                Stretched(Surface.Vignette, Ink.Ground).To(out hud.uiBorderSnipedNoBlood),
                Fill(
                        Ink.Panel,
                        Column(
                                Space.XS,
                                Text("TX_INGAME_Complete_Title_Failure", Face.Action.In(Ink.Bad))
                                    .Centred()
                                    .To(out hud.uiElementSnipedTitle),
                                Readout(Face.Title).Centred().To(out hud.uiElementSnipedText)
                            )
                            .Inset(Space.L)
                            .To(out var words)
                    )
                    .At(Anchor.Middle)
                    .To(out var band)
            )
            .Animated(
                out hud.uiTimelineSnipedText,
                seconds: 1,
                plays: "Play",
                Fades(band, (0, 0), (Motion.Slow, 1)),
                Grows(words, (0, 1.2f), (Motion.Slow, 1)),
                Range("Play", 0, 0.5f, Pause)
            )
            .Hidden()
            .To(out hud.uiElementSniped);

    /// <summary>
    /// Lets a wrapper be written after its content in a chain of calls. The result keeps the
    /// wrapper's own type, so calls such as Padded on a plate can follow directly.
    /// </summary>
    static TOuter Inside<TOuter>(this UIElement element, Func<UIElement, TOuter> wrap) => wrap(element);
}
