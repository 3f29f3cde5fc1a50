using Flags = SMk_Waypoint.WPBehaviourFlags;

// A player who is led along a path looks up and down as the waypoints tell him.
public sealed partial class AIAction_Patrol
{
    float pitchFacing; // degrees, downwards

    /// <summary>A waypoint's pitch, which fades with distance; null if the waypoint has no second radius.</summary>
    public static float? PitchNear(SMk_Waypoint node, Vector3 position) =>
        node is { radius2: > 0, Place: { } place }
            ? Blend.Linear(PitchOf(place), 0, Bearing.Distance(position, place.Position) / node.radius2)
            : null;

    /// <summary>From -180 to 180, so that part of an upward look still points up.</summary>
    public static float PitchOf(Transform place) => Angles.Turn(0, place.EulerAngles.X);

    void UpdatePitchFacing()
    {
        if (actionPlayerMovement == null || NextNode is not { Place: { } goal } next)
            return;
        var here = Brain.Transform.Position;
        if (next.IsFlagSet(Flags.PitchFacing | Flags.AutomatePitch))
        {
            var slope = MathF.Atan2(here.Y - goal.Position.Y, Bearing.Distance(here, goal.Position));
            pitchFacing = Blend.Linear(pitchFacing, float.RadiansToDegrees(slope), 0.1f);
        }
        else
        {
            var guide = next.IsFlagSet(Flags.PitchFacing) ? next : Node;
            var wanted = guide?.IsFlagSet(Flags.PitchFacing) == true ? PitchNear(guide, here) : null;
            pitchFacing = wanted ?? Blend.Linear(pitchFacing, 0, 0.1f);
        }
        CameraManager.Instance.pitchCentre = pitchFacing;
    }
}
