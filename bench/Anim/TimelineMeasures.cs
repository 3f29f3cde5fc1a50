using Ulvar;
using Vaskel.Content;
using static Vaskel.Content.Timeline;

namespace Vaskel.Bench.Anim;

public static class TimelineMeasures
{
    const int Tracks = 100;
    const float Step = 1 / 10_000f;

    /// <summary>A whole frame in which a timeline moves and stretches its objects, against evaluating the same curves.</summary>
    public static Result A_hundred_tracks()
    {
        using var engine = new Engine();
        Part[] items = [.. Enumerable.Range(0, Tracks).Select(i => (Part)Build.Object($"Item {i}"))];
        TimelinePart[] tracks = [.. Enumerable.Range(0, Tracks).Select(i => MakeTrack($"Item {i}"))];
        var timeline = Build.Object("Timeline", [.. items, Build.Timeline(10, tracks)]).Copy();
        var curves = timeline
            .Get<TimelineController>()!
            .threadAnimations.SelectMany(thread => thread.animationProperties)
            .SelectMany(property => property.curves)
            .Select(record => record.curve)
            .ToArray();
        var time = 0f;
        var sum = 0f;
        return Measures.Compare(() => engine.Step(Step), EvaluateCurves, limit: 2, runs: 3000);

        void EvaluateCurves()
        {
            time += Step;
            foreach (var curve in curves)
                sum += curve.Evaluate(time);
        }
    }

    static TimelineTrack MakeTrack(string item) =>
        Track(item)
            .Position((0, Vector3.Zero), (3, Vector3.One), (6, new(0, 3, 2)), (10, Vector3.Zero))
            .Scale((0, Vector3.Zero), (3, Vector3.One), (6, new(0, 3, 2)), (10, Vector3.Zero));
}
