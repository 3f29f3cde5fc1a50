/// <summary>
/// On a scene's root: tells its renderers their places on the light maps when the scene has loaded. The maps are in use
/// while the scene is active; between missions, a level stays loaded without being seen.
/// </summary>
public sealed class LightMapIndexer : ScriptComponent, ISceneRoot
{
    /// <summary>Where one renderer's baked light is.</summary>
    public sealed class LightMapRendererData
    {
        public Renderer? r;
        public int idx;
        public Vector4 tilingOffset; // scale, then offset
    }

    public List<LightMapRendererData> lightMapData = [];
    public List<Texture2D> lightMaps = []; // by the numbers in the data

    public void OnSceneLoaded() => ApplyLightMapData();

    public void ApplyLightMapData()
    {
        foreach (var data in lightMapData)
        {
            if (data.r.Alive())
                (data.r.LightMap, data.r.LightMapArea) = (data.idx, data.tilingOffset);
        }
    }

    protected override void OnEnabled()
    {
        if (lightMaps.Count > 0)
            Surroundings.LightMaps = lightMaps;
    }

    protected override void OnDisabled()
    {
        if (Surroundings.LightMaps == lightMaps)
            Surroundings.LightMaps = [];
    }
}
