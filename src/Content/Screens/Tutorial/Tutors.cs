/*
 * Makes the pictures of the tutorial's two teachers. Portrait photographs a person's head for
 * both, and Handler lays a blinking strip over the result. Window instead shows the handler as a
 * live figure: it builds a stage, trains its camera and light on the tutors' layer and returns a
 * viewport on that camera, while the caller has to place the stage.
 */
using Vaskel.Content.Characters;
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The people who teach the player, as the tutorial shows them.</summary>
public static class Tutors
{
    const float PortraitSize = 64;
    const float FigureCameraOrder = 12.5f; // over the dialog

    /// <summary>The handler's picture, with eyes that blink.</summary>
    public static UIGrid Handler()
    {
        var lids = Stretched(Surface.Solid, Agency.Handler.Skin.Lit(0.72f)).High(3).At(Anchor.TopLeft);
        // "Open" rests with the lids invisible. One run of "Play" is one blink: they appear by
        // 0.54 seconds, stay until 0.62 and are gone at 0.68.
        var eyes = Pile(lids)
            .Animated(
                out var timeline,
                seconds: 1,
                plays: "Open",
                Fades(lids, (0, 0), (0.5f, 0), (0.54f, 1), (0.62f, 1), (0.68f, 0)),
                Timeline.Range("Open", 0, 0.1f, EndAction.Pause),
                Timeline.Range("Play", 0.5f, 0.7f, EndAction.Pause)
            )
            .With(out TutorialCharacterBlink blink);
        (blink.timeline, blink.image, blink.eyesOffsetX, blink.eyesOffsetY) = (timeline, lids, 192, -220);
        return Pile(Portrait(Agency.Handler, "Handler"), eyes);
    }

    public static UIImage Spotter() => Portrait(Agency.Spotter, "Spotter");

    /// <summary>A window on the handler's figure.</summary>
    /// <param name="stage">Put this below the dialog's object.</param>
    public static UIViewport Window(out SceneObject stage, out SpawnViewer viewer)
    {
        stage = FigureStage.Make("Stage", FigureStage.Viewer(out viewer, x: 0.02f, z: 0, turn: 165));
        var camera = stage.GetBelow<Camera>(includeInactive: true)!;
        (camera.CullingMask, camera.Depth, camera.FieldOfView) = (1 << MenuLayers.Tutor, FigureCameraOrder, 11.6f);
        // At a distance of 4, an angle of 11.6 degrees takes in about 0.8, enough for head and
        // shoulders at this height.
        camera.Transform.LocalPosition = new Vector3(0, 1.43f, -4);
        // Copies the mask set above, so it must come after it; the light then reaches only what
        // this camera sees.
        stage.GetBelow<Light>(includeInactive: true)!.CullingMask = camera.CullingMask;
        return CameraWindow(camera).Wide(150).AtLeast(height: 180);
    }

    public static UIImage Portrait(Person person, string name)
    {
        // The frame follows the person's height: for 1.8, its middle lies at 1.68.
        var head = new Bounds(new Vector3(0, person.Height - 0.12f, 0), new Vector3(0.13f, 0.17f, 0.2f));
        // Twice the portrait's size on screen, so two pixels fall on each unit.
        var photo = Photo.Of(person.ToTemplate(name), 128, 128, round: 0, up: 0, head);
        return Photograph(PortraitSize, PortraitSize, KitAssets.PictureMaterial($"{name}'s portrait", photo));
    }
}
