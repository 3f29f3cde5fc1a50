/// <summary>Brings the light that was measured in its scene, and takes it away with the scene.</summary>
public sealed class LightProbeHelper : ScriptComponent
{
    public Asset? probeAsset; // light probes
    public string probeAssetPath = ""; // where they came from, for whoever edits the scene

    /// <summary>Lights the scene by its probes. For timelines and scripts; without probes nothing changes.</summary>
    public void Assign()
    {
        if (probeAsset is LightProbes probes && probes.Alive())
            Surroundings.Probes = probes;
    }

    protected override void OnDestroyed()
    {
        if (Surroundings.Probes == probeAsset)
            Surroundings.Probes = null;
    }
}
