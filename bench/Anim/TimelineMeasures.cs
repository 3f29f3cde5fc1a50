/*
 * Measures engine steps in which one timeline drives a hundred objects, for time against a bare
 * loop over the same curves, and for allocation. Play builds the objects and the timeline with a
 * position and an angle track for each, and the time measure then takes the curves out of the
 * built controller, so both sides evaluate the same keys.
 */
using Ulvar;
using Vaskel.Content;
using static Vaskel.Content.Timeline;

namespace Vaskel.Bench.Anim;

public static class TimelineMeasures
{
    const int Tracks = 100;
    /// <summary>
    /// Small enough to stay within the timeline: 3000 runs of 20 repeats, the default of Compare,
    /// are 60,000 steps or 6 of its 10 seconds.
    /// </summary>
    const float Step = 1 / 10_000f;

    /// <summary>A whole frame in which a timeline moves and turns its objects, against working out the same in a loop.</summary>
    public static Result A_hundred_tracks()
    {
        using var engine = new Engine();
        var timeline = Play();
        KeyframeCurve[][] curves =
        [
            .. timeline
                .Get<TimelineController>()!
                .threadAnimations.SelectMany(thread => thread.animationProperties)
                .Select(property => Array.ConvertAll(property.curves, record => record.curve)),
        ];
        var time = 0f;
        var position = Vector3.Zero;
        var rotation = Quaternion.Identity;
        return Measures.Compare(() => engine.Step(Step), EvaluateCurves, limit: 2, runs: 3000);

        void EvaluateCurves()
        {
            time += Step;
            // Properties come in pairs, position before angles, as MakeTrack adds them: curves[0]
            // moves the first object and curves[1] turns it. Another order there would mix them up
            // here.
            for (var i = 0; i < curves.Length; i += 2)
            {
                position += Evaluate(curves[i]);
                rotation = Rotation.FromEulerAngles(Evaluate(curves[i + 1]));
            }
        }

        Vector3 Evaluate(KeyframeCurve[] parts) =>
            new(parts[0].Evaluate(time), parts[1].Evaluate(time), parts[2].Evaluate(time));
    }

    public static Result Allocation_of_a_hundred_tracks()
    {
        using var engine = new Engine();
        Play();
        return Result.NoBytes(Measures.Allocated(() => engine.Step(Step)));
    }

    static SceneObject Play()
    {
        // The names must be the same as those given to the tracks below, which refer to their
        // objects by name.
        Part[] items = [.. Enumerable.Range(0, Tracks).Select(i => (Part)Build.Object($"Item {i}"))];
        TimelinePart[] tracks = [.. Enumerable.Range(0, Tracks).Select(i => MakeTrack($"Item {i}"))];
        return Build.Object("Timeline", [.. items, Build.Timeline(10, tracks)]).Copy();
    }

    static TimelineTrack MakeTrack(string item) =>
        Track(item)
            .Position((0, Vector3.Zero), (3, Vector3.One), (6, new(0, 3, 2)), (10, Vector3.Zero))
            .Angles((0, Vector3.Zero), (3, new(30, 90, 0)), (6, new(0, 180, 45)), (10, Vector3.Zero));
}
