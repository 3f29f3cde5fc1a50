using System.Collections;

// Gives the view to the bullet camera, and takes it back.
public sealed partial class CameraManager
{
    const string KillShotTimeline = "Camera01";
    const int CoveredFrames = 3; // a mission's first pictures stay covered for at least this many frames

    ProjectileCameraTimeline? BulletCamera => GetCamera(cameraProjectile)?.Get<ProjectileCameraTimeline>();

    ProjectileCameraTimeline? ShowingBulletCamera => CameraShowing(cameraProjectile) ? BulletCamera : null;

    /// <summary>False if the scene has no camera that can follow the bullet.</summary>
    public bool ShowProjectileCamera(Projectile proj, AIBrain? hitBrain, Vector3 hitPoint, bool completionShot)
    {
        if (BulletCamera is not { } camera || camera.GetTimelineAsset(KillShotTimeline) == null)
            return false;
        GameHUDManager.Instance?.OnShowProjectileCamera(hitBrain);
        camera.OnFire(proj, hitBrain, hitPoint, completionShot, KillShotTimeline);
        ShowCamera(cameraProjectile, additive: false);
        return true;
    }

    public void OnProjectileDestroyed() => ShowingBulletCamera?.OnProjectileDestroy();

    public void OnProjectileShellDestroyed() => ShowingBulletCamera?.OnProjectileShellDestroy();

    public void ForceReleaseProjectileCamera() => ShowingBulletCamera?.ForceRelease();

    public bool IsProjectileCameraFinished() => ShowingBulletCamera?.IsFinished() ?? true;

    public void OnProjectileCameraReleased()
    {
        ShowCamera(cameraMainGame, additive: false);
        ShowCamera(cameraMainGameWeapon, additive: true);
        GameHUDManager.Instance?.OnHideProjectileCamera();
    }

    /// <summary>
    /// Draws one of a mission's covered first pictures the way the bullet camera would. Otherwise the game would halt
    /// at the first kill shot to compile shaders.
    /// </summary>
    IEnumerator TryBulletsLens()
    {
        for (var i = 0; i < CoveredFrames; i++)
        {
            if (CameraShowing(cameraMainGame))
            {
                var camera = GetCamera(cameraMainGame)!;
                var layers = camera.CullingMask;
                camera.CullingMask |= GetCamera(cameraMainGameWeapon)?.CullingMask ?? 0;
                var shot = ShowShotTo(camera.Transform);
                CapturePlayersView(PostProcess.PostProcessType.BloomDOF, on: true);
                yield return Wait.EndOfFrame;
                CapturePlayersView(PostProcess.PostProcessType.None, on: false);
                shot.ForEach(static part => part.DestroyNow());
                camera.CullingMask = layers;
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>Puts the bullet and the muzzle flash of a kill shot in front of a camera.</summary>
    static List<SceneObject> ShowShotTo(Transform camera)
    {
        var weapon = PlayerController.GetActivePlayer()?.GetWeapon();
        SceneObject?[] templates = [weapon?.KillShotProjectilePrefab, weapon?.MuzzleFlashPrefab];
        return
        [
            .. templates
                .OfType<SceneObject>()
                .Select(template => template.Copy(camera.Position + camera.Forward, camera.Rotation)),
        ];
    }
}
