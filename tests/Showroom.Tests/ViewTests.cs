/*
 * Builds a small scene for each question, draws it and checks colours at points or over areas.
 * Draw wraps the scene in a Stage, which makes an exhibit of any action, and disposes the gallery
 * before the picture is judged. The actions run inside the gallery, so they can find its sun and
 * main camera and change them.
 */
namespace Vaskel.Showroom.Tests;

/// <summary>Small scenes, each drawn and looked at.</summary>
public class ViewTests
{
    static readonly Colour red = new(1, 0.1f, 0.1f);

    /// <summary>
    /// Both angles are zero, so the camera looks level and straight ahead, and a thing around x = 0
    /// and y = 1 appears near the middle.
    /// </summary>
    sealed class Stage(Action build) : Exhibit
    {
        public override (float Up, float Round) Angle => (0, 0);

        public override void Build() => build();

        public override string? FindFault(Picture picture) => null;
    }

    static Picture Draw(Action build)
    {
        using var gallery = new Gallery(new Stage(build));
        return gallery.TakePicture(2);
    }

    /// <summary>
    /// Two units wide and high, standing on the ground in the middle of the view.
    /// </summary>
    static MeshRenderer Board(string shader = "Ulvar/Unlit/VertexColour") =>
        new Shapes()
            .Side(red, new(-1, 0, 0), new(-1, 2, 0), new(1, 2, 0), new(1, 0, 0))
            .Show("Board", new Material(Shader.Find(shader)));

    [Fact]
    public void What_only_throws_shadows_does_so_unseen()
    {
        Picture DrawGround(ShadowCasting casting) =>
            Draw(() =>
            {
                var plain = new Material(Shader.Find("Ulvar/Scenery"));
                new Shapes().Box(new(0, -0.1f, 0), new(30, 0.2f, 30), Colour.White).Show("Ground", plain);
                new Shapes().Box(new(0, 3, 0), new(4, 0.2f, 4), red).Show("Roof", plain).ShadowCasting = casting;
            });

        static bool IsRed(Colour colour) => colour.R > colour.G * 2;
        // The same roof without a shadow, as a shadow only, and with both.
        var (lit, shaded, both) = (
            DrawGround(ShadowCasting.Off),
            DrawGround(ShadowCasting.ShadowsOnly),
            DrawGround(ShadowCasting.On)
        );

        // Proves that a visible roof shows up as red; only then does the zero below mean that it
        // is unseen.
        Assert.True(both.Share(IsRed) > 0.01f);
        Assert.Equal(0, shaded.Share(IsRed));
        // Compares only the part of the picture where the ground lies.
        var (bright, dark) = (lit.Mean(0, 0, 1, 0.45f), shaded.Mean(0, 0, 1, 0.45f));
        Assert.True(dark.R < bright.R * 0.98f, $"{dark} isn't darker than {bright}");
    }

    [Fact]
    public void The_sun_stands_in_a_sky_without_anything_else()
    {
        // Turned by 180 degrees, the sun shines towards the camera, so its disc must stand in the
        // middle of the view.
        var picture = Draw(() => Find.Named("Sun")!.Transform.Rotation = Rotation.FromEulerAngles(0, 180, 0));

        var (sun, aside) = (picture.At(0.5f, 0.5f), picture.At(0.05f, 0.5f));
        Assert.True(sun.R > 0.9f && aside.R < sun.R - 0.1f, $"{sun} beside {aside}");
    }

    [Fact]
    public void A_mirrored_and_stretched_object_looks_the_same_whether_its_mesh_is_rebuilt_often_or_not()
    {
        static Colour DrawBall(bool dynamic) =>
            Draw(() =>
                {
                    var ball = new Shapes()
                        .Ball(default, 1, 16, red)
                        .Show("Ball", new Material(Shader.Find("Ulvar/Scenery")));
                    ball.Transform.Position = new Vector3(0, 1, 0);
                    // The negative factor mirrors the ball, which reverses the winding of its
                    // triangles, and the uneven ones bend normals differently from positions. Both
                    // ways of drawing must allow for that.
                    ball.Transform.LocalScale = new Vector3(-2, 1, 0.2f);
                    ball.Mesh!.Dynamic = dynamic;
                })
                .Mean(0.4f, 0.3f, 0.2f, 0.4f);

        var (standing, rebuilt) = (DrawBall(false), DrawBall(true));

        // Makes sure that the ball is in the measured area; two equal patches of sky would pass
        // the next check.
        Assert.True(standing.R > standing.G * 2);
        Assert.Equal(standing.R, rebuilt.R, 0.005f);
    }

    /// <summary>
    /// The board is in layer 0. Bit 9 leaves it out of the sun's mask, so it must stay dark; bit 0
    /// includes it.
    /// </summary>
    [Theory]
    [InlineData(1 << 9, false)]
    [InlineData(1 << 0, true)]
    public void A_light_falls_on_its_layers(int layers, bool seen)
    {
        var picture = Draw(() =>
        {
            Board("Ulvar/Scenery");
            // Leaves the sun as the light to judge by; otherwise the board could be bright without
            // it.
            Surroundings.Ambient = Colour.Black;
            Camera.Main!.CullingMask = 1;
            var sun = Find.Named("Sun")!.Get<Light>()!;
            sun.CullingMask = layers;
            // Without a turn the sun shines the way the camera looks, straight onto the board.
            sun.Transform.Rotation = Quaternion.Identity;
        });

        Assert.Equal(seen, picture.At(0.5f, 0.5f).R > 0.3f);
    }

    [Fact]
    public void A_transparent_thing_that_is_drawn_into_a_texture_and_read_back_looks_as_it_did()
    {
        static Transform Pane(float x, float z, Colour colour, Texture? texture = null)
        {
            var material = new Material(Shader.Find("Ulvar/GUI/Transparent")) { MainTexture = texture };
            material.SetColour("_TintColor", colour * 0.5f);
            var pane = new Shapes()
                .Side(Colour.White, new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0))
                .Show("Pane", material);
            pane.Transform.Position = new Vector3(x, 1, z);
            return pane.Transform;
        }

        var picture = Draw(() =>
        {
            var glass = new Colour(1, 0.5f, 0, 0.5f);
            var photographer = new SceneObject("Photographer").Add<Camera>();
            // Switched off, it draws only when Render is called, not again with each frame.
            photographer.Enabled = false;
            (photographer.Orthographic, photographer.OrthographicSize) = (true, 1);
            (photographer.Clear, photographer.BackgroundColour) = (CameraClear.Colour, new Colour(0, 0, 0, 0));
            // ReadPixels reads from the active target, so this must be the texture that the camera
            // draws into. It is set back to null before the scene itself is drawn.
            photographer.Target = Graphics.ActiveTarget = new RenderTexture(64, 64);
            // Fifty units aside, so that the pane being photographed stays out of the main view.
            photographer.Transform.Position = new Vector3(50, 1, -1);
            Pane(50, 0, glass);
            photographer.Render();
            var photograph = new Texture2D(64, 64);
            Graphics.ReadPixels(photograph, 0, 0, 64, 64);
            Graphics.ActiveTarget = null;
            Pane(-1.2f, 0, Colour.White, photograph);
            Pane(1.2f, 0, glass);
        });

        // The photograph hangs on the left, the glass itself on the right.
        var (copy, original) = (picture.At(0.35f, 0.55f), picture.At(0.65f, 0.55f));
        // The glass must be visibly orange, or two empty spots would count as alike.
        Assert.True(original.R > original.B * 1.5f);
        Assert.Equal(original.R, copy.R, 0.02f);
        Assert.Equal(original.G, copy.G, 0.02f);
    }

    sealed class Painter : ScriptComponent
    {
        [NotAuthored]
        public Camera? other;

        protected override void OnPostRender()
        {
            // Comes in the middle of the own camera's turn and switches view and target. The quad
            // after it must still land in the own camera's picture.
            other!.Render();
            using var drawing = new ImmediateDrawing(new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha")));
            drawing.Quad(
                new Corner(new(-1, 0, 0), default, red),
                new Corner(new(-1, 2, 0), default, red),
                new Corner(new(1, 2, 0), default, red),
                new Corner(new(1, 0, 0), default, red)
            );
        }
    }

    [Fact]
    public void Drawing_along_with_a_camera_follows_its_view_although_another_one_has_drawn_in_between()
    {
        var picture = Draw(() =>
        {
            var other = new SceneObject("Other").Add<Camera>();
            other.Target = new RenderTexture(32, 32);
            // Only Painter makes it draw, so its turn falls exactly between the main camera's view
            // and the quad.
            other.Enabled = false;
            Camera.Main!.SceneObject.Add<Painter>().other = other;
        });

        Assert.True(picture.At(0.5f, 0.5f) is { R: > 0.9f, G: < 0.2f }, $"{picture.At(0.5f, 0.5f)}");
        // The bounds check the size as well as the place: seen through the wrong view, the quad
        // could cover the middle and yet be far too large or small.
        Assert.InRange(picture.Share(colour => colour.R > colour.G * 2), 0.03f, 0.2f);
    }
}
