/// <summary>Converts poses from one frame of reference to another.</summary>
static class Poses
{
    /// <summary>The pose relative to another one.</summary>
    public static TransPosRot RelativeTo(this TransPosRot pose, TransPosRot frame)
    {
        var back = Quaternion.Inverse(frame.rot);
        return new TransPosRot(Vector3.Transform(pose.pos - frame.pos, back), back * pose.rot);
    }

    /// <summary>The world pose of a pose that is relative to <paramref name="frame"/>.</summary>
    public static TransPosRot PlacedOn(this TransPosRot pose, TransPosRot frame) =>
        new(frame.pos + Vector3.Transform(pose.pos, frame.rot), frame.rot * pose.rot);

    public static TransPosRot RotateAboutPivot(this TransPosRot pose, Quaternion turn, Vector3 pivot) =>
        new(pivot + Vector3.Transform(pose.pos - pivot, turn), turn * pose.rot);

    /// <summary>Where a child's parent must be to give the child this pose.</summary>
    public static TransPosRot OfParent(this TransPosRot pose, Transform child)
    {
        var turn = pose.rot * Quaternion.Inverse(child.LocalRotation);
        return new TransPosRot(pose.pos - Vector3.Transform(child.LocalPosition, turn), turn);
    }
}
