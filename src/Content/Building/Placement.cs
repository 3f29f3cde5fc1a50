namespace Vaskel.Content;

/// <summary>A copy of a template as a child of the object. Copies share meshes, and so are drawn together.</summary>
public sealed class Placement(SceneObject template) : Part
{
    string name = template.Name;
    bool shadowless;

    /// <summary>Gives the copy a name of its own.</summary>
    public Placement Named(string name)
    {
        var copy = (Placement)PlacedAt(Place);
        copy.name = name;
        return copy;
    }

    /// <summary>For a copy whose shadow nobody would see.</summary>
    public Placement Shadowless()
    {
        var copy = (Placement)PlacedAt(Place);
        copy.shadowless = true;
        return copy;
    }

    internal override void AddTo(Assembly assembly, in Matrix4x4 place)
    {
        if (!Matrix4x4.Decompose(Place * place, out var scale, out var rotation, out var position))
            throw new ArgumentException($"{name} has no size where it is placed");
        var child = template.Copy(assembly.Object.Transform);
        child.Name = name;
        child.Transform.SetLocalPose(position, rotation);
        child.Transform.LocalScale = scale;
        if (shadowless && child.Get<Renderer>() is { } renderer)
            renderer.ShadowCasting = ShadowCasting.Off;
    }
}
