using Ulvar;
using static Ulvar.TimelineRange;

namespace Vaskel.Content.Screens;

// Timelines of screens. Their moves name elements, wherever those are, and switch nothing on or off. Keys are seconds
// on the timeline and values; each stretch between two keys eases out. Two keys at nearly the same time make a jump.
public static partial class Kit
{
    /// <summary>Gives an element a timeline that runs in real time, even in a pause.</summary>
    /// <param name="plays">The range that begins when the element is switched on; null to play all.</param>
    public static T Animated<T>(
        this T element,
        out TimelineController timeline,
        float seconds,
        string? plays,
        params TimelinePart[] parts
    )
        where T : UIElement
    {
        var clock = element.SceneObject.GetOrAdd<TimeModifier>();
        (clock.deltaTimeMode, clock.InheritMethod) = (
            TimeModifier.DeltaTimeModes.Realtime,
            TimeModifier.InheritMethods.Local
        );
        timeline = Timeline.AddTo(element.SceneObject, seconds, plays, parts);
        return element;
    }

    /// <summary>Moves an element away from its place, y down.</summary>
    public static TimelinePart Slides(UIElement element, params (float Time, float X, float Y)[] keys) =>
        new Move(
            element,
            nameof(element.Offset),
            [.. keys.Select(key => (key.Time, key.X))],
            [.. keys.Select(key => (key.Time, key.Y))]
        );

    public static TimelinePart Grows(UIElement element, params (float Time, float Scale)[] keys) =>
        new Move(element, nameof(element.Scale), keys, keys);

    /// <summary>Fades an element with its content. Elements that fade by themselves mustn't be nested.</summary>
    public static TimelinePart Fades(UIElement element, params (float Time, float Opacity)[] keys) =>
        new Move(element.SceneObject.GetOrAdd<UIOpacity>(), nameof(UIOpacity.Opacity), keys);

    /// <summary>Changes any number of any component, such as an angle or a fill amount.</summary>
    public static TimelinePart Changes(Component owner, string member, params (float Time, float Value)[] keys) =>
        new Move(owner, member, keys);

    /// <summary>Sets each number of a value by a function of the time, for moves that don't simply ease out.</summary>
    public static TimelinePart Follows(Component owner, string member, params Func<float, float>[] numbers) =>
        new Course(owner, member, numbers);

    /// <summary>The cover between two screens, with the ranges and events that the menus play and wait for.</summary>
    public static UIGrid Transition(string name, Colour ink)
    {
        // Covered until the first second, then open from the first to the second, then covered again.
        const float opens = 1,
            closes = 2;
        const float opening = Motion.Usual,
            closing = Motion.Quick,
            clear = 0.75f * opening, // easing out, the cover has only a sixtieth of itself left by then
            rest = 0.03f;
        return Pile(
                Holder(Fill(ink).To(out var cover))
                    .Named("Timeline Controller")
                    .Animated(
                        out _,
                        seconds: 3,
                        plays: "Pause",
                        Fades(cover, (opens, 1), (opens + opening, 0), (closes, 0), (closes + closing, 1)),
                        Timeline.Range("Pause", 0, opens / 2, EndAction.Pause),
                        Timeline.Range("TransitionIn", opens, opens + opening + rest, EndAction.Pause),
                        Timeline.Event("OnTransitionInEnd", opens + clear),
                        Timeline.Range("TransitionOut", closes, closes + closing + rest, EndAction.Pause),
                        Timeline.Event("OnTransitionOutEnd", closes + closing)
                    )
            )
            .Named(name)
            .Hidden();
    }

    /// <summary>A value of a component, with the keys of each of its numbers.</summary>
    sealed class Move(Component owner, string member, params (float Time, float Value)[][] numbers) : TimelinePart
    {
        internal override void AddTo(TimelineController timeline) =>
            Animate(timeline, owner, member, numbers.Select(EasingOut));

        // The cubic ease leaves a key at three times the mean speed, and arrives at rest.
        static KeyframeCurve EasingOut((float Time, float Value)[] keys) =>
            new([
                .. keys.Zip(
                    keys.Skip(1),
                    (key, next) =>
                        new Keyframe(key.Time, key.Value, 0, 3 * (next.Value - key.Value) / (next.Time - key.Time))
                ),
                new Keyframe(keys[^1].Time, keys[^1].Value),
            ]);
    }

    sealed class Course(Component owner, string member, Func<float, float>[] numbers) : TimelinePart
    {
        const int KeysASecond = 60;

        internal override void AddTo(TimelineController timeline)
        {
            var times = Enumerable
                .Range(0, (int)(timeline.endTime * KeysASecond) + 1)
                .Select(key => (float)key / KeysASecond);
            var curves = numbers.Select(number =>
                KeyframeCurve.Linear([.. times.Select(time => (time, number(time)))])
            );
            Animate(timeline, owner, member, curves);
        }
    }
}
