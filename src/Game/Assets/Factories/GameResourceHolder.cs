/// <summary>
/// Keeps what the game looks up by name at run time, and what would otherwise be unloaded. If several things share a
/// name, the last one counts.
/// </summary>
public sealed class GameResourceHolder : MonoSingleton<GameResourceHolder>
{
    public List<SceneObject> prefabReferences = [];
    public List<Texture> textureReferences = [];
    public List<Material> materialReferences = [];
    public List<ObjectKeyValuePair> shaderVariantCollections = [];

    Dictionary<string, SceneObject> prefabMap = [];
    Dictionary<string, Texture> textureMap = [];
    Dictionary<string, Material> materialMap = [];

    public SceneObject? GetReferencedPrefab(string prefabName) => prefabMap.GetValueOrDefault(prefabName);

    public Texture? GetReferencedTexture(string textureName) => textureMap.GetValueOrDefault(textureName);

    public Material? GetReferencedMaterial(string materialName) => materialMap.GetValueOrDefault(materialName);

    /// <summary>Shaders need no reference to stay: they come with the program.</summary>
    public static Shader? GetReferencedShader(string shaderName) => Shader.Find(shaderName);

    public ShaderVariantCollection? GetShaderVariantCollection(string key) =>
        shaderVariantCollections.FindLast(pair => pair.key == key)?.value as ShaderVariantCollection;

    protected override void OnStart()
    {
        prefabMap = ByName(prefabReferences);
        textureMap = ByName(textureReferences);
        materialMap = ByName(materialReferences);
    }

    static Dictionary<string, T> ByName<T>(List<T> references)
        where T : EngineObject
    {
        var map = new Dictionary<string, T>();
        foreach (var reference in references)
        {
            if (reference.Alive())
                map[reference.Name] = reference;
        }
        return map;
    }
}
