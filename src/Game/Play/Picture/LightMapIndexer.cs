/// <summary>On a scene's root: applies its light maps when the scene has loaded, and removes them with it.</summary>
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
        if (lightMaps.Count > 0)
            Surroundings.LightMaps = lightMaps;
        foreach (var data in lightMapData)
        {
            if (data.r.Alive())
                (data.r.LightMap, data.r.LightMapArea) = (data.idx, data.tilingOffset);
        }
    }

    protected override void OnDestroyed()
    {
        if (Surroundings.LightMaps == lightMaps)
            Surroundings.LightMaps = [];
    }
}
