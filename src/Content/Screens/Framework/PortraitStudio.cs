namespace Vaskel.Content.Screens;

/// <summary>Takes players' portraits: head and shoulders, a little from the side.</summary>
public static class PortraitStudio
{
    // The screens' figures are on the same layer, and neither camera may see the other's.
    static readonly Vector3 OutOfSight = new(0, -100, 0);

    /// <summary>The studio is active only while it takes a picture.</summary>
    public static SceneObject Make()
    {
        var camera = Kit.New<Camera>("Portrait camera");
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ink.Raised with { A = 0 });
        (camera.FieldOfView, camera.Near, camera.Far) = (16, 0.5f, 5);
        camera.CullingMask = 1 << MenuLayers.Character;
        camera.Transform.LocalPosition = new Vector3(0, 1.62f, -2);

        var lamp = Kit.New<Light>("Portrait lamp");
        (lamp.Type, lamp.Colour, lamp.CullingMask) = (
            LightType.Directional,
            new Colour(1, 0.92f, 0.8f),
            camera.CullingMask
        );
        lamp.Intensity = 1.05f; // only the brightest lamp counts
        lamp.Transform.LocalEulerAngles = new Vector3(20, -30, 0);

        var sitter = new SceneObject("CharacterContent", Engine.Current.Scenes.Templates);
        sitter.Transform.LocalEulerAngles = new Vector3(0, 160, 0);

        var studio = new SceneObject("GameObject: ProfileIconCapture", Engine.Current.Scenes.Templates)
        {
            Active = false,
        };
        studio.Transform.LocalPosition = OutOfSight;
        foreach (var part in (SceneObject[])[camera.SceneObject, lamp.SceneObject, sitter])
            part.Transform.SetParent(studio.Transform, keepWorldPose: false);
        return studio;
    }
}
