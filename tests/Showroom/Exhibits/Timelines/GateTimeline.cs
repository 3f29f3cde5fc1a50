using Ulvar;
using Vaskel.Content;
using static Vaskel.Content.Palette;
using static Vaskel.Content.Timeline;

namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// One timeline with three ranges, played by three copies: the first is opening, the second shakes in a gust over and over,
/// the third stands at the end of its last range. The strip before each gate is the timeline with its ranges, and the white
/// pin is where it has got to.
/// </summary>
public sealed class GateTimeline : Exhibit
{
    const float Seconds = 6;
    const float StripLength = 3;

    readonly List<TimelineController> gates = [];

    public override Vector3 Centre => new(0, 1.1f, 0);

    public override float Distance => 9;

    public override (float Up, float Round) Angle => (22, 190);

    public override int Frames => 60;

    public override void Build()
    {
        Content.Build.Object("Floor", Content.Build.Box(12, 0.2f, 6, Stone.Light).At(y: -0.2f)).Copy();
        foreach (var (x, range) in new[] { (3.6f, "Open"), (0f, "Gust"), (-3.6f, "Shut") })
        {
            var gate = Gate(range).Copy(new Vector3(x, 0, 0), Quaternion.Identity);
            gates.Add(gate.Get<TimelineController>()!);
        }
    }

    static SceneObject Gate(string plays) =>
        Content.Build.Object(
            "Gate",
            Content.Build.Box(0.2f, 2.2f, 0.25f, Steel.Plain).At(x: -1.1f),
            Content.Build.Box(0.2f, 2.2f, 0.25f, Steel.Plain).At(x: 1.1f),
            Content.Build.Box(2.4f, 0.2f, 0.25f, Steel.Plain).At(y: 2.2f),
            Content.Build.Object("Leaf", Content.Build.Box(1.9f, 2, 0.1f, Wood.Dark).At(x: 0.95f)).At(-0.95f, 0.05f),
            Content.Build.Object("Lamp", Content.Build.Ball(0.22f, Plaster.Ochre)).At(y: 2.5f),
            Stretch(0, Seconds, Steel.Plain, height: 0.02f),
            Stretch(0, 2, Plaster.Rose),
            Stretch(3, 4, Plaster.Rose),
            Stretch(5, 5.5f, Plaster.Rose),
            Content.Build.Object("Pin", Content.Build.Box(0.06f, 0.4f, 0.06f, Plaster.White)),
            Content.Build.Timeline(
                Seconds,
                plays,
                Range("Open", 0, 2, TimelineRange.EndAction.Pause),
                Range("Gust", 3, 4, TimelineRange.EndAction.Loop),
                Range("Shut", 5, 5.5f, TimelineRange.EndAction.Pause),
                Track("Leaf")
                    .Angles(
                        (0, default),
                        (2, new(0, -100, 0)),
                        (3, new(0, -60, 0)),
                        (3.5f, new(0, -75, 0)),
                        (4, new(0, -60, 0)),
                        (5, new(0, -60, 0)),
                        (5.5f, default)
                    ),
                // Keys beyond both ends keep it from slowing down there.
                Track("Pin").Position(PinAt(-1), PinAt(0), PinAt(Seconds), PinAt(Seconds + 1)),
                Track("Lamp", from: 5.4f).Scale((0, new(0.2f)), (0.08f, Vector3.One))
            )
        );

    static Part Stretch(float from, float to, Colour colour, float height = 0.06f)
    {
        var middle = OnStrip((from + to) / 2);
        return Content.Build.Box((to - from) / Seconds * StripLength, height, 0.3f, colour).At(middle.X, 0, middle.Z);
    }

    static (float, Vector3) PinAt(float time) => (time, OnStrip(time));

    // The visitor looks against z, so that x runs to the left.
    static Vector3 OnStrip(float time) => new((0.5f - time / Seconds) * StripLength, 0, 2.4f);

    public override string? FindFault(Picture picture)
    {
        var times = string.Join(", ", gates.Select(gate => $"{gate.ActiveRange?.identifier} {gate.Time:0.00}"));
        return gates is [{ Time: > 0.8f and < 1.1f }, { Time: >= 3 and < 4 }, { Time: 5.5f }]
            ? null
            : $"The gates stand at {times}";
    }
}
