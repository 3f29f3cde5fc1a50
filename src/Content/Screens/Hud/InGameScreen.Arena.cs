/*
 * Builds what the display adds for the arena: the kill streak at the top left, the ranking below
 * it and the scorecard in the middle. Each method stores its widgets in the shared hud object and
 * returns an element that starts out of sight, so game code shows and fills it later through those
 * fields. The Make and Controls methods of this class decide where the elements go.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Timeline;

namespace Vaskel.Content.Screens;

// The parts that only a match in the arena shows.
public static partial class InGameScreen
{
    /// <summary>
    /// Both ranges share one track. SpreePlay shrinks the words from 1.5 to their normal size,
    /// holds them until second 2 and then shrinks them to nothing; SpreeStop enters at second 2 and
    /// so plays just that ending. It is also the first range to play, which leaves the words at
    /// size zero until a spree begins. Motion.Quick must stay below 0.5, or both ranges would pause
    /// before the words are gone.
    /// </summary>
    static UIElement Spree(UIElementCollection_InGame hud) =>
        Pile(
                Row(
                    Space.S,
                    Image(Icon.Boss, ink: Ink.Paper).At(Anchor.Middle),
                    Counter(Face.LargeFigure.OverWorld).To(out hud.uiTextBlockKillStreakValue),
                    Text("TX_INGAME_KillStreak_Max", Face.Label.In(Ink.Accent).OverWorld)
                        .Collapsed()
                        .To(out hud.uiTextBlockKillStreakMax),
                    Holder(Readout(Face.Heading.In(Ink.Accent).OverWorld).To(out hud.uiTextBlockKillingSpree))
                        .Animated(
                            out hud.timelineKillingSpree,
                            seconds: 3,
                            plays: "SpreeStop",
                            Grows(
                                hud.uiTextBlockKillingSpree,
                                (0, 1.5f),
                                (Motion.Slow, 1),
                                (2, 1),
                                (2 + Motion.Quick, 0)
                            ),
                            Range("SpreePlay", 0, 2.5f, Pause), // ends by itself, since the spree may end unnoticed
                            Range("SpreeStop", 2, 2.5f, Pause)
                        )
                )
            )
            .Collapsed()
            .To(out hud.uiGridArenaScore);

    /// <summary>
    /// The column starts empty and takes the rows, while the pile round it is the part to show or
    /// hide, so rows can change without touching the visibility.
    /// </summary>
    static UIElement Ranking(UIElementCollection_InGame hud) =>
        Pile(Column(Space.XS).At(Anchor.TopLeft).To(out hud.uiStackPanelArenaRanking))
            .Hidden()
            .To(out hud.uiGridArenaRanking);

    /// <summary>
    /// The lower row is an element of its own, so it can be switched apart from the title and the
    /// rows above. Its ring, dial and seconds lie on one another and use ControlSize, so a new size
    /// for the finger controls changes this timer too. The tip fills the width left between the
    /// streak and the button, which starts hidden.
    /// </summary>
    static UIElement Scorecard(UIElementCollection_InGame hud) =>
        Panel(
                Column(
                    Space.M,
                    Readout(Face.Heading).To(out hud.uiTextBlockScorecardTitle),
                    Column(Space.XS).To(out hud.uiStackPanelScorecard),
                    Across(
                            Space.M,
                            Pile(
                                Image(Surface.Hoop, ControlSize).To(out hud.uiImageScorecardRespawnTimerIcon),
                                Dial(ControlSize, Ink.Accent).To(out hud.uiImageScorecardRespawnTimerProgress),
                                Counter(Face.Figure).Centred().To(out hud.uiTextBlockScorecardRespawnTimer)
                            ),
                            Amount(
                                Image(Icon.Boss).At(Anchor.Middle),
                                Counter(Face.Figure).To(out hud.uiTextBlockScorecardKillStreakValue)
                            ),
                            Paragraph(null, Face.Small)
                                .At(Anchor.Middle)
                                .Fills()
                                .To(out hud.uiTextBlockScorecardKillStreakTip),
                            Widgets
                                .PurchaseButton(headed: true)
                                .At(Anchor.Middle)
                                .Hidden()
                                .With(out hud.xuiButtonRespawnNow)
                        )
                        .To(out hud.uiElementScorecardRespawn)
                ),
                Space.L
            )
            .Wide(520)
            .At(Anchor.MiddleCentre)
            .Hidden()
            .To(out hud.uiElementScorecard);
}
