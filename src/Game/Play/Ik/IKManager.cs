/*
 * Holds the global IK switch and blend that IKController reads before it bends an arm, and a table
 * of resting poses keyed by animator controller name. The coroutine RecordRefPoses_Async fills
 * that table: it spawns a hidden rig, and for each suitable controller Record has Strike set four
 * poses in turn and reads the bones after each. IKController looks its pose up by name and skips
 * the resting poses while it has none.
 */
using System.Collections;

/// <summary>Switches IK on and off, and measures the resting pose of each set of arm animations once.</summary>
public sealed class IKManager : MonoSingletonAuto<IKManager>, IGameSession
{
    const string ArmsPrefix = "ARMS_";
    const int FullBody = 0;
    const int UpperBody = 1;

    static readonly string[] restingBlends =
    [
        "blendIdleMove",
        "blendIdleMoveUpperbody",
        "blendArmsDown",
        "blendMoveAndFire",
        "blendWalkRun",
    ];

    Dictionary<string, IKRefPose>? refPoses;
    bool ikEnabled = true;
    float ikBlend = 1;

    public void SetIKEnabled(bool enabled) => ikEnabled = enabled;

    public bool GetIKEnabled() => ikEnabled;

    /// <summary>
    /// Not clamped here: IKController multiplies it by the hand's own blend, so 0.5 and 0.5 give a
    /// weight of 0.25, and at exactly 0 it skips solving.
    /// </summary>
    public void SetIKBlend(float blend) => ikBlend = blend;

    public float GetIKBlend() => ikBlend;

    /// <summary>
    /// Null before recording and for a name without an entry; a caller that keeps the null has to
    /// ask again later.
    /// </summary>
    public IKRefPose? GetIKRefPose(string animControllerName) => refPoses?.GetValueOrDefault(animControllerName);

    /// <summary>True as soon as recording has begun.</summary>
    public bool RefPosesRecorded() => refPoses != null;

    /// <summary>Plays every controller for arms on a hidden rig. Without controllers it records nothing.</summary>
    public IEnumerator RecordRefPoses_Async()
    {
        if (refPoses != null || AnimResourceHolder.Instance is not { } holder)
            yield break;
        if (EnemyManager.Instance.InstantiateEnemy("playerArmsFull", Vector3.Zero, Quaternion.Identity) is not { } rig)
            yield break;
        rig.Show(false);
        yield return null;
        // Created only once a rig exists, so an early exit above leaves it null and a later call
        // can try again.
        refPoses = [];
        // Distinct keeps a controller listed under several keys from being recorded twice, and the
        // copied list stays stable over the many frames this loop spans.
        foreach (var controller in holder.animControllerData.Select(static pair => pair.value).Distinct().ToList())
        {
            if (
                controller.Alive()
                && controller.Name.StartsWith(ArmsPrefix, StringComparison.Ordinal)
                && rig.Animator is { } animator
            )
                yield return Record(rig.GameObject.Transform, animator, controller);
        }
        ObjectPoolManager.Instance.Destroy(rig.GameObject);
    }

    /// <summary>
    /// Undoes whatever the last mission left switched off or faded.
    /// </summary>
    public void OnMissionStart(MissionInstance mi) => (ikEnabled, ikBlend) = (true, 1);

    IEnumerator Record(Transform rig, Animator animator, AnimatorController controller)
    {
        var pose = new IKRefPose { name = controller.Name };
        animator.Controller = null;
        animator.Controller = controller;
        foreach (var blend in restingBlends)
            animator.SetFloat(Animator.Hash(blend), 0);

        yield return Strike(animator, killShot: false, sights: 0);
        (pose.rightPropObjSpaceNormal, pose.leftPropObjSpaceNormal) = (Seen("R_Hand_Prop"), Seen("L_Hand_Prop"));
        (pose.cameraPoseGameRootNormal, pose.cameraPoseRootNormal) = (Local("GameRoot"), Local("Root"));
        pose.cameraPoseCameraPropNormal = Local("Camera_Prop");

        yield return Strike(animator, killShot: false, sights: 1);
        (pose.rightPropObjSpaceADS, pose.leftPropObjSpaceADS) = (Seen("R_Hand_Prop"), Seen("L_Hand_Prop"));

        yield return Strike(animator, killShot: true, sights: 0);
        (pose.ksRightPropObjSpaceNormal, pose.ksSpineObjSpaceNormal) = (Seen("R_Hand_Prop"), Seen("Spine"));

        yield return Strike(animator, killShot: true, sights: 1);
        (pose.ksRightPropObjSpaceADS, pose.ksSpineObjSpaceADS) = (Seen("R_Hand_Prop"), Seen("Spine"));
        // Stored only after all four poses, so a lookup never gets a half-filled entry.
        refPoses![controller.Name] = pose;

        // Relative to the rig's root, so where the rig stands doesn't matter; a missing bone gives
        // the default value.
        TransPosRot Seen(string name) =>
            rig.FindBelow(name) is { } bone ? new TransPosRot(bone).RelativeTo(new(rig)) : default;

        TransPosRot Local(string name) =>
            rig.FindBelow(name) is { } bone ? new(bone.LocalPosition, bone.LocalRotation) : default;
    }

    /// <summary>Puts the rig in a pose; ends when the bones are there.</summary>
    static IEnumerator Strike(Animator animator, bool killShot, float sights)
    {
        // The kill shot plays on the full-body layer, so the upper-body layer must have no weight
        // or it would cover the arms.
        animator.SetLayerWeight(UpperBody, killShot ? 0 : 1);
        animator.SetFloat(Animator.Hash("blendADS"), sights);
        animator.Play(Animator.Hash(killShot ? "KillShot" : "Fullbody.Move"), FullBody);
        if (!killShot)
            animator.Play(Animator.Hash("Upperbody.Aim"), UpperBody);
        // Bones read at once would still show the previous pose; the animator needs a frame to
        // evaluate the new one.
        yield return null;
        yield return Core.WaitForEndOfFrame;
    }
}
