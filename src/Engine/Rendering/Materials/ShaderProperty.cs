namespace Vaskel;

public enum ShaderPropertyType
{
    Colour = 0,
    Vector = 1,
    Float = 2,
    Texture = 4,
}

/// <summary>A named value that a shader takes from the material.</summary>
/// <param name="Initial">
/// A material's initial value; for textures, the area: scale in x and y, offset in z and w.
/// </param>
/// <param name="InitialTexture">The plain texture used if there is none: "white", "black" or "grey".</param>
public sealed record ShaderProperty(string Name, ShaderPropertyType Type, Vector4 Initial, string InitialTexture = "")
{
    public int Id { get; } = ShaderNames.Id(Name);
}

/// <summary>Numbers for the names of shader values, the same for all shaders while the program runs.</summary>
static class ShaderNames
{
    static readonly Dictionary<string, int> ids = [];
    static readonly List<string> names = [];

    public static int Id(string name)
    {
        if (ids.TryGetValue(name, out var id))
            return id;
        ids.Add(name, names.Count);
        names.Add(name);
        return names.Count - 1;
    }

    public static string NameOf(int id) => names[id];
}
