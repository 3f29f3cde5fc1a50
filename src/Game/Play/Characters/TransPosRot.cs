/// <summary>A position together with a rotation.</summary>
public struct TransPosRot(Vector3 pos, Quaternion rot)
{
    public Vector3 pos = pos;
    public Quaternion rot = rot;

    /// <summary>A transform's position and rotation in the world.</summary>
    public TransPosRot(Transform tm)
        : this(tm.Position, tm.Rotation) { }

    /// <summary>Inverts position and rotation separately: the position is negated, but not rotated.</summary>
    public void Inverse() => (pos, rot) = (-pos, Quaternion.Inverse(rot));

    /// <summary>The world pose of a pose that is relative to this one.</summary>
    public readonly TransPosRot ToWorld(in TransPosRot local) => new(PointToWorld(local.pos), rot * local.rot);

    /// <summary>A world pose relative to this one.</summary>
    public readonly TransPosRot ToLocal(in TransPosRot world) =>
        new(PointToLocal(world.pos), Quaternion.Conjugate(rot) * world.rot);

    public readonly Vector3 PointToWorld(Vector3 point) => pos + Vector3.Transform(point, rot);

    public readonly Vector3 PointToLocal(Vector3 point) => DirectionToLocal(point - pos);

    public readonly Vector3 DirectionToLocal(Vector3 direction) =>
        Vector3.Transform(direction, Quaternion.Conjugate(rot));

    /// <summary>The pose at a share of the way from one pose to another.</summary>
    public static TransPosRot Blended(in TransPosRot from, in TransPosRot to, float share) =>
        new(Blend.Linear(from.pos, to.pos, share), Blend.Rotation(from.rot, to.rot, share));
}
