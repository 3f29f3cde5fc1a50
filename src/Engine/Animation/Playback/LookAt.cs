namespace Vaskel;

/// <summary>Turns the upper body, and then the head, so that the head looks towards a point.</summary>
sealed class LookAt(Transform root)
{
    // Turning the body also moves the head; a second turn corrects for that.
    const int Turns = 2;
    const float MostDegrees = 90;

    Transform? spine,
        head;
    Vector3 point;
    float bodyWeight,
        headWeight;

    public void Set(Vector3 towards, float ofBody, float ofHead)
    {
        point = towards;
        bodyWeight = ofBody;
        headWeight = ofHead;
    }

    /// <summary>Does what was asked for in this frame, and clears the request.</summary>
    public void Apply(string spineName, string headName)
    {
        if (bodyWeight > 0 || headWeight > 0)
        {
            spine = spine.Alive() ? spine : root.FindBelow(spineName);
            head = head.Alive() ? head : root.FindBelow(headName);
            if (head != null)
            {
                Turn(spine, head, bodyWeight);
                Turn(head, head, headWeight);
            }
        }
        bodyWeight = headWeight = 0;
    }

    void Turn(Transform? bone, Transform eyes, float weight)
    {
        if (bone == null || weight <= 0)
            return;
        var before = bone.Rotation;
        for (var i = 0; i < Turns; i++)
            bone.Rotation = Rotation.Between(eyes.Forward, point - eyes.Position) * bone.Rotation;
        var limit = MostDegrees / MathF.Max(MostDegrees, Angles.Between(before, bone.Rotation));
        bone.Rotation = Blend.Rotation(before, bone.Rotation, MathF.Min(1, weight) * limit);
    }
}
