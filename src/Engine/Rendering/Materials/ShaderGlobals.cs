/*
 * Holds vectors, textures and keywords that apply across shaders, the first two in arrays indexed
 * by the ids from Shader.PropertyId. Changes raise a version number, so a reader can compare
 * numbers instead of contents: Material.VariantOf keeps its result until KeywordVersion or the
 * material's own version moves. When the engine ends, the contents are emptied.
 */
namespace Vaskel;

/// <summary>Values and keywords for all shaders at once. They stay until they are changed.</summary>
public static class ShaderGlobals
{
    static readonly HashSet<string> keywords = [];
    static Vector4[] numbers = [];
    static Texture?[] textures = [];

    static ShaderGlobals() => Engine.Ended += Clear;

    /// <summary>Increases with each change of a value.</summary>
    internal static int Version { get; private set; } = 1;

    /// <summary>Increases with each change of the keywords.</summary>
    internal static int KeywordVersion { get; private set; } = 1;

    public static void SetFloat(string name, float value) => SetVector(name, new Vector4(value, 0, 0, 0));

    public static void SetColour(string name, Colour value) =>
        SetVector(name, new Vector4(value.R, value.G, value.B, value.A));

    public static void SetVector(string name, Vector4 value) => SetVector(Shader.PropertyId(name), value);

    public static void SetVector(int id, Vector4 value)
    {
        // Id 70 with 64 slots grows the array to 140; the floor of 64 covers id 0, which doubles
        // to 0.
        if (id >= numbers.Length)
            Array.Resize(ref numbers, Math.Max(64, id * 2));
        // An unset slot is zero, so a first value of zero leaves Version as it was.
        if (numbers[id].Equals(value))
            return;
        numbers[id] = value;
        Version++;
    }

    public static void SetTexture(string name, Texture? texture)
    {
        var id = Shader.PropertyId(name);
        if (id >= textures.Length)
            Array.Resize(ref textures, Math.Max(64, id * 2));
        textures[id] = texture;
        Version++;
    }

    public static Vector4 GetVector(int id) => id < numbers.Length ? numbers[id] : default;

    /// <summary>
    /// A texture that is no longer alive reads as null, though its slot still holds it.
    /// </summary>
    public static Texture? GetTexture(int id) => id < textures.Length && textures[id].Alive() ? textures[id] : null;

    public static void EnableKeyword(string keyword)
    {
        if (keywords.Add(keyword))
            KeywordVersion++;
    }

    public static void DisableKeyword(string keyword)
    {
        if (keywords.Remove(keyword))
            KeywordVersion++;
    }

    public static bool IsKeywordEnabled(string keyword) => keywords.Contains(keyword);

    static void Clear()
    {
        keywords.Clear();
        Array.Clear(numbers);
        Array.Clear(textures);
        Version++;
        // Counts on instead of restarting, or a material could meet an old number again and keep
        // an outdated variant.
        KeywordVersion++;
    }
}
