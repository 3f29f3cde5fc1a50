using System.Reflection;

namespace Vaskel;

/// <summary>How surfaces of one kind are drawn: code for the graphics device, and the values that it needs.</summary>
public sealed class Shader : Asset
{
    public const int OpaqueQueue = 2000;

    /// <summary>Later queues blend with what is behind them, so they are drawn from back to front.</summary>
    internal const int LastOpaqueQueue = 2500;

    const string Folder = "Shaders/";
    const string Extension = ".glsl";

    static readonly Dictionary<string, Shader?> found = [];

    readonly ShaderSource source;
    readonly Dictionary<int, int> slots = [];

    static Shader() => Engine.Ended += found.Clear;

    /// <param name="text">The contents of a shader file; see <see cref="ShaderSource"/>.</param>
    public Shader(string name, string text)
    {
        Name = name;
        source = Read(name + Extension, text);
        for (var i = 0; i < source.Properties.Count; i++)
            slots.Add(source.Properties[i].Id, i);
        Programs = new ShaderPrograms(this, source);
    }

    /// <summary>The place of its materials in the drawing order; transparent ones are mostly at 3000.</summary>
    public int Queue => source.Queue;

    public int PassCount => source.Passes.Count;

    internal bool IsLit => source.IsLit;

    /// <summary>The values that the shader takes from a material, in the order of its file.</summary>
    public IReadOnlyList<ShaderProperty> Properties => source.Properties;

    internal IReadOnlyList<ShaderPass> Passes => source.Passes;

    internal ShaderPrograms Programs { get; }

    /// <summary>The names of all shaders that <see cref="Find"/> knows.</summary>
    public static IEnumerable<string> Names =>
        Assembly
            .GetExecutingAssembly()
            .GetManifestResourceNames()
            .Where(file =>
                file.StartsWith(Folder, StringComparison.Ordinal) && file.EndsWith(Extension, StringComparison.Ordinal)
            )
            .Select(file => file[Folder.Length..^Extension.Length]);

    /// <summary>The shader of that name; null if there is none.</summary>
    public static Shader? Find(string name)
    {
        if (found.TryGetValue(name, out var shader) && (shader == null || shader.Alive()))
            return shader;
        return found[name] = ReadText(name + Extension) is { } text ? new Shader(name, text) : null;
    }

    /// <summary>The number of a value's name in all shaders; quicker than the name.</summary>
    public static int PropertyId(string name) => ShaderNames.Id(name);

    public bool Has(int property) => slots.ContainsKey(property);

    internal int SlotOf(int property) => slots.GetValueOrDefault(property, -1);

    static ShaderSource Read(string file, string text)
    {
        try
        {
            return new ShaderSource(file, text);
        }
        catch (FormatException error)
        {
            Log.Error($"[SHADER] {error.Message}; what uses it is drawn in pink");
            return GpuProgram.Engines("Broken.glsl");
        }
    }

    internal static string? ReadText(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(Folder + file);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }
}
