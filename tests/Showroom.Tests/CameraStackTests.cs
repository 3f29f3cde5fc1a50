/*
 * Stacks cameras on the main one of a small scene and checks their turns, shadows, draw calls and
 * pixels. AddCameraOnTop gives a camera the main one's pose and a later turn, and Assistant runs a
 * test's actions right before and after its own camera draws. Tests that count calls let the view
 * settle first and compare with that number. xUnit makes a new instance, and so a new gallery, for
 * each case.
 */
using Vaskel.Showroom.Exhibits;
using Vaskel.Tests;

namespace Vaskel.Showroom.Tests;

/// <summary>Cameras that draw one over the other, and scripts that change things between them.</summary>
public sealed class CameraStackTests : IDisposable
{
    const int WeaponLayer = 11;
    const int FramesToSettle = 10; // shadows of what stands still are drawn little by little

    readonly Gallery gallery = new(new SolidShapes());

    public void Dispose() => gallery.Dispose();

    sealed class Assistant : ScriptComponent
    {
        [NotAuthored]
        public Action? before,
            after;

        protected override void OnPreRender() => before?.Invoke();

        protected override void OnPostRender() => after?.Invoke();
    }

    /// <summary>
    /// Takes a mask with one bit for each layer, not a layer's number; 0 shows nothing. Only depth
    /// is cleared, so the picture below stays and the new camera draws over it.
    /// </summary>
    static Camera AddCameraOnTop(int layers)
    {
        var camera = new SceneObject("On top").Add<Camera>();
        (camera.Depth, camera.Clear, camera.CullingMask) = (1, CameraClear.Depth, layers);
        camera.Transform.SetParent(Camera.Main!.Transform, keepWorldPose: false);
        return camera;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_camera_that_goes_while_it_draws_takes_nobodys_turn(bool destroyed)
    {
        using var errors = new HeardLog(LogKind.Error);
        var turns = 0;
        AddCameraOnTop(layers: 0).SceneObject.Add<Assistant>().after = () => turns++;
        var first = Camera.Main!.SceneObject;
        first.Add<Assistant>().before = destroyed ? first.DestroyNow : () => first.Active = false;
        // The camera on top is a child of the first and would go along with it. Set free, it must
        // still get exactly one turn, neither skipped nor repeated because the first has gone.
        Find.Named("On top")!.Transform.Parent = null;

        gallery.Step();

        Assert.Equal(1, turns);
        Assert.Empty(errors);
    }

    [Fact]
    public void What_is_changed_just_before_a_camera_draws_shows_in_its_picture()
    {
        var box = Find.Named("Box")!.Get<Renderer>()!;
        var assistant = Camera.Main!.SceneObject.Add<Assistant>();
        // The box is hidden only while the camera draws. If the list of things to draw were
        // settled earlier, its red would still be in the picture.
        assistant.before = () => box.Enabled = false;
        assistant.after = () => box.Enabled = true;

        Assert.Equal(0, gallery.TakePicture(1).Share(colour => colour.R > colour.G * 1.7f));
    }

    [Fact]
    public void What_a_camera_does_not_show_throws_no_shadow_into_its_picture()
    {
        // Clears bit 11 alone, so the camera shows all layers but the weapon's.
        Camera.Main!.CullingMask = ~(1 << WeaponLayer);
        var open = gallery.TakePicture(1).Mean(0, 0, 1, 0.5f);

        // Wide enough to darken the ground below it if its layer counted for the shadows of this
        // view.
        var roof = new Shapes().Box(new(0, 4, 0), new(30, 0.2f, 30), Colour.White);
        roof.Show("Roof", new Material(Shader.Find("Ulvar/Scenery"))).SceneObject.Layer = WeaponLayer;

        Assert.Equal(open.R, gallery.TakePicture(1).Mean(0, 0, 1, 0.5f).R, 0.01f);
    }

    [Fact]
    public void The_camera_of_a_weapon_in_hand_uses_the_shadows_of_the_view_below_it()
    {
        Camera.Main!.CullingMask = ~(1 << WeaponLayer);
        gallery.TakePicture(FramesToSettle);
        // Taken only after settling, since shadows still being drawn would add calls of their own.
        var callsOfTheView = gallery.Device.CallCount;
        var weapon = new Shapes()
            .Box(new(0.2f, -0.2f, 0.6f), new(0.1f), Colour.White)
            .Show("Weapon", new Material(Shader.Find("Ulvar/Scenery")));
        weapon.SceneObject.Layer = WeaponLayer;
        weapon.Transform.SetParent(AddCameraOnTop(1 << WeaponLayer).Transform, keepWorldPose: false);

        gallery.TakePicture(2);

        // The one call more is the weapon itself. Shadows drawn anew for its camera would take
        // further calls.
        Assert.Equal(callsOfTheView + 1, gallery.Device.CallCount);
    }

    /// <summary>
    /// The cards lie at depths 9, 7 and 5: red, blue, red. With the last at x = -2 nothing
    /// overlaps, so both red ones share a call, which makes 2. At x = 0 it covers the blue card;
    /// drawn together with the first red one it would end up beneath, so it takes 3.
    /// </summary>
    [Theory]
    [InlineData(-2, 2)]
    [InlineData(0, 3)]
    public void Flat_things_that_look_alike_share_a_call_unless_another_lies_between_them(float lastAt, int calls)
    {
        Camera.Main!.CullingMask = ~(1 << WeaponLayer);
        var camera = AddCameraOnTop(1 << WeaponLayer);
        camera.Orthographic = true;
        gallery.TakePicture(FramesToSettle);
        var callsOfTheView = gallery.Device.CallCount;
        var (red, blue) = (Tinted(new(0.5f, 0, 0, 0.5f)), Tinted(new(0, 0, 0.5f, 0.5f)));
        AddCard(red, x: 2, depth: 9);
        AddCard(blue, x: 0, depth: 7);
        AddCard(red, lastAt, depth: 5);

        var middle = gallery.TakePicture(2).At(0.5f, 0.5f);

        Assert.Equal(callsOfTheView + calls, gallery.Device.CallCount);
        // Blue lies in the middle in both cases. Red wins there only if the last card is drawn
        // over it.
        Assert.Equal(lastAt == 0, middle.R > middle.B);

        static Material Tinted(Colour tint)
        {
            var material = new Material(Shader.Find("Ulvar/GUI/Transparent"));
            material.SetColour("_TintColor", tint);
            return material;
        }

        void AddCard(Material material, float x, float depth)
        {
            var card = new Shapes().Box(new(x, 0, depth), Vector3.One, Colour.White).Show("Card", material);
            card.Mesh!.Dynamic = true;
            card.SceneObject.Layer = WeaponLayer;
            card.Transform.SetParent(camera.Transform, keepWorldPose: false);
        }
    }

    [Fact]
    public void A_portrait_over_the_interface_leaves_the_letters_beside_it_sharp()
    {
        gallery.Device.Fine = false;
        Camera.Main!.CullingMask = ~(1 << WeaponLayer);
        var interfaceCamera = AddCameraOnTop(1 << WeaponLayer);
        interfaceCamera.Orthographic = true;
        var letter = new Shapes()
            .Box(new(-2, 0, 7), Vector3.One, Colour.White)
            .Show("Letter", new Material(Shader.Find("Ulvar/GUI/Diffuse")));
        letter.SceneObject.Layer = WeaponLayer;
        letter.Transform.SetParent(interfaceCamera.Transform, keepWorldPose: false);
        // Tilted, so that its edges cross the rows of pixels, where a loss of sharpness shows.
        letter.Transform.LocalEulerAngles = new Vector3(0, 0, 10);
        var alone = gallery.TakePicture(FramesToSettle);

        // Shows layer 0 in a small part of the picture, between two cameras that show the
        // interface.
        var portrait = AddCameraOnTop(layers: 1);
        (portrait.Depth, portrait.Viewport) = (2, new Rect(0.7f, 0.7f, 0.2f, 0.2f));
        var last = AddCameraOnTop(1 << WeaponLayer);
        (last.Depth, last.Orthographic, last.Viewport) = (3, true, new Rect(0.9f, 0.9f, 0.1f, 0.1f));
        var both = gallery.TakePicture(2);

        // Proves that the portrait has been drawn; otherwise the comparison below would say
        // nothing.
        Assert.NotEqual(alone.At(0.8f, 0.75f), both.At(0.8f, 0.75f));
        // Covers the left half, away from the portrait, in 500 columns and 200 rows: 1234 gives x
        // = 0.234 and y = 0.01. The colours must match exactly.
        for (var i = 0; i < 100_000; i++)
        {
            var (x, y) = (i % 500 / 1000f, i / 500 / 200f);
            Assert.Equal(alone.At(x, y), both.At(x, y));
        }
    }
}
