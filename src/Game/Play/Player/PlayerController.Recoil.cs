using Ulvar;

public sealed partial class PlayerController
{
    /// <summary>How the weapon in hand kicks; sizes are shares of the field of view, so that it looks alike at every zoom.</summary>
    public readonly record struct WeaponRecoilSettings(
        float screenRatio,
        float inTime,
        float outTime,
        float aimAdjustScreenRatio
    );

    /// <summary>A kick that runs: up, and then back to a little beside where the aim was.</summary>
    public struct WeaponRecoil
    {
        public float angle; // degrees by which the view is raised
        public float sourceAngle,
            targetAngle;
        public float timer; // rises to 1 with the kick, and falls with the return
        public float blend;
        public bool dir; // on the way up
        public float aimAdjustPitch,
            aimAdjustYaw;
        public float aimAdjustBlendStep; // the share of that shift which falls to this frame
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

    /// <summary>Starts a kick from wherever the last one has left the view.</summary>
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

    /// <summary>The kick, which passes, and this frame's drift of the aim, which stays.</summary>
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
            kick.angle = Blend.Linear(kick.angle, 0, 0.1f);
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
        // What is left of the frame in which the kick arrives belongs to the return, or long frames would let an
        // automatic climb further.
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
