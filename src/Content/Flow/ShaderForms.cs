namespace Vaskel.Content.Flow;

/// <summary>Shader variants to compile while the player waits anyway. Levels compile their own while loading.</summary>
static class ShaderForms
{
    // For the things in the menus' rooms, and the people who are shown there.
    static readonly string[] ofRooms = ["Ulvar/Scenery", "Ulvar/Polished", "Ulvar/Player"];
    static readonly string[] shadows = ["SHADOWS_ON", "SHADOWS_ON SOFT_SHADOWS_ON"];

    public static List<ObjectKeyValuePair> Collections =>
        [Collect("Game Shader Variants", OfRooms()), Collect("UI Shader Variants", [OutlinedText()])];

    static IEnumerable<Material> OfRooms() =>
        from shader in ofRooms
        from shadow in shadows
        select new Material(Shader.Find(shader)) { Keywords = shadow.Split(' ') };

    static Material OutlinedText() => new(Shader.Find(UIShaders.Text)) { Keywords = ["OUTLINE_ON"] };

    static ObjectKeyValuePair Collect(string key, IEnumerable<Material> materials) =>
        new()
        {
            key = key,
            value = new ShaderVariantCollection { Name = key, materials = [.. materials] },
        };
}
