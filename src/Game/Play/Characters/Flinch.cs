using System.Runtime.InteropServices;

/// <summary>Jolts a living character where a bullet strikes him, on top of whatever he is doing.</summary>
[RunOrder(20)] // after all that poses him
public sealed class Flinch : ScriptComponent
{
    const float Seconds = 0.45f;
    const float DegreesOfLimb = 32;
    const float DegreesOfTrunk = 16;

    readonly List<Jolt> jolts = [];
    float left; // seconds

    /// <param name="Axis">In the world.</param>
    /// <param name="Before">The pose to which the animation would add its own, if it doesn't replace it.</param>
    readonly record struct Jolt(Transform Bone, Vector3 Axis, float Degrees, Quaternion Before);

    /// <param name="way">The bullet's direction.</param>
    public void Strike(Transform limb, Transform? trunk, Vector3 point, Vector3 way)
    {
        StandStill();
        jolts.Clear();
        // Head and trunk tip over; arms and legs hang, and swing from their joints.
        var reach = point.Y < limb.Position.Y ? point - limb.Position : Vector3.UnitY;
        jolts.Add(new Jolt(limb, Vector3.Cross(reach, way).Normalised(), DegreesOfLimb, limb.LocalRotation));
        if (trunk.Alive() && trunk != limb)
            jolts.Add(
                new Jolt(trunk, Vector3.Cross(Vector3.UnitY, way).Normalised(), DegreesOfTrunk, trunk.LocalRotation)
            );
        left = Seconds;
    }

    /// <summary>By his next life, somebody else may have the body.</summary>
    protected override void OnDisabled()
    {
        StandStill();
        left = 0;
    }

    protected override void OnFrame()
    {
        StandStill();
        left -= Time.Delta;
    }

    protected override void OnLateFrame()
    {
        if (left <= 0)
            return;
        var strength = left / Seconds;
        foreach (ref var jolt in CollectionsMarshal.AsSpan(jolts))
        {
            jolt = jolt with { Before = jolt.Bone.LocalRotation };
            jolt.Bone.Rotation = Rotation.About(jolt.Axis, jolt.Degrees * strength * strength) * jolt.Bone.Rotation;
        }
    }

    void StandStill()
    {
        if (left <= 0)
            return;
        foreach (var jolt in jolts)
            jolt.Bone.LocalRotation = jolt.Before;
    }
}
