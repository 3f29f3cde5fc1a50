/*
 * Draws one scene through extra cameras: Watcher renders into a texture shown on a screen in the
 * scene, and Above draws straight into a corner of the picture. Their backgrounds, green and blue,
 * differ from the things in the scene, which lets FindFault recognise the screen by its green.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>One camera's view on a screen in the scene, another's in a corner of the picture.</summary>
public sealed class CameraInAPicture : Exhibit
{
    const int ScreenLayer = 6;

    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 0), new(12, 0.2f, 12), new Colour(0.62f, 0.58f, 0.48f)).Show("Floor", plain);
        new Shapes().Ball(new(0, 0.8f, -1), 0.8f, 12, new Colour(0.9f, 0.2f, 0.15f)).Show("Ball", plain);
        // The texture has the shape of the screen, 512 / 288 = 4.8 / 2.7, so nothing is stretched.
        var seen = new RenderTexture(512, 288, 24, samples: 4);
        new Shapes()
            .Side(Colour.White, new(-2.4f, 0.3f, 2), new(-2.4f, 3, 2), new(2.4f, 3, 2), new(2.4f, 0.3f, 2))
            .Show("Screen", new Material(Shader.Find("Ulvar/GUI/Diffuse")) { MainTexture = seen })
            .SceneObject.Layer = ScreenLayer;

        var watcher = new SceneObject("Watcher").Add<Camera>();
        watcher.Target = seen;
        // The lower depth has the texture drawn before the picture that shows it.
        watcher.Depth = -1;
        // Leaves out layer 6 alone, so the screen is never drawn into the texture it is showing.
        watcher.CullingMask = ~(1 << ScreenLayer);
        watcher.Clear = CameraClear.Colour;
        watcher.BackgroundColour = new Colour(0, 0.4f, 0);
        watcher.Transform.SetPose(new(0, 0.8f, -6), Quaternion.Identity);
        watcher.FieldOfView = 30;
        var above = new SceneObject("Above").Add<Camera>();
        above.Depth = 1;
        above.Viewport = new Rect(0.7f, 0.05f, 0.25f, 0.3f);
        above.Orthographic = true;
        above.OrthographicSize = 3;
        above.Clear = CameraClear.Colour;
        above.BackgroundColour = new Colour(0, 0, 0.4f);
        above.Transform.SetPose(new(0, 8, 0), Rotation.FromEulerAngles(90, 0, 0));
    }

    public override string? FindFault(Picture picture)
    {
        var red = picture.Share(colour => colour.R > colour.G * 2 && colour.R > colour.B * 2);
        // The corner runs from 0.7 to 0.95 across and from 0.05 to 0.35 up, so this point lies in
        // its middle and a third of the way up. Above shows 6 units of height, z from -3 to 3, and
        // a third of that is z = -1, where the ball lies.
        var (green, corner) = (
            picture.Share(colour => colour is { R: < 0.05f, B: < 0.05f, G: > 0.35f }),
            picture.At(0.825f, 0.15f)
        );
        return green < 0.03f ? "The screen shows no picture"
            : corner.R < corner.G * 2 ? "The corner doesn't show the ball from above"
            : red < 0.02f ? "The ball is missing"
            : null;
    }
}
