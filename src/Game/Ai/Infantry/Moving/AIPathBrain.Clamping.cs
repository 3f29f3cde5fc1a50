// Keeps the character on walkable ground.
public sealed partial class AIPathBrain
{
    const float LeastClampStep = 0.05f; // metres
    const float LongestStuckTime = 1; // seconds after which it is no longer held at the mesh's edge
    const float HighestStep = 0.4f;
    const float OnTheSpot = 0.001f;
    const int GroundLayer = 1 << 0;

    float XZClampDist = -1;
    bool heightClamp;
    bool dropToCollision;
    int clampFrame = -1;
    Vector3 previousClampCheckPosition;

    /// <summary>Repeats the last checks that were requested.</summary>
    public void DoClampChecks() => DoClampChecks(XZClampDist, heightClamp, dropToCollision);

    /// <param name="sideways">Metres off the mesh at which the character is pulled back; 0 or less for never.</param>
    /// <param name="height">Whether it is put at the ground's height.</param>
    /// <param name="toCollision">Whether that is the height of the colliders instead of the mesh.</param>
    public void DoClampChecks(float sideways, bool height, bool toCollision)
    {
        if (sideways <= 0 && XZClampDist < 0 && !height && !heightClamp)
        {
            stuckTime = 0;
            return;
        }
        (XZClampDist, heightClamp, dropToCollision) = (sideways, height, toCollision);
        var place = Transform.Position;
        if (clampFrame == Time.FrameCount || Vector3.Distance(place, previousClampCheckPosition) < LeastClampStep)
            return;
        (clampFrame, previousClampCheckPosition) = (Time.FrameCount, place);
        if (Navigation.Mesh is { Count: > 0 } mesh)
            Transform.Position = Clamped(place, WalkableAt(mesh, place));
    }

    // Just past a step, the edge that he has left is nearer than the ground below him, and would hold him back.
    static Vector3 WalkableAt(NavigationMesh mesh, Vector3 place)
    {
        var nearest = mesh.Nearest(place).Position;
        foreach (var rise in (ReadOnlySpan<float>)[-HighestStep, HighestStep])
        {
            if (Bearing.Distance(place, nearest) < OnTheSpot)
                break;
            var other = mesh.Nearest(place + Vector3.UnitY * rise).Position;
            if (Bearing.Distance(place, other) < OnTheSpot && MathF.Abs(other.Y - place.Y) < 2 * HighestStep)
                return other;
        }
        return nearest;
    }

    Vector3 Clamped(Vector3 place, Vector3 walkable)
    {
        if (stuckTime >= LongestStuckTime || XZClampDist <= 0)
            return heightClamp ? place with { Y = dropToCollision ? GroundBelow(place) : walkable.Y } : place;
        if (Bearing.Distance(place, walkable) > XZClampDist)
            return place;
        return heightClamp ? walkable : walkable with { Y = place.Y };
    }

    static float GroundBelow(Vector3 place) =>
        Physics.RayCast(place + Vector3.UnitY, -Vector3.UnitY, out var hit, 10, GroundLayer) ? hit.Point.Y : place.Y;
}
