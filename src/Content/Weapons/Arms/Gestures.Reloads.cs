/*
 * Builds the reloads, which share a magazine change and differ in how the action is worked
 * afterwards. MagazineChange makes the gesture with the magazine's path and sounds, Presented
 * gives the weapon's keys up to just after the magazine is in, and Fetching gives those of the
 * left hand. Each reload adds its own later keys to these. The hands read the paths of magazine
 * and action from the same gesture when it is sampled, so those paths must be set by then.
 */
namespace Vaskel.Content.Weapons;

// The game stretches these gestures to the weapon's own time, and finds them by the endings of their names.
public sealed partial class Gestures
{
    /// <summary>
    /// Weapon and left hand take their last shared keys from this, 0.03 and 0.06 later, at 1.45 and
    /// 1.48. Keys that a reload adds have to come after those.
    /// </summary>
    const float Seated = 1.42f; // seconds until the full magazine is in

    /// <summary>With a round still in the chamber, he only has to change the magazine.</summary>
    public Gesture TacticalReload()
    {
        // Presented leaves the weapon tipped, so each reload must end with a key that brings it
        // back to rest.
        var reload = MagazineChange("Reload_TAC", 1.9f).Weapon([.. Presented(), (1.9f, still, still)]);
        return reload.Left([.. Fetching(reload), (1.8f, Support)]);
    }

    /// <summary>
    /// The four variants share the name "Reload" and so the same clip ending; only one of them
    /// exists for a given hold. A mechanism without a case of its own is charged by its handle.
    /// </summary>
    public Gesture Reload() =>
        hold.Mechanism switch
        {
            Mechanism.Bolt => ReloadAndBolt(),
            Mechanism.Pump => ReloadAndPump(),
            Mechanism.Slide => ReloadAndRelease(),
            _ => ReloadAndCharge(),
        };

    Gesture ReloadAndBolt()
    {
        // The same roll as in Bolt, so that working the bolt looks alike after a reload and after
        // a shot.
        var (shift, angles) = (new Vector3(-0.03f, 0.022f, 0.05f), new Vector3(-3, -5, 24));
        var reload = MagazineChange("Reload", 2.8f)
            .Weapon([
                .. Presented(),
                (2, shift, angles),
                (2.16f, shift + new Vector3(0, 0, -0.014f), angles * 1.1f),
                (2.44f, shift, angles * 0.9f),
                (2.8f, still, still),
            ])
            .Action((1.95f, 0, 0), (2.03f, 0, 1), (2.16f, 1, 1), (2.28f, 1, 1), (2.41f, 0, 1), (2.52f, 0, 0))
            .Sound(1.95f, "Wpn/Foley/Bolt");
        // The left hand is about 99% back on the fore-end when the right leaves the trigger at
        // 1.76, so the rifle is not left without a hand. The right reaches the handle 0.01 before
        // the bolt moves at 1.95, and stays 0.01 after it is shut at 2.52.
        return reload
            .Left([.. Fetching(reload), (1.78f, Support)])
            .Right((1.76f, Trigger), (1.94f, OnBolt(reload)), (2.53f, OnBolt(reload)), (2.74f, Trigger));
    }

    Gesture ReloadAndCharge()
    {
        // The roll is opposite in sign to the bolt's, as here the left hand works the handle while
        // the right stays on the trigger.
        var (shift, angles) = (new Vector3(-0.01f, 0.012f, 0.03f), new Vector3(-4, -9, -14));
        var reload = MagazineChange("Reload", 2.5f)
            .Weapon([
                .. Presented(),
                (1.78f, shift, angles),
                (1.94f, shift + new Vector3(0, 0, -0.016f), angles * 1.15f),
                (2.08f, shift + new Vector3(0, 0, 0.008f), angles * 0.8f),
                (2.5f, still, still),
            ])
            .Action((1.8f, 0, 0), (1.93f, 1, 0), (1.99f, 1, 0), (2.05f, 0, 0))
            .Sound(1.8f, "Wpn/Foley/Rack");
        // The hand travels back with the handle until 1.99. The next key freezes the handle's
        // place at that moment, when it is a full stroke back; had it used the running time, the
        // hand would be carried all the way forward with the action.
        return reload.Left([
            .. Fetching(reload),
            (1.78f, OnHandle),
            (1.99f, OnHandle),
            (2.12f, _ => OnHandle(1.99f).Loosened(new(-0.03f, -0.02f, 0))),
            (2.4f, Support),
        ]);

        // Only the place follows the handle; the directions of palm, fingers and thumb stay fixed
        // in the weapon's space.
        Grasp OnHandle(float time) =>
            new(
                reload.HandleAt(time) + new Vector3(-0.012f, -0.022f, -0.006f),
                new(0.2f, 0.35f, 1),
                new(1, 0, -0.1f),
                new(0.3f, 0.5f, 0.8f),
                Curl: 0.95f,
                Index: 0.8f
            );
    }

    Gesture ReloadAndPump()
    {
        // Pumped starts the stroke at 1.9, so the action is back at 2.02 and shut at 2.19. The
        // weapon's keys at 2.03 and 2.2 answer those two stops.
        var reload = Pumped(MagazineChange("Reload", 2.6f), 1.9f)
            .Weapon([
                .. Presented(),
                (1.85f, still, new(-3, -2, 4)),
                (2.03f, new(0, -0.006f, -0.014f), new(-5, -2, 8)),
                (2.2f, new(0, 0, 0.008f), new(1, 0, 2)),
                (2.6f, still, still),
            ]);
        // Pump is the last key, and after it the grasp is still worked out for the current time.
        // So the hand rides back and forth with the fore-end without further keys.
        return reload.Left([.. Fetching(reload), (1.82f, Pump(reload))]);
    }

    /// <summary>The slide of an empty pistol stays back until his thumb releases it.</summary>
    Gesture ReloadAndRelease()
    {
        // The first action key has the slide fully back, which is where Fire leaves it after the
        // last round. It shuts within 0.05, and the weapon tips forward by 1.8 in answer.
        var reload = MagazineChange("Reload", 2.1f)
            .Weapon([
                .. Presented(),
                (1.72f, new(-0.01f, 0.015f, 0), new(-6, -6, -8)),
                (1.8f, new(-0.006f, 0.006f, 0.012f), new(3, -3, -4)),
                (2.1f, still, still),
            ])
            .Action((1.72f, 1, 0), (1.77f, 0, 0))
            .Sound(1.72f, "Wpn/Foley/Slide");
        return reload.Left([.. Fetching(reload), (1.8f, Support)]);
    }

    /// <summary>The magazine goes down out of view, and comes back full.</summary>
    Gesture MagazineChange(string name, float length)
    {
        // The magazine must leave and enter the well along hold.MagazineWay, or it would cut
        // through the weapon. Only beyond the clear distance does it swing to the pouch.
        var (way, pouch) = (hold.MagazineWay, new Vector3(-0.05f, -0.42f, -0.16f));
        // For a pistol the magazine is 0.11 along its way at 0.5, returns to 0.12 at 1.18, is at
        // 0.077 by 1.3 and at 0 when seated.
        var clear = IsPistol ? 0.11f : 0.05f;
        return new Gesture(hold, name, length)
            .Magazine(
                (0.38f, still, still),
                (0.5f, way * clear, still),
                (0.76f, pouch, new(25, 0, -20)),
                (0.92f, pouch, new(-15, 0, -20)),
                (1.18f, way * (clear + 0.01f), new(-4, 0, -3)),
                (1.3f, way * clear * 0.7f, still),
                (Seated, still, still)
            )
            .Sound(0.36f, "Wpn/Foley/Mag_Out")
            .Sound(1.24f, "Wpn/Foley/Mag_In");
    }

    /// <summary>He tips the weapon so that the well faces his left hand. It gives as he pulls and pushes.</summary>
    (float, Vector3, Vector3)[] Presented()
    {
        var (shift, angles) = IsPistol
            ? (new Vector3(-0.02f, 0.07f, 0.02f), new Vector3(-24, -18, -26))
            : (new Vector3(-0.015f, 0.075f, 0.07f), new Vector3(-15, -20, -30));
        // The dip at 0.5 falls together with the magazine coming clear, and the rise of 0.012
        // comes just after it is seated, as the push reaches the weapon.
        return
        [
            (0, still, still),
            (0.34f, shift, angles),
            (0.5f, shift + new Vector3(0, -0.008f, 0), angles + new Vector3(2, 0, -2)),
            (0.85f, shift + new Vector3(0.004f, 0.002f, 0), angles + new Vector3(-1, 2, 2)),
            (1.32f, shift, angles),
            (Seated + 0.03f, shift + new Vector3(0.004f, 0.012f, 0), angles + new Vector3(-3, 0, 3)),
        ];
    }

    /// <summary>The left hand, from the fore-end to the magazine, and then with the magazine all the way.</summary>
    (float, Func<float, Grasp>)[] Fetching(Gesture reload)
    {
        // This grasp is in the magazine's own space, so one value serves for the whole trip.
        var held = new Grasp(
            hold.MagazineWay * hold.MagazineReach + new Vector3(-0.004f, -0.012f, 0.008f),
            new(0.15f, 0.45f, 0.9f),
            new(1, 0.1f, -0.15f),
            new(0.15f, 0.85f, 0.5f),
            Curl: 0.62f,
            Index: 0.5f
        );
        // The hand comes near half open at 0.2 and is closed by 0.35, before the magazine starts
        // to move at 0.38. It lets go only after the magazine is seated.
        return
        [
            (0.04f, Support),
            (0.2f, time => OnMagazine(time).Loosened(new(-0.025f, -0.02f, 0.03f))),
            (0.35f, OnMagazine),
            (Seated + 0.06f, OnMagazine),
        ];

        // The magazine's pose is applied first and the well's place added after, because the path
        // turns the magazine about its own origin. The weapon's movement is added later, in
        // Gesture.At.
        Grasp OnMagazine(float time) => held.On(reload.MagazineWay!.At(time)).Moved(hold.MagazineWell);
    }
}
