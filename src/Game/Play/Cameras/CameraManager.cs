/// <summary>Knows the game's cameras by name. Shows, moves and shakes them, and sets their effects.</summary>
public sealed partial class CameraManager : MonoSingletonAuto<CameraManager>, IGameFlow, IGameSession
{
    public const string cameraFrontendGame = "FrontEnd";
    public const string cameraMainGame = "MainGame";
    public const string cameraMainGameWeapon = "MainGameWeapon";
    public const string cameraProjectile = "ProjectileGame";
    public const string cameraGunRoom = "GunRoom";
    public const string cameraMissionIntro = "MissionIntro";

    /// <summary>How far the player's aim decides the view: 1 fully, 0 not at all.</summary>
    public float aimWeight = 1;

    /// <summary>Degrees added to the player's pitch.</summary>
    public float pitchCentre;

    readonly Dictionary<string, CameraInfo> activeCameraMap = [];
    SceneObject? cameraFocusObject;
    AimOverride.BlendInfo cameraFocusBlendInfo;

    /// <param name="CameraTransform">Moved in place of the camera.</param>
    sealed record CameraInfo(Camera Camera, Transform CameraTransform, CameraShake? CameraShake);

    /// <summary>For debugging: who placed a camera last.</summary>
    public string dbgParameterSource { get; private set; } = "";

    /// <summary>For debugging: the frame in which a camera was last placed.</summary>
    public int dbgParameterSetTime { get; private set; }

    /// <summary>Registers a camera, and hides it until it is asked for.</summary>
    /// <param name="camera">Null to forget the name.</param>
    public void RegisterCamera(string id, Camera? camera)
    {
        if (!camera.Alive() || id == "")
        {
            activeCameraMap.Remove(id);
            return;
        }
        var mount = camera.Get<CameraTransform>()?.cameraTransform;
        activeCameraMap[id] = new CameraInfo(camera, mount ?? camera.Transform, mount?.Get<CameraShake>());
        camera.SceneObject.Active = false;
    }

    public Camera? GetCamera(string? id) => Info(id)?.Camera;

    public Transform? GetCameraTransform(string? id) => Info(id)?.CameraTransform;

    /// <param name="additive">Whether the cameras that are showing stay on.</param>
    public void ShowCamera(string? id, bool additive)
    {
        if (!additive)
        {
            foreach (var (key, info) in activeCameraMap)
            {
                if (key != id && info.Camera.Alive())
                    info.Camera.SceneObject.Active = false;
            }
        }
        GetCamera(id)?.SceneObject.Active = true;
    }

    public bool CameraShowing(string? id) => GetCamera(id)?.SceneObject.ActiveInHierarchy == true;

    /// <summary>Sets a camera's pose and field of view.</summary>
    /// <param name="_aimWeight">The share of the camera's present pose that is kept.</param>
    /// <param name="_fov">In degrees; 0 or less keeps the present one.</param>
    public void SetCameraParameters(
        string id,
        Vector3 vPos,
        Quaternion qRot,
        float _aimWeight,
        float _fov,
        string source
    )
    {
        if (Info(id) is not var (camera, mount, _))
            return;
        mount.SetPose(Blend.Linear(vPos, mount.Position, _aimWeight), Blend.Rotation(qRot, mount.Rotation, _aimWeight));
        if (_fov > 0)
            camera.FieldOfView = _fov;
        Placed(_aimWeight, source);
    }

    /// <summary>Gives a camera the pose and lens of another.</summary>
    public void SetCameraParameters(string id, Camera src, float _aimWeight, string source)
    {
        if (Info(id) is not var (camera, mount, _))
            return;
        mount.SetPose(src.Transform.Position, src.Transform.Rotation);
        (camera.FieldOfView, camera.Near, camera.Far) = (src.FieldOfView, src.Near, src.Far);
        Placed(_aimWeight, source);
    }

    public void SetCameraPosition(string id, Vector3 vPos) => GetCameraTransform(id)?.Position = vPos;

    /// <summary>Gives the view back to the player's aim.</summary>
    public void ResetCameraParameters(string id)
    {
        GetCameraTransform(id)?.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        aimWeight = 1;
    }

    public void SetPitchAdjust(float pitch) => pitchCentre = pitch;

    /// <summary>Sets what the player's aim is drawn to, and resets the blend to the usual one.</summary>
    public void SetCameraFocusTarget(SceneObject? targetObject)
    {
        cameraFocusObject = targetObject;
        cameraFocusBlendInfo = new AimOverride.BlendInfo { targetLag = 0.95f, catchBeforeFinish = true };
    }

    public SceneObject? GetCameraFocusTarget() => cameraFocusObject.Alive() ? cameraFocusObject : null;

    public void SetCameraFocusTargetBlendInfo(AimOverride.BlendInfo blendInfo) => cameraFocusBlendInfo = blendInfo;

    public AimOverride.BlendInfo GetCameraFocusTargetBlendInfo() => cameraFocusBlendInfo;

    /// <summary>Shakes a camera by this many degrees until told otherwise.</summary>
    public void CurveShake(string id, float amount) => Info(id)?.CameraShake?.CurveShake(amount);

    public void ShakePreset(string id, string presetName) => Info(id)?.CameraShake?.ApplyPresetExplosion(presetName);

    /// <summary>Shakes a camera by this many degrees for this many seconds.</summary>
    public void ShakePulse(string id, float amount, float duration) =>
        Info(id)?.CameraShake?.PulseShake(amount, duration);

    /// <summary>Shakes the player's view from a point in the level.</summary>
    /// <param name="degrees">At the point itself; the shake weakens with distance.</param>
    /// <param name="reach">Metres beyond which nothing is felt.</param>
    public void ShakeFrom(Vector3 place, float degrees, float duration, float reach)
    {
        if (Info(cameraMainGame) is not { CameraShake: { } shake } view)
            return;
        var share = 1 - Vector3.Distance(place, view.CameraTransform.Position) / reach;
        if (share > 0)
            shake.Jolt(degrees * share, duration);
    }

    /// <summary>Sets how much of its shaking a camera shows: 1 all, 0 none.</summary>
    public void SetShakeFelt(string id, float share) => Info(id)?.CameraShake?.felt = share;

    public void DisableShake(string id) => Info(id)?.CameraShake?.DisableShake();

    /// <summary>Chooses the effect for which a camera's picture is drawn.</summary>
    public void PrePostProcessCamera(string id, PostProcess.PostProcessType type, bool enabled, bool renderToTexture)
    {
        if (GetCamera(id)?.SceneObject.GetOrAdd<PrePostProcess>() is { } pass)
            (pass.preProcessType, pass.Enabled, pass.renderToTexture) = (type, enabled, renderToTexture);
    }

    /// <summary>Chooses the effect that is applied to a camera's finished picture.</summary>
    public void PostProcessCamera(string id, PostProcess.PostProcessType type, bool enabled)
    {
        if (GetCamera(id)?.SceneObject.GetOrAdd<PostProcess>() is { } pass)
            (pass.postProcessType, pass.Enabled) = (type, enabled);
    }

    /// <summary>Draws the player's view by way of a texture, for an effect, or straight to the screen again.</summary>
    public void CapturePlayersView(PostProcess.PostProcessType type, bool on)
    {
        PrePostProcessCamera(cameraMainGame, type, on, on);
        PostProcessCamera(cameraMainGame, type, on);
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        activeCameraMap.Clear();
        return null;
    }

    public void OnMissionStart(MissionInstance mi)
    {
        (cameraFocusObject, aimWeight) = (null, 1);
        CalmGameCameras();
        StartCoroutine(TryBulletsLens());
    }

    public void OnMissionEnd(MissionInstance mi) => CalmGameCameras();

    void CalmGameCameras()
    {
        DisableShake(cameraMainGame);
        DisableShake(cameraMainGameWeapon);
    }

    void Placed(float weight, string source) =>
        (aimWeight, dbgParameterSource, dbgParameterSetTime) = (weight, source, Time.FrameCount);

    CameraInfo? Info(string? id) =>
        id != null && activeCameraMap.TryGetValue(id, out var info) && info.Camera.Alive() ? info : null;
}
