/// <summary>One place on a path, and what happens there to those who follow the path.</summary>
public sealed class SMk_Waypoint : SMk_Base
{
    public enum SMk_WayPointType
    {
        PassThrough = 0,
        PauseOption = 1,
        PauseForced = 2,

        /// <summary>Holds characters until the waypoint's script lets them go.</summary>
        PauseConditional = 3,
        ExitPoint = 4,
        Action = 5,
        PauseForever = 6,
        Interact = 7,

        /// <summary>Moves characters to the next waypoint at once.</summary>
        Teleport = 8,
        ExitMessage = 9,
        Remove = 10,
    }

    [Flags]
    public enum WPBehaviourFlags
    {
        FaceNodeDir = 1,
        MoveAndFireToNode = 2,
        BlendToNodePos = 4,
        Crouch = 8,
        Stand = 16,
        PlayerInteract = 32,
        MoveAndFire = 64,
        PitchFacing = 128,
        AutomatePitch = 256,
        AutoHeight = 512,
        FaceTargetDir = 1024,
        BlendToNodeHeight = 2048,
    }

    public float markupYRot; // degrees
    public SMk_WayPointType navigateType;
    public WPBehaviourFlags behaviourFlags;

    /// <summary>The interaction that the waypoint was moved to when the scenario was built.</summary>
    [NotAuthored]
    public SMk_Interact? smkWaypointInteract;

    public override SMk_Base PrepForSave()
    {
        AssignMarkup(markUpVal);
        markupYRot = markupRot.Y;
        return Clone();
    }

    /// <summary>Metres from the waypoint at which one has arrived. A setting of -2 means 2 metres.</summary>
    public float GetRadius() => radius < -1.5f ? 2 : radius;

    public bool IsFlagSet(WPBehaviourFlags flagCheck) => (behaviourFlags & flagCheck) == flagCheck;

    public bool AnyFlagsSet(WPBehaviourFlags flagCheck) => (behaviourFlags & flagCheck) != 0;

    public void SetFlags(WPBehaviourFlags flagCheck) => behaviourFlags = flagCheck;

    public void EnableFlag(WPBehaviourFlags flagCheck) => behaviourFlags |= flagCheck;

    public void DisableFlag(WPBehaviourFlags flagCheck) => behaviourFlags &= ~flagCheck;
}
