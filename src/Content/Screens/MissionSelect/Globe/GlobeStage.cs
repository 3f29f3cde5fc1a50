namespace Vaskel.Content.Screens;

/// <summary>The objects that a screen needs to show the <see cref="Globe"/>.</summary>
public static class GlobeStage
{
    /// <summary>A camera that draws between the backdrop and the screen, with a sun that moves with it.</summary>
    public static Camera Camera(out Light sun)
    {
        var camera = Kit.New<Camera>("Globe camera");
        (camera.Clear, camera.CullingMask, camera.Depth) = (CameraClear.Depth, 1 << MenuLayers.Scenery, 10.5f);
        (camera.FieldOfView, camera.Near, camera.Far) = (40, 0.2f, 20);
        sun = Kit.New<Light>("Globe sun");
        (sun.Type, sun.Colour, sun.CullingMask) = (
            LightType.Directional,
            new Colour(0.72f, 0.6f, 0.5f),
            camera.CullingMask
        );
        sun.Transform.SetParent(camera.Transform, keepWorldPose: false);
        sun.Transform.LocalEulerAngles = new Vector3(48, 42, 0);
        return camera;
    }
}
