using Ulvar;
using Vaskel.Content;
using static Vaskel.Content.Timeline;

namespace Vaskel.Bench.Anim;

public static class TimelineMeasures
{
    const int Tracks = 100;

    /// <summary>A whole frame in which a timeline moves its objects, against evaluating the same curves.</summary>
    public static Result A_hundred_moving_tracks()
    {
        using var engine = new Engine();
        var timeline = Build("Timeline", 10, [.. Enumerable.Range(0, Tracks).Select(_ => MakeTrack())]);
        engine.Step();
        var curves = timeline
            .Get<TimelineController>()!
            .threadAnimations.SelectMany(thread => thread.animationProperties)
            .SelectMany(property => property.curves)
            .Select(record => record.curve)
            .ToArray();

        var ours = Measures.Best(() => engine.Step(1 / 1000f), runs: 50_000);
        var time = 0f;
        var sum = 0f;
        var plain = Measures.Best(
            () =>
            {
                time += 1 / 1000f;
                foreach (var curve in curves)
                    sum += curve.Evaluate(time);
            },
            runs: 50_000
        );
        return new Result(ours, plain, Limit: 2);
    }

    static TimelineTrack MakeTrack() =>
        Track(new SceneObject("Track"))
            .Position((0, Vector3.Zero), (3, Vector3.One), (6, new(0, 3, 2)), (10, Vector3.Zero))
            .Angles((0, Vector3.Zero), (3, Vector3.One), (6, new(0, 3, 2)), (10, Vector3.Zero));
}
