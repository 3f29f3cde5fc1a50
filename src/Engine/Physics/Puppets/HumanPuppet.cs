namespace Vaskel;

/// <summary>Makes a <see cref="Puppet"/> for the skeleton of a person standing upright, arms out or down.</summary>
public static class HumanPuppet
{
    // In metres, for a person whose head is this far above the feet. Parts of equal width and depth are round.
    const float HeadHeight = 1.5f;

    /// <param name="End">The part that this one extends to; itself at the end of a limb.</param>
    /// <param name="Weight">Share of the whole person's weight.</param>
    /// <param name="Length">Only needed at the end of a limb.</param>
    /// <param name="Back">Degrees that it bends back; <paramref name="Forward"/> that it bends to the front.</param>
    sealed record Part(
        string Name,
        string OtherName,
        int Carrier,
        int End,
        float Weight,
        float Length,
        float Width,
        float Depth,
        float Back,
        float Forward,
        float Side,
        float Twist
    )
    {
        public bool IsFoot => OtherName.EndsWith("_Foot", StringComparison.Ordinal);
    }

    static readonly Part[] parts =
    [
        new("Hips", "Root", -1, 1, 0.17f, 0, 0.32f, 0.25f, 0, 0, 0, 0),
        new("Spine", "Spine", 0, 2, 0.12f, 0, 0.3f, 0.24f, 25, 50, 25, 20),
        new("Spine1", "Shoulders", 1, 3, 0.2f, 0, 0.31f, 0.23f, 20, 35, 20, 20),
        new("Head", "Head", 2, 3, 0.07f, 0.24f, 0.2f, 0.2f, 30, 40, 25, 40),
        new("LeftUpLeg", "L_Leg", 0, 5, 0.1f, 0, 0.17f, 0.17f, 20, 100, 35, 15),
        new("LeftLeg", "L_Leg_Lower", 4, 6, 0.05f, 0, 0.13f, 0.13f, 130, 0, 3, 3),
        new("LeftFoot", "L_Foot", 5, 6, 0.015f, 0.27f, 0.1f, 0.1f, 35, 20, 10, 10),
        new("RightUpLeg", "R_Leg", 0, 8, 0.1f, 0, 0.17f, 0.17f, 20, 100, 35, 15),
        new("RightLeg", "R_Leg_Lower", 7, 9, 0.05f, 0, 0.13f, 0.13f, 130, 0, 3, 3),
        new("RightFoot", "R_Foot", 8, 9, 0.015f, 0.27f, 0.1f, 0.1f, 35, 20, 10, 10),
        new("LeftArm", "L_Arm_Upper", 2, 11, 0.03f, 0, 0.11f, 0.11f, 100, 100, 100, 50),
        new("LeftForeArm", "L_Arm_Lower", 10, 12, 0.018f, 0, 0.08f, 0.08f, 0, 135, 3, 60),
        new("LeftHand", "L_Wrist", 11, 12, 0.007f, 0.16f, 0.07f, 0.07f, 40, 40, 20, 5),
        new("RightArm", "R_Arm_Upper", 2, 14, 0.03f, 0, 0.11f, 0.11f, 100, 100, 100, 50),
        new("RightForeArm", "R_Arm_Lower", 13, 15, 0.018f, 0, 0.08f, 0.08f, 0, 135, 3, 60),
        new("RightHand", "R_Wrist", 14, 15, 0.007f, 0.16f, 0.07f, 0.07f, 40, 40, 20, 5),
    ];

    /// <summary>Adds the puppet next to the skeleton, switched off. Missing bones get no body.</summary>
    /// <param name="mass">Kilograms.</param>
    public static T Build<T>(Transform skeleton, float mass)
        where T : Puppet, new()
    {
        var bones = Array.ConvertAll(
            parts,
            part => Puppet.FindBone(skeleton, part.Name) ?? Puppet.FindBone(skeleton, part.OtherName)
        );
        var item = new SceneObject("Puppet", skeleton.SceneObject.Scene)
        {
            Layer = Layers.Find("PuppetCollision"),
            Active = false,
        };
        item.Transform.SetParent(skeleton.Parent, keepWorldPose: false);
        var bodies = new RigidBody?[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (bones[i] == null)
                continue;
            // If a bone is missing, the part before it carries what was attached to it.
            var carrier = parts[i].Carrier;
            while (carrier >= 0 && bodies[carrier] == null)
                carrier = parts[carrier].Carrier;
            bodies[i] = BuildLimb(i, bones, skeleton, item.Transform, mass);
            if (carrier >= 0)
                Join(bodies[i]!, bodies[carrier]!, parts[i]);
        }
        var puppet = item.Add<T>();
        puppet.targetRoot = skeleton;
        puppet.Mode = PuppetMode.Disabled;
        item.Active = true;
        return puppet;
    }

    static RigidBody BuildLimb(int index, Transform?[] bones, Transform skeleton, Transform parent, float mass)
    {
        var part = parts[index];
        var scale = HeightOf(bones) / HeadHeight;
        var bone = bones[index]!;
        var (along, length) = Reach(index, bones, skeleton, scale);
        // Y runs from joint to joint, z to the front (or the top of a foot), so bending forwards is a turn about x.
        var front = MathF.Abs(Vector3.Dot(along, skeleton.Forward)) > 0.7f ? Vector3.UnitY : skeleton.Forward;
        var side = Vector3.Cross(along, front).Normalised();
        var limb = new SceneObject(bone.Name, bone.SceneObject.Scene) { Layer = parent.SceneObject.Layer };
        limb.Transform.Parent = parent;
        limb.Transform.SetPose(bone.Position, Rotation.Looking(Vector3.Cross(side, along), along));
        if (part.IsFoot)
        {
            // The foot extends from behind the ankle to the toes, and from the ankle down to the sole.
            var foot = limb.Add<BoxCollider>();
            foot.Size = new Vector3(part.Width, part.Length, part.Depth) * scale;
            foot.Centre = new Vector3(0, part.Length * 0.3f, -part.Depth * 0.4f) * scale;
        }
        else if (part.Width.IsNear(part.Depth))
        {
            var capsule = limb.Add<CapsuleCollider>();
            (capsule.Radius, capsule.Height) = (part.Width * scale / 2, length);
            capsule.Centre = new Vector3(0, length / 2, 0);
        }
        else
        {
            var box = limb.Add<BoxCollider>();
            box.Size = new Vector3(part.Width * scale, length, part.Depth * scale);
            box.Centre = new Vector3(0, length / 2, 0);
        }
        var body = limb.Add<RigidBody>();
        body.Mass = mass * part.Weight;
        body.IsKinematic = true;
        return body;
    }

    static void Join(RigidBody limb, RigidBody carrier, Part part)
    {
        var joint = limb.SceneObject.Add<CharacterJoint>();
        joint.ConnectedBody = carrier;
        joint.SwingAxis = Vector3.UnitZ;
        joint.Swing1Limit = new JointLimit(part.Side);
        // Limits are only stable if their axis stays roughly in place. For a shoulder, which moves everywhere, that is
        // the bone; for all other joints, it is the hinge.
        var isShoulder = part.Side > 90;
        joint.Axis = isShoulder ? Vector3.UnitY : Vector3.UnitX;
        joint.LowTwistLimit = new JointLimit(isShoulder ? -part.Twist : -part.Back);
        joint.HighTwistLimit = new JointLimit(isShoulder ? part.Twist : part.Forward);
        joint.Swing2Limit = new JointLimit(isShoulder ? part.Forward : part.Twist);
    }

    static (Vector3 Along, float Length) Reach(int index, Transform?[] bones, Transform skeleton, float scale)
    {
        var part = parts[index];
        var start = bones[index]!.Position;
        if (part.End != index && bones[part.End] is { } end)
            return ((end.Position - start).Normalised(), Vector3.Distance(start, end.Position));
        if (part.IsFoot)
            return (skeleton.Forward, part.Length * scale);
        var before = part.Carrier >= 0 ? bones[part.Carrier] : null;
        return (
            before == null ? Vector3.UnitY : (start - before.Position).Normalised(),
            MathF.Max(part.Length, 0.1f) * scale
        );
    }

    static float HeightOf(Transform?[] bones)
    {
        var heights = bones.Where(bone => bone != null).Select(bone => bone!.Position.Y).ToList();
        return heights.Count > 1 ? heights.Max() - heights.Min() : HeadHeight;
    }
}
