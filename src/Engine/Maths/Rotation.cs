#pragma warning disable RS0030 // degrees become radians here for the library's calls
namespace Vaskel;

/// <summary>
/// Makes and reads rotations. Angles are in degrees; a positive yaw turns from forward to right. Three angles apply as
/// yaw, then pitch, then roll, each about the axes as the previous one left them.
/// </summary>
public static class Rotation
{
    const float Degrees = 180 / MathF.PI;

    public static Quaternion About(Vector3 axis, float degrees)
    {
        var length = axis.Length();
        return length < 1e-5f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis / length, degrees / Degrees);
    }

    /// <param name="angles">Pitch, yaw and roll, as x, y and z.</param>
    public static Quaternion FromEulerAngles(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / Degrees, angles.X / Degrees, angles.Z / Degrees);

    public static Quaternion FromEulerAngles(float pitch, float yaw, float roll) =>
        FromEulerAngles(new Vector3(pitch, yaw, roll));

    /// <summary>Pitch, yaw and roll, each from 0 to 360.</summary>
    public static Vector3 ToEulerAngles(this Quaternion rotation)
    {
        var q = rotation.Normalised();
        var sinePitch = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinePitch) > 0.99999f)
        {
            // When looking straight up or down, yaw and roll turn about the same axis, so all of it counts as yaw.
            var yaw = MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            return new Vector3(Positive(MathF.CopySign(90, sinePitch)), Positive(yaw * Degrees), 0);
        }
        return new Vector3(
            Positive(MathF.Asin(sinePitch) * Degrees),
            Positive(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * Degrees),
            Positive(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * Degrees)
        );
    }

    /// <summary>The rotation that looks along a direction, with its top towards the hint.</summary>
    public static Quaternion Looking(Vector3 forward, Vector3 up)
    {
        var length = forward.Length();
        if (length < 1e-5f)
            return Quaternion.Identity;
        var z = forward / length;
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f)
            x = Vector3.Cross(MathF.Abs(z.Y) < 0.9f ? Vector3.UnitY : -Vector3.UnitZ * MathF.Sign(z.Y), z);
        x /= x.Length();
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    public static Quaternion Looking(Vector3 forward) => Looking(forward, Vector3.UnitY);

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        var (a, b) = (from.Normalised(), to.Normalised());
        var cosine = Vector3.Dot(a, b);
        if (cosine > -0.99999f)
            return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + cosine));
        // For opposite directions, any axis at right angles to them gives a shortest turn.
        return About(Vector3.Cross(a, MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX), 180);
    }

    /// <summary>Scale, then rotation, then position, for row vectors: the order of System.Numerics.</summary>
    public static Matrix4x4 Matrix(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(rotation);
        matrix.M11 *= scale.X;
        matrix.M12 *= scale.X;
        matrix.M13 *= scale.X;
        matrix.M21 *= scale.Y;
        matrix.M22 *= scale.Y;
        matrix.M23 *= scale.Y;
        matrix.M31 *= scale.Z;
        matrix.M32 *= scale.Z;
        matrix.M33 *= scale.Z;
        matrix.Translation = position;
        return matrix;
    }

    static float Positive(float degrees) => degrees < 0 ? degrees + 360 : degrees;
}
