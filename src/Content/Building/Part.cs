namespace Vaskel.Content;

/// <summary>Something that objects are built from. Parts never change: moving one makes another.</summary>
public abstract class Part
{
    /// <summary>From the part's own space to that of its object.</summary>
    public Matrix4x4 Place { get; private set; } = Matrix4x4.Identity;

    /// <summary>Puts a template with everything below it into the object, as a copy.</summary>
    public static implicit operator Part(SceneObject template) => new Placement(template);

    internal abstract void AddTo(Assembly assembly, in Matrix4x4 place);

    internal Part PlacedAt(in Matrix4x4 place)
    {
        var copy = (Part)MemberwiseClone();
        copy.Place = place;
        return copy;
    }
}
