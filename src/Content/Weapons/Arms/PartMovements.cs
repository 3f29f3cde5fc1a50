/*
 * Turns a Hold into switched-off template objects, one for each state of the weapon's parts. For
 * takes the gestures of that hold and uses from each one only the ways of the magazine and of the
 * action. Resting makes a state with one still part, Of makes one with a timeline, and both end in
 * Root, which names the object. For is an iterator: nothing is built until it is enumerated, and
 * each enumeration builds new objects.
 */
using static WeaponAnimRoot;
using static WeaponAnimRoot.WeaponAnimTypeID;

namespace Vaskel.Content.Weapons;

/// <summary>How a weapon's magazine and its bolt, slide or pump move in each state of the arms.</summary>
public static class PartMovements
{
    const float KeysASecond = 60;

    /// <summary>Templates, named by the keys that the game asks for.</summary>
    public static IEnumerable<SceneObject> For(Hold hold)
    {
        var gestures = new Gestures(hold);
        yield return Resting(MagazineIdle, WeaponAnimComponentID.Magazine, back: 0);
        yield return Of(MagazineReload, gestures.Reload());
        yield return Of(MagazineReloadTac, gestures.TacticalReload());
        switch (hold.Mechanism)
        {
            case Mechanism.Bolt:
                yield return Resting(BoltIdle, hold.ActionID, back: 0);
                yield return Of(BoltAction, gestures.Bolt());
                break;
            case Mechanism.SelfLoading:
                yield return Resting(ChargeIdle, hold.ActionID, back: 0);
                yield return Of(ChargeFire, gestures.Fire());
                break;
            // Slide and pump share these states, since ActionID is Slider for both.
            default:
                yield return Resting(SlideIdle, hold.ActionID, back: 0);
                // An empty pistol's slide stays back by its Stroke, 0.035; a pump rests at 0, as
                // it does when loaded.
                yield return Resting(
                    SlideIdleEmpty,
                    hold.ActionID,
                    back: hold.Mechanism == Mechanism.Slide ? hold.Stroke : 0
                );
                yield return Of(SlideFire, gestures.Fire());
                yield return Of(SlideFireEmpty, gestures.Fire(last: true));
                break;
        }

        SceneObject Resting(WeaponAnimTypeID type, WeaponAnimComponentID part, float back) =>
            Root(type, Source(part).At(z: -back));

        SceneObject Of(WeaponAnimTypeID type, Gesture gesture)
        {
            (WeaponAnimComponentID Part, Way? Way)[] parts =
            [
                (WeaponAnimComponentID.Magazine, gesture.MagazineWay),
                (hold.ActionID, gesture.ActionWay),
            ];
            // A part without a way in this gesture gets neither a source nor a track.
            var moved = parts.Where(part => part.Way != null).ToList();
            // The parts run a frame ahead of the arms, and a state fades out after its end.
            var seconds = gesture.Length + 0.3f;
            // Each track bears the name that Source gives to the part's object, so the two have to
            // change together.
            var tracks = moved.Select(part =>
                Timeline
                    .Track($"{part.Part}")
                    .Position(Keys(part.Way!.Shift, seconds))
                    .Angles(Keys(part.Way.Angles, seconds))
            );
            return Root(type, [.. moved.Select(part => (Part)Source(part.Part)), Build.Timeline(seconds, [.. tracks])]);
        }

        SceneObject Root(WeaponAnimTypeID type, params Part[] parts)
        {
            var root = Build.Object(
                Key(hold.Name, type),
                [Build.With<WeaponAnimRoot>(movement => movement.animTypeID = type), .. parts]
            );
            root.Active = false;
            return root;
        }
    }

    static SceneObject Source(WeaponAnimComponentID part) =>
        Build.Object($"{part}", Build.With<WeaponAnimSource>(source => source.animComponentID = part));

    /// <summary>Leaves out needless keys: a value that doesn't change needs only two.</summary>
    static (float, Vector3)[] Keys(Func<float, Vector3> value, float seconds)
    {
        // The end counts as a sample too: 0.5 seconds give 31, from 0 to 30/60.
        var all = Enumerable
            .Range(0, (int)(seconds * KeysASecond) + 1)
            .Select(i => (Time: i / KeysASecond, Value: value(i / KeysASecond)))
            .ToArray();
        // A key stays if any of the two before or after it differs, so still keys remain on both
        // sides of a movement and it doesn't begin early. If a value first changes at sample 11,
        // samples 9 and 10 stay and 8 goes. The first and last two always stay, which also keeps
        // the slice within the array; of 31 equal samples, 0, 1, 29 and 30 remain.
        return
        [
            .. all.Where(
                (key, i) =>
                    i < 2 || i >= all.Length - 2 || all[(i - 2)..(i + 3)].Any(near => !near.Value.IsNear(key.Value))
            ),
        ];
    }
}
