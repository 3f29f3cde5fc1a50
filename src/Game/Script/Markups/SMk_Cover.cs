/// <summary>A place that somebody who is alarmed runs to.</summary>
public sealed class SMk_Cover : SMk_Base
{
    public enum SMk_CoverType
    {
        Undefined = 0,
        Crouch = 1,
        Stand = 2,

        /// <summary>Whoever gets there leaves the level.</summary>
        Exit = 3,
        CrouchOrStand = 4,
        Action = 5,

        /// <summary>An exit that nobody claims for himself.</summary>
        Exit_Multiple = 6,
        Interact = 7,
    }

    [Flags]
    public enum CoverBehaviourFlags
    {
        FaceNodeDir = 1,
        FaceTargetDir = 2,
        MoveToNodeHeight = 4,

        /// <summary>The other bits are meant as they are; without it, he faces his target.</summary>
        Initialised = int.MinValue,
    }

    public SMk_CoverType coverType;
    public CoverBehaviourFlags coverBehaviourFlags = CoverBehaviourFlags.FaceTargetDir;

    public bool IsFlagSet(CoverBehaviourFlags flagCheck) => (coverBehaviourFlags & flagCheck) == flagCheck;

    public string GetCoverMarkupScenarioOutput() => coverType.ToString();

    public override void PrepFromLoad()
    {
        base.PrepFromLoad();
        if (!IsFlagSet(CoverBehaviourFlags.Initialised))
            coverBehaviourFlags |= CoverBehaviourFlags.Initialised | CoverBehaviourFlags.FaceTargetDir;
    }
}
