namespace Vaskel;

/// <summary>Forms of shaders to compile ahead of their first use, each shown by a material that needs it.</summary>
public sealed class ShaderVariantCollection : Asset
{
    public List<Material> materials = [];

    public void WarmUp()
    {
        foreach (var material in materials)
            Graphics.Prepare(material);
    }
}
