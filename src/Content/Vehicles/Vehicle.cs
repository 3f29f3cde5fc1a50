using Ulvar;
using Vaskel.Content.Effects;

namespace Vaskel.Content.Vehicles;

/// <summary>
/// What all vehicles have in common: a body that follows a path and stops bullets, and a timeline that plays "Idle",
/// "Spiral" while one falls from the sky, and "Dead", which blows it up and leaves the wreck.
/// </summary>
/// <param name="Hull">What stops bullets, and remains as the wreck. Open windows let riders be shot.</param>
sealed record Vehicle(string Name, Shape Hull)
{
    const float Burning = 12; // seconds of the timeline
    const float Sinking = 0.6f; // seconds

    /// <summary>Parts that the explosion removes: wheels, rotors, lamps.</summary>
    public Part[] Trim { get; init; } = [];

    /// <summary>Marks for riders, each where his feet are.</summary>
    public Part[] Seats { get; init; } = [];

    /// <summary>Where it burns.</summary>
    public Vector3 Engine { get; init; }

    /// <summary>How many metres lower the wreck lies.</summary>
    public float Sinks { get; init; }

    public SceneObject Make()
    {
        // Riders hang from the body, so the timeline must never switch it off.
        var body = Build.Object(
            "Body",
            [Build.Object("Shell", [Hull, .. Trim]), Build.Solid(Hull), Build.MadeOf("Metal"), .. Seats]
        );
        var vehicle = Build.Object(
            Name,
            body,
            Build.Object(
                "Wreck",
                Hull.Painted(Charred).Turned(pitch: 2, roll: 6),
                Build.Solid(),
                Build.MadeOf("Metal")
            ),
            Build
                .Object(
                    "Fire",
                    Build.With<SoundOnAppearing>(heard => heard.sound = "Veh/Fire"),
                    Flames().Turned(pitch: -90),
                    Explosions.Smoke().Turned(pitch: -90).At(y: 1.3f)
                )
                .At(Engine - Vector3.UnitY * Sinks),
            Blast().Turned(pitch: -90).At(Engine),
            Build.Timeline(
                Burning,
                plays: "Idle",
                Timeline.Track("Body/Shell", to: 4),
                Timeline.Track("Fire", from: 2),
                Timeline.Track("Wreck", from: 4).Position((0, default), (Sinking, new(0, -Sinks, 0))),
                Timeline.Track("Explosion", from: 4, to: 9),
                Timeline.Range("Idle", 0, 1, TimelineRange.EndAction.Loop),
                Timeline.Range("Spiral", 2, 3, TimelineRange.EndAction.Loop),
                Timeline.Range("Dead", 4, Burning - 1, TimelineRange.EndAction.Pause)
            )
        );
        vehicle.Add<SplineFollower>().driftObject = vehicle.Transform.Find("Body")!.SceneObject;
        foreach (var later in (ReadOnlySpan<string>)["Fire", "Wreck", "Explosion"])
            vehicle.Transform.Find(later)!.SceneObject.Active = false;
        return vehicle;
    }

    static Colour Charred(Corner corner) =>
        Blend.Linear(
            new Colour(0.13f, 0.12f, 0.11f),
            Palette.Tin.Rusty.Lit(0.6f),
            MathF.Sin(Vector3.Dot(corner.Position, new(5, 3, 2)))
        );

    /// <summary>The timeline removes the blast, and may need it again.</summary>
    static SceneObject Blast()
    {
        var blast = Explosions.Blast();
        blast.Get<DestroyDelayed>()!.DestroyNow();
        return blast;
    }

    static SceneObject Flames() =>
        new Burst(0, new(0.6f, 1), new(1.6f, 3), new(1.1f, 1.8f), new Colour(1, 0.45f, 0.1f, 0.9f))
        {
            Picture = Burst.Cloud,
            Glows = true,
            Spread = 25,
            Rate = 30,
        }.Make("Flames");
}
