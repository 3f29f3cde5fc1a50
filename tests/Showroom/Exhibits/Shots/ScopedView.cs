/*
 * Lines up ten people and looks at them through the main game camera with the thermal effect on.
 * The visitor is switched off so that its view doesn't compete, and the stand must exist before
 * people are spawned or the camera manager is used. FindFault judges the result by how much of the
 * picture is bright in red.
 */
namespace Vaskel.Showroom;

/// <summary>Ten people a hundred metres away, through the game's own camera and its thermal sight.</summary>
public sealed class ScopedView : Exhibit
{
    static readonly string[] people =
    [
        "Private",
        "Corporal",
        "Officer",
        "Marksman",
        "Collector",
        "Baker",
        "Clerk",
        "Farmer",
        "Student",
        "Sentry",
    ];

    public override void Build()
    {
        Find.Active<Visitor>()!.SceneObject.Active = false;
        _ = new ShootingStand();
        // The row runs from x = -4 to 9 * 0.9 - 4 = 4.1, so it is nearly centred on the view.
        foreach (var (i, name) in people.Index())
            ShootingStand.Spawn($"SK:sk{name}", new Vector3(i * 0.9f - 4, 0, 100));
        // From a height of 10, a drop of 9 over 100 metres aims at a point 1 metre above the
        // ground.
        var view = Rotation.Looking(new Vector3(0, -9, 100));
        CameraManager.Instance.SetCameraParameters(
            CameraManager.cameraMainGame,
            new Vector3(0, 10, 0),
            view,
            0,
            3.2f,
            nameof(ScopedView)
        );
        CameraManager.Instance.GetCamera(CameraManager.cameraMainGame)!.Near = 2;
        CameraManager.Instance.ShowCamera(CameraManager.cameraMainGame, additive: false);
        CameraManager.Instance.CapturePlayersView(PostProcess.PostProcessType.Thermal, on: true);
    }

    /// <summary>
    /// Too little warmth means that the people don't glow, too much that the surroundings do.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(static colour => colour.R > 0.8f) is var warm and (< 0.02f or > 0.25f)
            ? $"{warm:P0} of the picture is warm"
            : null;
}
