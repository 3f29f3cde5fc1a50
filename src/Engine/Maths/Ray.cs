/*
 * Clips a ray against a box one axis at a time, keeping the stretch between the faces of all axes
 * so far.
 */
namespace Vaskel;

/// <summary>A line from an origin in one direction, which has length 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        var length = direction.Length();
        Origin = origin;
        // With a zero direction, Meets just tells whether the origin is in the box.
        Direction = length > 1e-5f ? direction / length : Vector3.Zero;
    }

    public Vector3 Origin { get; }

    public Vector3 Direction { get; }

    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray enters the box; 0 if it starts inside.</summary>
    public bool Meets(in Bounds box, out float distance)
    {
        distance = 0;
        var leave = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            var away = box.Centre[axis] - Origin[axis];
            if (MathF.Abs(Direction[axis]) < 1e-12f)
            {
                // A parallel ray never crosses these faces, so it must already start between them.
                if (MathF.Abs(away) > box.Extents[axis])
                    return false;
                continue;
            }
            var near = (away - box.Extents[axis]) / Direction[axis];
            var far = (away + box.Extents[axis]) / Direction[axis];
            // A negative direction swaps near and far. Starting from 0 rejects boxes behind the
            // origin, as leave is then negative.
            distance = MathF.Max(distance, MathF.Min(near, far));
            leave = MathF.Min(leave, MathF.Max(near, far));
        }
        return distance <= leave;
    }
}
