using Ulvar;

namespace Vaskel.Content.Cameras;

/// <summary>
/// The film of the killing shot, in one take: the bullet flies from the muzzle past the camera, which then chases it
/// over the land and draws aside as it creeps the last metres. The victim is flung back, and while he falls the camera
/// sinks, draws back and goes round him: the last picture has him low in front, and behind him the land that the shot
/// came from.
/// </summary>
/// <remarks>
/// All of it is planned in the viewer's seconds. The timeline's time is the distance that the bullet has flown, so the
/// plan is sampled closely, and each sample is put where the bullet is then.
/// </remarks>
public static class BulletFilm
{
    public const string Name = "Camera01";

    /// <summary>Seconds until the bullet strikes.</summary>
    public const float Flight = 3.4f;

    /// <summary>Seconds until the world runs as usual again.</summary>
    public const float Length = Flight + 3;

    const float PlannedFlight = 0.15f; // of the bullet's own seconds
    const int SamplesASecond = 40;
    const float SlowestBullet = 0.0001f; // the timeline would never go on from a standstill

    // How far the bullet flies each second, roughly: the values are scaled so that it arrives on time.
    static readonly KeyframeCurve haste = KeyframeCurve.Linear([
        .. new (float At, float Share)[]
        {
            (0, 0.002f),
            (0.6f, 0.006f),
            (0.85f, 0.05f),
            (1.15f, 0.65f),
            (1.8f, 0.85f),
            (2.15f, 0.33f),
            (2.55f, 0.05f),
            (2.95f, 0.011f),
            (Flight, 0.004f),
            (Flight + 0.1f, 0.2f), // a bullet that hasn't struck by now is soon past
        }.Select(static key => (key.At, MathF.Log(key.Share))),
    ]);

    // Degrees round from behind the bullet to its right and up, metres from it, the lens, and how many metres ahead of
    // it the camera looks.
    static readonly Stand[] stands =
    [
        new(At: 0, Round: 148, Up: 4, Away: 0.75f, Lens: 42, Lead: -0.1f),
        new(At: 0.6f, Round: 136, Up: 5, Away: 0.38f, Lens: 40, Lead: -0.06f),
        new(At: 1.05f, Round: 84, Up: 8, Away: 0.24f, Lens: 44, Lead: -0.04f),
        new(At: 1.55f, Round: 26, Up: 11, Away: 0.3f, Lens: 60, Lead: 0.06f),
        new(At: 2.2f, Round: 13, Up: 8, Away: 0.36f, Lens: 54, Lead: 0.22f),
        new(At: 2.8f, Round: 20, Up: 6, Away: 0.75f, Lens: 48, Lead: 0.25f),
        new(At: Flight, Round: 48, Up: 4, Away: 1.9f, Lens: 46, Lead: 0),
        new(At: Flight + 0.8f, Round: 82, Up: -3, Away: 3, Lens: 44, Lead: 0),
        new(At: Flight + 1.9f, Round: 130, Up: -4, Away: 4, Lens: 44, Lead: 0),
        new(At: Length, Round: 158, Up: -4, Away: 4.3f, Lens: 44, Lead: 0),
    ];

    // Seconds after the impact, and how far the world's time has returned to normal, in percent: the victim is flung back
    // at once, then seems to hang in the air and falls at leisure, and the last picture has him at rest.
    static readonly KeyframeCurve thaw = KeyframeCurve.Linear(
        (0, 0),
        (0.02f, 90),
        (0.18f, 90),
        (0.26f, 5),
        (0.9f, 6),
        (1.5f, 28),
        (2.1f, 70),
        (2.6f, 100)
    );

    readonly record struct Stand(float At, float Round, float Up, float Away, float Lens, float Lead);

    /// <param name="Second">The viewer's time.</param>
    /// <param name="Time">The timeline's time.</param>
    /// <param name="Rate">The speed of the bullet's time.</param>
    readonly record struct Sample(float Second, float Time, float Rate);

    public static SceneObject Make()
    {
        var samples = Samples();
        var path = new Path();
        var film = Build.Object(
            Name,
            Build.With<TimeModifier>(static clock => clock.InheritMethod = TimeModifier.InheritMethods.Managed),
            Build.Object("Camera", Build.With<ProjectileCameraTransform>(), Build.With<CameraFOVProxy>()),
            Build.Mark("Camera, lowered"),
            Build.Object("Turn to the victim", Build.With<ProjectileCameraInterp>()),
            Build.Object(
                "Jolt",
                Build.With<ProjectileCameraShake>(static jolt => jolt.shakeMagnitude = new Vector3(0.03f))
            ),
            Channel(GameTimeManager.projectileTimeContextID, SlowestBullet, 1),
            Channel(GameTimeManager.impactCameraTimeContextID, 0, PlannedFlight / Flight),
            Channel(GameTimeManager.projectileVFXTimeContextID, 0, 0.1f),
            Channel(GameTimeManager.globalTimeContextID, 0, 1, afterImpact: 0.09f),
            Build.Timeline(
                Length,
                Timeline
                    .Track("Camera")
                    .Position(Keys(path.Place))
                    .Angles(Keys(path.Angles))
                    .Value<CameraFOVProxy>(nameof(CameraFOVProxy.FOV), Keys(path.Lens.Evaluate)),
                Timeline
                    .Track("Camera, lowered")
                    .Position(Keys(second => path.Place(second) - Vector3.UnitY * ProjectileCameraTimeline.Lift))
                    .Angles(Keys(path.Angles)),
                Timeline.Track("Turn to the victim", Flight, Flight + 0.9f),
                Timeline
                    .Track("Jolt", Flight)
                    .Value<ProjectileCameraShake>(nameof(ProjectileCameraShake.shakeScale), (0, 1), (0.3f, 0)),
                Rate(
                    GameTimeManager.projectileTimeContextID,
                    [.. samples.Select(static sample => (sample.Time, (sample.Rate - SlowestBullet) * 100))]
                ),
                Timeline.Track(GameTimeManager.impactCameraTimeContextID, Flight),
                Rate(
                    GameTimeManager.globalTimeContextID,
                    [.. samples.Select(static sample => (sample.Time, thaw.Evaluate(sample.Second - Flight)))]
                ),
                Timeline.Event("ImpactMarker", Flight - 0.002f)
            )
        );
        var turn = film.GetBelow<ProjectileCameraInterp>(includeInactive: true)!;
        (turn.interpFrom, turn.interpTo) = (Thread("Camera"), Thread("Camera, lowered"));
        (turn.interpSpaceFrom, turn.interpSpaceTo) = ("Flight", "Ground");
        return film;

        (float, T)[] Keys<T>(Func<float, T> value) =>
            [.. samples.Select(sample => (sample.Time, value(sample.Second)))];

        TimelineThread? Thread(string name) => film.Transform.Find(name)!.Get<TimelineThread>();
    }

    /// <summary>The film in the form that the bullet camera needs, once a copy of it stands in the rig.</summary>
    public static ProjectileCameraTimelineAsset AssetIn(SceneObject rig) =>
        new()
        {
            name = Name,
            timelineController = rig.Transform.Find(Name)!.Get<TimelineController>(),
            plannedFlight = PlannedFlight,
        };

    /// <summary>The impact is at the same time for viewer and timeline; from there on they run together.</summary>
    static List<Sample> Samples()
    {
        var seconds = Enumerable
            .Range(0, (int)(Length * SamplesASecond) + 1)
            .Select(static i => (float)i / SamplesASecond)
            .ToList();
        var whole = seconds.Where(static second => second < Flight).Sum(Haste) / SamplesASecond;
        var samples = new List<Sample>();
        var way = 0f;
        foreach (var second in seconds)
        {
            var share = Haste(second) / whole;
            samples.Add(new Sample(second, second < Flight ? way * Flight : second, share * PlannedFlight));
            way += share / SamplesASecond;
        }
        return samples;

        static float Haste(float second) => MathF.Exp(haste.Evaluate(second));
    }

    static SceneObject Channel(string name, float least, float most, float afterImpact = 0) =>
        Build.Object(
            name,
            Build.With<ProjectileCameraTime>(time =>
            {
                (time.context, time.minTimeScale, time.maxTimeScale) = (name, least, most);
                (time.changeMinScaleOnHit, time.minTimeScalePostHit) = (afterImpact > 0, afterImpact);
            })
        );

    static TimelineTrack Rate(string channel, (float, float)[] percent) =>
        Timeline.Track(channel).Value<ProjectileCameraTime>(nameof(ProjectileCameraTime.timeScalePercent), percent);

    /// <summary>Smooth lines through the stands.</summary>
    sealed class Path
    {
        readonly KeyframeCurve round = Through(static stand => stand.Round);
        readonly KeyframeCurve up = Through(static stand => stand.Up);
        readonly KeyframeCurve away = Through(static stand => MathF.Log(stand.Away));
        readonly KeyframeCurve lead = Through(static stand => stand.Lead);

        public KeyframeCurve Lens { get; } = Through(static stand => stand.Lens);

        public Vector3 Place(float second) =>
            Vector3.Transform(
                -Vector3.UnitZ * MathF.Exp(away.Evaluate(second)),
                Rotation.FromEulerAngles(up.Evaluate(second), -round.Evaluate(second), 0)
            );

        /// <summary>The camera keeps to the bullet's right, so its yaw never passes a half turn.</summary>
        public Vector3 Angles(float second)
        {
            var sight = (Vector3.UnitZ * lead.Evaluate(second) - Place(second)).Normalised();
            return new Vector3(-MathF.Asin(sight.Y), MathF.Atan2(sight.X, sight.Z), 0) * (180 / MathF.PI);
        }

        static KeyframeCurve Through(Func<Stand, float> value)
        {
            var curve = new KeyframeCurve();
            foreach (var stand in stands)
                curve.AddKey(stand.At, value(stand));
            for (var i = 1; i < stands.Length - 1; i++)
                curve.SmoothTangents(i, weight: 0);
            return curve;
        }
    }
}
