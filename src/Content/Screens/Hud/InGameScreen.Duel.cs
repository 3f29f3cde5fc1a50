/*
 * Builds what the display adds for a duel: the opponent's name with the clock, the heat bars, the
 * arrows round the sight and the banners for a round and its winner. The methods store widgets and
 * colours in the shared hud object, and game code shows them from there. The clock and the
 * winner's banner move by named ranges of a timeline, each of which pauses or loops until another
 * one is played.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Timeline;

namespace Vaskel.Content.Screens;

// The parts that only a duel shows.
public static partial class InGameScreen
{
    /// <summary>The opponent's name in place of an objective, and the clock.</summary>
    static UIElement Opponent(UIElementCollection_InGame hud) =>
        Across(
                0,
                Fill(Ink.Bad).Wide(3),
                Fill(
                    Ink.Shade,
                    Column(
                            0,
                            Readout(Face.Label.In(Ink.Paper)).To(out hud.uiTextBlock_PvpMode),
                            Readout(Face.Figure).AtMost(width: 380).To(out hud.uiTextBlock_PvpEnemyName),
                            DuelClock(hud)
                        )
                        .Inset(Space.S, 4)
                )
            )
            .Collapsed()
            .To(out hud.uiGridPvPOpponent);

    /// <summary>In the corner, since elsewhere it would hide much of the scope's picture.</summary>
    static UIElement DuelClock(UIElementCollection_InGame hud) =>
        Column(
            0,
            Readout(Face.Label.In(Ink.Paper)).To(out hud.uiTextBlock_PvPTimerHeader),
            Holder(Readout(Face.Display).To(out hud.uiTextBlock_PvPTimer))
                .Animated(
                    out hud.timelinePvpTimerPulse,
                    seconds: 2,
                    plays: "Default",
                    Fades(hud.uiTextBlock_PvPTimer, (0, 1), (1, 1), (1.5f, 0.3f), (2, 1)),
                    Range("Default", 0, 0.5f, Pause),
                    Range("Play", 1, 2, Loop)
                )
        );

    /// <summary>How close the aim is to the opponent. It grows from the middle to both sides.</summary>
    static UIElement Heat(UIElementCollection_InGame hud)
    {
        (hud.pvpHeatColorCold, hud.pvpHeatColorHot) = (Ink.Information, Ink.Bad);
        // Only the left bar needs its direction changed, so that both start at the target between
        // them. At half heat each shows 45 of its 90 units, next to the icon.
        return Row(
                Space.S,
                Meter(Colour.White)
                    .Set(bar => bar.FillType = UIElement.FillDirectionType.RightToLeft)
                    .Sized(90, 8)
                    .At(Anchor.Middle)
                    .To(out hud.uiImagePVPHeatL),
                Image(Icon.Target, 20, Ink.Paper).At(Anchor.Middle),
                Meter(Colour.White).Sized(90, 8).At(Anchor.Middle).To(out hud.uiImagePVPHeatR)
            )
            .At(Anchor.Centre)
            .Hidden()
            .To(out hud.uiGridPVPHeat);
    }

    /// <summary>Arrows round the sight; those on the opponent's side are shown.</summary>
    static UIElement DuelArrows(UIElementCollection_InGame hud)
    {
        // Distance of each arrow from the middle of the screen. Negative y is up, as the first
        // entry shows.
        const float away = 190;
        (AtlasSprite Icon, float X, float Y)[] sides =
        [
            (Icon.Up, 0, -away),
            (Icon.Down, 0, away),
            (Icon.Back, -away, 0),
            (Icon.Forward, away, 0),
        ];
        // The order up, down, left, right becomes the order of the hud's arrows, so code that
        // picks one by index depends on it. The spread runs the query once and stores the images.
        hud.uiImagePVPDirArrows =
        [
            .. sides.Select(side =>
                Image(side.Icon, 72, Ink.Accent).Hidden().At(Anchor.MiddleCentre).Shifted(side.X, side.Y)
            ),
        ];
        // The pile takes the stored images, so the hud and the screen share the same four. Pile
        // and arrows both start hidden, and an arrow is seen only when both are shown.
        return Pile(hud.uiImagePVPDirArrows).Hidden().To(out hud.uiGridPVPHeatDir);
    }

    /// <summary>
    /// The top margins keep the two apart when they appear together: the result starts 94 units
    /// below the round's banner. It needs no Hidden, since its timeline rests at zero opacity.
    /// </summary>
    static UIElement DuelBanners(UIElementCollection_InGame hud) =>
        Pile(
            PlayerRows.DuelBanner(out hud.pvpRoundUI).At(Anchor.TopCentre).Margins(top: 70).Hidden(),
            WidgetIn("Round's winner", WinOrLoss, out hud.pvpWinLoseHUD).At(Anchor.TopCentre).Margins(top: 164)
        );

    /// <summary>
    /// Fills the view with its colours, its texts and a timeline that brings the banner in and out.
    /// </summary>
    static UIElement WinOrLoss(PVPWinLoseHUD view)
    {
        (view.colourWin, view.colourLose) = (Ink.Good, Ink.Bad);
        // Kept in a variable because two tracks below move it, while the pile round it carries the
        // timeline.
        var words = Plate(
                Ink.Panel,
                Column(
                    0,
                    Readout(Face.Title).Centred().To(out var result),
                    Readout(Face.Body).Centred().To(out var how),
                    Stretched(Surface.Solid, Colour.White).Sized(160, 3).At(Anchor.Centre).To(out var line)
                )
            )
            .Padded(Space.L, Space.S)
            .At(Anchor.TopCentre);
        // The glow block is the same block as the title in the array below, so a change to one is
        // a change to the other.
        view.textBlockGlow = result;
        (view.textBlockAllWinLose, view.textBlockAllWinLoseInfo, view.imageAll) = ([result], [how], [line]);
        // Default rests at zero opacity, Play fades and shrinks the banner into place and then
        // holds it, and Hide fades it out. The keys at 0.99 keep it unseen right up to second 1;
        // without them the opacity would climb slowly from second 0 and show during Default.
        // Motion.Usual must fit into 0.5 and Motion.Slow into 0.6, or a range would pause before
        // its movement ends.
        return Pile(words)
            .Animated(
                out view.timelineWinLose,
                seconds: 3,
                plays: "Default",
                Fades(words, (0, 0), (0.99f, 0), (1 + Motion.Usual, 1), (2, 1), (2 + Motion.Usual, 0)),
                Grows(words, (0.99f, 1.3f), (1 + Motion.Slow, 1)),
                Range("Default", 0, 0.5f, Pause),
                Range("Play", 1, 1.6f, Pause),
                Range("Hide", 2, 2.5f, Pause)
            );
    }
}
