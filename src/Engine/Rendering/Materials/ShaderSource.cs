using System.Globalization;
using System.Text;

namespace Vaskel;

/// <summary>
/// Reads a shader file. It is GLSL; lines that begin with "#pragma" describe the rest:
/// <code>
/// #pragma texture _MainTex white         a value from the material, and its initial value
/// #pragma colour _Color 1 1 1 1          "vector" and "float" are written in the same way
/// #pragma keywords WET_ON DUSTY_ON       switches that the code asks for with #ifdef
/// #pragma lit                            light, shadows and fog fall on it: brings in the code of Light.inc
/// #pragma queue 3000                     the place of its materials in the drawing order
/// #pragma include Ulvar/Figure.inc       the lines of another file, as if they stood here
/// #pragma pass blend=alpha depth=read cull=none queue=1 offset colour=off
/// </code>
/// Lines above the first pass belong to all passes. A file without passes has a single plain one.
/// </summary>
sealed class ShaderSource
{
    readonly List<ShaderProperty> properties = [];
    readonly List<string> keywords = [];
    readonly List<ShaderPass> passes = [];
    readonly List<string> files = [];
    readonly StringBuilder common = new();
    StringBuilder body;
    ShaderPass? pass; // the one whose code is being read

    public ShaderSource(string file, string text)
    {
        body = common;
        Read(file, text);
        passes.Add(pass == null ? PassOf([]) with { Source = common.ToString() } : Finished(pass));
    }

    /// <summary>By the numbers that the code uses for them, the shader's own first.</summary>
    public IReadOnlyList<string> Files => files;

    public int Queue { get; private set; } = Shader.OpaqueQueue;

    public bool IsLit { get; private set; }

    public IReadOnlyList<ShaderProperty> Properties => properties;

    public IReadOnlyList<string> Keywords => keywords;

    public IReadOnlyList<ShaderPass> Passes => passes;

    void Read(string file, string text)
    {
        var number = files.Count;
        files.Add(file);
        body.Append(LineMark(1, number));
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            try
            {
                ReadLine(lines[i], markOfNext: LineMark(i + 2, number));
            }
            catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
            {
                throw new FormatException($"{file}({i + 1}): {error.Message}", error);
            }
        }
    }

    void ReadLine(string line, string markOfNext)
    {
        switch (line.Split((char[])[' ', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            case ["#pragma", "include", var name]:
                Read(name, Shader.ReadText(name) ?? throw new FormatException($"there is no {name}"));
                body.Append(markOfNext);
                break;
            case ["#pragma", "pass", .. var settings]:
                if (pass != null)
                    passes.Add(Finished(pass));
                pass = PassOf(settings);
                body = new StringBuilder(markOfNext);
                break;
            case ["#pragma", .. var words]:
                Describe(words);
                body.Append('\n'); // keeps the line numbers right
                break;
            default:
                body.Append(line).Append('\n');
                break;
        }
    }

    static string LineMark(int line, int file) => GpuProgram.LineMark(line, GpuProgram.FirstFile + file);

    void Describe(string[] words)
    {
        switch (words)
        {
            case ["texture" or "colour" or "vector" or "float", var name, ..]:
                if (properties.Any(other => other.Name == name))
                    throw new FormatException($"there is a {name} already");
                properties.Add(Property(Enum.Parse<ShaderPropertyType>(words[0], ignoreCase: true), words[1..]));
                break;
            case ["keywords", .. var names]:
                keywords.AddRange(names);
                break;
            case ["lit"]:
                IsLit = true;
                break;
            case ["queue", var number]:
                Queue = int.Parse(number, CultureInfo.InvariantCulture);
                break;
            default:
                throw new FormatException($"a shader has no \"{string.Join(' ', words)}\"");
        }
    }

    static ShaderProperty Property(ShaderPropertyType type, string[] words) =>
        type == ShaderPropertyType.Texture
            ? new(words[0], type, new Vector4(1, 1, 0, 0), words.Length > 1 ? words[1] : "white")
            : new(words[0], type, Numbers(words));

    ShaderPass Finished(ShaderPass begun) => begun with { Source = common.ToString() + body };

    /// <summary>A pass with these settings, without code yet.</summary>
    static ShaderPass PassOf(string[] settings)
    {
        return new ShaderPass(
            "",
            Choose("blend", Blending.None),
            Choose("depth", DepthUse.Write),
            Choose("cull", Culling.Back),
            int.Parse(Setting("queue") ?? "0", CultureInfo.InvariantCulture),
            settings.Contains("offset"),
            Setting("colour") != "off"
        );

        T Choose<T>(string name, T usual)
            where T : struct, Enum => Setting(name) is { } value ? Enum.Parse<T>(value, ignoreCase: true) : usual;

        string? Setting(string name) =>
            Array.Find(settings, setting => setting.StartsWith(name + "=", StringComparison.Ordinal))?.Split('=')[1];
    }

    static Vector4 Numbers(string[] words)
    {
        var result = Vector4.Zero;
        for (var i = 1; i < Math.Min(words.Length, 5); i++)
            result[i - 1] = float.Parse(words[i], CultureInfo.InvariantCulture);
        return result;
    }
}
