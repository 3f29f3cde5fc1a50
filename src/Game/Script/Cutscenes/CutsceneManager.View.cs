/*
 * Moves the view along with a cutscene and hands it back afterwards. While a cutscene plays, Show
 * applies the settings in cutsceneValues on each frame, and FollowViewpoint then places the camera
 * and its two helper objects late in the frame. After a skip, Show rests but FollowViewpoint goes
 * on until DeactivateCutscene, which calls RestoreLookAts and then GiveViewBack. HangLookAts ties
 * the helpers to a parent, and oldParents remembers where they belong.
 */
using System.Diagnostics;

public sealed partial class CutsceneManager
{
    const float LookAhead = 10; // metres
    const float ChestHeight = 1.4f; // metres above the place of whatever the camera follows

    // The cutscene's own camera, or a plain object that the game's camera follows.
    Transform? viewpoint;
    SceneObject? watched; // what the camera turns to, if it is to follow something

    /// <summary>
    /// A viewpoint with a Camera of its own shows the picture itself, so the game's camera is left
    /// alone.
    /// </summary>
    bool MovesGameCamera => viewpoint.Alive() && viewpoint.Get<Camera>() == null;

    /// <summary>Makes the player aim where the cutscene looks.</summary>
    public void SetPlayerLookAt()
    {
        if (cutsceneCameraTarget.Alive() && MovesGameCamera)
            CameraManager.Instance.SetCameraFocusTarget(cutsceneCameraTarget);
    }

    static void Show(CameraGameCutscene values)
    {
        if (values.fade >= 0)
            GameHUDManager.Instance?.ShowGlobalFader(values.fade);
        if (values.shake >= 0)
            CameraManager.Instance.CurveShake(CameraManager.cameraMainGame, values.shake);
        if (values.fogColour.A != 0)
            (Surroundings.FogColour, Surroundings.FogStart, Surroundings.FogEnd) = (
                values.fogColour,
                values.fogStartDistance,
                values.fogEndDistance
            );
        // Applied without a check for negative values, unlike the settings above.
        CameraManager.Instance.aimWeight = values.aimWeight;
    }

    /// <summary>For developers only: R lets the cutscene play on without the camera, which stays where it is.</summary>
    [Conditional("DEBUG")]
    void TryDetachByKey()
    {
        // 0.01 is just above 0, which is enough to make FollowViewpoint return before it moves
        // anything.
        if (Input.KeyPressed(Key.R))
            cutsceneValues?.aimWeight = 0.01f;
    }

    void FollowViewpoint()
    {
        TryDetachByKey();
        if (cutsceneValues is not { aimWeight: <= 0 } values || !viewpoint.Alive())
            return;
        // Turned first, because the lines below use the new Forward. For something at height 0,
        // the camera looks at 1.4.
        if (watched.Alive())
            viewpoint.Rotation = Rotation.Looking(
                watched.Transform.Position + Vector3.UnitY * ChestHeight - viewpoint.Position
            );
        cutsceneCameraTarget?.Transform.Position = viewpoint.Position + viewpoint.Forward * LookAhead;
        cutsceneCameraObj?.Transform.SetPose(viewpoint.Position, Rotation.Looking(viewpoint.Forward));
        if (MovesGameCamera)
            CameraManager.Instance.SetCameraParameters(
                CameraManager.cameraMainGame,
                viewpoint.Position,
                viewpoint.Rotation,
                values.aimWeight,
                values.fov,
                nameof(CutsceneManager)
            );
    }

    void GiveViewBack()
    {
        CameraManager.Instance.SetCameraFocusTarget(null);
        if (cutsceneValues is { } values)
        {
            // Applies the last values once more, so that the fade and fog end as the cutscene set
            // them.
            Show(values);
            // Show has just started the shake again, so it can only be stopped after that call.
            if (values.shake >= 0)
                CameraManager.Instance.DisableShake(CameraManager.cameraMainGame);
            cutsceneValues = null;
        }
        CameraManager.Instance.ResetCameraParameters(CameraManager.cameraMainGame);
    }

    void HangLookAts(Transform? parent, bool targetKeepsPlace)
    {
        if (!cutsceneCameraObj.Alive() || !cutsceneCameraTarget.Alive())
            return;
        // Only the first call stores the parents; a later one would find the temporary parent and
        // lose the real one.
        oldParents ??= (cutsceneCameraObj.Transform.Parent, cutsceneCameraTarget.Transform.Parent);
        cutsceneCameraObj.Transform.SetParent(parent, keepWorldPose: true);
        // If the target doesn't keep its place, it keeps its offset from the parent and so moves
        // to the new one.
        cutsceneCameraTarget.Transform.SetParent(parent, targetKeepsPlace);
    }

    void RestoreLookAts()
    {
        // Nothing to undo if the helpers were never hung elsewhere, or if either of them is gone.
        if (oldParents is not var (camera, target) || !cutsceneCameraObj.Alive() || !cutsceneCameraTarget.Alive())
            return;
        cutsceneCameraObj.Transform.SetParent(camera, keepWorldPose: true);
        cutsceneCameraTarget.Transform.SetParent(target, keepWorldPose: true);
    }
}
