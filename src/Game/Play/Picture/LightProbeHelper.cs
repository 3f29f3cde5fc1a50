/// <summary>Applies its scene's light probes, and removes them as soon as the scene is gone or inactive.</summary>
public sealed class LightProbeHelper : ScriptComponent
{
    public Asset? probeAsset; // light probes
    public string probeAssetPath = ""; // where the probes came from, for whoever edits the scene

    /// <summary>Lights the scene with its probes; for timelines and scripts. Without probes nothing changes.</summary>
    [TriggerFunction]
    public void Assign()
    {
        if (probeAsset is LightProbes probes && probes.Alive())
            Surroundings.Probes = probes;
    }

    protected override void OnDisabled() => Remove();

    protected override void OnDestroyed() => Remove();

    void Remove()
    {
        if (Surroundings.Probes == probeAsset)
            Surroundings.Probes = null;
    }
}
