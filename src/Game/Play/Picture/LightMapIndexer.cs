/// <summary>On a scene's root: restores its renderers' places in the light maps when the scene has loaded.</summary>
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

    public void OnSceneLoaded() => ApplyLightMapData();

    public void ApplyLightMapData()
    {
        foreach (var data in lightMapData)
        {
            if (data.r.Alive())
                (data.r.LightMap, data.r.LightMapArea) = (data.idx, data.tilingOffset);
        }
    }
}
