/*
 * Writes only the parts of a transform that differ from rest, each component under its own short
 * key. The components of one vector share a test on the whole vector, so a rotation of (0, 90, 0)
 * writes rx, ry and rz, zeros included, while an unrotated element writes none of them.
 */
namespace Ulvar;

/// <summary>The changes to an element after layout. A vector is written whole, or not at all.</summary>
sealed class SerializationType_UITransform : RecordForm<UITransform>
{
    public SerializationType_UITransform()
    {
        Sparse("a", change => change.angle);
        Key("rx", change => change.rotation.X, Turns);
        Key("ry", change => change.rotation.Y, Turns);
        Key("rz", change => change.rotation.Z, Turns);
        Key("px", change => change.pivot.X, IsOffCentre);
        Key("py", change => change.pivot.Y, IsOffCentre);
        Key("sx", change => change.scale.X, Scales);
        Key("sy", change => change.scale.Y, Scales);
        Key("ox", change => change.offset.X, Shifts);
        Key("oy", change => change.offset.Y, Shifts);
        Key("kx", change => change.skew.X, Skews);
        Key("ky", change => change.skew.Y, Skews);
    }

    static bool Turns(UITransform change) => !change.rotation.IsNear(Vector3.Zero);

    /// <summary>
    /// Rest is the centre, 0.5 on both axes, so a pivot of (0, 0) is written.
    /// </summary>
    static bool IsOffCentre(UITransform change) => !change.pivot.IsNear(new Vector2(0.5f));

    static bool Scales(UITransform change) => !change.scale.IsNear(Vector2.One);

    static bool Shifts(UITransform change) => !change.offset.IsNear(Vector2.Zero);

    static bool Skews(UITransform change) => !change.skew.IsNear(Vector2.Zero);
}
