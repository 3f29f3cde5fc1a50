/// <summary>
/// Lists a shader's properties, and reads and writes them by index: for code that handles materials without knowing
/// their shaders.
/// </summary>
public static class ShaderUtilInterface
{
    /// <summary>0 if the material has no shader.</summary>
    public static int GetPropertyCount(Material material) => material.Shader?.Properties.Count ?? 0;

    public static ShaderPropertyType GetPropertyType(Material material, int index) => Property(material, index).Type;

    public static string GetPropertyName(Material material, int index) => Property(material, index).Name;

    /// <summary>A colour, vector, number or texture, depending on the property's type.</summary>
    public static object? GetProperty(Material material, int index)
    {
        var id = Property(material, index).Id;
        return GetPropertyType(material, index) switch
        {
            ShaderPropertyType.Colour => material.GetColour(id),
            ShaderPropertyType.Vector => material.GetVector(id),
            ShaderPropertyType.Float => material.GetFloat(id),
            _ => material.GetTexture(id),
        };
    }

    /// <param name="value">Of the type that <see cref="GetProperty"/> returns.</param>
    public static void SetProperty(Material material, int index, object? value)
    {
        var id = Property(material, index).Id;
        switch (GetPropertyType(material, index))
        {
            case ShaderPropertyType.Colour:
                material.SetColour(id, (Colour)value!);
                break;
            case ShaderPropertyType.Vector:
                material.SetVector(id, (Vector4)value!);
                break;
            case ShaderPropertyType.Float:
                material.SetFloat(id, (float)value!);
                break;
            default:
                material.SetTexture(id, (Texture?)value);
                break;
        }
    }

    /// <summary>The value of each texture property, in the shader's order; null for those that aren't set.</summary>
    public static List<Texture?> GetTextures(Material material) =>
        [
            .. Enumerable
                .Range(0, GetPropertyCount(material))
                .Where(index => GetPropertyType(material, index) == ShaderPropertyType.Texture)
                .Select(index => (Texture?)GetProperty(material, index)),
        ];

    static ShaderProperty Property(Material material, int index) => material.Shader!.Properties[index];
}
