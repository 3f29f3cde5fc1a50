public sealed partial class GameAssetManager
{
    static readonly string[] touchedTextures =
    [
        "_MainTex",
        "_Cube",
        "_TransparencyLM",
        "_DirtyLensTexture",
        "_Mask",
        "_DecalTex",
    ];

    /// <summary>Prepares the textures of these objects, so that their first appearance doesn't delay a frame.</summary>
    public static void TouchMaterials(IEnumerable<SceneObject> objects)
    {
        var materials = objects
            .SelectMany(static item => item.GetAllBelow<Renderer>(includeInactive: true))
            .SelectMany(static renderer => renderer.SharedMaterials)
            .OfType<Material>()
            .Distinct();
        foreach (var material in materials)
        {
            foreach (var name in touchedTextures)
            {
                if (material.GetTexture(name) is { } texture)
                    Graphics.Prepare(texture);
            }
        }
    }

    /// <summary>Prepares the fonts of the texts in these objects, for the same reason.</summary>
    public static void WarmUpFonts(IEnumerable<SceneObject> objects)
    {
        foreach (var text in objects.SelectMany(static item => item.GetAllBelow<UITextBlock>(includeInactive: true)))
            text.FontStyle?.font.Init();
    }
}
