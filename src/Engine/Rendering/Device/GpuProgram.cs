/*
 * Compiles and links one shader pass, finds its uniforms, and feeds them from a material and the
 * global values. The constructor builds the program, with the engine's broken shader as a
 * fallback, and FindUniforms sorts the active uniforms into values and samplers. Take then sends
 * what has changed. Line marks carry a file number through the compiler, so that Report can turn
 * an error message back into a file and line.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// A shader pass on the graphics device, with the values that it last received. Code that doesn't compile is reported
/// with file and line, and draws in a conspicuous colour.
/// </summary>
sealed unsafe partial class GpuProgram : GpuResource
{
    /// <summary>
    /// A uniform with this ending gets the numbers of the property named before it, whose texture
    /// goes to the sampler.
    /// </summary>
    public const string AreaSuffix = "_Area";
    public const uint FrameBlock = 0;
    /// <summary>
    /// This unit and the light map's are fixed, while other samplers are numbered from 0, so a
    /// program has room for 14 of those.
    /// </summary>
    public const int ShadowUnit = 15;
    public const int LightMapUnit = 14;

    /// <summary>The number of a shader's own file in line marks; included files follow.</summary>
    public const int FirstFile = 3;

    const int LinesInFile = 100_000;

    /// <summary>
    /// The index is the file number in line marks. Number 0 stands for the text before the first
    /// mark, which has no file.
    /// </summary>
    static readonly string[] commonFiles = ["", "Common.inc", "Light.inc"];
    static readonly ShaderSource broken = Engines("Broken.glsl");

    readonly List<Value> values = [];
    readonly List<Sampler> samplers = [];
    readonly uint handle;
    int globalsVersion;
    Material? lastMaterial;
    int lastMaterialVersion;

    /// <param name="head">The text before the code: the enabled keywords, and the material's values.</param>
    public GpuProgram(GraphicsDevice device, ShaderSource source, int pass, string head, Shader? shader = null)
        : base(device)
    {
        // If the pass fails, the broken shader's first pass is built without keywords; if that
        // fails too, the handle is 0.
        handle = Build(source, pass, head) ?? Build(broken, 0, "") ?? 0;
        FindUniforms(shader);
    }

    public uint Handle => handle;

    /// <summary>Reads one of the engine's own files, which no material uses.</summary>
    public static ShaderSource Engines(string file) => new(file, Shader.ReadText(file)!);

    /// <summary>Passes on the material's values and the global ones. Call while the program is in use.</summary>
    public void Take(Material material)
    {
        // Uniforms stay in the program between draws, so an unchanged material needs no new
        // numbers.
        if (material != lastMaterial || material.Version != lastMaterialVersion)
        {
            (lastMaterial, lastMaterialVersion) = (material, material.Version);
            var given = material.Values;
            foreach (var value in values)
            {
                // A slot beyond the material's values is skipped, and the uniform keeps what it
                // had.
                if (value.Slot >= 0 && value.Slot < given.Length)
                    value.Set(Device.Gl, given[value.Slot].Numbers);
            }
        }
        if (globalsVersion != ShaderGlobals.Version)
        {
            globalsVersion = ShaderGlobals.Version;
            foreach (var value in values)
            {
                if (value.Slot < 0)
                    value.Set(Device.Gl, ShaderGlobals.GetVector(value.Id));
            }
        }
        var textures = material.Values;
        // Texture units belong to the device and not to the program, so textures are passed on at
        // each call. A sampler without a slot in the material takes the global texture, and one
        // without a living texture its substitute.
        foreach (var sampler in samplers)
        {
            var texture =
                sampler.Slot >= 0 && sampler.Slot < textures.Length
                    ? textures[sampler.Slot].Texture
                    : ShaderGlobals.GetTexture(sampler.Id);
            Device.Use(texture.Alive() ? texture : sampler.Otherwise, sampler.Unit);
        }
    }

    public override void Free()
    {
        Device.ForgetProgram();
        Device.Gl.DeleteProgram(handle);
    }

    /// <summary>Tells the device the file and line. Some devices ignore the file, so it is part of the line.</summary>
    public static string LineMark(int line, int file) => $"#line {file * LinesInFile + line}\n";

    /// <summary>
    /// Returns null if compiling or linking fails, after reporting the error.
    /// </summary>
    uint? Build(ShaderSource source, int pass, string head)
    {
        var gl = Device.Gl;
        var vertex = Compile(ShaderType.VertexShader, "VERTEX", source, pass, head);
        // An error in the part that both share is reported once.
        var fragment = vertex == null ? null : Compile(ShaderType.FragmentShader, "FRAGMENT", source, pass, head);
        uint? result = null;
        if (vertex is { } v && fragment is { } f)
        {
            var program = gl.CreateProgram();
            gl.AttachShader(program, v);
            gl.AttachShader(program, f);
            gl.LinkProgram(program);
            if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0)
            {
                result = program;
            }
            else
            {
                Report(source, gl.GetProgramInfoLog(program));
                gl.DeleteProgram(program);
            }
        }
        // A linked program keeps its attached shaders until it is deleted itself, and deleting
        // shader 0 does nothing.
        gl.DeleteShader(vertex ?? 0);
        gl.DeleteShader(fragment ?? 0);
        return result;
    }

    uint? Compile(ShaderType type, string part, ShaderSource source, int pass, string head)
    {
        var gl = Device.Gl;
        var shader = gl.CreateShader(type);
        // The version has to come first. The define selects the vertex or fragment part of the
        // shared source, and the head precedes the included files so that its keywords apply to
        // them too.
        var code = new StringBuilder($"#version 330 core\n#define {part}\n{head}");
        // Common.inc is always included, Light.inc only for lit shaders.
        for (var i = 1; i < (source.IsLit ? 3 : 2); i++)
            code.Append(LineMark(1, i)).Append(Shader.ReadText(commonFiles[i]));
        gl.ShaderSource(shader, code.Append(source.Passes[pass].Source).ToString());
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0)
            return shader;
        Report(source, gl.GetShaderInfoLog(shader));
        gl.DeleteShader(shader);
        return null;
    }

    static void Report(ShaderSource source, string messages)
    {
        // Only the first line that mentions an error is reported; without one, the whole text is.
        var first =
            messages.Split('\n').FirstOrDefault(line => line.Contains("error", StringComparison.OrdinalIgnoreCase))
            ?? messages;
        // Stands if the message contains no recognisable place.
        var where = source.Files[0];
        if (Place().Match(first) is { Success: true } place)
        {
            var line = int.Parse(place.Groups["line"].Value, CultureInfo.InvariantCulture);
            string[] files = [.. commonFiles, .. source.Files];
            where = $"{files[Math.Min(line / LinesInFile, files.Length - 1)]}({line % LinesInFile})";
            // Drops the place from the message: "0(300014) : error X" becomes "error X".
            first = first[(place.Index + place.Length)..].TrimStart(')', ' ', ':');
        }
        Log.Error($"[SHADER] {where}: {first.Trim()}; what uses it is drawn in pink");
    }

    // "0:14(5): error", "0(14) : error" or "ERROR: 0:14:", depending on the device's maker.
    [GeneratedRegex(@"\d+[:(](?<line>\d+)(\(\d+\))?")]
    private static partial Regex Place();

    void FindUniforms(Shader? shader)
    {
        var gl = Device.Gl;
        // Sampler units are set with Uniform1 below, which writes to the program in use.
        gl.UseProgram(handle);
        var block = gl.GetUniformBlockIndex(handle, "Frame");
        // The maximum is OpenGL's invalid index, for a program without this block.
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(handle, block, FrameBlock);
        var count = gl.GetProgram(handle, ProgramPropertyARB.ActiveUniforms);
        for (var i = 0u; i < count; i++)
        {
            var name = gl.GetActiveUniform(handle, i, out _, out var type);
            var location = gl.GetUniformLocation(handle, name);
            if (location < 0)
                continue; // part of the frame's block
            if (type == UniformType.Sampler2DArrayShadow)
            {
                gl.Uniform1(location, ShadowUnit);
                continue;
            }
            if (name == "lightMap")
            {
                gl.Uniform1(location, LightMapUnit);
                continue;
            }
            if (type is UniformType.Sampler2D or UniformType.SamplerCube)
            {
                AddSampler(shader, name, location, type == UniformType.SamplerCube);
                continue;
            }
            var property = name.EndsWith(AreaSuffix, StringComparison.Ordinal) ? name[..^AreaSuffix.Length] : name;
            var id = ShaderNames.Id(property);
            // Whatever isn't a single float is sent as four, so other uniforms in shaders must be
            // vec4. Names that the shader doesn't list as properties get slot -1 and follow the
            // global values.
            values.Add(new Value(location, id, shader?.SlotOf(id) ?? -1, type == UniformType.Float));
        }
        Device.ForgetProgram();
    }

    void AddSampler(Shader? shader, string name, int location, bool cube)
    {
        var id = ShaderNames.Id(name);
        var slot = shader?.SlotOf(id) ?? -1;
        // Used while no living texture is given: a plain cube, the property's initial texture, or
        // black for a global sampler.
        Texture otherwise = cube
            ? Device.PlainCube
            : Device.Plain(slot < 0 ? "black" : shader!.Properties[slot].InitialTexture);
        // The unit is the sampler's index in the list and is set just once; Take later only
        // changes which texture is bound there.
        Device.Gl.Uniform1(location, samplers.Count);
        samplers.Add(new Sampler(samplers.Count, id, slot, otherwise));
    }

    sealed record Sampler(int Unit, int Id, int Slot, Texture Otherwise);

    /// <summary>A number or vector of the program, and its current value.</summary>
    sealed class Value(int location, int id, int slot, bool single)
    {
        /// <summary>
        /// Not a number equals no ordinary value, so the first Set reaches the device.
        /// </summary>
        Vector4 current = new(float.NaN);

        public int Id => id;

        /// <summary>Its index among the material's values; -1 for a global one.</summary>
        public int Slot => slot;

        public void Set(GL gl, Vector4 value)
        {
            if (current.Equals(value))
                return;
            current = value;
            if (single)
                gl.Uniform1(location, value.X);
            else
                gl.Uniform4(location, value);
        }
    }
}
