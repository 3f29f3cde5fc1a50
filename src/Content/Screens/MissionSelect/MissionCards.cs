/*
 * Builds the two views of a mission as trees of interface elements, the small card for the
 * carousel and the large briefing. Small and Large each create a view component, let a builder lay
 * out the tree and store the elements that change in the component's fields, and return the
 * component through their out parameter. Texts and pictures are left blank here, and the fields
 * are the way to them. Energy and Stamp serve both cards. Arrays in a view have to be created
 * before the lambdas that write into them by index.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>A mission as a card among others, and as the large card that fills the screen before it begins.</summary>
public static class MissionCards
{
    public const float Width = 334;
    public const float Height = 380;

    /// <summary>
    /// Taken from the game's rules, so the star images, the objective rows and the length of the
    /// star timeline change together.
    /// </summary>
    const int Stars = MissionManager.objectivesPerMission;
    const float PictureHeight = 196;

    /// <summary>
    /// The builder fills in the view's fields while it makes the tree, and the same view comes back
    /// as card.
    /// </summary>
    public static UIElement Small(out XUIPanelMissionSelectMission card) =>
        WidgetIn(
                "Mission",
                (XUIPanelMissionSelectMission view) =>
                {
                    // Objective writes to a slot of this array through its out parameter, so the
                    // array must exist first.
                    view.objectiveUIs = new XUIPanelMissionObjective[Stars];
                    // A rule goes above each row but the first, which leaves lines between rows
                    // and none under the picture. The rows share the height that the picture
                    // leaves, about 380 - 196 = 184.
                    var objectives = Several(Stars, i => Objective(out view.objectiveUIs[i], ruled: i > 0).Fills());
                    // Later children of a pile are drawn over earlier ones. The outline comes last
                    // so that the picture can't cover it, and the picture is inset by 1 to leave
                    // it room.
                    return Pile(
                        Plate(Ink.Panel with { A = 0.97f }),
                        Downwards(
                            0,
                            Cover(view).High(PictureHeight).Inset(1),
                            Downwards(0, objectives).Inset(Space.M, 2).Fills()
                        ),
                        Backed(Surface.Outline, Ink.Hairline)
                    );
                },
                out card
            )
            .Sized(Width, Height);

    public static UIElement Large(out XUIPanelMissionGlobeMission card) =>
        WidgetIn("Briefing", (XUIPanelMissionGlobeMission view) => Briefing(view), out card).Sized(720, 400);

    /// <summary>
    /// NaN sets no size of its own, so the picture takes that of its place. UniformToFill keeps the
    /// proportions and lets the surplus hang over the edge, so whatever holds this has to clip, as
    /// Cover and Briefing do.
    /// </summary>
    static UIImage Filling() =>
        Photograph(float.NaN, float.NaN).Set(picture => picture.Stretch = UIContent.Stretch.UniformToFill);

    static UIElement Cover(XUIPanelMissionSelectMission view)
    {
        view.uiImagesStars = new UIImage[Stars];
        // The outline is a separate image over the gold star, so a slot can still be seen when its
        // gold star is hidden.
        var stars = Several(
            Stars,
            i =>
                Pile(
                    Image(Icon.GoldStar).To(out view.uiImagesStars[i]),
                    Image(Icon.StarOutline, ink: Ink.Paper with { A = 0.3f })
                )
        );
        // The order is the drawing order: the fade has to follow the picture and precede the
        // title, which is read against it. The stage chip and the boss badge share the top left
        // corner and would overlap if both were shown.
        return Pile(
                Fill(Ink.Raised),
                Filling().To(out view.uiImagePicture),
                Stretched(Surface.FadeFromBottom, Ink.Panel with { A = 1 }).High(88).At(Anchor.Bottom),
                Chip(
                        Row(
                            Space.XS,
                            Readout(Face.Label.In(Ink.Paper)).To(out view.uiTextBlockStage),
                            Readout(Face.Label, "/"),
                            Readout(Face.Label).To(out view.uiTextBlockStageCount)
                        )
                    )
                    .At(Anchor.TopLeft)
                    .To(out view.uiElementStage),
                Boss(view).At(Anchor.TopLeft).Inset(Space.S).To(out view.uiElementBossStage),
                Chip(Text("TX_MISSIONSELECT_WithoutGear", Face.Label.In(Ink.Paper)))
                    .At(Anchor.TopCentre)
                    .To(out view.uiElementWithoutGear),
                Chip(Energy(out view.uiTextBlockEnergyValue)).At(Anchor.TopRight),
                Stamp().At(Anchor.MiddleCentre).To(out view.uiElementEliminated),
                Across(
                        Space.S,
                        Readout(Face.Heading).Fills().To(out view.uiTextBlockTitle),
                        Row(2, stars).At(Anchor.Middle)
                    )
                    .At(Anchor.Bottom)
                    .Margins(Space.M, 0, Space.M, Space.S)
            )
            .Clipping();
    }

    /// <summary>
    /// The portrait takes the upper 84 of 92 units and the pill the lower 20, so the pill overlaps
    /// the portrait by 12. The cross has the portrait's size and place.
    /// </summary>
    static UIElement Boss(XUIPanelMissionSelectMission view) =>
        Pile(
                Photograph(84, 84).At(Anchor.Top).To(out view.uiImageBossStage),
                Image(Icon.Close, 84, Ink.Bad).At(Anchor.Top).To(out view.uiElementBossStageEliminated),
                Backed(
                        Surface.Pill,
                        Ink.Paper,
                        Row(
                            Space.XS,
                            Readout(Face.Label).To(out view.uiTextBlockBossStage),
                            Readout(Face.Label, "/").To(out view.uiTextBlockBossStageDivider),
                            Readout(Face.Label).To(out view.uiTextBlockBossStageCount)
                        )
                    )
                    .Padded(Space.S, 0)
                    .High(20)
                    .At(Anchor.BottomCentre)
                    .To(out view.uiBorderBossStage)
            )
            .Sized(84, 92);

    /// <summary>
    /// The outer inset keeps a chip off the edge it is anchored to, so callers add no margin.
    /// </summary>
    static UIElement Chip(UIElement content) => Plate(Ink.Panel, content).Padded(Space.S, Space.XS).Inset(Space.S);

    static UIElement Energy(out UITextBlock amount) =>
        Row(
            Space.XS,
            Image(Icon.Energy, 14, Ink.Information).At(Anchor.Middle),
            Readout(Face.Label.In(Ink.Paper)).To(out amount)
        );

    /// <summary>
    /// The plate behind the outline keeps the words readable on a bright picture.
    /// </summary>
    static UIElement Stamp() =>
        Plate(
                Ink.Panel,
                Backed(Surface.BoldOutline, Ink.Bad, Text("TX_MISSION_Eliminated", Face.Action.In(Ink.Bad)))
                    .Padded(12, 6)
            )
            .Turned(-8);

    /// <summary>
    /// Without a rule the pile gets null in its place, which stands for no element. The title fills
    /// the width that the reward's icons and amount leave over.
    /// </summary>
    static UIElement Objective(out XUIPanelMissionObjective row, bool ruled) =>
        WidgetIn(
            "Objective",
            (XUIPanelMissionObjective view) =>
                Pile(
                    ruled ? Rule().At(Anchor.Top) : null,
                    Across(
                        Space.XS,
                        Paragraph(null, Face.Body)
                            .At(Anchor.Middle)
                            .Margins(right: Space.S)
                            .Fills()
                            .To(out view.uiTextBlockTitle),
                        RewardRows.BuffedIcon(out view.uiBuffedIcon),
                        Image(Icon.Cash).At(Anchor.Middle).To(out view.uiImageCommodity),
                        Readout(Face.Emphasis).To(out view.uiTextBlockCommodity)
                    )
                ),
            out row
        );

    /// <summary>The mission's people stand at the left, between the picture and the words.</summary>
    static UIElement Briefing(XUIPanelMissionGlobeMission view)
    {
        // Made ahead of the layout because each is needed twice: the bar in the header and the
        // edge beside the orders, and both in the list below, through which the view can colour
        // them together.
        var (bar, edge) = (Fill(Ink.Paper).Sized(72, 4).At(Anchor.Left), Fill(Ink.Paper).Wide(3).At(Anchor.Left));
        view.uiElementsColoured = [bar, edge];
        var header = Across(
            Space.L,
            Column(
                    Space.XS,
                    Text("TX_MISSIONSELECT_Briefing", Face.Label.In(Ink.Paper)),
                    Readout(Face.Display).To(out view.uiTextBlockTitle),
                    bar
                )
                .Fills(),
            Holder(Energy(out view.uiTextBlockEnergyValue)).At(Anchor.Middle).To(out view.uiElementEnergy),
            Pile(SmallStars(view), LargeStars(view)).At(Anchor.Middle)
        );
        // The background and the words are separate layers with a field each, so one can change
        // without the other. The edge belongs to the background and goes with it.
        var orders = Pile(
            Pile(Panel(Holder()), edge).To(out view.uiElementObjectivesBG),
            Column(
                    Space.M,
                    Across(
                        12,
                        Image(Icon.Target, 24, Ink.Accent).At(Anchor.Top),
                        Paragraph(null, Face.Figure).Fills().To(out view.uiTextBlockObjectiveTitle)
                    ),
                    Paragraph(null, Face.Body).To(out view.uiTextBlockObjectiveInfo),
                    Paragraph("TX_MISSIONSELECT_WithoutGear_Info", Face.Body.In(Ink.Paper))
                        .To(out view.uiTextBlockWithoutGear)
                )
                .Inset(Space.L)
                .To(out view.uiElementObjectives)
        );
        // The cover lies inside the button, over its face, and starts hidden. It is kept in a
        // variable because Reveals needs it.
        var action = ButtonAround(
                Pile(
                    Row(Space.S, ButtonIcon(Icon.Play, Look.Primary), Caption(null, Look.Primary)).At(Anchor.Centre),
                    Plate(Ink.Paper).Hidden().To(out var cover)
                ),
                Look.Primary
            )
            .Sized(200, 48)
            .With(out view.buttonAction)
            .With(out view.buttonActionFadeIn);
        // Has to follow the chain above, which sets buttonActionFadeIn and cover.
        MissionSelectScreen.Reveals(view.buttonActionFadeIn, action, cover);
        // A single pixel is enough for the material to exist before there is a mission picture.
        view.bgImageDefaultMaterial = KitAssets.PictureMaterial("Briefing", new Texture2D(1, 1));
        // Creates the hidden viewport, stores it in the view and adds the ShaderSwap to the same
        // object. The timeline below animates the swap's alpha, so the swap has to be made before
        // it.
        var swap = New<UIViewport3D>("People").Hidden().To(out view.uiParallaxViewport).SceneObject.Add<ShaderSwap>();
        swap.camPosition = FigureStage.Eye;
        // The touch area comes first and so lies under the buttons, where it takes the touches
        // that miss them. The timeline rests in "Default", which ends at 0.05, before anything
        // moves. "In" runs from 0.1 to 0.6 and has to hold both the people's fade, done at 0.55,
        // and the slide of the orders, done at 0.1 + Motion.Slow. A Motion.Slow above 0.5 would
        // stop the orders short of their place.
        return Pile(
                TouchArea().To(out view.uiButtonBlocker),
                Filling().BehindFigures().To(out view.uiImageBackground),
                Stretched(Surface.FadeFromTop, Ink.Panel).High(240).At(Anchor.Top).BehindFigures(),
                Stretched(Surface.FadeFromBottom, Ink.Panel).High(280).At(Anchor.Bottom).BehindFigures(),
                view.uiParallaxViewport,
                Downwards(
                        0,
                        header.Fills(),
                        Pile(
                                orders.Wide(460).At(Anchor.BottomRight).Margins(bottom: 64),
                                Row(
                                        Space.S,
                                        Button("TX_TOPSTRIP_Back", Look.OverWorld).High(48).With(out view.buttonBack),
                                        action
                                    )
                                    .At(Anchor.BottomRight),
                                Stamp().At(Anchor.MiddleCentre).To(out view.uiElementEliminated)
                            )
                            .Fills(4)
                    )
                    .Inset(Space.XL, Space.L)
                    .To(out view.uiGridMainLayout)
            )
            .Clipping()
            .To(out view.uiElementPanel)
            .Animated(
                out view.parallaxTimeline,
                seconds: 1,
                plays: "Default",
                Changes(swap, nameof(swap.alpha), (0.1f, 0), (0.55f, 1)),
                Slides(orders, (0.1f, Space.XL, 0), (0.1f + Motion.Slow, 0, 0)),
                Timeline.Range("Default", 0, 0.05f, Pause),
                Timeline.Range("In", 0.1f, 0.6f, Pause)
            );
    }

    /// <summary>
    /// The outlines and the filled stars form two rows with the same count and spacing, laid over
    /// each other, so star i covers outline i.
    /// </summary>
    static UIElement SmallStars(XUIPanelMissionGlobeMission view)
    {
        view.uiImagesEmptyStars =
        [
            .. Enumerable.Range(0, Stars).Select(_ => Image(Icon.StarOutline, ink: Ink.Secondary)),
        ];
        view.uiImagesStars = [.. Enumerable.Range(0, Stars).Select(_ => Image(Icon.Star, ink: Ink.Accent))];
        return Pile(Row(2, view.uiImagesEmptyStars), Row(2, view.uiImagesStars)).At(Anchor.MiddleRight);
    }

    /// <summary>The timeline has a second for each number of stars.</summary>
    static UIElement LargeStars(XUIPanelMissionGlobeMission view)
    {
        const float size = 40;
        // The view and the timeline below must hold the same images, so the list is built once and
        // assigned to both.
        var stars = view.uiImagesLargeStars = [
            .. Enumerable.Range(0, Stars).Select(_ => Image(Icon.Star, size, Ink.Accent)),
        ];
        // Star i springs from nothing to full size between i + 0.95 and i + 0.96, in the gap
        // between two ranges. "Stars_2_2" therefore runs from 2.1 to 2.5 with stars 0 and 1 out
        // and star 2 still to come. The extra second makes room for the range in which the last
        // star is out. Playing on from one range into the next brings out one star.
        return Pile(
                Row(Space.XS, Several(Stars, _ => Image(Icon.StarOutline, size, Ink.Secondary))),
                Row(Space.XS, stars)
            )
            .To(out view.uiElementLargeStars)
            .Animated(
                out view.starsTimeline,
                seconds: Stars + 1,
                plays: "Stars_0_0",
                [
                    .. stars.Select((star, i) => Grows(star, (i + 0.95f, 0), (i + 0.96f, 1))),
                    .. Enumerable
                        .Range(0, Stars + 1)
                        .Select(n => Timeline.Range($"Stars_{n}_{n}", n + 0.1f, n + 0.5f, Pause)),
                ]
            );
    }
}
