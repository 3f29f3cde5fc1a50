namespace Vaskel;

/// <summary>Variants of shaders to compile before their first use, each given as a material that needs it.</summary>
public sealed class ShaderVariantCollection : Asset
{
    public List<Material> materials = [];

    public void WarmUp()
    {
        foreach (var material in materials)
            Graphics.Prepare(material);
    }
}
