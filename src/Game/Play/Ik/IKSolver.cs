/// <summary>Bends an arm so that its wrist reaches a point. The elbow stays in the plane of the animation.</summary>
public sealed class IKSolver
{
    const float ShortestBone = 0.00001f;
    /// <summary>
    /// Limit for each bone's lengthening; a target farther off is pointed at but not reached.
    /// </summary>
    const float MostStretch = 1.25f;

    Transform? bone1; // shoulder
    Transform? bone2; // elbow
    Transform? bone3; // wrist
    Vector3 effectorPos;
    float effectorPosWeight;
    Quaternion effectorRot = Quaternion.Identity;
    float effectorRotWeight;
    /// <summary>
    /// Set by a positive weight and cleared by Solve, so a target has to be requested again for
    /// each solve.
    /// </summary>
    bool solveRequired;
    (Vector3 Elbow, Vector3 Wrist, float By)? stretched; // the local positions before the last stretch

    public void SetChain(Transform? b1, Transform? b2, Transform? b3) =>
        (bone1, bone2, bone3, stretched) = (b1, b2, b3, null);

    public void SetIKPosition(Vector3 effectorPos) => this.effectorPos = effectorPos;

    public void SetIKRotation(Quaternion effectorRot) => this.effectorRot = effectorRot;

    /// <summary>From 0 to 1. Any weight above 0 requests one solve.</summary>
    public void SetIKPositionWeight(float weight) => effectorPosWeight = Asked(weight);

    public void SetIKRotationWeight(float weight) => effectorRotWeight = Asked(weight);

    /// <summary>Undoes the last stretch unless a clip has, so that an arm can't grow from frame to frame.</summary>
    public void Relax()
    {
        // Exact comparison works because Stretch stored the result of the same multiplication; any
        // other value means a clip has since written the bone, and that value is kept.
        if (stretched is not var (elbow, wrist, by) || !bone2.Alive() || !bone3.Alive())
            return;
        stretched = null;
        if (bone2.LocalPosition.Equals(elbow * by))
            bone2.LocalPosition = elbow;
        if (bone3.LocalPosition.Equals(wrist * by))
            bone3.LocalPosition = wrist;
    }

    public void Solve()
    {
        if (!solveRequired || !bone1.Alive() || !bone2.Alive() || !bone3.Alive())
            return;
        solveRequired = false;
        // Must come before measuring, or the last stretch would count as bone length.
        Relax();
        // Both vectors start at the elbow, so the angle between them is its inner angle: 180
        // degrees is a straight arm.
        var (upper, lower) = (bone1.Position - bone2.Position, bone3.Position - bone2.Position);
        var (a, b, reach) = (upper.Length(), lower.Length(), Vector3.Distance(effectorPos, bone1.Position));
        if (a < ShortestBone || b < ShortestBone)
            return;
        // With bones of 0.3 and a reach of 0.66, both grow by 1.1; a reach of 0.9 would need 1.5
        // and is capped.
        if (reach > a + b)
            Stretch(bone2, bone3, MathF.Min(reach / (a + b), MostStretch));
        // For bones of 0.3 and a reach of 0.3 the cosine is 0.5, so 60 degrees; an elbow animated
        // at 90 turns by -30. Clamping straightens the arm for a target too far and folds it for
        // one too near.
        var wanted = MathF.Acos(Math.Clamp((a * a + b * b - reach * reach) / (2 * a * b), -1, 1)); // law of cosines
        Turn(bone2, Vector3.Cross(upper, lower), float.RadiansToDegrees(wanted) - Angles.Between(upper, lower));
        // Read after the elbow has turned, since that moved the wrist.
        var (present, aim) = (
            (bone3.Position - bone1.Position).Normalised(),
            (effectorPos - bone1.Position).Normalised()
        );
        Turn(bone1, Rotation.Between(present, aim));
        // Last, because turning the elbow and shoulder carries the wrist's rotation along.
        bone3.Rotation = Blend.Rotation(bone3.Rotation, effectorRot, effectorRotWeight);
    }

    void Stretch(Transform elbow, Transform wrist, float by)
    {
        stretched = (elbow.LocalPosition, wrist.LocalPosition, by);
        elbow.LocalPosition *= by;
        wrist.LocalPosition *= by;
    }

    void Turn(Transform bone, Vector3 axis, float degrees) => Turn(bone, Rotation.About(axis.Normalised(), degrees));

    void Turn(Transform bone, Quaternion turn) =>
        bone.Rotation = Blend.Rotation(bone.Rotation, turn * bone.Rotation, effectorPosWeight);

    float Asked(float weight)
    {
        // A weight of 0 doesn't withdraw a request already made by the other weight.
        solveRequired |= weight > 0;
        return Math.Clamp(weight, 0, 1);
    }
}
