/*
 * Builds the story scene: a lit figure at the left and a column of controls at the right. The
 * column holds the message box at its foot, and in the room above it a strip of heads and an
 * offer. MessageBox, Heads and Offer return their elements and store what must be reached later in
 * the shared view. Make adds the box's slide, gives the view to the scene's collection component
 * and then sets up the figure's stage, which supplies the view's last two references.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_StoryBoard;

namespace Vaskel.Content.Screens;

/// <summary>The speaker at the left, before the region; at the right his words, and above them his exhibits.</summary>
public static class StoryBoardScreen
{
    /// <summary>How far the speaker stands behind the viewers' origin, and the room that he needs to each side.</summary>
    public const float SpeakersDepth = -1.3f;
    /// <summary>
    /// StoryBackgroundsPack scales this and the depth to keep its rings in line with the speaker,
    /// so its prefabs depend on both numbers.
    /// </summary>
    public const float SpeakersRoom = 0.41f;

    const float BoxWidth = 656;

    public static SceneObject Make()
    {
        var view = new View();
        // The box waits 400 units lower in "Default" and rises in "StoryBoxAppear". That range
        // pauses at 0.5 and the slide starts at 0.1, so Motion.Slow must not exceed 0.4 or the box
        // would stop short. The holder carries the timeline while the box inside it moves, which
        // leaves the column's layout alone.
        var content = Pile(
            Downwards(
                    Space.M,
                    Pile(Heads(view).At(Anchor.Bottom), Offer(view)).Fills(),
                    Holder(MessageBox(view).To(out var box))
                        .Animated(
                            out view.timelineMessageBox,
                            seconds: 1,
                            plays: "Default",
                            Slides(box, (0.1f, 0, 400), (0.1f + Motion.Slow, 0, 0)),
                            Timeline.Range("Default", 0, 0.05f, Pause),
                            Timeline.Range("StoryBoxAppear", 0.1f, 0.5f, Pause)
                        )
                )
                .Wide(BoxWidth)
                .At(Anchor.Right)
                .Inset(Space.XL)
        );
        var scene = ScreenScene(MenuMode_StoryBoard.modeScene, transitions: true, Root("UIRoot:StoryBoard", content));
        scene.Add<MenuMode_ElementCollection_StoryBoard>().elements = view;
        var background = Build.Object("Background");
        // The background object starts empty and goes into the figure's stage, so whatever is put
        // below this transform stands behind the speaker.
        view.timelineParent = background.Transform;
        // The viewer's object comes back as the return value, for placing, and its component
        // through the view, for spawning the character.
        var speaker = FigureStage.Viewer(out view.spawnViewer, x: -0.51f, SpeakersDepth, turn: 160, room: SpeakersRoom);
        speaker.Transform.LocalPosition = new Vector3(0, -0.13f, 0); // so near, the tallest would lose his helmet
        FigureStage
            .Make("Speaker", speaker, background)
            .BehindTheScreen()
            .LitFromTheSide()
            .Transform.SetParent(scene.Transform, keepWorldPose: false);
        return scene;
    }

    /// <summary>
    /// The texts and the last button's label start out null. The input field sits in a grid of its
    /// own so that the view can reach it together with the space around it. The coloured bar at the
    /// left edge has the same top margin as the panel's padding, which puts it level with the
    /// character's name.
    /// </summary>
    static UIElement MessageBox(View view) =>
        Shadowed(
            Pile(
                Panel(
                    Column(
                        Space.M,
                        Across(
                            12,
                            Readout(Face.Heading).To(out view.uiTextBlockCharacterName),
                            Readout(Face.Label).Margins(top: Space.XS).Fills().To(out view.uiTextBlockCharacterInfo)
                        ),
                        Paragraph(null, Face.Figure with { Strong = false })
                            .AtLeast(height: 56)
                            .To(out view.uiTextBlockStory),
                        Pile(Widgets.TextField().High(48).Named("Name").With(out view.xuiButtonInputText))
                            .To(out view.uiGridInput),
                        Actions(
                                Button("TX_MISSIONINTRO_Button_NotYet", Look.Quiet).With(out view.buttonCancel),
                                Widgets.PurchaseButton().With(out view.buttonPurchase),
                                Button(null, Look.Primary).With(out view.buttonContinue)
                            )
                            .Margins(top: Space.S) // for a discount's tag, which sticks out of its price
                    ),
                    Space.L
                ),
                Fill(Ink.Information).Sized(3, 28).At(Anchor.TopLeft).Margins(top: Space.L)
            )
        );

    /// <summary>
    /// The row starts without cards. The view gets the row, the scroller and the outer grid
    /// separately, because they fill, scroll and occupy the space respectively.
    /// </summary>
    static UIElement Heads(View view) =>
        Pile(Strip(Row(0).To(out view.uiStackPanelCardSelect)).To(out view.uiScrollViewerCardSelect))
            .High(200)
            .To(out view.uiGridCardSelect);

    /// <summary>
    /// The first pile is an empty place with a deserializer on it, which covers the same area as
    /// the timer's tag. The view gets only the grid around the timer; the counter itself can be
    /// found just by its name, so that must not change.
    /// </summary>
    static UIElement Offer(View view) =>
        Pile(
                Pile().With(out Ulvar.SceneDeserializer _),
                Pile(
                        Plate(
                            Ink.Panel,
                            Amount(
                                Image(Icon.Timer, ink: Ink.Secondary),
                                Counter(Face.Emphasis, "").Named("TextBlock: Time")
                            ),
                            Space.S
                        )
                    )
                    .At(Anchor.TopRight)
                    .To(out view.uiGridEndTime)
            )
            .To(out view.uiGridOffer);
}
