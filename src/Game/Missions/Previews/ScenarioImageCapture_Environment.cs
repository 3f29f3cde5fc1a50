using System.Buffers;
using System.Collections;

/// <summary>
/// Pictures of a mission's level, taken from a viewpoint in its scenario. A file with that viewpoint is stored next to
/// each picture, to tell when the picture is out of date.
/// </summary>
public sealed class ScenarioImageCapture_Environment : ImageCapture
{
    const char Separator = '!';
    const string Picture = "png";
    const string Pose = "hsh";
    const int BlankSide = 8;
    const uint Scenery =
        GameSession.includeLevelScene
        | GameSession.includeUIScenarioAssetsOnly
        | GameSession.includePlayerAssets
        | GameSession.includeEnemyWeapons
        | GameSession.includePlayerWeaponsAll;

    static readonly SearchValues<char> notInNames = SearchValues.Create("/\\:\0");

    (string[] Keys, GameSession Session)? withLevel; // reused for further pictures of its mission while it is active

    /// <param name="parts">Region, mission and stage; optionally also a slot and a screen.</param>
    public static string EncodeScenarioCaptureKey(params string[] parts) => string.Join(Separator, parts);

    /// <summary>Keys come from downloaded tables, and mustn't lead out of the folder.</summary>
    public override bool CanCapture(string key) =>
        key.Split(Separator).Length >= 3 && !key.ContainsAny(notInNames) && !key.Contains("..");

    public override IEnumerator Refresh(string key, Camera camera)
    {
        var mission = key.Split(Separator)[..3];
        var session = StartSession(mission, GameSession.includeScenarioData);
        yield return session;
        if (session.Error)
            yield break;
        var view = session.ScenarioInstance!.ScenarioUIData();
        var pose = string.Concat(view.EnvironmentCaptureHash().Select(static value => $"{value}\n"));
        var (pictureFile, poseFile) = (FilePath(key, Picture), FilePath(key, Pose));
        if (File.Exists(pictureFile) && File.Exists(poseFile) && File.ReadAllText(poseFile) == pose)
            yield break;

        withLevel = (mission, StartSession(mission, Scenery));
        yield return withLevel.Value.Session;
        if (withLevel.Value.Session.Error)
            yield break; // a picture of nothing would count as up to date from now on
        camera.Transform.SetPose(view.environmentCapturePos, Rotation.FromEulerAngles(view.environmentCaptureRot));
        GameSession.SceneCollection?.ActivateRootNodes(true, activateLoadDisabled: true);
        yield return null;
        SafeFile.Write(pictureFile, ScenarioImageManager.CapturePNG(camera, Screen.Width * 2 / 5, Screen.Width / 4));
        File.WriteAllText(poseFile, pose);
        GameSession.SceneCollection?.ActivateRootNodes(false, activateLoadDisabled: true);
    }

    public override void LoadTexture(string key, CaptureRequestHandle handle)
    {
        var file = FilePath(key, Picture);
        var texture = new Texture2D(BlankSide, BlankSide)
        {
            Name = $"{ScenarioImageManager.captureType_environment}_{key}",
            Wrap = TextureWrap.Clamp,
        };
        if (!File.Exists(file) || !texture.Load(File.ReadAllBytes(file)))
            Log.Error("Scenario Image Not Found - Debug Unlock Used?");
        (handle.FilePath, handle.Texture) = (file, texture);
    }

    static string FilePath(string key, string extension)
    {
        var name = string.Join('_', key.Split(Separator).Take(4).Where(static part => part.Length > 0));
        return $"{Folders.Persistent}/{ScenarioImageManager.captureType_environment}/{name}.{extension}";
    }

    GameSession StartSession(string[] keys, uint flags)
    {
        var sessions = GameSessionController.Instance;
        if (withLevel is var (lastKeys, last) && last == sessions.ActiveSession && lastKeys.SequenceEqual(keys))
            return last;
        return sessions.StartSession(GameSession.ToPlay(keys[0], keys[1], keys[2]).Preview(merge: true), flags);
    }
}
