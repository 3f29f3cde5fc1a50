namespace Vaskel.Content.Characters;

/// <summary>
/// The bones of a person who stands at ease and looks along z. Each bone is turned like the person, so a turn about x
/// always swings it forward or back.
/// </summary>
public sealed class Skeleton
{
    public const float PlannedHeight = 1.78f;

    // Where each bone starts on a person of the planned height, and what it hangs from. Bones with "R_" exist on both
    // sides.
    static readonly (string Name, string? Parent, Vector3 Place)[] plan =
    [
        ("GameRoot", null, Vector3.Zero),
        ("Root", "GameRoot", new(0, 0.97f, 0)),
        ("Camera_Prop", "Root", new(0, 1.66f, 0.1f)),
        ("Spine", "Root", new(0, 1.08f, -0.01f)),
        ("Shoulders", "Spine", new(0, 1.33f, -0.02f)),
        ("Neck", "Shoulders", new(0, 1.48f, -0.015f)),
        ("Head", "Neck", new(0, 1.56f, 0)),
        ("Head_End", "Head", new(0, 1.78f, 0)),
        ("R_Leg", "Root", new(0.09f, 0.92f, 0)),
        ("R_Leg_Lower", "R_Leg", new(0.1f, 0.5f, 0.015f)),
        ("R_Foot", "R_Leg_Lower", new(0.11f, 0.09f, -0.02f)),
        ("R_Toe", "R_Foot", new(0.12f, 0.03f, 0.11f)),
        ("R_Toe_End", "R_Toe", new(0.125f, 0.02f, 0.2f)),
        ("R_Arm", "Shoulders", new(0.03f, 1.465f, -0.015f)),
        ("R_Arm_Upper", "R_Arm", new(0.18f, 1.415f, -0.02f)),
        ("R_Arm_Lower", "R_Arm_Upper", new(0.235f, 1.13f, -0.03f)),
        ("R_Wrist", "R_Arm_Lower", new(0.268f, 0.88f, 0.015f)),
        ("R_Wrist_End", "R_Wrist", new(0.278f, 0.79f, 0.03f)),
        ("R_Hand_Prop", "R_Wrist", new(0.262f, 0.8f, 0.035f)),
        .. Finger("R_Thumb", new(0.262f, 0.855f, 0.05f), new(-0.004f, -0.032f, 0.018f)),
        .. Finger("R_Index", new(0.278f, 0.79f, 0.062f), new(-0.001f, -0.032f, 0.004f)),
        .. Finger("R_Middle", new(0.28f, 0.786f, 0.041f), new(-0.001f, -0.036f, 0.003f)),
        .. Finger("R_Ring", new(0.28f, 0.789f, 0.02f), new(-0.001f, -0.032f, 0.002f)),
        .. Finger("R_Little", new(0.278f, 0.796f, 0.001f), new(-0.001f, -0.026f, 0)),
    ];

    /// <summary>All bones and where each starts on a person of the planned height, parents first.</summary>
    public static readonly IReadOnlyList<PlannedBone> Plan = [.. OnBothSides()];

    static readonly Dictionary<string, int> numbers = Plan.Select((bone, i) => (bone.Name, i))
        .ToDictionary(entry => entry.Name, entry => entry.i);

    readonly List<Transform> bones = [];
    readonly List<Vector3> places = [];

    /// <param name="shoulders">How much farther apart than planned the arms are.</param>
    /// <param name="hips">How much farther apart than planned the legs are.</param>
    public Skeleton(SceneObject body, float height, float shoulders = 1, float hips = 1)
    {
        Scale = height / PlannedHeight;
        foreach (var planned in Plan)
        {
            var place = planned.Place;
            place.X *= IsOfLeg(planned.Name) ? hips : shoulders;
            var bone = new SceneObject(planned.Name, body.Scene).Transform;
            bone.SetParent(planned.Parent < 0 ? body.Transform : bones[planned.Parent], keepWorldPose: false);
            bone.LocalPosition = planned.Parent < 0 ? place : place - places[planned.Parent];
            bones.Add(bone);
            places.Add(place);
        }
        // Bones keep their planned lengths, so that the same clips can move everybody.
        bones[0].LocalScale = new Vector3(Scale);
    }

    /// <summary>How much larger the person is than planned.</summary>
    public float Scale { get; }

    public IReadOnlyList<Transform> Bones => bones;

    /// <summary>Where each bone starts, from the point between the person's feet, before scaling.</summary>
    public IReadOnlyList<Vector3> Places => places;

    /// <summary>Where a bone starts on a person of the planned height.</summary>
    public static float HeightOf(string bone) => Plan[NumberOf(bone)].Place.Y;

    public static int NumberOf(string bone) => numbers[bone];

    /// <summary>The bone of a person who has been built.</summary>
    public static Transform In(SceneObject person, string bone) => person.Transform.Find(Plan[NumberOf(bone)].Path)!;

    public static bool IsOfLeg(string bone) => bone.Contains("_Leg") || bone.Contains("_Foot") || bone.Contains("_Toe");

    public Vector3 PlaceOf(string bone) => places[NumberOf(bone)];

    static IEnumerable<PlannedBone> OnBothSides()
    {
        var known = new Dictionary<string, int>();
        var paths = new List<string>();
        foreach (var (name, parent, place) in plan)
        {
            yield return Next(name, parent, place);
            if (name.StartsWith("R_"))
                yield return Next(OnTheLeft(name), OnTheLeft(parent!), place with { X = -place.X });
        }

        PlannedBone Next(string name, string? parent, Vector3 place)
        {
            known.Add(name, known.Count);
            paths.Add(parent == null ? name : $"{paths[known[parent]]}/{name}");
            return new PlannedBone(name, parent == null ? -1 : known[parent], place, paths[^1]);
        }
    }

    static string OnTheLeft(string bone) => bone.StartsWith("R_") ? $"L_{bone[2..]}" : bone;

    static (string, string?, Vector3)[] Finger(string name, Vector3 knuckle, Vector3 joint) =>
        [
            ($"{name}_1", "R_Wrist", knuckle),
            ($"{name}_2", $"{name}_1", knuckle + joint),
            ($"{name}_3", $"{name}_2", knuckle + joint * 1.8f),
        ];
}
