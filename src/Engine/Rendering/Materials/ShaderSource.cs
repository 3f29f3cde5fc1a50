using System.Globalization;
using System.Text;

namespace Vaskel;

/// <summary>
/// Reads a shader file. It is GLSL; lines that begin with "#pragma" describe the rest to us:
/// <code>
/// #pragma texture _MainTex white         a value from the material, and what it starts with;
/// #pragma colour _Color 1 1 1 1          "vector" and "float" are written in the same way
/// #pragma keywords WET_ON DUSTY_ON       switches that the code asks for with #ifdef
/// #pragma lit                            light, shadows and fog fall on it: brings in the code of Light.glsl
/// #pragma queue 3000                     where its materials stand in the order of drawing
/// #pragma pass blend=alpha depth=read cull=none queue=1 offset colour=off
/// </code>
/// What stands above the first pass belongs to all passes. A file without any has one plain pass.
/// </summary>
sealed class ShaderSource
{
    readonly List<ShaderProperty> properties = [];
    readonly List<string> keywords = [];
    readonly List<ShaderPass> passes = [];
    readonly StringBuilder common = new();
    readonly string fileName;

    public ShaderSource(string fileName, string text)
    {
        this.fileName = fileName;
        Read(text);
    }

    public int Queue { get; private set; } = Shader.OpaqueQueue;

    public bool IsLit { get; private set; }

    public IReadOnlyList<ShaderProperty> Properties => properties;

    public IReadOnlyList<string> Keywords => keywords;

    public IReadOnlyList<ShaderPass> Passes => passes;

    void Read(string text)
    {
        var lines = text.Split('\n');
        var body = common;
        string[]? settings = null;
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].TrimEnd();
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is not ["#pragma", var kind, .. var rest])
            {
                body.Append(line).Append('\n');
                continue;
            }
            body.Append('\n'); // keeps the line numbers
            if (kind != "pass")
            {
                Describe(kind, rest, i + 1);
                continue;
            }
            if (settings != null)
                AddPass(body, settings);
            settings = rest;
            body = new StringBuilder($"#line {i + 2}\n");
        }
        AddPass(settings == null ? new StringBuilder() : body, settings ?? []);
    }

    void Describe(string kind, string[] words, int line)
    {
        switch (kind)
        {
            case "texture":
                var texture = words.Length > 1 ? words[1] : "white";
                properties.Add(new(words[0], ShaderPropertyType.Texture, new Vector4(1, 1, 0, 0), texture));
                break;
            case "colour":
                properties.Add(new(words[0], ShaderPropertyType.Colour, Numbers(words)));
                break;
            case "vector":
                properties.Add(new(words[0], ShaderPropertyType.Vector, Numbers(words)));
                break;
            case "float":
                properties.Add(new(words[0], ShaderPropertyType.Float, Numbers(words)));
                break;
            case "keywords":
                keywords.AddRange(words);
                break;
            case "lit":
                IsLit = true;
                break;
            case "queue":
                Queue = int.Parse(words[0], CultureInfo.InvariantCulture);
                break;
            default:
                throw new FormatException($"{fileName}({line}): a shader file has no \"{kind}\"");
        }
    }

    void AddPass(StringBuilder body, string[] settings)
    {
        var depth = Choose(settings, "depth", DepthUse.Write);
        passes.Add(
            new ShaderPass(
                common.ToString() + body,
                Choose(settings, "blend", Blending.None),
                depth,
                Choose(settings, "cull", Culling.Back),
                int.Parse(Setting(settings, "queue") ?? "0", CultureInfo.InvariantCulture),
                settings.Contains("offset"),
                Setting(settings, "colour") != "off"
            )
        );
    }

    static T Choose<T>(string[] settings, string name, T usual)
        where T : struct, Enum => Setting(settings, name) is { } value ? Enum.Parse<T>(value, ignoreCase: true) : usual;

    static string? Setting(string[] settings, string name)
    {
        foreach (var setting in settings)
        {
            if (
                setting.StartsWith(name, StringComparison.Ordinal) && setting.AsSpan(name.Length) is ['=', .. var value]
            )
                return value.ToString();
        }
        return null;
    }

    static Vector4 Numbers(string[] words)
    {
        var result = Vector4.Zero;
        for (var i = 1; i < Math.Min(words.Length, 5); i++)
            result[i - 1] = float.Parse(words[i], CultureInfo.InvariantCulture);
        return result;
    }
}
