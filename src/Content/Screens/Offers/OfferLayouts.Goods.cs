/*
 * Builds the goods side of an offer: a backdrop, a camera window for weapon and chest models, and
 * empty places for cards. OneReward, TwoCards and Survey are whole arrangements that the other
 * half of the class sets into its roots, while StorePanel there combines Backdrop, Window and
 * CardPlace itself. Elements are reached later by the ids given to Bound or by object names such
 * as Positioner:Card, so a change to one of those strings breaks the link without a compile error.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// The half of a layout that shows the goods.
public static partial class OfferLayouts
{
    /// <summary>
    /// A narrower lens enlarges the goods: the 22 degrees that StoryPage asks for show them tan 18
    /// / tan 11, or about 1.7 times, as large as this does.
    /// </summary>
    const float UsualLens = 36; // degrees, for a window that is about square
    const float BehindTheScreens = 2500; // where none of the screens' cameras sees them

    static UIGrid OneReward(UIElement? label = null, float lens = UsualLens) =>
        Pile(
            Backdrop(),
            Window(lens),
            CardPlace("Card", scale: 0.9f),
            WeaponName(),
            label,
            New<UIControl>("Drag").Bound("DRAGCONTROL")
        );

    /// <summary>
    /// Both places have the same scale, and their shifts of -100 and 100 set the centres 200 apart.
    /// </summary>
    static UIGrid TwoCards() =>
        Pile(
            Backdrop(),
            New<UIViewport>("No models").Bound("VIEWPORT"), // the game looks for the places of cards beside it
            CardPlace("Card", scale: 0.7f).Shifted(-100, 0),
            CardPlace("Card2", scale: 0.7f).Shifted(100, 0)
        );

    static UIGrid Survey() => Pile(Backdrop(), Paragraph(null, Face.Body).Inset(Space.L).Bound("INFO"));

    static UIImage WeaponCount() =>
        Styled("")
            .Sized(OfferSkins.WeaponRow.X, OfferSkins.WeaponRow.Y)
            .At(Anchor.TopLeft)
            .Inset(Space.M)
            .Bound("IMAGE");

    static UIImage Backdrop() => Styled(OfferSkins.Backdrop).Set(image => image.Stretch = UIContent.Stretch.Fill);

    /// <summary>A picture of the offer's skin.</summary>
    static UIImage Styled(string style) =>
        New<UIImage>("Picture").Set(image => (image.Type, image.AtlasSprite) = (UIImage.ImageType.Style, style));

    /// <summary>
    /// The place keeps the full size of a large card and shrinks as a whole, so layouts differ only
    /// in the scale they pass, such as 0.9 in a dialog and 0.55 in the store panel.
    /// </summary>
    static UIGrid CardPlace(string name, float scale) =>
        Pile()
            .Sized(Cards.LargeWidth, Cards.LargeHeight)
            .At(Anchor.MiddleCentre)
            .Named($"Positioner:{name}")
            .Set(place => place.Scale = new Vector2(scale));

    static UIGrid WeaponName() =>
        Across(
                Space.S,
                Column(
                        0,
                        Readout(Face.Heading).Named("TextBlock: WepHeader"),
                        Readout(Face.Small).Named("TextBlock: WepFooter")
                    )
                    .Fills(),
                Plate(Colour.White, Readout(Face.Label).Named("TextBlock: WeaponRarity"))
                    .Padded(Space.S, Space.XS)
                    .At(Anchor.Bottom)
                    .Named("Border: WeaponRarity")
            )
            .At(Anchor.Bottom)
            .Inset(Space.M)
            .Bound("GUNPANEL");

    /// <summary>Shows models through a texture, so that lists can clip them. Their places follow the camera.</summary>
    static UIViewport Window(float lens = UsualLens)
    {
        // Shifts bind tighter than the bar, so the mask holds one bit for each of the two layers.
        // Camera and lamp both take it; a model on another layer would be neither drawn nor lit
        // here.
        var layers = 1 << MenuLayers.Weapon | 1 << MenuLayers.Transition;
        var stand = Build.Object(
            "Stand",
            Build.Object(
                "Goods camera",
                Build.With<Camera>(camera =>
                {
                    (camera.Clear, camera.BackgroundColour, camera.CullingMask) = (
                        CameraClear.Colour,
                        Ink.Clear,
                        layers
                    );
                    (camera.FieldOfView, camera.Near, camera.Far, camera.Enabled) = (lens, 0.1f, 12, false);
                }),
                Lamp(layers),
                Build.Mark("Positioner:Weapon").At(new Vector3(0, 0.04f, 0.45f)),
                Build.Mark("Positioner:WeaponPistol"),
                ChestPlace()
            )
        );
        // The camera was built a few lines above, which is why the search can't come back empty.
        var window = CameraWindow(stand.GetBelow<Camera>(includeInactive: true)!).Bound("VIEWPORT");
        (window.RenderMode, window.TextureSize) = (UIViewport.RenderModeType.RenderTexture, 768);
        // As a child of the window, the stand lies in the tree that OffersPack serializes with the
        // layout.
        stand.Transform.SetParent(window.Transform, keepWorldPose: false);
        stand.Transform.LocalPosition = Vector3.UnitZ * BehindTheScreens;
        return window;
    }

    // A little dimmer than the lamps of the screens behind, which share these layers and keep their own light.
    static Part Lamp(int layers) =>
        Build
            .Object(
                "Lamp",
                Build.With<Light>(lamp =>
                    (lamp.Type, lamp.Colour, lamp.Intensity, lamp.CullingMask) = (
                        LightType.Directional,
                        new(1, 0.94f, 0.85f),
                        0.8f,
                        layers
                    )
                )
            )
            .At(Vector3.Zero)
            .Turned(Rotation.FromEulerAngles(35, -30, 0));

    /// <summary>
    /// The fixed pose belongs to the table and the sway to the positioner inside it, so the two
    /// don't share a transform. Rotations don't commute: swapping the factors would tilt the chest
    /// differently.
    /// </summary>
    static Part ChestPlace() =>
        Build
            .Object("Chest table", Build.Object("Positioner:Chest", Build.With<CardMotionSway>()))
            .At(new Vector3(0, -0.3f, 2.7f))
            .Turned(Rotation.About(Vector3.UnitX, -18) * Rotation.About(Vector3.UnitY, 200));
}
