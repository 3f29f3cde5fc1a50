// The camera at the player's eyes, and what can be seen of him.
public sealed partial class PlayerController
{
    /// <summary>The layer of the player's arms and weapon, which have a camera of their own.</summary>
    public const int WeaponLayer = 11;

    const float NearPlane = 0.09f;
    const float ScopeNearPlane = 2; // keeps a coat from showing through its shirt at 200 metres; no weapon is in view

    static readonly List<string> skinPartsFP = ["BodyFP"];
    static readonly List<string> skinPartsLegs = ["Legs"];

    bool globalRenderState = true;
    bool isOutOfBody;
    bool behindScope; // the scope overlay replaces arms and weapon
    bool? shownInView; // as last applied; null if it has to be applied again
    bool animShowLegs;
    bool animUseMainCamera;

    /// <summary>Sets whether the player is drawn at all.</summary>
    public void SetGlobalRenderState(bool state) => globalRenderState = state;

    /// <summary>Leaves the player's eyes in place and hides him, whatever happens to his body.</summary>
    public void LeaveBody(bool left) => (isOutOfBody, globalRenderState) = (left, !left);

    /// <summary>For others who have shown or hidden arms and weapon. The next frame corrects it.</summary>
    public void SetWeaponSkinRenderState(bool state) => shownInView = state;

    public void ShowSkinParts(List<string> parts, bool partsState, bool nonPartsState)
    {
        Skin?.Show(nonPartsState);
        Skin?.Show(partsState, parts);
    }

    /// <summary>Shows the arms of the first-person view, or else the body as seen from outside.</summary>
    public void ShowFPArms(bool state) => ShowSkinParts(skinPartsFP, state, !state);

    /// <param name="target">Whom the bullet will hit.</param>
    public void OnProjectileCameraActive(bool active, AIBrain? target)
    {
        if (active && target == null)
            KillShotCameraCreator.PvPLogDebug("OnProjectileCameraActive: active==true && target==null");
        projectileCameraActive = active;
        sightsAvailable = !active;
        shownInView = null;
        if (active && IsReplicaHit(target))
        {
            SetReplicaRenderState(localState: true, remoteState: true);
            ShowSkinParts(skinPartsFP, false, false);
            SetWeaponRenderState(false);
        }
        else
        {
            SetReplicaRenderState(localState: false, remoteState: false);
            ShowFPArms(!active);
            SetWeaponRenderState(true);
            if (active && GetWeapon() is { } weapon && weapon.GetDeferKillShotMuzzleFlash())
                weapon.DoMuzzleFlash();
        }
        if (!active)
            return;
        MissionManager.SessionMission?.SetObjectiveFailStateAvailable(false);
        killShotTaken = true;
    }

    public TransPosRot GetCameraPropTransform() =>
        GetAnimBone(AnimBoneID.CameraProp) is { } bone ? new TransPosRot(bone) : default;

    /// <summary>Where these poses of the bones would put the eyes. Each pose is relative to the one before.</summary>
    public TransPosRot CalculateCameraProp(
        Transform? yawObj,
        bool applyExtraSpineRot,
        TransPosRot gameRootPosRot,
        TransPosRot rootPosRot,
        TransPosRot cameraPropPosRot
    )
    {
        if (applyExtraSpineRot)
            rootPosRot.rot *= extraSpineRot;
        return yawObj == null
            ? default
            : new TransPosRot(yawObj).ToWorld(gameRootPosRot).ToWorld(rootPosRot).ToWorld(cameraPropPosRot);
    }

    /// <summary>Whether another player's bullet is going to hit this one.</summary>
    bool IsReplicaHit(AIBrain? target) =>
        target?.ReplicaKey() != null && ReplicaBrain() is { } replica && (target == replica || target == GetAIBrain());

    void UpdateCamera()
    {
        if (
            GetMainCamera() is not { Transform.Parent: { } mount } camera
            || GetAnimBone(AnimBoneID.CameraProp) is not { } eyes
        )
            return;
        if (!isOutOfBody)
            mount.SetPose(eyes.Position, eyes.Rotation);
        camera.FieldOfView = GetWeaponZoomFOV();
        camera.Near = behindScope ? ScopeNearPlane : NearPlane;
        // A shaking view mustn't change where a marksman's bullet goes.
        CameraManager.Instance.SetShakeFelt(CameraManager.cameraMainGame, 1 - sightsZoomBlend);
    }

    void UpdateRenderStates()
    {
        if (projectileCameraActive || IsThirdPersonVisible())
            return;
        var show =
            globalRenderState
            && !behindScope
            && CutsceneManager.Instance is not { cutscenePlaying: true, showPlayerInCutscene: false };
        if (show == shownInView)
            return;
        shownInView = show;
        ShowSkinParts(skinPartsFP, show, false);
        SetWeaponRenderState(show);
    }

    void ShowWhatTheStateAsksFor(Animator animator)
    {
        if (animator.GetBool(AnimationConstants.animVAR_AnimShowLegs) != animShowLegs)
        {
            animShowLegs = !animShowLegs;
            Skin?.Show(animShowLegs, skinPartsLegs);
        }
        if (animator.GetBool(AnimationConstants.animVAR_AnimMainCamera) != animUseMainCamera)
        {
            animUseMainCamera = !animUseMainCamera;
            DrawWeaponLayer(CameraManager.cameraMainGame, animUseMainCamera);
            DrawWeaponLayer(CameraManager.cameraMainGameWeapon, !animUseMainCamera);
        }
    }

    static void DrawWeaponLayer(string cameraID, bool drawn)
    {
        if (CameraManager.Instance.GetCamera(cameraID) is { } camera)
            camera.CullingMask = drawn
                ? camera.CullingMask | 1 << WeaponLayer
                : camera.CullingMask & ~(1 << WeaponLayer);
    }
}
