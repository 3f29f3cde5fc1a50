namespace Vaskel.Tests;

/// <summary>
/// An animated object with the bones Hips, Hips/Leg, Hips/Spine and Hips/Spine/Head, a metre above each other but for the
/// leg. Clips made here say what they are by how far they turn bones.
/// </summary>
sealed class Puppet : IDisposable
{
    readonly Engine engine = new();

    public Puppet(AnimatorController? controller = null)
    {
        Root = new SceneObject("Puppet");
        Hips = Bone("Hips", Root.Transform);
        Leg = Bone("Leg", Hips);
        Spine = Bone("Spine", Hips);
        Head = Bone("Head", Spine);
        Animator = Root.Add<Animator>();
        Animator.Controller = controller;
    }

    public SceneObject Root { get; }

    public Transform Hips { get; }

    public Transform Leg { get; }

    public Transform Spine { get; }

    public Transform Head { get; }

    public Animator Animator { get; }

    public void Dispose() => engine.Dispose();

    /// <summary>Runs frames of a tenth of a second, and a last one for what is left.</summary>
    public void Step(float seconds)
    {
        for (; seconds > 0.1001f; seconds -= 0.1f)
            engine.Step(0.1f);
        engine.Step(seconds);
    }

    /// <summary>A clip of a second that holds leg, spine and head turned about their x axis.</summary>
    public static AnimationClip Held(float degrees, bool loops = true, string name = "Held") =>
        new ClipBuilder(name, length: 1, loops)
            .Turn("Hips/Leg", (0, new Vector3(degrees, 0, 0)))
            .Turn("Hips/Spine", (0, new Vector3(degrees, 0, 0)))
            .Turn("Hips/Spine/Head", (0, new Vector3(degrees, 0, 0)))
            .Build();

    /// <summary>A clip of a second in which the leg turns evenly from 0 to 90 degrees.</summary>
    public static ClipBuilder Rising(bool loops = false, float length = 1) =>
        new ClipBuilder("Rising", length, loops).Turn(
            "Hips/Leg",
            time => Rotation.FromEulerAngles(90 * time / length, 0, 0)
        );

    public static float Pitch(Transform bone) => Angles.Turn(0, bone.LocalEulerAngles.X);

    static Transform Bone(string name, Transform above)
    {
        var bone = new SceneObject(name).Transform;
        bone.SetParent(above, keepWorldPose: false);
        bone.LocalPosition = Vector3.UnitY;
        return bone;
    }
}
