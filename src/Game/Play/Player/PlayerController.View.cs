// The camera in his eyes, and what is seen of himself.
public sealed partial class PlayerController
{
    /// <summary>The layer of his arms and weapon, which have a camera of their own.</summary>
    public const int WeaponLayer = 11;

    const float NearPlane = 0.09f;
    const float ScopeNearPlane = 2; // with the weapon out of the picture: at 200 metres, a coat and its shirt stay apart

    static readonly List<string> skinPartsFP = ["BodyFP"];
    static readonly List<string> skinPartsLegs = ["Legs"];

    bool globalRenderState = true;
    bool isOutOfBody;
    bool behindScope; // the scope's picture stands in for arms and weapon
    bool? shownInView; // as last applied; none when it has to be applied anew
    bool animShowLegs;
    bool animUseMainCamera;

    /// <summary>Whether he is drawn at all.</summary>
    public void SetGlobalRenderState(bool state) => globalRenderState = state;

    /// <summary>His eyes stay where they are, and nothing is seen of him, whatever becomes of his body.</summary>
    public void LeaveBody(bool left) => (isOutOfBody, globalRenderState) = (left, !left);

    /// <summary>Somebody else has shown or hidden arms and weapon; the next frame puts that right.</summary>
    public void SetWeaponSkinRenderState(bool state) => shownInView = state;

    public void ShowSkinParts(List<string> parts, bool partsState, bool nonPartsState)
    {
        Skin?.Show(nonPartsState);
        Skin?.Show(partsState, parts);
    }

    /// <summary>Shows the arms of the first-person view, or else the body that is seen from outside.</summary>
    public void ShowFPArms(bool state) => ShowSkinParts(skinPartsFP, state, !state);

    /// <param name="target">Whom the bullet is going to hit.</param>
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

    /// <summary>Where the eyes would be for these poses of the bones on the way to them, each relative to the one before.</summary>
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

    /// <summary>The bullet is another player's, and meant for this one.</summary>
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
        // What shakes the view must not decide where a marksman's bullet goes.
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
