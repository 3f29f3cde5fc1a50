namespace Vaskel.Content.Characters;

/// <summary>
/// The bones of a person who stands at ease and looks along z. Each bone is turned like the person, so a turn about x
/// always swings it forward or back.
/// </summary>
public sealed class Skeleton
{
    const float PlannedHeight = 1.78f;

    // Where each bone starts on a person of the planned height, and what it hangs from. Those with "R_" come on both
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
        ("R_Leg_Lower", "R_Leg", new(0.105f, 0.5f, 0.015f)),
        ("R_Foot", "R_Leg_Lower", new(0.115f, 0.09f, -0.015f)),
        ("R_Toe", "R_Foot", new(0.125f, 0.03f, 0.11f)),
        ("R_Toe_End", "R_Toe", new(0.13f, 0.02f, 0.2f)),
        ("R_Arm", "Shoulders", new(0.03f, 1.43f, -0.015f)),
        ("R_Arm_Upper", "R_Arm", new(0.18f, 1.405f, -0.02f)),
        ("R_Arm_Lower", "R_Arm_Upper", new(0.24f, 1.145f, -0.02f)),
        ("R_Wrist", "R_Arm_Lower", new(0.285f, 0.91f, 0.025f)),
        ("R_Wrist_End", "R_Wrist", new(0.3f, 0.82f, 0.04f)),
        ("R_Hand_Prop", "R_Wrist", new(0.285f, 0.83f, 0.045f)),
        .. Finger("R_Thumb", new(0.28f, 0.885f, 0.055f), new(-0.003f, -0.03f, 0.02f)),
        .. Finger("R_Index", new(0.3f, 0.815f, 0.068f), new(0, -0.03f, 0.004f)),
        .. Finger("R_Middle", new(0.302f, 0.81f, 0.048f), new(0, -0.033f, 0.003f)),
        .. Finger("R_Ring", new(0.302f, 0.812f, 0.028f), new(0, -0.03f, 0.002f)),
        .. Finger("R_Little", new(0.3f, 0.82f, 0.01f), new(0, -0.024f, 0)),
    ];

    readonly Dictionary<string, int> numbers = [];
    readonly List<Transform> bones = [];
    readonly List<Vector3> places = [];

    /// <param name="breadth">How much farther apart than planned the left and the right side are.</param>
    public Skeleton(SceneObject body, float height, float breadth = 1)
    {
        Scale = height / PlannedHeight;
        foreach (var (name, parent, place) in plan)
        {
            Add(body, name, parent, place with { X = place.X * breadth });
            if (name.StartsWith("R_"))
                Add(body, OnTheLeft(name), OnTheLeft(parent!), place with { X = -place.X * breadth });
        }
    }

    /// <summary>How much larger the person is than planned.</summary>
    public float Scale { get; }

    public IReadOnlyList<Transform> Bones => bones;

    /// <summary>Where each bone starts, from the point between the person's feet.</summary>
    public IReadOnlyList<Vector3> Places => places;

    public int NumberOf(string bone) => numbers[bone];

    public Vector3 PlaceOf(string bone) => places[numbers[bone]];

    static string OnTheLeft(string bone) => bone.StartsWith("R_") ? $"L_{bone[2..]}" : bone;

    void Add(SceneObject body, string name, string? parent, Vector3 place)
    {
        place *= Scale;
        var bone = new SceneObject(name, body.Scene).Transform;
        bone.SetParent(parent == null ? body.Transform : bones[numbers[parent]], keepWorldPose: false);
        bone.LocalPosition = parent == null ? place : place - PlaceOf(parent);
        numbers.Add(name, bones.Count);
        bones.Add(bone);
        places.Add(place);
    }

    static (string, string?, Vector3)[] Finger(string name, Vector3 knuckle, Vector3 joint) =>
        [
            ($"{name}_1", "R_Wrist", knuckle),
            ($"{name}_2", $"{name}_1", knuckle + joint),
            ($"{name}_3", $"{name}_2", knuckle + joint * 1.8f),
        ];
}
