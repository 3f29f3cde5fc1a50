/// <summary>How a scenario looks behind the menus. The four lists have an entry for each screen.</summary>
public sealed class ScenarioUIData
{
    public List<string> menuModes = [];
    public List<string> spawnIDs = []; // who is visible
    public List<string> aiOverrides = []; // what he does
    public List<Vector3> vOffset = [];
    public Vector3 environmentCapturePos = new(0, 46, 117); // the viewpoint of the preview picture
    public Vector3 environmentCaptureRot = new(20, 180, 0);

    public string GetSpawnerForMode(string mode) => spawnIDs.ElementAtOrDefault(menuModes.IndexOf(mode)) ?? "";

    public string GetAIOverrideForMode(string mode) => aiOverrides.ElementAtOrDefault(menuModes.IndexOf(mode)) ?? "";

    /// <summary>Offsets are only used if there is one for every screen.</summary>
    public Vector3 GetOffsetForMode(string mode) =>
        vOffset.Count == menuModes.Count ? vOffset.ElementAtOrDefault(menuModes.IndexOf(mode)) : Vector3.Zero;

    /// <summary>Changes when the preview has to be retaken.</summary>
    public List<int> EnvironmentCaptureHash()
    {
        var (place, turn) = (environmentCapturePos, environmentCaptureRot);
        float[] pose = [place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z];
        return [ScenarioImageManager.hashVersion_environment, .. pose.Select(static value => (int)value)];
    }
}
