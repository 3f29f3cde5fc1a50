namespace Vaskel.Content.Characters;

/// <summary>Holds long things with both hands: brooms, rakes, poles.</summary>
static class Sticks
{
    /// <summary>Puts an upright stick into a person's hand.</summary>
    /// <param name="low">Metres from its foot to the hand.</param>
    public static void Give(SceneObject person, SceneObject stick, float low)
    {
        var hand = Skeleton.In(person, "R_Hand_Prop");
        // The stick points up along the thumb.
        stick.Copy(hand).Transform.SetLocalPose(new Vector3(0, 0, -low), Rotation.About(Vector3.UnitX, 90));
    }

    /// <param name="foot">The lower end of the stick.</param>
    /// <param name="top">The direction in which the stick points.</param>
    /// <param name="low">Metres from the foot to the right hand.</param>
    /// <param name="high">Metres from the foot to the left hand.</param>
    public static void Hold(Pose pose, Vector3 foot, Vector3 top, float low, float high)
    {
        var up = (top - foot).Normalised();
        Grasp(BodySide.Right, foot + up * low);
        Grasp(BodySide.Left, foot + up * high);

        void Grasp(BodySide side, Vector3 place)
        {
            // On a stick the thumb points up along it, and the hand comes from the side of its own shoulder.
            var from = (place - pose.PlaceOf(side.Bone("Arm_Upper"))).Normalised();
            var fingers = (from - up * Vector3.Dot(from, up)).Normalised();
            var hand = Rotation.Looking(up, -fingers);
            pose.Reach(side, place - fingers * 0.09f, hand, new Vector3(side.Sign(), -1, -0.3f)).Grip(side, 0.9f);
        }
    }
}
