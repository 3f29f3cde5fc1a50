using static ScenarioImageManager;

namespace Vaskel.Tests;

public class PreviewTests
{
    [Fact]
    public void A_preview_is_taken_only_once_and_its_key_cannot_leave_the_folder()
    {
        using var game = WholeGame.InMainMenu();
        var key = ScenarioImageCapture_Environment.EncodeScenarioCaptureKey("RegionSHP", GameFlow.FirstMission, "1");
        Assert.Equal(Screen.Width / 4, Request(key).Texture!.Height);
        var file = Path.Combine(Folders.Persistent, "env", $"RegionSHP_{GameFlow.FirstMission}_1.png");
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);

        Assert.Equal(Screen.Width / 4, Request($"{key}!").Texture!.Height);
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file));
        Assert.False(Request($"{key}!../../elsewhere").TextureValid);

        CaptureRequestHandle Request(string wanted)
        {
            ScenarioImageManager.Instance.RegisterCaptureCamera(
                captureType_environment,
                new SceneObject("Capture").Add<Camera>()
            );
            var handle = ScenarioImageManager.Instance.RequestCaptureTexture(
                captureType_environment,
                allowCapture: true,
                wanted
            );
            game.WaitUntil(() => !handle.keepWaiting);
            return handle;
        }
    }

    [Fact]
    public void No_picture_is_kept_of_a_region_that_is_not_installed()
    {
        using var game = WholeGame.InMainMenu();
        game.LeastFault = LogKind.Exception;
        game.Await(MissionManager.Instance.LoadRegionData("RegionPRT"));
        var mission = CampaignMission.Named("PRT/sr1").Row;
        ScenarioImageManager.Instance.RegisterCaptureCamera(
            captureType_environment,
            new SceneObject("Capture").Add<Camera>()
        );

        var handle = ScenarioImageManager.Instance.RequestCaptureTexture(
            captureType_environment,
            allowCapture: true,
            ScenarioImageCapture_Environment.EncodeScenarioCaptureKey("RegionPRT", mission.UID!, mission.missionID)
        );
        game.WaitUntil(() => !handle.keepWaiting);

        Assert.False(File.Exists(handle.FilePath));
    }
}
