/// <summary>
/// On an animator's object: places the hands after the animation, so that the player's weapon stays in his view, or
/// where a callback wants it.
/// </summary>
public sealed partial class IKController : ScriptComponent, IIkHandler
{
    public enum IKMode
    {
        None = 0,
        WeaponAiming = 1,

        /// <summary>The callback places the hands.</summary>
        EffectorCallback = 2,

        /// <summary>The callback places what the right hand is holding.</summary>
        PropEffectorCallback = 3,
    }

    /// <summary>What a callback has set. The foot values are never used.</summary>
    [Flags]
    public enum IKFlags
    {
        RightHandPos = 1,
        RightHandRot = 2,
        LeftHandPos = 4,
        LeftHandRot = 8,
        RightFootPos = 16,
        RightFootRot = 32,
        LeftFootPos = 64,
        LeftFootRot = 128,
    }

    public enum IKGoal
    {
        LeftFoot = 0,
        RightFoot = 1,
        LeftHand = 2,
        RightHand = 3,
    }

    public delegate IKFlags EffectorCallbackDelegate(IKGoal goal, ref TransPosRot effector, ref float blend);

    const IKFlags RightHand = IKFlags.RightHandPos | IKFlags.RightHandRot;
    const IKFlags LeftHand = IKFlags.LeftHandPos | IKFlags.LeftHandRot;

    // For testing an arm: sends both hands to one place.
    public bool ikSolverOverrideEffector;
    public Vector3 ikSolverOverrideEffectorPos;
    public Vector3 ikSolverOverrideEffectorRot; // degrees
    public float ikSolverOverrideEffectorWeight = 1;

    readonly IKSolver ikSolver_RH = new();
    readonly IKSolver ikSolver_LH = new();
    IKMode ikMode;
    CharController? charController;
    IKRefPose? refPose;
    EffectorCallbackDelegate? effectorCallback;
    bool manualSolve;
    TransPosRot ikEffectorHandR;
    TransPosRot ikEffectorHandL;
    float ikBlendHandR;
    float ikBlendHandL;

    public void SetMode(IKMode mode) => ikMode = mode;

    public void SetCharController(CharController character)
    {
        charController = character;
        Bind(ikSolver_RH, "R");
        Bind(ikSolver_LH, "L");

        void Bind(IKSolver arm, string side) =>
            arm.SetChain(
                Transform.FindBelow($"{side}_Arm_Upper"),
                Transform.FindBelow($"{side}_Arm_Lower"),
                Transform.FindBelow($"{side}_Wrist")
            );
    }

    public void SetIKRefPose(string animControllerName) =>
        refPose = IKManager.Instance.GetIKRefPose(animControllerName);

    public IKRefPose? GetIKRefPose() => refPose;

    public void SetEffectorCallback(EffectorCallbackDelegate? callback) => effectorCallback = callback;

    /// <summary>Whether the owner calls <see cref="PostAnimatePropRecord"/> and <see cref="Solve"/> itself.</summary>
    public void SetManualSolve(bool manual) => manualSolve = manual;

    public bool GetManualSolve() => manualSolve;

    public IKSolver? GetIKSolver(IKGoal goal) =>
        goal switch
        {
            IKGoal.LeftHand => ikSolver_LH,
            IKGoal.RightHand => ikSolver_RH,
            _ => null,
        };

    /// <summary>The resting poses are relative to this.</summary>
    public Transform? GetRootTransform() =>
        charController switch
        {
            PlayerController player => player.GetYawRotationObject()?.Transform,
            null => null,
            _ => Transform,
        };

    /// <summary>Notes the weapon's animated pose and its resting pose, before anything else moves bones.</summary>
    public void PostAnimatePropRecord()
    {
        ikSolver_RH.Relax();
        ikSolver_LH.Relax();
        if (Bone(CharController.AnimBoneID.RightProp) is not { } prop)
            return;
        rightPropAnimTrans = new TransPosRot(prop);
        if (refPose == null || GetRootTransform() is not { } root)
            return;
        rightPropRefPoseTransNormal = refPose.rightPropObjSpaceNormal.PlacedOn(new TransPosRot(root));
        rightPropRefPoseTransADS = refPose.rightPropObjSpaceADS.PlacedOn(new TransPosRot(root));
    }

    /// <summary>Places the right hand, then the left. A hand without a target stays as animated.</summary>
    public void Solve()
    {
        if (!IKManager.Instance.GetIKEnabled() || IKManager.Instance.GetIKBlend() == 0)
            return;
        var right = AimRightHand();
        Solve(ikSolver_RH, ikEffectorHandR, ikBlendHandR, right & IKFlags.RightHandPos, right & IKFlags.RightHandRot);
        var left = right | AimLeftHand(rightIsPlaced: right != 0);
        Solve(ikSolver_LH, ikEffectorHandL, ikBlendHandL, left & IKFlags.LeftHandPos, left & IKFlags.LeftHandRot);
    }

    /// <summary>Called by clips: "LH" and "RH" put the weapon into that hand.</summary>
    public void AnimEvent(string? param)
    {
        var hand = param switch
        {
            "LH" => Bone(CharController.AnimBoneID.LeftProp),
            "RH" => Bone(CharController.AnimBoneID.RightProp),
            _ => null,
        };
        if (hand != null)
            charController!.ReparentWeapon(hand, null);
    }

    public void OnIkPass(int layer)
    {
        if (!manualSolve)
            PostAnimatePropRecord();
    }

    protected override void OnLateFrame()
    {
        if (!manualSolve)
            Solve();
    }

    void Solve(IKSolver arm, TransPosRot target, float blend, IKFlags position, IKFlags rotation)
    {
        var weight = blend * IKManager.Instance.GetIKBlend();
        if (ikSolverOverrideEffector)
        {
            target = new TransPosRot(
                ikSolverOverrideEffectorPos,
                Rotation.FromEulerAngles(ikSolverOverrideEffectorRot)
            );
            weight = ikSolverOverrideEffectorWeight;
        }
        if (position != 0 || ikSolverOverrideEffector)
        {
            arm.SetIKPosition(target.pos);
            arm.SetIKPositionWeight(weight);
        }
        if (rotation != 0 || ikSolverOverrideEffector)
        {
            arm.SetIKRotation(target.rot);
            arm.SetIKRotationWeight(weight);
        }
        arm.Solve();
    }

    IKFlags AimRightHand() =>
        ikMode switch
        {
            IKMode.WeaponAiming => IKWeaponAiming(),
            IKMode.EffectorCallback => effectorCallback?.Invoke(IKGoal.RightHand, ref ikEffectorHandR, ref ikBlendHandR)
                ?? 0,
            IKMode.PropEffectorCallback => IKPropEffectorCallback(),
            _ => 0,
        };

    IKFlags AimLeftHand(bool rightIsPlaced)
    {
        if (ikMode == IKMode.EffectorCallback)
            return effectorCallback?.Invoke(IKGoal.LeftHand, ref ikEffectorHandL, ref ikBlendHandL) ?? 0;
        // The left hand stays on the weapon by keeping its animated pose relative to the right one.
        if (!rightIsPlaced || Bone(CharController.AnimBoneID.RightHand) is not { } rightHand)
            return 0;
        (ikEffectorHandL, ikBlendHandL) = (rightHandToLeftHandAnim.PlacedOn(new TransPosRot(rightHand)), ikBlendHandR);
        return LeftHand;
    }

    IKFlags IKPropEffectorCallback()
    {
        if (effectorCallback == null || Bone(CharController.AnimBoneID.RightProp) is not { } prop)
            return 0;
        IKGunFP_RecordLeftHandRelTransform();
        var (wanted, blend) = (default(TransPosRot), 0f);
        var flags = effectorCallback(IKGoal.RightHand, ref wanted, ref blend);
        if (flags != 0)
            (ikEffectorHandR, ikBlendHandR) = (wanted.OfParent(prop), blend);
        return flags;
    }

    Transform? Bone(CharController.AnimBoneID id) => charController.Alive() ? charController.GetAnimBone(id) : null;
}
