/// <summary>The parameters of the characters' animators, by what the animation system calls them.</summary>
public static class AnimationConstants
{
    public static readonly int animTR_AwakeReact = Animator.Hash("trAwakeReact");
    public static readonly int animActionType = Animator.Hash("animActionType");
    public static readonly int animVAR_DirLR = Animator.Hash("moveLR");
    public static readonly int animVAR_MoveBlend = Animator.Hash("moveBlend");
    public static readonly int animVAR_WalkSprint = Animator.Hash("walkSprint");
    public static readonly int animVAR_Standing = Animator.Hash("stoodUp");
}
