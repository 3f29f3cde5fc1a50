using System.Text;

namespace Vaskel;

/// <summary>The compiled forms of a shader: one for each pass and each set of keywords needed so far.</summary>
sealed class ShaderPrograms
{
    readonly Shader shader;
    readonly ShaderSource source;
    readonly string[] keywords;
    readonly ulong farBit,
        mapBit;
    readonly Dictionary<ulong, GpuProgram>[] compiled;

    public ShaderPrograms(Shader shader, ShaderSource source)
    {
        (this.shader, this.source) = (shader, source);
        keywords = [.. source.Keywords, .. source.IsLit ? EngineKeywords.All : []];
        farBit = BitOf(EngineKeywords.Far);
        mapBit = BitOf(EngineKeywords.LightMap);
        compiled = [.. source.Passes.Select(_ => new Dictionary<ulong, GpuProgram>())];
    }

    /// <param name="far">For things beyond all sharp shadows.</param>
    /// <param name="mapped">For things with a light map.</param>
    public GpuProgram Get(GraphicsDevice device, Material material, int pass, bool far, bool mapped)
    {
        var variant = material.VariantOf(keywords) | (far ? farBit : 0) | (mapped ? mapBit : 0);
        if (!compiled[pass].TryGetValue(variant, out var program) || program.Device != device)
            compiled[pass][variant] = program = Compile(device, variant, pass);
        return program;
    }

    ulong BitOf(string keyword) => source.IsLit ? 1ul << Array.IndexOf(keywords, keyword) : 0;

    GpuProgram Compile(GraphicsDevice device, ulong variant, int pass)
    {
        var head = new StringBuilder();
        for (var i = 0; i < keywords.Length; i++)
        {
            if ((variant & (1ul << i)) != 0)
                head.Append("#define ").Append(keywords[i]).Append('\n');
        }
        foreach (var property in shader.Properties)
            head.Append(Declare(property)).Append('\n');
        return new GpuProgram(device, source, pass, head.ToString(), shader);
    }

    static string Declare(ShaderProperty property) =>
        property.Type switch
        {
            ShaderPropertyType.Texture =>
                $"uniform sampler2D {property.Name}; uniform vec4 {property.Name}{GpuProgram.AreaSuffix};",
            ShaderPropertyType.Float => $"uniform float {property.Name};",
            _ => $"uniform vec4 {property.Name};",
        };
}

/// <summary>Keywords that apply to every lit shader, because the code of Light.inc checks them.</summary>
static class EngineKeywords
{
    /// <summary>The light casts shadows.</summary>
    public const string Shadows = "SHADOWS_ON";

    /// <summary>Shadows have soft edges.</summary>
    public const string SoftShadows = "SOFT_SHADOWS_ON";

    /// <summary>Only the far shadow map matters.</summary>
    public const string Far = "FAR_ON";

    /// <summary>The light around the thing comes from a light map.</summary>
    public const string LightMap = "LIGHT_MAP_ON";

    /// <summary>The light is a torch's cone, not the sun.</summary>
    public const string Spot = "SPOT_ON";

    /// <summary>The lens is in focus at one distance.</summary>
    public const string Focus = "DOF_ON";

    /// <summary>
    /// The material has no texture. Most of a view has none, and is quicker to draw so. Only shaders that list it know it.
    /// </summary>
    public const string Plain = "PLAIN_ON";

    public static readonly string[] All = [Shadows, SoftShadows, Far, LightMap, Spot, Focus, "HEAT_ON"];
}
