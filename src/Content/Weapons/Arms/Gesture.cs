using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>
/// Something that the marksman does with a weapon. Both the arms' clip and the movement of the weapon's parts come from
/// it, so that a hand stays on what it moves.
/// </summary>
public sealed class Gesture(Hold hold, string name, float length, bool loops = false)
{
    readonly Movement span = new(name, length, loops);
    readonly List<(float Time, string Sound)> sounds = [];
    Way weapon = Way.None;
    Func<float, Grasp> right = _ => hold.Trigger;
    Func<float, Grasp> left = _ => hold.Support;

    public string Name => name;

    public float Length => length;

    public Way? MagazineWay { get; private set; }

    public Way? ActionWay { get; private set; }

    /// <summary>Moves the whole weapon about its grip.</summary>
    public Gesture Weapon(params (float Time, Vector3 Shift, Vector3 Angles)[] keys)
    {
        weapon = Way.Through(span, keys);
        return this;
    }

    public Gesture Magazine(params (float Time, Vector3 Shift, Vector3 Angles)[] keys)
    {
        MagazineWay = Way.Through(span, keys);
        return this;
    }

    /// <param name="keys">How far back the action is, as a share of its stroke, and how far a bolt is lifted.</param>
    public Gesture Action(params (float Time, float Back, float Lifted)[] keys)
    {
        ActionWay = Way.Through(
            span,
            [
                .. keys.Select(key =>
                    (key.Time, new Vector3(0, 0, -hold.Stroke * key.Back), new Vector3(0, 0, 62 * key.Lifted))
                ),
            ]
        );
        return this;
    }

    /// <param name="keys">Each is a grasp in the weapon's space, which may itself move over time.</param>
    public Gesture Right(params (float Time, Func<float, Grasp> Grasp)[] keys)
    {
        right = Between(keys);
        return this;
    }

    public Gesture Left(params (float Time, Func<float, Grasp> Grasp)[] keys)
    {
        left = Between(keys);
        return this;
    }

    public Gesture Sound(float time, string sound)
    {
        sounds.Add((time, sound));
        return this;
    }

    /// <summary>Where the handle of bolt or slide is, in the weapon's space.</summary>
    public Vector3 HandleAt(float time) =>
        hold.ActionPlace + (ActionWay ?? Way.None).At(time).PointToWorld(hold.Handle);

    /// <param name="raised">0 at the hip, 1 at the eye.</param>
    public AnimationClip ToClip(float raised = 0)
    {
        var ending = raised == 0 ? "" : $"_Raised{raised * 100:0}";
        var clip = RigPose.Clip($"{hold.Name}_{name}{ending}", length, loops, time => At(time, raised));
        foreach (var (time, sound) in sounds)
            clip.Call(time, "AnimEventPlaySound", sound);
        return clip.Build();
    }

    internal RigPose At(float time, float raised = 0)
    {
        // At the eye the weapon moves less, or the sights would be no use.
        var freedom = 1 - 0.75f * raised;
        var grip = Held(raised)
            .ToWorld(
                new TransPosRot(weapon.Shift(time) * freedom, Rotation.FromEulerAngles(weapon.Angles(time) * freedom))
            );
        var bore = grip.ToWorld(new TransPosRot(-hold.Grip, Quaternion.Identity));
        return RigPose.InView(grip, right(time).On(bore), left(time).On(bore));
    }

    /// <summary>The grip, from the eye. From the hip, the barrel points to mid-picture a few steps ahead.</summary>
    TransPosRot Held(float raised)
    {
        var hip = new TransPosRot(hold.Hip, Rotation.Looking(Vector3.UnitZ * 5 - hold.Hip + hold.Grip));
        var pose = TransPosRot.Blended(hip, new TransPosRot(hold.Grip - hold.Eye, Quaternion.Identity), raised);
        // The weapon lines up before it comes close, and rolls a little on the way.
        var midway = 4 * raised * (1 - raised);
        return pose.ToWorld(
            new TransPosRot(new Vector3(-0.022f, 0.012f, 0.03f) * midway, Rotation.About(Vector3.UnitZ, 4 * midway))
        );
    }

    static Func<float, Grasp> Between((float Time, Func<float, Grasp> Grasp)[] keys) =>
        time =>
        {
            var next = Math.Clamp(keys.Count(key => key.Time <= time), 1, keys.Length - 1);
            var (from, to) = (keys[next - 1], keys[next]);
            var share = Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1);
            return Grasp.Blended(from.Grasp(time), to.Grasp(time), share * share * (3 - 2 * share));
        };
}
