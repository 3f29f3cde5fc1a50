// The flash and the sound of a shot.
public sealed partial class WeaponController
{
    const float FlashSeconds = 0.1f;

    MuzzleFlashController? muzzleFlashController;
    bool deferKillShotMuzzleFlash;
    bool audioStarted;

    public SceneObject? MuzzleFlashPrefab => Template(GetProjectileInfo()?.muzzleFlash);

    /// <summary>A shot that starts the bullet camera leaves its flash to the moment when that camera shows it.</summary>
    public void SetDeferKillShotMuzzleFlash(bool defer) => deferKillShotMuzzleFlash = defer;

    public bool GetDeferKillShotMuzzleFlash() => deferKillShotMuzzleFlash;

    public void DoMuzzleFlash()
    {
        if (!muzzleFlashController.Alive())
            muzzleFlashController = CreateMuzzleFlash();
        if (muzzleFlashController == null)
            return;
        muzzleFlashController.SceneObject.Active = true;
        muzzleFlashController.Flash(FlashSeconds);
    }

    public void StopMuzzleFlash()
    {
        if (muzzleFlashController.Alive())
            muzzleFlashController.ForceOff();
    }

    public string? AudioShot() => GetProjectileInfo()?.fireSound;

    public bool AudioShotLooping() => GetProjectileInfo()?.fireLooping ?? false;

    /// <summary>A loop is started once for a run of shots.</summary>
    public void StartAudio()
    {
        var loops = AudioShotLooping();
        if ((loops && audioStarted) || AudioShot() is not { Length: > 0 } sound)
            return;
        // Nobody would end a loop that began with the mission's last shot.
        var isLast = loops && objectiveCompletionShot;
        var single = isLast && Audio.Has(sound + "_Single");
        Audio.Post(single ? sound + "_Single" : sound, SceneObject);
        audioStarted = !single;
        if (isLast && !single)
            StartCoroutine(EndLoopAfterOneShot());
    }

    /// <summary>Ends a loop with its tail; a single report rings out by itself.</summary>
    public void StopAudio()
    {
        if (audioStarted && AudioShotLooping() && AudioShot() is { Length: > 0 } loop)
        {
            Audio.Stop(loop, SceneObject);
            Audio.Post(loop + "_Release", SceneObject);
        }
        audioStarted = false;
    }

    /// <summary>In real time, as it is heard: the bullet's camera slows everything else down.</summary>
    System.Collections.IEnumerator EndLoopAfterOneShot()
    {
        var end = Time.UnscaledNow + 1 / MathF.Max(GetRateOfFire(), 1);
        while (Time.UnscaledNow < end)
            yield return null;
        StopAudio();
    }

    MuzzleFlashController? CreateMuzzleFlash()
    {
        if (MuzzleFlashPrefab?.Copy() is not { } flash || !flash.Alive())
            return null;
        // Enemies' weapons and the figure that mirrors the player are seen by the world's camera, not by the weapon's.
        if (ownerType == OwnerType.Enemy)
            Helper.SetLayer(flash, 0, recursive: true);
        var controller = flash.GetOrAdd<MuzzleFlashController>();
        controller.SetIsPlayer(ownerType == OwnerType.Player);
        if (weaponTipLocator.Alive())
        {
            flash.Transform.SetParent(weaponTipLocator, keepWorldPose: false);
            flash.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        }
        return controller;
    }
}
