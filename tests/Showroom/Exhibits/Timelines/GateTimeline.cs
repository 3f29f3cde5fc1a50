using Ulvar;
using Vaskel.Content;
using static Vaskel.Content.Timeline;

namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// One timeline with three ranges, played by three copies: the first is opening, the second shakes in a gust over and over,
/// the third stands at the end of its last range.
/// </summary>
public sealed class GateTimeline : Exhibit
{
    static readonly Colour wood = new(0.55f, 0.38f, 0.24f);
    static readonly Colour iron = new(0.3f, 0.32f, 0.36f);

    readonly List<TimelineController> gates = [];
    Material? plain;

    public override Vector3 Centre => new(0, 1.1f, 0);

    public override float Distance => 9.5f;

    public override (float Up, float Round) Angle => (18, 200);

    public override int Frames => 60;

    public override void Build()
    {
        plain = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 0), new(12, 0.2f, 6), new Colour(0.62f, 0.58f, 0.48f)).Show("Floor", plain);
        foreach (var (x, range) in new[] { (-3.6f, "Open"), (0f, "Gust"), (3.6f, "Shut") })
        {
            var gate = Gate(range);
            gate.Transform.LocalPosition = new Vector3(x, 0, 0);
            gates.Add(gate.Get<TimelineController>()!);
        }
    }

    SceneObject Gate(string plays) =>
        Timeline.Build(
            "Gate",
            seconds: 8,
            plays,
            Range("Open", 0, 2, TimelineRange.EndAction.Pause),
            Range("Gust", 3, 4, TimelineRange.EndAction.Loop),
            Range("Shut", 5, 5.5f, TimelineRange.EndAction.Pause),
            Track(Frame()),
            Track(Leaf())
                .Angles(
                    (0, default),
                    (2, new(0, -100, 0)),
                    (3, new(0, -60, 0)),
                    (3.5f, new(0, -75, 0)),
                    (4, new(0, -60, 0)),
                    (5, new(0, -60, 0)),
                    (5.5f, default)
                ),
            Track(Lamp(), from: 5.4f).Scale((0, new(0.2f)), (0.08f, Vector3.One))
        );

    SceneObject Frame() =>
        new Shapes()
            .Box(new(-1.1f, 1.1f, 0), new(0.2f, 2.2f, 0.25f), iron)
            .Box(new(1.1f, 1.1f, 0), new(0.2f, 2.2f, 0.25f), iron)
            .Box(new(0, 2.3f, 0), new(2.4f, 0.2f, 0.25f), iron)
            .Show("Frame", plain!)
            .SceneObject;

    SceneObject Leaf()
    {
        var leaf = new Shapes().Box(new(0.95f, 1, 0), new(1.9f, 2, 0.1f), wood).Show("Leaf", plain!).SceneObject;
        leaf.Transform.LocalPosition = new Vector3(-0.95f, 0.05f, 0);
        return leaf;
    }

    SceneObject Lamp()
    {
        var lamp = new Shapes().Ball(Vector3.Zero, 0.22f, 10, new Colour(0.95f, 0.75f, 0.3f)).Show("Lamp", plain!);
        lamp.Transform.LocalPosition = new Vector3(0, 2.7f, 0);
        return lamp.SceneObject;
    }

    public override string? FindFault(Picture picture)
    {
        var times = string.Join(", ", gates.Select(gate => $"{gate.ActiveRange?.identifier} {gate.Time:0.00}"));
        return gates is [{ Time: > 0.9f and < 1.1f }, { Time: >= 3 and < 4 }, { Time: 5.5f }]
            ? null
            : $"The gates stand at {times}";
    }
}
