/// <summary>A place to which alarmed characters run.</summary>
public sealed class SMk_Cover : SMk_Base
{
    public enum SMk_CoverType
    {
        Undefined = 0,
        Crouch = 1,
        Stand = 2,

        /// <summary>Characters leave the level here.</summary>
        Exit = 3,
        CrouchOrStand = 4,
        Action = 5,

        /// <summary>An exit that several characters can use at once.</summary>
        Exit_Multiple = 6,
        Interact = 7,
    }

    [Flags]
    public enum CoverBehaviourFlags
    {
        FaceNodeDir = 1,
        FaceTargetDir = 2,
        MoveToNodeHeight = 4,

        /// <summary>Whether the other bits have been set on purpose. If not, the character faces his target.</summary>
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
