/// <summary>Names the materials, slot by slot, of a part that is stored without them.</summary>
public sealed class SkinMaterialProxy : Component
{
    public List<string> materialAssets = [];
}
