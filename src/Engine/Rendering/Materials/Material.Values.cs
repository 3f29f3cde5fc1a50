/*
 * Gives typed access to the material's values, each of which holds four numbers and a texture in
 * the slot that the shader assigns to its property. Names are first turned into property numbers.
 * Numeric reads then end in Numbers and numeric writes in Set, while textures have their own pair
 * of methods. Writes call Changed only if the stored value really differs.
 */
namespace Vaskel;

// Values by name or number. If the shader lacks a value, reading it gives zero or null, and writing it is ignored.
public sealed partial class Material
{
    public bool Has(int property) => Shader?.Has(property) == true;

    public bool Has(string property) => Has(Shader.PropertyId(property));

    public float GetFloat(int property) => Numbers(property).X;

    public float GetFloat(string property) => GetFloat(Shader.PropertyId(property));

    /// <summary>
    /// Only X carries the number; the other three components are overwritten with zero.
    /// </summary>
    public void SetFloat(int property, float value) => Set(property, new Vector4(value, 0, 0, 0));

    public void SetFloat(string property, float value) => SetFloat(Shader.PropertyId(property), value);

    /// <summary>
    /// The cast cuts off the fraction, so a stored 2.9 reads as 2.
    /// </summary>
    public int GetInt(int property) => (int)Numbers(property).X;

    public int GetInt(string property) => GetInt(Shader.PropertyId(property));

    /// <summary>
    /// Kept as a float, so whole numbers are exact only up to 16777216; 16777217 reads back as
    /// 16777216.
    /// </summary>
    public void SetInt(int property, int value) => SetFloat(property, value);

    public void SetInt(string property, int value) => SetFloat(Shader.PropertyId(property), value);

    public Vector4 GetVector(int property) => Numbers(property);

    public Vector4 GetVector(string property) => Numbers(Shader.PropertyId(property));

    public void SetVector(int property, Vector4 value) => Set(property, value);

    public void SetVector(string property, Vector4 value) => Set(Shader.PropertyId(property), value);

    public Colour GetColour(int property) => Numbers(property) is var n ? new Colour(n.X, n.Y, n.Z, n.W) : default;

    public Colour GetColour(string property) => GetColour(Shader.PropertyId(property));

    public void SetColour(int property, Colour value) => Set(property, new Vector4(value.R, value.G, value.B, value.A));

    public void SetColour(string property, Colour value) => SetColour(Shader.PropertyId(property), value);

    /// <summary>
    /// A texture that is no longer alive reads as null, although its slot still refers to it.
    /// </summary>
    public Texture? GetTexture(int property) =>
        Shader?.SlotOf(property) is { } slot and >= 0 && values[slot].Texture is { } texture && texture.Alive()
            ? texture
            : null;

    public Texture? GetTexture(string property) => GetTexture(Shader.PropertyId(property));

    public void SetTexture(int property, Texture? texture)
    {
        if (Shader?.SlotOf(property) is not ({ } slot and >= 0) || values[slot].Texture == texture)
            return;
        // The copy keeps the numbers, so a texture and its scale can be set in either order.
        values[slot] = values[slot] with { Texture = texture };
        Changed();
    }

    public void SetTexture(string property, Texture? texture) => SetTexture(Shader.PropertyId(property), texture);

    /// <summary>How many times the texture repeats over the surface.</summary>
    public void SetTextureScale(int property, Vector2 scale) =>
        Set(property, Numbers(property) with { X = scale.X, Y = scale.Y });

    Vector4 Numbers(int property) => Shader?.SlotOf(property) is { } slot and >= 0 ? values[slot].Numbers : default;

    /// <summary>
    /// Replaces all four numbers but keeps the slot's texture. To change only some of them, start
    /// from Numbers, as SetTextureScale does.
    /// </summary>
    void Set(int property, Vector4 numbers)
    {
        if (Shader?.SlotOf(property) is not ({ } slot and >= 0) || values[slot].Numbers.Equals(numbers))
            return;
        values[slot] = values[slot] with { Numbers = numbers };
        Changed();
    }
}
