/*
 * Describes, for one hold, how weapon, action and hands move when he aims, walks, fires, draws or
 * works the bolt. Each method returns a new Gesture with keys in seconds, which can later be
 * sampled or turned into a clip. Gesture's methods change and return the same object, so a hand's
 * grasp can be bound to a gesture and read its action path at each sampled time. The small grasp
 * helpers at the end are shared with the reloads.
 */
namespace Vaskel.Content.Weapons;

/// <summary>Everything that the marksman does with one kind of weapon.</summary>
public sealed partial class Gestures(Hold hold)
{
    static readonly Vector3 still = Vector3.Zero;

    // Below the picture, with the muzzle pointing to the ground.
    static readonly Vector3 lowShift = new(0.02f, -0.24f, -0.06f);
    /// <summary>
    /// Lowered holds this pose, Holster ends in it and Draw starts from it. A change here keeps the
    /// three joined; a change in one of them alone would make the weapon jump.
    /// </summary>
    static readonly Vector3 lowAngles = new(42, -28, 10);

    bool IsPistol => hold.Mechanism == Mechanism.Slide;

    /// <summary>He holds it at the ready, and breathes.</summary>
    public Gesture Aim() =>
        new Gesture(hold, "Aim", 4, loops: true).Weapon(
            (0, still, still),
            (1.1f, new(0.0008f, 0.0022f, 0.001f), new(-0.3f, 0.1f, 0.3f)),
            (2.2f, new(0, 0.003f, 0.002f), new(-0.2f, 0.22f, 0)),
            (3.2f, new(-0.0008f, 0.0006f, 0.0005f), new(0.12f, 0, -0.3f))
        );

    /// <summary>He holds his breath.</summary>
    public Gesture Steady() => new(hold, "Steady", 4, loops: true);

    /// <summary>Two steps.</summary>
    public Gesture Walk() =>
        new Gesture(hold, "Walk", 0.8f, loops: true).Weapon(
            (0, new(-0.008f, -0.018f, -0.01f), new(4, -5, 4)),
            (0.2f, new(0, -0.01f, -0.008f), new(3, -4, 2)),
            (0.4f, new(0.008f, -0.018f, -0.01f), new(4, -3, 0)),
            (0.6f, new(0, -0.01f, -0.008f), new(3, -4, 2))
        );

    /// <summary>
    /// A single key gives a constant pose, which the body clips borrow for the arms.
    /// </summary>
    public Gesture Lowered() => new Gesture(hold, "Lowered", 4, loops: true).Weapon((0, lowShift, lowAngles));

    public Gesture Holster() =>
        new Gesture(hold, "Holster", 0.3f).Weapon((0, still, still), (0.3f, lowShift, lowAngles));

    /// <summary>
    /// It overshoots slightly at 0.38, a little high and tipped the other way, before it settles.
    /// </summary>
    public Gesture Draw() =>
        new Gesture(hold, "Draw", 0.6f)
            .Weapon(
                (0, lowShift, lowAngles),
                (0.38f, new(-0.004f, 0.008f, 0.008f), new(-2.5f, 1, -3)),
                (0.6f, still, still)
            )
            .Sound(0.1f, "Wpn/Foley/Gen_Rifle_Raise");

    /// <summary>He turns it to look along its side.</summary>
    public Gesture Inspect() =>
        new Gesture(hold, "Inspect", 2.6f).Weapon(
            (0, still, still),
            (0.6f, new(-0.015f, 0.02f, 0.02f), new(-5, -13, -18)),
            (1.6f, new(-0.018f, 0.023f, 0.02f), new(-6, -16, -22)),
            (2.25f, new(0, -0.004f, 0), new(1, 1, 2)),
            (2.6f, still, still)
        );

    /// <summary>He shifts its weight, and stretches the fingers that carry it.</summary>
    public Gesture Regrip() =>
        new Gesture(hold, "Regrip", 1.8f)
            .Weapon(
                (0, still, still),
                (0.5f, new(0, -0.012f, -0.008f), new(2.5f, 1, 5)),
                (1.15f, new(0, 0.005f, 0.004f), new(-1.5f, 0, -2)),
                (1.8f, still, still)
            )
            .Left((0.2f, Support), (0.6f, _ => hold.Support.Loosened(new(-0.008f, -0.014f, -0.02f))), (1.05f, Support));

    /// <param name="last">Whether the round was the last one, so that a pistol's slide stays back.</param>
    public Gesture Fire(bool last = false)
    {
        // Kick scales the recoil's size, while FireSeconds sets when the weapon is at rest again.
        var (kick, end) = (hold.Kick, hold.FireSeconds);
        // A pistol tips over three times as far as a long weapon for the same kick, -15 against
        // -4.5.
        var (shift, angles) = (
            new Vector3(0.003f, 0.006f, -0.042f) * kick,
            new Vector3(IsPistol ? -15 : -4.5f, 0.8f, -2) * kick
        );
        // The extra WatchSeconds lengthen the clip after the last weapon key, so he stays still on
        // the target for that time.
        var shot = new Gesture(hold, "Fire", end + hold.WatchSeconds);
        // The stroke runs from 0.36 to 0.65 in fixed seconds, so the weapon's keys stay in order
        // only if FireSeconds is beyond 0.66. The left hand has the same grasp in two keys because
        // Gesture needs at least two to blend between; it follows the pump throughout.
        if (hold.Mechanism == Mechanism.Pump)
            return Pumped(shot, 0.36f)
                .Weapon(
                    (0, shift * 0.4f, angles * 0.2f),
                    (0.04f, shift, angles),
                    (0.3f, still, new(-1, 0, 2)),
                    (0.48f, new(0, -0.006f, -0.012f), new(-3, -1, 7)),
                    (0.66f, new(0, 0, 0.008f), new(1, 0, 2)),
                    (end, still, still)
                )
                .Left((0, Pump(shot)), (end, Pump(shot)));
        // The clip starts with the recoil already begun, so that the shot is felt in the first
        // frame. With a kick of 1, a rifle's pitch goes from -0.9 to -4.5, then -2.7, then a small
        // 0.36 past rest, and ends at 0.
        shot.Weapon(
            (0, shift * 0.4f, angles * 0.2f),
            (0.035f, shift, angles),
            (end * 0.35f, shift * 0.35f, angles * 0.6f),
            (end * 0.7f, shift * -0.06f, angles * -0.08f),
            (end, still, still)
        );
        // A bolt stays shut here, as it is worked by a gesture of its own. Otherwise the action
        // starts 0.4 back, is fully back at 0.03 and shut at 0.1, unless the last round holds it
        // open.
        return hold.Mechanism == Mechanism.Bolt
            ? shot
            : shot.Action((0, 0.4f, 0), (0.03f, 1, 0), (0.1f, last ? 1 : 0, 0));
    }

    /// <summary>Up, back, forward, down, with the rifle rolled so that he sees it.</summary>
    public Gesture Bolt()
    {
        var (shift, angles) = (new Vector3(-0.03f, 0.022f, 0.05f), new Vector3(-3, -5, 24));
        // Lift and stroke never overlap: the handle is fully up at 0.15 before the bolt goes back,
        // and the bolt is fully forward at 0.53 before the handle comes down. A lift of 1 is 62
        // degrees, and a Back of 1 is hold.Stroke.
        var cycle = new Gesture(hold, "Bolt", 0.75f)
            .Weapon(
                (0, still, still),
                (0.12f, shift, angles),
                (0.28f, shift + new Vector3(0, 0.002f, -0.014f), angles + new Vector3(-2, 1, 3)),
                (0.54f, shift + new Vector3(0, 0, 0.008f), angles + new Vector3(1.5f, 0, -2)),
                (0.64f, shift * 0.7f, angles * 0.55f),
                (0.75f, still, still)
            )
            .Action((0.07f, 0, 0), (0.15f, 0, 1), (0.28f, 1, 1), (0.4f, 1, 1), (0.53f, 0, 1), (0.64f, 0, 0))
            .Sound(0.07f, "Wpn/Foley/Bolt");
        // The gesture needs its own variable, since OnBolt reads the handle's place from it. The
        // hand arrives at 0.07 and leaves at 0.64, exactly when the action starts and stops.
        return cycle.Right((0, Trigger), (0.07f, OnBolt(cycle)), (0.64f, OnBolt(cycle)), (0.74f, Trigger));
    }

    /// <summary>
    /// The time is ignored; the parameter is there so that the method can serve as a key's grasp.
    /// </summary>
    Grasp Trigger(float time) => hold.Trigger;

    Grasp Support(float time) => hold.Support;

    /// <summary>
    /// The gesture is read when the grasp is sampled, not when it is made, so the hand goes up,
    /// back, forward and down with the handle.
    /// </summary>
    static Func<float, Grasp> OnBolt(Gesture gesture) =>
        time => new Grasp(
            gesture.HandleAt(time) + new Vector3(0.012f, -0.024f, -0.012f),
            new(-0.15f, 0.3f, 1),
            new(-1, -0.1f, 0),
            new(-0.4f, 0.35f, 0.85f),
            Curl: 0.95f,
            Index: 0.7f
        );

    /// <summary>
    /// The gesture must have its action path by the time this is sampled, which Pumped sees to.
    /// With the action fully back, the hand is a whole stroke behind its normal support.
    /// </summary>
    Func<float, Grasp> Pump(Gesture gesture) => time => hold.Support.Moved(gesture.ActionWay!.Shift(time));

    /// <summary>
    /// Back in 0.12, a pause of 0.05, forward in 0.12: from 0.36 that gives 0.48, 0.53 and 0.65. It
    /// replaces an action path set earlier on the same gesture.
    /// </summary>
    static Gesture Pumped(Gesture gesture, float from) =>
        gesture
            .Action((from, 0, 0), (from + 0.12f, 1, 0), (from + 0.17f, 1, 0), (from + 0.29f, 0, 0))
            .Sound(from, "Wpn/Foley/Rack");
}
