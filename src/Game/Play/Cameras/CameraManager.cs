/// <summary>Knows the game's cameras by name: shows them, moves them, shakes them and gives them their effects.</summary>
public sealed partial class CameraManager : MonoSingletonAuto<CameraManager>, IGameFlow, IGameSession
{
    public const string cameraFrontendGame = "FrontEnd";
    public const string cameraMainGame = "MainGame";
    public const string cameraMainGameWeapon = "MainGameWeapon";
    public const string cameraProjectile = "ProjectileGame";
    public const string cameraGunRoom = "GunRoom";
    public const string cameraMissionIntro = "MissionIntro";

    /// <summary>How much the player's aim has to say about the view: 1 everything, 0 nothing.</summary>
    public float aimWeight = 1;

    /// <summary>Degrees that are added to the player's pitch.</summary>
    public float pitchCentre;

    readonly Dictionary<string, CameraInfo> activeCameraMap = [];
    SceneObject? cameraFocusObject;
    AimOverride.BlendInfo cameraFocusBlendInfo;

    /// <param name="CameraTransform">What is moved to move the camera.</param>
    sealed record CameraInfo(Camera Camera, Transform CameraTransform, CameraShake? CameraShake);

    /// <summary>Who last placed a camera, for developers who wonder.</summary>
    public string dbgParameterSource { get; private set; } = "";

    /// <summary>The frame in which he did.</summary>
    public int dbgParameterSetTime { get; private set; }

    /// <summary>Makes a camera known, and hides it until it is asked for.</summary>
    /// <param name="camera">None to forget the name.</param>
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

    /// <param name="additive">Whether those that show already stay.</param>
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

    /// <summary>Puts a camera somewhere.</summary>
    /// <param name="_aimWeight">How much of its present pose stays.</param>
    /// <param name="_fov">Degrees; 0 or less leaves the lens alone.</param>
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

    /// <summary>Gives a camera the pose and the lens of another.</summary>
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

    /// <summary>Names what the player's aim is drawn to, in the usual way until the blend is set anew.</summary>
    public void SetCameraFocusTarget(SceneObject? targetObject)
    {
        cameraFocusObject = targetObject;
        cameraFocusBlendInfo = new AimOverride.BlendInfo { targetLag = 0.95f, catchBeforeFinish = true };
    }

    public SceneObject? GetCameraFocusTarget() => cameraFocusObject.Alive() ? cameraFocusObject : null;

    public void SetCameraFocusTargetBlendInfo(AimOverride.BlendInfo blendInfo) => cameraFocusBlendInfo = blendInfo;

    public AimOverride.BlendInfo GetCameraFocusTargetBlendInfo() => cameraFocusBlendInfo;

    /// <summary>Shakes a camera by so many degrees until it is told otherwise.</summary>
    public void CurveShake(string id, float amount) => Info(id)?.CameraShake?.CurveShake(amount);

    public void ShakePreset(string id, string presetName) => Info(id)?.CameraShake?.ApplyPresetExplosion(presetName);

    /// <summary>Shakes a camera by so many degrees for so many seconds.</summary>
    public void ShakePulse(string id, float amount, float duration) =>
        Info(id)?.CameraShake?.PulseShake(amount, duration);

    /// <summary>Shakes the player's view from somewhere in the level.</summary>
    /// <param name="degrees">Right beside it; further off it is less.</param>
    /// <param name="reach">Metres at which nothing is left of it.</param>
    public void ShakeFrom(Vector3 place, float degrees, float duration, float reach)
    {
        if (Info(cameraMainGame) is not { CameraShake: { } shake } view)
            return;
        var share = 1 - Vector3.Distance(place, view.CameraTransform.Position) / reach;
        if (share > 0)
            shake.Jolt(degrees * share, duration);
    }

    /// <summary>Says how much of its shakes a camera shows: 1 all, 0 none.</summary>
    public void SetShakeFelt(string id, float share) => Info(id)?.CameraShake?.felt = share;

    public void DisableShake(string id) => Info(id)?.CameraShake?.DisableShake();

    /// <summary>Chooses how a camera's picture is drawn for an effect.</summary>
    public void PrePostProcessCamera(string id, PostProcess.PostProcessType type, bool enabled, bool renderToTexture)
    {
        if (GetCamera(id)?.SceneObject.GetOrAdd<PrePostProcess>() is { } pass)
            (pass.preProcessType, pass.Enabled, pass.renderToTexture) = (type, enabled, renderToTexture);
    }

    /// <summary>Chooses what is done to a camera's picture afterwards.</summary>
    public void PostProcessCamera(string id, PostProcess.PostProcessType type, bool enabled)
    {
        if (GetCamera(id)?.SceneObject.GetOrAdd<PostProcess>() is { } pass)
            (pass.postProcessType, pass.Enabled) = (type, enabled);
    }

    /// <summary>Has what the player sees drawn into a texture, for an effect or for none; or straight to the screen again.</summary>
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
