/*
 * Builds a figure of coloured boxes, one for each bone, and the walking clips that move it. The
 * constructor assembles one template with an Animator, and Stand copies it into the scene as often
 * as needed. Bones are addressed by their path below the figure's root, so the same strings name
 * them in the hierarchy, in clips and in searches. EndOf and Shows let exhibits compare where a
 * bone is with what was drawn there.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A jointed figure, 1.8 metres tall, whose bones clips can move. Its left side is red, its right side blue.</summary>
sealed class Mannequin
{
    /// <summary>
    /// Each path contains that of the bone above it: the left forearm is
    /// Hips/Spine/LeftArm/LeftForearm. A renamed or moved bone therefore changes the paths of all
    /// below it.
    /// </summary>
    public const string Hips = "Hips";
    public const string Spine = "Hips/Spine";
    public const string Head = "Hips/Spine/Head";

    public static readonly Colour Left = new(0.78f, 0.3f, 0.24f);
    public static readonly Colour Right = new(0.25f, 0.42f, 0.66f);

    static readonly Colour trunk = new(0.86f, 0.8f, 0.68f);

    public static string Arm(string side) => $"{Spine}/{side}Arm";

    public static string Forearm(string side) => $"{Arm(side)}/{side}Forearm";

    public static string Leg(string side) => $"{Hips}/{side}Leg";

    public static string Shin(string side) => $"{Leg(side)}/{side}Shin";

    public static string Foot(string side) => $"{Shin(side)}/{side}Foot";

    /// <summary>
    /// Kept among the templates of the current engine, so an engine must exist before a mannequin
    /// is made.
    /// </summary>
    readonly SceneObject template = new("Mannequin", Engine.Current.Scenes.Templates);
    readonly Material cloth = new(Shader.Find("Ulvar/Scenery"));

    public Mannequin(AnimatorController controller)
    {
        template.Add<Animator>().Controller = controller;
        // Bones are made from the hips outwards, as each needs its parent. The leg's joints add up
        // to 0.95 - 0.05 - 0.43 - 0.41 = 0.06, which puts the sole at about the floor.
        var hips = Bone(Hips, template.Transform, new(0, 0.95f, 0), new(0, 0, 0), new(0.3f, 0.18f, 0.2f), trunk);
        var spine = Bone(Spine, hips, new(0, 0.1f, 0), new(0, 0.24f, 0), new(0.38f, 0.44f, 0.22f), trunk);
        Bone(Head, spine, new(0, 0.47f, 0), new(0, 0.14f, 0.02f), new(0.18f, 0.26f, 0.22f), trunk);
        AddSide("Left", -1, Left);
        AddSide("Right", 1, Right);

        // The sign of x mirrors the joints: -1 is the left side and 1 the right.
        void AddSide(string side, float x, Colour colour)
        {
            var arm = Limb(Arm(side), spine, new(x * 0.25f, 0.42f, 0), 0.3f, 0.1f, colour);
            Limb(Forearm(side), arm, new(0, -0.3f, 0), 0.28f, 0.08f, colour);
            var leg = Limb(Leg(side), hips, new(x * 0.1f, -0.05f, 0), 0.42f, 0.15f, colour);
            var shin = Limb(Shin(side), leg, new(0, -0.43f, 0), 0.4f, 0.11f, colour);
            Bone(Foot(side), shin, new(0, -0.41f, 0), new(0, -0.03f, 0.06f), new(0.1f, 0.07f, 0.26f), colour);
        }
    }

    public Animator Stand(Vector3 place, float yaw) =>
        template.Copy(place, Rotation.FromEulerAngles(0, yaw, 0)).Get<Animator>()!;

    /// <summary>The lower end of a limb.</summary>
    public static Vector3 EndOf(Animator figure, string limb) =>
        figure.Transform.Find(limb)!.PointToWorld(new Vector3(0, -0.28f, 0));

    /// <summary>Whether the picture has the side's colour where a limb ends.</summary>
    public static bool Shows(Picture picture, Animator figure, string limb, Colour colour)
    {
        // The point lies 0.28 below the joint on the limb's axis. That is the very end of a
        // forearm, but still within a shin, which is 0.4 long.
        var place = Camera.Main!.WorldToViewport(EndOf(figure, limb));
        var seen = picture.At(place.X, place.Y);
        // Compares channels and not exact colours, because light changes the brightness. Red is
        // 3.25 times blue on the left side and blue 2.6 times red on the right, while the trunk's
        // 1.3 passes for neither.
        return colour == Left ? seen.R > 2 * seen.B : seen.B > 2 * seen.R;
    }

    /// <summary>A stride of both legs, with the arms against them.</summary>
    /// <param name="effort">From 0, standing, over 1, walking, to 2, running.</param>
    public static AnimationClip Gait(string name, float effort)
    {
        var length = effort > 1 ? 0.7f : 1.1f;
        var clip = new ClipBuilder(name, length, loops: true)
            .Move(Hips, time => new Vector3(0, 0.95f - 0.02f * effort * (1 - MathF.Cos(2 * Turn(time))), 0))
            .Turn(Spine, time => Rotation.FromEulerAngles(6 * effort, 5 * effort * MathF.Sin(Turn(time)), 0))
            .Turn(Head, time => Rotation.FromEulerAngles(-5 * effort, -5 * effort * MathF.Sin(Turn(time)), 0));
        // The right side runs half a cycle behind the left, so one leg is ahead while the other is
        // behind.
        AddSide("Left", 0);
        AddSide("Right", MathF.PI);
        return clip.Build();

        // Turns a time into an angle, with one full circle for each stride. The hips use twice the
        // angle and so dip twice, once for each leg.
        float Turn(float time) => MathF.Tau * time / length;

        void AddSide(string side, float offset)
        {
            // A negative pitch brings a hanging part forward, hence the minus for the thigh. The
            // arm takes the same sine without it and swings against the leg. The foot undoes 70
            // percent of what thigh and knee add up to, which keeps the sole nearly level.
            clip.Turn(Leg(side), time => Pitch(-Thigh(time)))
                .Turn(Shin(side), time => Pitch(Knee(time)))
                .Turn(Foot(side), time => Pitch((Thigh(time) - Knee(time)) * 0.7f))
                .Turn(Arm(side), time => Pitch(22 * effort * MathF.Sin(Turn(time) + offset)))
                .Turn(Forearm(side), _ => Pitch(-10 - 35 * effort));

            // At effort 1 this goes from -18 degrees, behind, to 30, ahead. At effort 0 it stays
            // at zero, and the figure stands.
            float Thigh(float time) => effort * (6 + 24 * MathF.Sin(Turn(time) + offset));

            // The knee bends while the leg swings forward.
            float Knee(float time) =>
                effort * (6 + 42 * MathF.Pow(MathF.Max(0, MathF.Cos(Turn(time) + offset + 0.6f)), 2));
        }
    }

    static Quaternion Pitch(float degrees) => Rotation.About(Vector3.UnitX, degrees);

    // A part that hangs from its joint.
    Transform Limb(string path, Transform above, Vector3 joint, float length, float width, Colour colour) =>
        Bone(path, above, joint, new(0, -length / 2, 0), new(width, length, width), colour);

    /// <summary>
    /// The box is drawn around a centre relative to the joint, so the part turns about its joint
    /// and not its middle. The name is what follows the last slash; Hips has none, so LastIndexOf
    /// gives -1 and the whole path is taken.
    /// </summary>
    Transform Bone(string path, Transform above, Vector3 joint, Vector3 centre, Vector3 size, Colour colour)
    {
        var part = new Shapes().Box(centre, size, colour).Show(path[(path.LastIndexOf('/') + 1)..], cloth);
        // The joint is given relative to the parent, so the part must not keep its place in the
        // world when it is attached.
        part.Transform.SetParent(above, keepWorldPose: false);
        part.Transform.LocalPosition = joint;
        return part.Transform;
    }
}
