using Ulvar;

// The line through the centre of the picture, and what the screen shows about it and about the weapon.
public sealed partial class PlayerController
{
    static GameHUDManager? Hud => GameHUDManager.ValidInstance() ? GameHUDManager.Instance : null;

    /// <summary>The shortest rotation that turns the forward axis from one point towards another.</summary>
    public static void GetLookAtRotation(Vector3 sourcePoint, Vector3 destPoint, out Quaternion rot, out Vector3 dir)
    {
        dir = (destPoint - sourcePoint).Normalised();
        // Uses the half angle, because an arc cosine is too imprecise near the axis for shots over hundreds of metres.
        var aside = dir.X * dir.X + dir.Y * dir.Y;
        var turn = new Quaternion(-dir.Y, dir.X, 0, dir.Z >= 0 ? 1 + dir.Z : aside / (1 - dir.Z));
        rot = turn.Length() > Tiny ? Quaternion.Normalize(turn) : Rotation.About(Vector3.UnitY, 180);
    }

    /// <summary>Null without a camera.</summary>
    public Ray? GetAimRay() => GetMainCamera()?.Transform is { } eyes ? new Ray(eyes.Position, eyes.Forward) : null;

    public bool GetAimVectors(out Vector3 sourcePos, out Vector3 targetPos)
    {
        var ray = GetAimRay();
        (sourcePos, targetPos) = (
            ray?.Origin ?? Vector3.Zero,
            ray?.At(playerSettings.aimRaycastDistance) ?? Vector3.Zero
        );
        return ray != null;
    }

    public Vector3 GetAimTargetPos()
    {
        GetAimVectors(out _, out var target);
        return target;
    }

    /// <summary>Where a shot goes: to what is under the cross-hair, with the weapon's spread added.</summary>
    public Vector3 GetShotTargetPosition(RCHit anyHit)
    {
        if (!GetAimVectors(out var source, out var target))
            return Vector3.Zero;
        if (anyHit.collider != null)
            target = anyHit.point;
        if (GetWeapon()?.GetWeaponTypeSettings() is not { } settings)
            return target;
        GetLookAtRotation(source, target, out var line, out _);
        var around = Rand.RandomFloat(0, MathF.Tau);
        var stray = Rand.RandomFloat(
            0,
            sightsZoomBlend == 0 ? settings.shotAccuracyAngleNormal : settings.shotAccuracyAngleADS
        );
        return source + Vector3.Transform(target - source, WeaponController.Swing(line, around, stray));
    }

    /// <summary>Finds what is under the cross-hair, shows its distance, and tells the character there.</summary>
    public bool DoAimRayCast(out RCHit anyHit)
    {
        anyHit = default;
        if (GetWeapon() is not { } weapon || GetAimRay() is not { } ray)
            return false;
        weapon.TestFire(ray.Origin, ray.Direction, out anyHit);
        UpdateWeaponSightsTargetDistance(anyHit.collider != null, anyHit.distance);
        NoteScopeOver(anyHit.aiBrain);
        return anyHit.collider != null;
    }

    public void UpdateWeaponSightsTargetDistance(bool show, float distance)
    {
        if (GetWeapon()?.GetWeaponStats() is not { } stats)
            return;
        if (show)
            GetHUDZoomSlider()?.ShowZoomDistance(distance, isOutOfRange: stats.shotRange < distance);
        else
            GetHUDZoomSlider()?.HideZoomDistance();
    }

    public void UpdateHUDClipInfo()
    {
        if (GetWeapon() is not { } weapon)
            return;
        Hud?.SetClipInfoText(weapon.GetCurrentClipAmmo(), weapon.GetClipCapacity());
        Hud?.ShowReload(!weapon.HasInfiniteAmmo());
    }

    public void UpdateHUDThermal()
    {
        if (GetWeapon() is { } weapon)
            Hud?.ShowThermalTimer(weapon.GetMaxThermalTime() > 0);
    }

    public void UpdateHUDPowerUps() => Hud?.ShowPowerUps(true);

    public void UpdateHUDReloadProgress(float progress) => Hud?.ShowReloadProgress(progress);

    static void NoteScopeOver(AIBrain? brain) =>
        brain?.OnScopeOver(Time.FrameCount, GetHUDZoomSlider()?.IsZoomed() ?? false);
}
