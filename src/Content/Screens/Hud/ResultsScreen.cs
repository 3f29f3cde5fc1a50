/*
 * Builds the scene shown after a mission. Make creates the view, and the methods that compose the
 * two columns fill its fields as they run; only then is the view handed to the menu mode's
 * component. Pace comes last, because it needs the counters that Totals has stored. While the
 * screen runs, events from Pace set the rhythm, and the timelines made by Title and Stars hold the
 * movements.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Timeline;

namespace Vaskel.Content.Screens;

/// <summary>After a mission: the marksman and his spotter on the left, the stars and the pay on the right.</summary>
public static class ResultsScreen
{
    /// <summary>
    /// Also the number of total updates that Pace sends, so a further row brings a further beat: 3
    /// × 2 + 2 = 8.
    /// </summary>
    const int Rows = 8; // two for each objective, headshots, multiple kills
    const int StarCount = 3;
    /// <summary>
    /// Size at rest; a star that lands starts at 1.9 times this, about 122.
    /// </summary>
    const float StarSize = 64;
    /// <summary>
    /// Used both between two landing stars and between two updates of the total.
    /// </summary>
    const float SecondsAStar = 0.4f;

    public static SceneObject Make()
    {
        // A plain object and not a component of the scene, so it has to be assigned to elements
        // below.
        var view = new UIElementCollection_MissionComplete();
        // Composing is what fills the view: Title, Stars, Rewards, Totals and Ways each store
        // their elements in it.
        var content = Across(
            Space.XL,
            Column(0, Text("TX_INGAME_Complete_Debriefing", Face.Label), Title(view)).At(Anchor.TopLeft).Fills(),
            Downwards(
                    Space.M,
                    Panel(Column(Space.M, Stars(view), Rule(), Rewards(view), Rule(), Totals(view)), Space.L)
                        .At(Anchor.Middle)
                        .Fills(),
                    Ways(view)
                )
                .Wide(460)
        );
        var root = Root("UIRoot:MissionComplete", content.Inset(Space.XL, Space.L), MenuLayers.Overlay);
        var scene = ScreenScene(MenuMode_MissionComplete.modeScene, transitions: true, root);
        scene.Add<MenuMode_ElementCollection_MissionComplete>().elements = view;
        // Without the world pose kept, the camera and the figures keep their places relative to
        // the scene.
        Figures(view).Transform.SetParent(scene.Transform, keepWorldPose: false);
        // Must follow the composing of the content, since the counters are read from the view at
        // this call.
        Pace(root.SceneObject, view);
        return scene;
    }

    /// <summary>Shows the stars when the screen has opened, and then adds up the rewards one by one.</summary>
    static void Pace(SceneObject owner, UIElementCollection_MissionComplete view)
    {
        // The numbers are waits before each event. The dialog event follows the transition at
        // once, and the eight updates come at 0.4, 0.8 and so on up to 3.2 seconds.
        ScreenGraphs.Pace(
            owner,
            "OnTransitionInEnd_missionComplete",
            [
                (0, MenuMode_MissionComplete.ShowingDialogEvent),
                .. Enumerable.Repeat((SecondsAStar, MenuMode_MissionComplete.TotalUpdateEvent), Rows),
            ]
        );
        ScreenGraphs.Pulse(owner, MenuMode_MissionComplete.CashEffectEvent, view.uiTextBlockTotalCash);
        ScreenGraphs.Pulse(owner, MenuMode_MissionComplete.HardEffectEvent, view.uiTextBlockTotalHard);
        ScreenGraphs.Pulse(owner, MenuMode_MissionComplete.ClanEffectEvent, view.uiTextBlockTotalClanPoints);
    }

    static UIElement Title(UIElementCollection_MissionComplete view)
    {
        // Kept in a variable because the same bar goes into the view's array and into the column.
        var bar = Fill(Ink.Good).Sized(72, 4).At(Anchor.Left).Margins(top: Space.S);
        view.uiBorderColoured = [bar];
        // Slide and fade end at 0.6 and 0.5 seconds, before the range pauses at 0.8. Keys after
        // that point would not be reached in Play.
        return Holder(
                Column(0, Readout(Face.Display.OverWorld).To(out view.uiTextBlockHeaderTitle), bar).To(out var title)
            )
            .Animated(
                out view.animTitleTimeline,
                seconds: 1,
                plays: "Play",
                Slides(title, (0.1f, -Space.XL, 0), (0.6f, 0, 0)),
                Fades(title, (0.1f, 0), (0.5f, 1)),
                Range("Play", 0, 0.8f, Pause)
            );
    }

    /// <summary>A range for each change from the old number of stars to the new; new ones land one by one.</summary>
    static UIElement Stars(UIElementCollection_MissionComplete view)
    {
        // Seconds set aside for each change of stars. Change n starts at n × 2, and its range runs
        // from 0.05 to 1.8 within that slot. The third new star lands at 0.95, so it fits.
        const float length = 2;
        // All pairs in which the number doesn't fall: 4 + 3 + 2 + 1 = 10. The place in this list
        // decides the slot, for example 1 to 3 is number 6 and starts at 12 seconds. It is a list
        // because it is counted and gone through several times.
        var ways = (
            from before in Enumerable.Range(0, StarCount + 1)
            from after in Enumerable.Range(before, StarCount + 1 - before)
            select (Before: before, After: after)
        ).ToList();
        // Holds only the coloured stars, which the tracks scale. The pale ones beneath them stay,
        // so a star not won still shows its place.
        var stars = new UIImage[StarCount];
        var row = Row(
            Space.M,
            Several(
                StarCount,
                i =>
                    Pile(
                        Image(Icon.Star, StarSize, Ink.Hairline),
                        Image(Icon.Star, StarSize, Ink.Accent).To(out stars[i])
                    )
            )
        );
        // The row has filled the array by now, as the tracks need. For 1 to 3 the range Stars_1_3
        // runs from 12.05 to 13.8, with Star_2 sounding at 12.15 and Star_3 at 12.55. A change
        // such as 2 to 2 has a range but no sound.
        return Holder(row.At(Anchor.Centre))
            .Animated(
                out view.starsTimeline,
                seconds: ways.Count * length,
                plays: "Stars_0_0",
                [
                    .. stars.Select(
                        (star, i) =>
                            Grows(star, [.. ways.SelectMany((way, n) => Sizes(i, way.Before, way.After, n * length))])
                    ),
                    .. ways.Select(
                        (way, n) =>
                            Range($"Stars_{way.Before}_{way.After}", n * length + 0.05f, (n + 0.9f) * length, Pause)
                    ),
                    .. ways.SelectMany(
                        (way, n) =>
                            Enumerable
                                .Range(way.Before, way.After - way.Before)
                                .Select(star =>
                                    Timeline.Sound($"Hud/Star_{star + 1}", Lands(n * length, star - way.Before))
                                )
                    ),
                ]
            );

        // Shared by the sounds and the sizes, so that both stay in step; place counts the new
        // stars from 0.
        static float Lands(float start, int place) => start + 0.15f + place * SecondsAStar;

        // Gives the keys of one star, counted from 0, within one slot, as pairs of time and scale.
        static (float, float)[] Sizes(int star, int before, int after, float start)
        {
            // The end lies 0.01 before the next slot, so that its keys don't meet the next one's
            // first key. For a star already held, lands is worked out from a negative place and
            // isn't used.
            var (lands, end) = (Lands(start, star - before), start + length - 0.01f);
            // From 1 to 2, star 0 stays full, star 2 stays at nothing, and star 1 jumps to 1.9 as
            // it lands and settles at 1.
            return star < before ? [(start, 1), (end, 1)]
                : star >= after ? [(start, 0), (end, 0)]
                : [(start, 0), (lands, 0), (lands + 0.01f, 1.9f), (lands + Motion.Slow, 1), (end, 1)];
        }
    }

    /// <summary>
    /// The same rows go to the view and into the column. The least height of 26 is that of one row,
    /// so the column keeps that room even if its rows are collapsed.
    /// </summary>
    static UIElement Rewards(UIElementCollection_MissionComplete view) =>
        Column(Space.XS, view.uiRewardBonuses = Several(Rows, _ => RewardRows.Reward()))
            .AtLeast(height: 26)
            .Named("Rewards");

    static UIElement Totals(UIElementCollection_MissionComplete view) =>
        Across(
            Space.M,
            Readout(Face.Heading).Fills().To(out view.uiTextBlockTotalPrompt),
            RewardRows.BuffedIcon(out view.uiClanPointBuffedIcon),
            Total(out view.uiImageTotalClanPoints, out view.uiTextBlockTotalClanPoints),
            Total(out view.uiImageTotalHard, out view.uiTextBlockTotalHard),
            Total(out view.uiImageTotalCash, out view.uiTextBlockTotalCash)
        );

    /// <summary>
    /// Each total starts with the cash icon; the caller gets the image and the counter for the
    /// view.
    /// </summary>
    static UIElement Total(out UIImage icon, out UITextBlock figure) =>
        Amount(Image(Icon.Cash, 28).At(Anchor.Middle).To(out icon), Counter(Face.LargeFigure).To(out figure));

    static UIElement Ways(UIElementCollection_MissionComplete view) =>
        Actions(
            RewardRows
                .CostingButton(
                    "TX_INGAME_Restart",
                    out view.uiElementEnergy,
                    out view.uiImageEnergy,
                    out view.uiTextBlockEnergy
                )
                .With(out view.xuiButtonRestart),
            Button("TX_INGAME_Continue", Look.Primary).With(out view.xuiButtonContinue)
        );

    /// <summary>
    /// At 180 a figure would face the camera, so these two are turned 15 and 25 degrees away from
    /// it. The second stands 0.7 metres further back and more to the left.
    /// </summary>
    static SceneObject Figures(UIElementCollection_MissionComplete view) =>
        FigureStage.Make(
            "Figures",
            FigureStage.Viewer(out view.spawnViewer, x: -0.45f, z: 0, turn: 165),
            FigureStage.Viewer(out view.spawnViewer2, x: -1.3f, z: 0.7f, turn: 155)
        );
}
