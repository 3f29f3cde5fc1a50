/*
 * Shows the player's chests as models on a ring and lays a button over each. Shelf builds the
 * interface: a viewport for the models, a heading, and a canvas with the buttons from Chest. Ring
 * builds the models' side, a camera and four places far below the globe, and connects that camera
 * to the viewport. Both fill the same view, and Shelf has to run first, since Ring uses the
 * viewport that Shelf stores there.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_PvP_1v1_Lobby;

namespace Vaskel.Content.Screens;

// The chests on a turning ring, and the buttons that follow them.
public static partial class LobbyScreen
{
    /// <summary>
    /// Tied to the quarter turns in Ring: four steps of 90 degrees fill the circle, so another
    /// count needs another angle there.
    /// </summary>
    const int ChestCount = 4;
    const float RingRadius = 0.78f;
    const float ChestScale = 0.66f;
    /// <summary>
    /// Also far more than the chest camera's own range of 15, so that the globe stays out of its
    /// picture too.
    /// </summary>
    const float ChestsBelow = 100; // metres under the globe, where its camera doesn't see them

    /// <summary>
    /// The canvas comes last so that the buttons lie over the models and the heading. The heading's
    /// top margin is 56 + 16 = 72, which clears the strip with money and energy.
    /// </summary>
    static UIElement Shelf(View view)
    {
        // Needed before the canvas is built, because each chest's widget is stored directly in its
        // slot.
        view.chestUIs = new XUIPvPChest[ChestCount];
        return Pile(
                New<UIViewport3D>("Chests in view").To(out view.uiViewportChestModels),
                Column(
                        0,
                        Text("TX_PVP_League_Chests", Face.Title.OverWorld).Centred(),
                        Readout(Face.Body.In(Ink.Secondary).OverWorld).Centred().To(out view.uiTextBlockChestsPrompt)
                    )
                    .Wide(560)
                    .At(Anchor.TopRight)
                    .Margins(top: Space.TopStrip + Space.M, right: 76),
                Canvas(Several(ChestCount, i => Chest(i, out view.chestUIs[i])))
            )
            .To(out view.uiElementChests);
    }

    /// <summary>The game puts the button's corner where the chest stands, and sizes the button accordingly.</summary>
    static UIElement Chest(int index, out XUIPvPChest chest)
    {
        // The side of the square in which the button is centred. The widget itself has no size,
        // and the square is shifted back by half its side, so the button's middle falls on the
        // widget's corner. With the corner at (300, 200), the square spans 100 to 500 across and 0
        // to 400 down, and its middle is (300, 200) again.
        const float reach = 400;
        return WidgetIn(
                "Chest",
                view =>
                {
                    // Four states lie on top of each other, and exactly one should be active:
                    // empty, locked, being unlocked, or ready to open. Empty is the one that
                    // starts active, so a chest without data reads as an empty place. When the
                    // state changes, the old element has to be switched off as well as the new one
                    // on. All of them hang at the bottom, so the label keeps its place below the
                    // model.
                    var states = Pile(
                        Note(Text("TX_PVP_League_EmptyChest", Face.Small)).To(out view.uiElementEmpty),
                        Note(
                                Row(
                                    Space.S,
                                    Image(Icon.Locked, 16, Ink.Secondary).At(Anchor.Middle),
                                    Text("TX_PVP_League_Region", Face.Small),
                                    Readout(Face.Small.In(Ink.Paper)).To(out view.uiTextBlockLockedZone),
                                    Readout(Face.Emphasis).To(out view.uiTextBlockLockedTime)
                                )
                            )
                            .Inactive()
                            .To(out view.uiElementLocked),
                        Note(
                                Row(
                                    Space.S,
                                    Image(Icon.Timer, 16, Ink.Paper).At(Anchor.Middle),
                                    Counter(Face.Emphasis, "").To(out view.uiTextBlockUnlockingTime),
                                    Image(Icon.Gold, 16).At(Anchor.Middle).To(out view.uiImageUnlockingCommodity),
                                    Counter(Face.Emphasis, "").To(out view.uiTextBlockUnlockingCommodity)
                                ),
                                out view.uiBorderUnlockingTime
                            )
                            .Inactive()
                            .To(out view.uiElementUnlocking),
                        Plate(Ink.Accent, Text("TX_PVP_League_OpenChest", Face.Action.In(Ink.Ground)).Centred())
                            .Padded(Space.M, Space.XS)
                            .At(Anchor.BottomCentre)
                            .Inactive()
                            .To(out view.uiElementUnlocked)
                    );
                    return Pile(
                            TouchArea(states)
                                .Named($"Chest {index + 1}")
                                .At(Anchor.MiddleCentre)
                                .With(out view.buttonAction)
                        )
                        .Sized(reach, reach)
                        .Shifted(-reach / 2, -reach / 2);
                },
                out chest
            )
            .Sized(0, 0);
    }

    static UIElement Note(UIElement content) => Note(content, out _);

    /// <summary>
    /// Hands out the outline so that its colour can change with the state, as the unlocking note
    /// needs; the shorter overload drops it.
    /// </summary>
    static UIElement Note(UIElement content, out UIBorder rim) =>
        Pile(Plate(Ink.Panel), Backed(Surface.Outline, Ink.Hairline).To(out rim), content.Inset(12, Space.XS))
            .At(Anchor.BottomCentre);

    /// <summary>The ring leans towards the camera.</summary>
    static SceneObject Ring(View view)
    {
        // Sees just the scenery layer, and clears depth but not colour, so the chests are drawn
        // over the picture that is already there.
        var camera = New<Camera>("Chest camera");
        (camera.Clear, camera.CullingMask, camera.Depth) = (CameraClear.Depth, 1 << MenuLayers.Scenery, 10.9f);
        (camera.FieldOfView, camera.Near, camera.Far) = (41, 0.2f, 15);
        camera.Transform.LocalEulerAngles = new Vector3(5, -2.5f, 0); // the chests stand beside the player, and above the buttons
        // Fails if Shelf hasn't run yet, as the viewport is still null then.
        view.uiViewportChestModels.ViewCamera = camera;

        var ring = new SceneObject("Ring", Engine.Current.Scenes.Templates);
        // The game gets the ring, to turn all chests together, and the single places, to put a
        // model in each. A place is a child of the ring and moves with it.
        view.transformChestModels = ring.Transform;
        view.transformChestModelSlots = new Transform[ChestCount];
        for (var i = 0; i < ChestCount; i++)
        {
            var place = view.transformChestModelSlots[i] = new SceneObject(
                $"Place {i}",
                Engine.Current.Scenes.Templates
            ).Transform;
            // Starts at the bottom and goes anticlockwise, with x to the right and y up: place 0
            // is at -90 degrees, (0, -0.78); 1 at the right, (0.78, 0); 2 at the top; 3 at the
            // left.
            var angle = float.DegreesToRadians(90 * i - 90);
            place.LocalPosition = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * RingRadius;
            place.LocalScale = new Vector3(ChestScale);
            place.SetParent(ring.Transform, keepWorldPose: false);
        }
        // Camera and ring share one parent, so lowering the stage moves both and leaves the view
        // of the ring unchanged.
        var stage = Place("Chest stage", camera.SceneObject, ring);
        stage.Transform.LocalPosition = new Vector3(0, -ChestsBelow, 0);
        // Comes after everything is in the stage, since it reaches only the children present now.
        // A chest added later needs this layer too, or the camera's mask leaves it out.
        Helper.SetLayer(stage, MenuLayers.Scenery, recursive: true);
        return stage;
    }
}
