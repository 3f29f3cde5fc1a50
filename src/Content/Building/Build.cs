namespace Vaskel.Content;

/// <summary>
/// Makes objects from parts. Everything stands on its origin, faces forward along z, and is measured in metres.
/// </summary>
public static partial class Build
{
    /// <summary>Makes a template. Its shapes become one mesh; other templates become copies below it.</summary>
    public static SceneObject Object(string name, params ReadOnlySpan<Part> parts)
    {
        var item = new SceneObject(name, Engine.Current.Scenes.Templates);
        var assembly = new Assembly(item);
        foreach (var part in parts)
            part.AddTo(assembly, Matrix4x4.Identity);
        assembly.Finish();
        return item;
    }

    /// <summary>Makes a template of something that nobody sees from afar.</summary>
    public static SceneObject SmallObject(string name, params Part[] parts) => Object(name, Detail(parts));

    /// <summary>Several parts that are moved and turned as one.</summary>
    public static Group Group(params Part[] parts) => new(parts);

    /// <summary>Parts too small to be seen from afar.</summary>
    public static Group Detail(params Part[] parts) => new(parts, Sight.Near);

    /// <summary>Simple parts that are seen from afar in place of the object's details.</summary>
    public static Group FromAfar(params Part[] parts) => new(parts, Sight.Afar);

    /// <summary>
    /// Says how large the parts in the object's <see cref="Detail"/> are: they vanish where they would be smaller than
    /// a pixel. An object without any detail is drawn in fewer triangles there automatically.
    /// </summary>
    public static Part SmallParts(float metres) => new SmallParts(metres);

    /// <summary>Several shapes as one, to be painted or bent together. The first shape's material is used.</summary>
    public static Shape Merge(params IReadOnlyList<Shape> shapes)
    {
        var corners = new List<Corner>();
        foreach (var shape in shapes)
            shape.CopyTo(corners, Matrix4x4.Identity);
        return new Shape(corners, shapes.Count > 0 ? shapes[0].Material : null);
    }

    /// <summary>Gives the object a component.</summary>
    public static Part With<T>(Action<T>? set = null)
        where T : Component, new() => new Fitting<T>(set);

    /// <summary>Lets bullets and bodies hit what is drawn or, if given, these shapes in its place.</summary>
    public static Part Solid(params Shape[] shapes) => new Solidity(shapes);

    /// <summary>What the object sounds like when hit: "Metal", "Bell", "Wood", "Glass", "Dirt", else stone.</summary>
    public static Part MadeOf(string substance) => new Substance(substance);

    /// <summary>Keeps the object from casting shadows: on itself, or so small that they only cost time.</summary>
    public static Part Shadowless() => new Shadowless();

    /// <summary>An empty child that others find by its name.</summary>
    public static Placement Mark(string name) => new(Object(name));
}
