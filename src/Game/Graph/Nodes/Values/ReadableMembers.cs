namespace Ulvar;

/// <summary>
/// Everything that a graph may read by name: these properties, and whatever layouts can set on their components. Graphs
/// also come from the server, so nothing else is accessible.
/// </summary>
static class ReadableMembers
{
    const string Accessor = "get_";

    static readonly (Type Owner, string[] Properties)[] open =
    [
        (typeof(EngineObject), [nameof(EngineObject.Name)]),
        (
            typeof(SceneObject),
            [
                nameof(SceneObject.Tag),
                nameof(SceneObject.Layer),
                nameof(SceneObject.Active),
                nameof(SceneObject.ActiveInHierarchy),
            ]
        ),
        (typeof(Component), [nameof(Component.Enabled), nameof(Component.Running)]),
        (
            typeof(Transform),
            [
                nameof(Transform.Position),
                nameof(Transform.LocalPosition),
                nameof(Transform.EulerAngles),
                nameof(Transform.LocalEulerAngles),
                nameof(Transform.LocalScale),
                nameof(Transform.WorldScale),
                nameof(Transform.Forward),
                nameof(Transform.ChildCount),
            ]
        ),
        (
            typeof(UIElement),
            [
                nameof(UIElement.Width),
                nameof(UIElement.Height),
                nameof(UIElement.ZIndex),
                nameof(UIElement.Offset),
                nameof(UIElement.OffsetXY),
                nameof(UIElement.Pivot),
                nameof(UIElement.Scale),
                nameof(UIElement.Angle),
                nameof(UIElement.Rotation),
            ]
        ),
        (typeof(UIBorder), [nameof(UIBorder.Colour), nameof(UIBorder.VertexColour)]),
        (typeof(UIImage), [nameof(UIImage.TintColour), nameof(UIImage.VertexColour), nameof(UIImage.FillAmount)]),
        (
            typeof(UITextBlock),
            [nameof(UITextBlock.Text), nameof(UITextBlock.FontColour), nameof(UITextBlock.FontScale)]
        ),
        (typeof(RigidBody), [nameof(RigidBody.Mass), nameof(RigidBody.Velocity), nameof(RigidBody.AngularVelocity)]),
    ];

    /// <summary>Null for a name that isn't accessible. "get_Name" is the same as "Name", and case is ignored.</summary>
    public static AuthoredMember? Find(Type owner, string? name)
    {
        if (name?.StartsWith(Accessor, StringComparison.Ordinal) == true)
            name = name[Accessor.Length..];
        if (string.IsNullOrEmpty(name))
            return null;
        var property = open.Where(entry => owner.IsAssignableTo(entry.Owner))
            .SelectMany(static entry => entry.Properties)
            .FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase));
        return property != null ? AuthoredMember.Named(owner, property)
            : SceneSerialization.IsPartOfLayouts(owner) ? SceneReader.FieldOf(owner, name)
            : null;
    }

    /// <summary>Whether any object of a class could have a value of that type under the name.</summary>
    public static bool Has(Type owner, string name, Type value) =>
        TypeNames.All.Prepend(owner).Any(type => type.IsAssignableTo(owner) && Find(type, name)?.Type == value);
}
