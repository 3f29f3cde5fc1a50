/// <summary>Names the materials of a part that comes without them, slot by slot.</summary>
public sealed class SkinMaterialProxy : Component
{
    public List<string> materialAssets = [];
}
