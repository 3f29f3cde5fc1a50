namespace Vaskel;

/// <summary>Our additions to vectors, rotations and numbers.</summary>
public static class Vectors
{
    // Shorter vectors have no usable direction.
    const float ShortestDirection = 1e-5f;
    const float NearSquared = 1e-10f;

    /// <summary>The same direction with length 1; zero if the vector is too short to have a direction.</summary>
    public static Vector3 Normalised(this Vector3 vector)
    {
        var length = vector.Length();
        return length > ShortestDirection ? vector / length : Vector3.Zero;
    }

    public static Vector2 Normalised(this Vector2 vector)
    {
        var length = vector.Length();
        return length > ShortestDirection ? vector / length : Vector2.Zero;
    }

    /// <summary>The same rotation with length 1; no rotation if it is too short to be one.</summary>
    public static Quaternion Normalised(this Quaternion rotation)
    {
        var length = rotation.Length();
        return length > ShortestDirection ? rotation * (1 / length) : Quaternion.Identity;
    }

    /// <summary>Whether two vectors are the same except for rounding.</summary>
    public static bool IsNear(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < NearSquared;

    public static bool IsNear(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < NearSquared;

    public static bool IsNear(this Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < NearSquared;

    /// <summary>Whether two rotations turn things the same way except for rounding.</summary>
    public static bool IsNear(this Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 1 - 1e-6f;

    /// <summary>Whether two numbers are the same except for rounding.</summary>
    public static bool IsNear(this float a, float b) =>
        MathF.Abs(a - b) <= 1e-6f * MathF.Max(1, MathF.Max(MathF.Abs(a), MathF.Abs(b)));
}
