/// <summary>
/// Materials that replace a weapon's own. "Rifle_Body_Gold" replaces the materials with "Body" in their names.
/// </summary>
public sealed class MetaWeaponSkin : ScriptComponent
{
    public List<Material?> materials_Rifle = [];
    public List<Material?> materials_Auto = [];
    public List<Material?> materials_Shotgun = [];
    public List<Material?> materials_Pistol = [];

    public static Dictionary<string, Material> MaterialMap(SceneObject? skin, string family) =>
        skin?.Get<MetaWeaponSkin>()?.MaterialMap(family) ?? [];

    /// <summary>Keyed by the first two words of each material's name.</summary>
    public Dictionary<string, Material> MaterialMap(string family)
    {
        var materials = family switch
        {
            "Rifle" => materials_Rifle,
            "Automatic" => materials_Auto,
            "Shotgun" => materials_Shotgun,
            "Pistol" => materials_Pistol,
            _ => [],
        };
        Dictionary<string, Material> map = [];
        foreach (var material in materials)
        {
            if (material.Alive() && material.Name.Split('/')[^1].Split('_') is [var first, var second, ..])
                map[$"{first}_{second}"] = material;
        }
        return map;
    }
}
