/*
 * Asks a running game for pictures of missions and looks at the files they leave in the persistent
 * folder. Request registers a camera, asks for the picture and lets the game run until the handle
 * is finished. Keys come from EncodeScenarioCaptureKey, and one test alters such a key to see
 * where it leads.
 */
using static ScenarioImageManager;

namespace Vaskel.Tests;

public class PreviewTests
{
    [Fact]
    public void A_preview_is_taken_only_once_and_its_key_cannot_leave_the_folder()
    {
        using var game = WholeGame.InMainMenu();
        var key = ScenarioImageCapture_Environment.EncodeScenarioCaptureKey("RegionSHP", GameFlow.FirstMission, "1");
        Assert.Equal(Screen.Width / 4, Request(game, key).Texture!.Height);
        var file = Path.Combine(Folders.Persistent, "env", $"RegionSHP_{GameFlow.FirstMission}_1.png");
        // Dating the file back makes a second capture visible: any rewriting would replace this
        // time.
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);

        // The added sign still leads to the same picture, and the unchanged time proves that it
        // came from the existing file.
        Assert.Equal(Screen.Width / 4, Request(game, $"{key}!").Texture!.Height);
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file));
        Assert.False(Request(game, $"{key}!../../elsewhere").TextureValid);
    }

    [Fact]
    public void No_picture_is_kept_of_a_region_that_is_not_installed()
    {
        using var game = WholeGame.Started(); // another game may have installed the region, and would hand it on
        game.QuitToMainMenu();
        game.LeastFault = LogKind.Exception;
        game.Await(MissionManager.Instance.LoadRegionData("RegionPRT"));
        var mission = CampaignMission.Named("PRT/sr1").Row;
        var key = ScenarioImageCapture_Environment.EncodeScenarioCaptureKey(
            "RegionPRT",
            mission.UID!,
            mission.missionID
        );

        Assert.False(File.Exists(Request(game, key).FilePath));
    }

    static CaptureRequestHandle Request(WholeGame game, string key)
    {
        ScenarioImageManager.Instance.RegisterCaptureCamera(
            captureType_environment,
            new SceneObject("Capture").Add<Camera>()
        );
        var handle = ScenarioImageManager.Instance.RequestCaptureTexture(
            captureType_environment,
            allowCapture: true,
            key
        );
        // A finished handle does not mean success, so callers look at the texture or the file
        // themselves.
        game.WaitUntil(() => !handle.keepWaiting);
        return handle;
    }
}
