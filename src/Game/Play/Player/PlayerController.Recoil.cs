using Ulvar;

public sealed partial class PlayerController
{
    /// <summary>The recoil of the weapon in hand, as shares of the field of view: alike at every zoom.</summary>
    public readonly record struct WeaponRecoilSettings(
        float screenRatio,
        float inTime,
        float outTime,
        float aimAdjustScreenRatio
    );

    /// <summary>A running recoil: the view goes up, and then back to slightly beside the previous aim.</summary>
    public struct WeaponRecoil
    {
        public float angle; // degrees by which the view is raised
        public float sourceAngle,
            targetAngle;
        public float timer; // rises to 1 during the kick, and falls during the return
        public float blend;
        public bool dir; // true on the way up
        public float aimAdjustPitch,
            aimAdjustYaw;
        public float aimAdjustBlendStep; // this frame's share of that adjustment
    }

    WeaponRecoil weaponRecoil;

    WeaponRecoilSettings? RecoilSettings =>
        GetWeapon()?.GetWeaponStats() is { weaponTypeSettings: { } type, shotRecoil: var recoil }
            ? new WeaponRecoilSettings(
                WeaponTypeSettings.At(type.recoilScreenRatio, recoil),
                WeaponTypeSettings.At(type.recoilInTime, recoil),
                WeaponTypeSettings.At(type.recoilOutTime, recoil),
                WeaponTypeSettings.At(type.recoilAimAdjustScreenRatio, recoil)
            )
            : null;

    /// <summary>Starts a kick from wherever the last one left the view.</summary>
    public void ApplyWeaponRecoil()
    {
        if (GetWeapon()?.GetWeaponStats() is not { hasRecoil: true } || RecoilSettings is not { } settings)
            return;
        var view = GetWeaponZoomFOV();
        var (sine, cosine) = MathF.SinCos(Rand.RandomFloat(MathF.Tau));
        weaponRecoil = new WeaponRecoil
        {
            angle = weaponRecoil.angle,
            sourceAngle = weaponRecoil.angle,
            targetAngle = weaponRecoil.angle + view * settings.screenRatio,
            dir = true,
            aimAdjustPitch = view * settings.aimAdjustScreenRatio * sine,
            aimAdjustYaw = view * settings.aimAdjustScreenRatio * cosine,
        };
    }

    /// <summary>The temporary kick, and this frame's lasting shift of the aim.</summary>
    public void GetWeaponRecoilAngles(out float aimRecoilPitchTemp, out float aimRecoilPitch, out float aimRecoilYaw)
    {
        aimRecoilPitchTemp = weaponRecoil.angle;
        aimRecoilPitch = weaponRecoil.aimAdjustPitch * weaponRecoil.aimAdjustBlendStep;
        aimRecoilYaw = weaponRecoil.aimAdjustYaw * weaponRecoil.aimAdjustBlendStep;
    }

    void UpdateWeaponRecoil()
    {
        ref var kick = ref weaponRecoil;
        kick.aimAdjustBlendStep = 0;
        if (RecoilSettings is not { } settings)
        {
            kick.angle = BlendToTargetLerpCompensated(kick.angle, 0, 0.1f);
            return;
        }
        var seconds = TimeStep;
        if (kick.dir)
        {
            seconds -= (1 - kick.timer) * settings.inTime;
            kick.timer = BlendToTargetLinear(kick.timer, 1, settings.inTime);
            kick.blend = EasingFunctions.CubicEaseOut(kick.timer, 0, 1, 1);
            if (kick.timer == 1)
                (kick.dir, kick.sourceAngle) = (false, 0);
        }
        // The rest of the frame in which the kick ends belongs to the return. Otherwise an automatic weapon would climb
        // further in long frames.
        if (!kick.dir && seconds > 0)
        {
            var before = kick.blend;
            kick.timer = settings.outTime > 0 ? MathF.Max(0, kick.timer - seconds / settings.outTime) : 0;
            kick.blend = EasingFunctions.CubicEaseInOut(kick.timer, 0, 1, 1);
            kick.aimAdjustBlendStep = MathF.Abs(kick.blend - before);
        }
        kick.angle = Blend.Linear(kick.sourceAngle, kick.targetAngle, kick.blend);
    }
}
