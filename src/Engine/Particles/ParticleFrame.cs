namespace Vaskel;

/// <summary>The position, rotation and scale in the world of the space that particles live in.</summary>
readonly record struct ParticleFrame(Vector3 Origin, Quaternion Turn, Vector3 Scale)
{
    public static readonly ParticleFrame World = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    public Matrix4x4 ToWorld => Rotation.Matrix(Origin, Turn, Scale);

    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction * Scale, Turn);

    public Vector3 PointFromWorld(Vector3 point) => DirectionFromWorld(point - Origin);

    public Vector3 DirectionFromWorld(Vector3 direction) =>
        Divide(Vector3.Transform(direction, Quaternion.Conjugate(Turn)), Scale);

    /// <summary>Divides by a scale; an axis with a scale of 0 gives 0.</summary>
    public static Vector3 Divide(Vector3 vector, Vector3 scale) =>
        new(
            scale.X == 0 ? 0 : vector.X / scale.X,
            scale.Y == 0 ? 0 : vector.Y / scale.Y,
            scale.Z == 0 ? 0 : vector.Z / scale.Z
        );
}
