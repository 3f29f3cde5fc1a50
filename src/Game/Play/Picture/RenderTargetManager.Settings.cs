// Light and fog of the level being played.
public sealed partial class RenderTargetManager
{
    static readonly string[] levelCameras = [CameraManager.cameraMainGame, CameraManager.cameraProjectile];

    /// <summary>
    /// ReleaseRenderSettingsController leaves this reference in place, so whoever uses it must ask
    /// Alive() first.
    /// </summary>
    static RenderSettingsController? renderController;
    static string? currentMissionHash;
    static string? currentStageHash;

    /// <summary>
    /// Static fields outlast the level and its objects, so they are emptied when the engine ends.
    /// </summary>
    static RenderTargetManager() =>
        Engine.Ended += static () => (renderController, currentMissionHash, currentStageHash) = (null, null, null);

    public static void SetRenderSettingsController(RenderSettingsController controller) =>
        renderController = controller;

    /// <summary>Ends a level's night with the level, so that the figures in the menus stand in daylight.</summary>
    public static void ReleaseRenderSettingsController(RenderSettingsController controller)
    {
        // Only the current controller may restore daylight. If the next level's controller has
        // registered already, a late release by the old one leaves the new sky alone. Fog and
        // cameras keep their last values.
        if (renderController == controller)
            (Surroundings.SkyColour, Surroundings.Ambient) = (Surroundings.UsualSky, Surroundings.UsualAmbient);
    }

    public static void SetGlobalRenderSettingsForMission()
    {
        if (!renderController.Alive())
            return;
        ShaderGlobals.SetTexture("ulvarEnvironmentCube", renderController.environmentCubemap);
        ShaderGlobals.SetTexture("ulvarWeaponCube", renderController.weaponCubemap);
    }

    /// <summary>Applies the level's usual weather, and then that of the running mission if it has its own.</summary>
    public static void SetRenderSettingsForMission()
    {
        if (!renderController.Alive())
            return;
        ShaderGlobals.SetColour("shClamp", renderController.shClamp);
        ShaderGlobals.SetColour("shadowColor", renderController.shadowColor);
        (Surroundings.SkyColour, Surroundings.Ambient) = (renderController.skyColor, renderController.ambientColor);
        // The usual settings go first because a mission's own may leave the far clip at 0, which
        // keeps what is set here: with 800 as usual and 0 for the mission, the cameras stay at
        // 800.
        Apply(renderController.Usual, renderController.lightTransform);
        // Both hashes must match. Otherwise the usual weather stands.
        var special = renderController.stages.Find(static stage =>
            stage.missionHash == currentMissionHash && stage.stageHash == currentStageHash
        );
        if (special != null)
            Apply(special, renderController.lightTransform);
    }

    /// <summary>Missions by torchlight are played without the level's main light.</summary>
    public static void SetTorchSettingsForMission(bool torch)
    {
        if (renderController.Alive() && renderController.lightTransform.Alive())
            renderController.lightTransform.Get<Light>()?.Enabled = !torch;
    }

    /// <summary>
    /// The hashes are stored first, since SetRenderSettingsForMission looks up the mission's own
    /// weather by them.
    /// </summary>
    public void OnMissionStart(MissionInstance mi)
    {
        (currentMissionHash, currentStageHash) = (mi.missionHash, mi.stageHash);
        SetGlobalRenderSettingsForMission();
        SetRenderSettingsForMission();
        // Missing variables and a value of 0 both mean no torch, which switches the main light on
        // again after a torchlit mission.
        SetTorchSettingsForMission(mi.MissionVars?.Var("enableTorch") is not (null or 0));
    }

    static void Apply(RenderSettingsController.EnvironmentSettings weather, Transform? lamp)
    {
        (Surroundings.Fog, Surroundings.FogColour) = (weather.fog, weather.fogColor);
        (Surroundings.FogStart, Surroundings.FogEnd) = (weather.fogStartDistance, weather.fogEndDistance);
        foreach (var id in levelCameras)
        {
            // A camera that doesn't exist is passed over, while the global fog set above still
            // holds.
            if (!CameraManager.ValidInstance() || CameraManager.Instance.GetCamera(id) is not { } camera)
                continue;
            // The background takes the fog's colour, so that distant things fade into it without
            // an edge.
            camera.BackgroundColour = weather.fogColor;
            if (weather.cameraFarClip > 0)
                camera.Far = weather.cameraFarClip;
        }
        // Without a lamp, fog and cameras have still been set.
        if (!lamp.Alive())
            return;
        lamp.Rotation = weather.lightRotation;
        if (lamp.Get<Light>() is { } light)
            (light.Colour, light.Intensity) = (weather.lightColor, weather.lightIntensity);
    }
}
