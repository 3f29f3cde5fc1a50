/// <summary>Passes the root motion of a character's clips to its brain, which decides where he really goes.</summary>
public sealed class AnimatorMovement : ScriptComponent, IRootMotionHandler
{
    public Transform? rootTransform; // the initial offset moves this
    public List<string> boneApplyList = []; // the initial offset comes from the positions of these bones

    [NotAuthored]
    public AIBrain? brain;

    [NotAuthored]
    public Vector3 vAnimationMovement;

    [NotAuthored]
    public Quaternion qAnimationRotation = Quaternion.Identity;

    Animator? animator;
    bool setInitialPos;
    bool localOffsets;

    /// <summary>In the next late frame, moves the root so that the listed bones end up at the origin.</summary>
    public void ApplyInitialOffset(bool local) => (setInitialPos, localOffsets) = (true, local);

    public void OnRootMotion()
    {
        animator ??= Get<Animator>();
        if (animator == null)
            return;
        var way = animator.RootDelta;
        if (!brain.Alive())
        {
            Transform.Position += way.Position;
            return;
        }
        vAnimationMovement = brain.IsDead() ? Vector3.Zero : way.Position;
        qAnimationRotation = way.Rotation;
        brain.SetAnimatorMovement(vAnimationMovement, qAnimationRotation);
    }

    protected override void OnLateFrame()
    {
        if (!setInitialPos)
            return;
        setInitialPos = false;
        var offset = Vector3.Zero;
        foreach (var bone in SceneObject.GetAllBelow<Transform>(includeInactive: true))
        {
            if (boneApplyList.Contains(bone.Name))
                offset += localOffsets ? bone.LocalPosition : bone.Position;
        }
        rootTransform?.Position = -offset;
    }
}
