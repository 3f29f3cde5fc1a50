/*
 * Moves a bystander by the motion of its clips: WalkTo and TurnTo are coroutines that set animator
 * parameters and wait, while OnRootMotion applies to the transform what the clip did. They share
 * goal and walking: WalkTo sets goal before it raises walking, and OnRootMotion steers by goal as
 * long as walking is set. Live runs the walks in turn, and OnFrame ends them at death.
 */
using System.Collections;

// How a bystander gets about. The clips say how far each step goes.
public sealed partial class Bystander
{
    const float TurnSpeed = 170; // degrees a second, of a person who walks
    const float SharpTurn = 60; // more is turned on the spot before walking off
    const float AtPoint = 0.35f;

    NavigationPath? way;
    Vector3 goal;
    float size = 1;
    bool walking;

    public void OnRootMotion()
    {
        var stride = animator.RootDelta;
        Transform.Rotation *= stride.Rotation;
        // Until walking is set, the clip's rotation alone applies, which is how TurnTo gets its
        // turn without a shift.
        if (!walking)
            return;
        var ahead = goal - Transform.Position;
        var wanted = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        var facing = Transform.LocalEulerAngles.Y;
        var left = Angles.Turn(facing, wanted);
        // A frame of 0.02 seconds turns at most 3.4 degrees towards the goal, so corners are
        // rounded.
        var most = TurnSpeed * Time.Delta;
        Transform.LocalEulerAngles = new Vector3(0, facing + Math.Clamp(left, -most, most), 0);
        Transform.Position += stride.Position * size;
        StandOnGround();
    }

    IEnumerator WalkTo(Vector3 place, bool run)
    {
        way ??= new NavigationPath();
        // Without a mesh or a path, the place itself becomes the single corner, and the person
        // walks straight there.
        if (Navigation.Mesh?.FindPath(Transform.Position, place, way) != true)
        {
            way.Points.Clear();
            way.Points.Add(place);
        }
        way.Straighten();
        foreach (var corner in way.Points)
        {
            goal = corner;
            if (Flat(goal - Transform.Position).Length() < AtPoint)
                continue;
            if (!walking && !run)
                yield return TurnTo(goal - Transform.Position, SharpTurn);
            animator.SetFloat(AnimationConstants.animVAR_MoveBlend, 1);
            animator.SetFloat(AnimationConstants.animVAR_WalkSprint, run ? 1 : 0);
            walking = true;
            while (Flat(goal - Transform.Position).Length() > AtPoint)
                yield return null;
        }
        walking = false;
        animator.SetFloat(AnimationConstants.animVAR_MoveBlend, 0);
    }

    /// <summary>Turns on the spot, in small steps.</summary>
    IEnumerator TurnTo(Vector3 direction, float slack = 12)
    {
        var wanted = float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));
        while (MathF.Abs(Angles.Turn(Transform.LocalEulerAngles.Y, wanted)) > slack)
        {
            animator.SetFloat(
                AnimationConstants.animVAR_DirLR,
                MathF.Sign(Angles.Turn(Transform.LocalEulerAngles.Y, wanted))
            );
            yield return null;
        }
        animator.SetFloat(AnimationConstants.animVAR_DirLR, 0);
    }

    /// <summary>A point of the path, or rather what is to the right of it for who comes from here.</summary>
    Vector3 PointOf(int number)
    {
        // For a way along +Z the offset goes to +X, and to -X on the way back, so the two
        // directions keep apart. A lone point is taken exactly.
        var point = points[number].Position;
        return points.Count == 1
            ? point
            : point + Vector3.Cross(Vector3.UnitY, Flat(point - Transform.Position).Normalised()) * lane;
    }

    void StandOnGround()
    {
        // The ray covers 0.8 metres above the feet to 2.2 below; on a miss the height stays.
        var above = Transform.Position + new Vector3(0, 0.8f, 0);
        if (Physics.RayCast(above, -Vector3.UnitY, out var ground, 3))
            Transform.Position = ground.Point;
    }

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
