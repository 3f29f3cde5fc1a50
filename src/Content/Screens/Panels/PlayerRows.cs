/*
 * Builds the widgets that show players: a portrait, rows for rankings, scores, results, rewards
 * and opponents, and the banner between the rounds of a duel. Each builder makes a tree of
 * elements and, on the way, stores those that change later in the fields of its view through To.
 * The rows return scene objects to be used as templates, while Portrait and DuelBanner hand their
 * view back to the caller. Character has no view, so its parts are known by name alone. The
 * banner's animations are named ranges on a timeline that pause at their ends, and whoever plays
 * one picks it by name.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The rows and blocks that show players: in arenas, in tables, and between a duel's rounds.</summary>
public static class PlayerRows
{
    /// <summary>
    /// Sets the number of images, of timeline ranges and, with one second added, the length of the
    /// markers' timeline.
    /// </summary>
    const int Markers = 3;

    /// <summary>
    /// A square that can show either a photograph or a live model of the head, with a spinner for
    /// the wait. The caller gets the view and has to keep it in order to fill the portrait.
    /// </summary>
    public static UIElement Portrait(out XUIProfileIcon icon, float size) =>
        WidgetIn(
                "Portrait",
                view =>
                {
                    // The sitter must exist before the window is made, because the window takes it
                    // as its content.
                    view.goCardContentCharacter = Place("Sitter");
                    // A turn of 160 degrees is 20 short of facing right about, which shows the
                    // head slightly from the side.
                    view.goCardContentCharacter.Transform.LocalEulerAngles = new Vector3(0, 160, 0);
                    var window = ModelWindow(
                        out view.stage,
                        out view.uiViewport3DContentCharacter,
                        MenuLayers.Character,
                        new Vector3(0, 1.62f, -1.05f),
                        pixels: 128,
                        view.goCardContentCharacter
                    );
                    // Model window and photograph share the square, so both start out of sight.
                    view.uiViewport3DContentCharacter.Inactive();
                    return Pile(
                        Plate(Colour.White).Set(back => back.Colour = Ink.Raised).To(out view.uiBorderBackground),
                        Overlays.Spinner(IconSize, Ink.Paper).To(out view.uiElementWaitSpinner),
                        Photograph(size, size).Hidden().To(out view.uiImageIcon),
                        window
                    );
                },
                out icon
            )
            .Sized(size, size);

    /// <summary>
    /// Name and layout are separate: callers can make several templates with the same look under
    /// different names.
    /// </summary>
    public static SceneObject Ranking(string name) =>
        Widget<XUIPanelArenaRankingEntryItem>(
            name,
            view =>
            {
                // Assigned before the pile is built, because the pile reads the field. The outline
                // is clear, and so invisible, until it is given a colour.
                view.uiColouredElements = [Backed(Surface.BoldOutline, Ink.Clear)];
                return Pile(
                    Plate(Ink.Shade),
                    Across(
                            Space.S,
                            Portrait(out view.profileIconUI, 36),
                            Counter(Face.Emphasis).RightAligned().Wide(60).To(out view.uiTextBlockCaption)
                        )
                        .Margins(2, 2, Space.S, 2),
                    view.uiColouredElements
                );
            }
        );

    /// <summary>
    /// Kills, deaths and score have fixed widths so that their columns line up from row to row; the
    /// names take the room that is left and absorb any difference in length.
    /// </summary>
    public static SceneObject Scorecard() =>
        Widget<XUIPanelScorecardEntryItem>(
            "PF_ScorecardEntry",
            view =>
                Pile(
                    Plate(Ink.Raised),
                    Backed(Surface.BoldOutline, Ink.Information).To(out view.uiElementGlow),
                    Across(
                            Space.S,
                            Portrait(out view.profileIconUI, 44),
                            Shield().To(out view.uiImageLeague),
                            Column(
                                    0,
                                    Name(Face.Emphasis).To(out view.uiTextBlockName),
                                    Name(Face.Small).To(out view.uiTextBlockCartel)
                                )
                                .At(Anchor.Middle)
                                .Fills(),
                            Image(Icon.Target, 16, Ink.Secondary),
                            Counter(Face.Body).Wide(28).To(out view.uiTextBlockKills),
                            Image(Icon.Boss, 16, Ink.Secondary),
                            Counter(Face.Body).Wide(28).To(out view.uiTextBlockDeaths),
                            Counter(Face.Figure).RightAligned().Wide(72).To(out view.uiTextBlockScore)
                        )
                        .Margins(4, 4, 12, 4)
                )
        );

    /// <summary>
    /// Holds up to two amounts, cash and gold. The plus between them is a field of its own, so it
    /// can be left out when there is only one.
    /// </summary>
    public static SceneObject Result(string name) =>
        Widget<XUIPanelArenaResultsEntryItem>(
            name,
            view =>
                Across(
                        6,
                        Readout(Face.Body).Fills().To(out view.uiTextBlockLabel),
                        Image(Icon.Cash).To(out view.uiImageIcon1),
                        Readout(Face.Emphasis).To(out view.uiTextBlockAmount1),
                        Readout(Face.Body.In(Ink.Secondary), "+").To(out view.uiTextBlockPlus),
                        Image(Icon.Gold).To(out view.uiImageIcon2),
                        Readout(Face.Emphasis).To(out view.uiTextBlockAmount2)
                    )
                    .High(28)
        );

    /// <summary>Each reward keeps a distance from the column beside it.</summary>
    public static SceneObject Reward(bool left) =>
        Widget<XUIPanelArenaRewardsEntryItem>(
            left ? "PF_ArenaRewardLeft" : "PF_ArenaRewardRight",
            view =>
                Across(
                        6,
                        Readout(Face.Body).Fills().To(out view.uiTextBlockLabel),
                        Image(Icon.Cash).To(out view.uiImageIcon),
                        Readout(Face.Emphasis).To(out view.uiTextBlockAmount)
                    )
                    .High(28)
                    .Margins(left: left ? 0 : Space.M, right: left ? Space.M : 0)
        );

    /// <summary>
    /// The title goes through Name, so markup in it is shown as plain characters.
    /// </summary>
    public static SceneObject Opponent() =>
        Widget<XUIPanelMissionOpponent>(
            "PF_MissionOpponent",
            view =>
                Across(
                        Space.S,
                        Name(Face.Emphasis).Fills().To(out view.uiTextBlockTitle),
                        Counter(Face.Emphasis).To(out view.uiTextBlockScore)
                    )
                    .High(28)
        );

    /// <summary>A player's name, cartel and weapon. The game finds its parts by their names.</summary>
    public static UIElement Character()
    {
        // Weapon Name, Region and Type are found by these strings, spaces included. Since the
        // banner contains this block twice, a search has to start from one side and not from the
        // whole banner.
        var lines = Column(
            6,
            Across(Space.S, Shield().Named("Image: League"), Name(Face.Emphasis).Named("TextBlock: Name").Fills()),
            Across(Space.S, Emblems.Widget(28), Name(Face.Body).Named("TextBlock: Cartel").Fills()),
            Column(
                0,
                Readout(Face.Body).Named("TextBlock: Weapon Name"),
                Row(
                    Space.S,
                    Plate(Colour.White, Readout(Face.Label).Named("TextBlock: Weapon Region"))
                        .Padded(Space.S, 1)
                        .Named("Border: Weapon Region"),
                    Readout(Face.Small).Named("TextBlock: Weapon Type")
                )
            )
        );
        // The inner holder carries the timeline and the lines move inside it; the outer one only
        // fixes the width, so the slide doesn't disturb the neighbours. Show pauses at 0.5
        // seconds, so Motion.Slow must not be longer, or the lines would stop short of their
        // place.
        return Holder(
                Holder(lines)
                    .Named("Timeline: PlayerInfo")
                    .Animated(
                        out _,
                        seconds: 1,
                        plays: "Show",
                        Slides(lines, (0, 0, Space.M), (Motion.Slow, 0, 0)),
                        Timeline.Range("Show", 0, 0.5f, EndAction.Pause)
                    )
            )
            .Wide(260);
    }

    /// <summary>
    /// Shows both players with the round's number and score markers between them. The timeline has
    /// three separate stretches: Default rests at 0, Intro runs from 1 to 1.8 and Outro from 2 to
    /// 3.
    /// </summary>
    public static UIElement DuelBanner(out XUIInGamePvPRound banner) =>
        WidgetIn(
            "Duel banner",
            view =>
            {
                // Start times in seconds. The keys and ranges below are counted from them, so they
                // must stay far enough apart for one movement to finish before the next begins.
                const float intro = 1,
                    outro = 2;
                // Built before the timeline, because the tracks below refer to text blocks that To
                // stores in the view while this tree is made. The old and the new round number lie
                // in one pile, so that one can fade into the other in place.
                var band = Panel(
                    Row(
                        Space.L,
                        Row(Space.M, Character(), Score()).To(out view.uiElementPlayerInfo),
                        Column(
                                Space.XS,
                                Readout(Face.Label).Centred().To(out view.uiTextBlockRoundType),
                                Pile(
                                    Readout(Face.Title).Centred().To(out view.uiTextBlockPrevRoundNumber),
                                    Readout(Face.Title).Centred().To(out view.uiTextBlockRoundNumber)
                                ),
                                ScoreMarkers(view).Margins(top: Space.XS, bottom: Space.XS),
                                Readout(Face.Small).Centred().To(out view.uiTextBlockModeType),
                                Text("TX_PVP_WaitingForOpponent", Face.Small.In(Ink.Accent))
                                    .Centred()
                                    .Hidden()
                                    .To(out view.uiTextBlockWaitingForOpponent)
                            )
                            .Wide(220),
                        Row(Space.M, Score(), Character()).To(out view.uiElementOpponentInfo)
                    )
                );
                // The wrapping pile holds the timeline, and the band inside it is what moves.
                // Tracks blend between keys, so each movement has a key 0.01 seconds before its
                // start that keeps the resting value; without it the band would already drift
                // during the stretch before. The two number tracks mirror each other: while the
                // old number is at 1 the new one is at 0.
                return Pile(band)
                    .Animated(
                        out view.timelineRoundAnim,
                        seconds: 3,
                        plays: "Default",
                        Slides(band, (intro - 0.01f, 0, 0), (intro, 0, -Space.XL), (intro + Motion.Slow, 0, 0)),
                        Grows(band, (outro - 0.01f, 1), (outro, 1.1f), (outro + Motion.Slow, 1)),
                        Fades(view.uiTextBlockPrevRoundNumber, [(0, 0), .. Gives(intro, 1, 0), .. Gives(outro, 1, 0)]),
                        Fades(view.uiTextBlockRoundNumber, [(0, 1), .. Gives(intro, 0, 1), .. Gives(outro, 0, 1)]),
                        Timeline.Range("Default", 0, 0.1f, EndAction.Pause),
                        Timeline.Range("Intro", intro, intro + 0.8f, EndAction.Pause),
                        Timeline.Range("Outro", outro, outro + 1, EndAction.Pause)
                    );
            },
            out banner
        );

    /// <summary>After a moment with the last round, the number of the next one takes its place.</summary>
    static (float Time, float Alpha)[] Gives(float start, float before, float after)
    {
        // With start 1, before 1 and after 0, the keys are 0 at 0.99, 1 at 1, 1 at 1.4 and 0 at
        // 1.4 + Motion.Slow. The first key uses the later value because that is where the number
        // rests between the ranges. The fade has to end within its range, and Intro leaves it 0.4
        // seconds.
        var change = start + 0.4f;
        return [(start - 0.01f, after), (start, before), (change, before), (change + Motion.Slow, after)];
    }

    /// <summary>
    /// Makes the markers and stores both them and their timeline in the view. Each marker has a
    /// range of its own, so a single one can be made to jump while the others keep their size.
    /// </summary>
    static UIElement ScoreMarkers(XUIInGamePvPRound view)
    {
        // Filled first, since the row and the tracks below both read this array.
        view.uiImageScoreMarkers = [.. Enumerable.Range(0, Markers).Select(_ => Image(Icon.Dot, 28))];
        // Marker i owns the second that begins at i + 1. For i = 1 the scale is 1 at 1.99, 1.4 at
        // 2 and 1 again at 2.4, inside Range_1 from 2 to 2.5. The last range ends at 3.5, within
        // the timeline's 4 seconds, and the first second is left to Default.
        return Pile(Row(Space.S, view.uiImageScoreMarkers))
            .At(Anchor.Centre)
            .Animated(
                out view.timelineScoreMarkers,
                seconds: Markers + 1,
                plays: "Default",
                [
                    Timeline.Range("Default", 0, 0.1f, EndAction.Pause),
                    .. view.uiImageScoreMarkers.SelectMany<UIImage, TimelinePart>(
                        (marker, i) =>
                            [
                                Grows(marker, (i + 0.99f, 1), (i + 1, 1.4f), (i + 1.4f, 1)),
                                Timeline.Range($"Range_{i}", i + 1, i + 1.5f, EndAction.Pause),
                            ]
                    ),
                ]
            );
    }

    /// <summary>Players choose their own names and those of their cartels, so markup in them is ignored.</summary>
    static UITextBlock Name(Face face) => Readout(face).Set(name => name.RichTextFormat = false);

    /// <summary>
    /// The armour icon is replaced at once by the shield that XUICharacter gives for null, so a row
    /// has a shield before a league is set.
    /// </summary>
    static UIImage Shield() => Image(Icon.Armour, 28).Set(shield => shield.AtlasSprite = XUICharacter.ShieldOf(null));

    /// <summary>
    /// Both sides of the duel banner use this name, so it is unique only within one player's side.
    /// </summary>
    static UITextBlock Score() => Counter(Face.Display).Named("TextBlock: Score");
}
