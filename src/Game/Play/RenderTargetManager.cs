/// <summary>Applies the light and fog of the level that is played.</summary>
public sealed class RenderTargetManager : MonoSingletonAuto<RenderTargetManager>
{
    /// <summary>
    /// Reads the controller's fields once per call, so a value changed later only shows when the
    /// controller is enabled again.
    /// </summary>
    public static void SetRenderSettingsForMission(RenderSettingsController controller)
    {
        Surroundings.Fog = controller.fog;
        Surroundings.FogColour = controller.fogColor;
        (Surroundings.FogStart, Surroundings.FogEnd) = (controller.fogStartDistance, controller.fogEndDistance);
        ShaderGlobals.SetColour("shClamp", controller.shClamp);
        ShaderGlobals.SetColour("shadowColor", controller.shadowColor);
        // Fog and shader colours are already set here, so a level without a living light transform
        // still gets them.
        if (!controller.lightTransform.Alive())
            return;
        controller.lightTransform.Rotation = controller.lightRotation;
        // Without a Light on that transform, only the rotation takes effect.
        if (controller.lightTransform.Get<Light>() is { } light)
            (light.Colour, light.Intensity) = (controller.lightColor, controller.lightIntensity);
    }
}
