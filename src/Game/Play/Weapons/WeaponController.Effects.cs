// The flash and the sound of a shot.
public sealed partial class WeaponController
{
    const float FlashSeconds = 0.1f;
    const float BelowLens = 0.36f; // metres
    const float BelowSights = 0.04f;
    const float SizeInSights = 0.4f;

    MuzzleFlashController? muzzleFlashController;
    bool deferKillShotMuzzleFlash;
    bool audioStarted;

    public SceneObject? MuzzleFlashPrefab => Template(GetProjectileInfo()?.muzzleFlash);

    /// <summary>Makes a shot that starts the bullet camera leave its flash until that camera can show it.</summary>
    public void SetDeferKillShotMuzzleFlash(bool defer) => deferKillShotMuzzleFlash = defer;

    public bool GetDeferKillShotMuzzleFlash() => deferKillShotMuzzleFlash;

    public void DoMuzzleFlash()
    {
        if (!muzzleFlashController.Alive())
            muzzleFlashController = CreateMuzzleFlash();
        if (muzzleFlashController == null)
            return;
        PlaceMuzzleFlash(muzzleFlashController.Transform);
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

    /// <summary>A looping sound is only started once for a series of shots.</summary>
    public void StartAudio()
    {
        var loops = AudioShotLooping();
        if ((loops && audioStarted) || AudioShot() is not { Length: > 0 } sound)
            return;
        // Nothing would stop a loop that starts with the mission's last shot.
        var isLast = loops && objectiveCompletionShot;
        var single = isLast && Audio.Has(sound + "_Single");
        Audio.Post(single ? sound + "_Single" : sound, SceneObject);
        audioStarted = !single;
        if (isLast && !single)
            StartCoroutine(EndLoopAfterOneShot());
    }

    /// <summary>Ends a loop with its fading sound. A single report ends by itself.</summary>
    public void StopAudio()
    {
        if (audioStarted && AudioShotLooping() && AudioShot() is { Length: > 0 } loop)
        {
            Audio.Stop(loop, SceneObject);
            Audio.Post(loop + "_Release", SceneObject);
        }
        audioStarted = false;
    }

    /// <summary>Waits in real time, because the bullet camera slows everything except the sound.</summary>
    System.Collections.IEnumerator EndLoopAfterOneShot()
    {
        var end = Time.UnscaledNow + 1 / MathF.Max(GetRateOfFire(), 1);
        while (Time.UnscaledNow < end)
            yield return null;
        StopAudio();
    }

    /// <summary>
    /// The marksman has to see whom he hits. In a scope's picture, his fire and smoke only glow at the lower edge; over
    /// open sights they are small.
    /// </summary>
    void PlaceMuzzleFlash(Transform flash)
    {
        if (!weaponTipLocator.Alive())
            return;
        var aims =
            PlayerController.GetActivePlayer() is { } player
            && player.GetWeapon() == this
            && player.GetWeaponSightsBlend() > 0.5f
            && !PlayerController.IsProjectileCameraActive(); // which shows the weapon from outside
        var (below, size) =
            !aims ? (0, 1)
            : HasScopeOverlay() ? (BelowLens, 1)
            : (BelowSights, SizeInSights);
        (flash.LocalPosition, flash.LocalScale) = (-Vector3.UnitY * below, new Vector3(size));
    }

    MuzzleFlashController? CreateMuzzleFlash()
    {
        if (MuzzleFlashPrefab?.Copy() is not { } flash || !flash.Alive())
            return null;
        // The world's camera shows enemies' weapons and the player's replica; the weapon camera doesn't.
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
