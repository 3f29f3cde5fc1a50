using Ulvar;
using static Vaskel.Content.Scenarios.Scenario;

namespace Vaskel.Content.Scenarios;

/// <summary>A film, during which the player only watches. A click skips a flight of the camera.</summary>
/// <param name="film">The name of its <see cref="Flight"/> or <see cref="Ending"/> in the level.</param>
public sealed class Cutscene(string film) : ScenarioPart
{
    /// <summary>Metres from the player's place to his eyes.</summary>
    public const float EyeHeight = 1.6f;

    const string Eye = "Eye";
    const string Waiting = "Inactive";
    const string Whole = "Range";
    const string Skipped = "skip";
    const float Rest = 0.2f; // seconds at each end of the timeline in which nothing happens

    string Marker => NameOf(film);

    public Effect Play => new(Marker, $"CUTSCENE_AWAKE:{Eye},false,false,false,false|LEVEL_HUDSHOW:false");

    /// <summary>Whom the player looks at afterwards; if null, he looks the way that his place faces.</summary>
    public Figure? EndsOn { get; init; }

    /// <summary>Comes when the cutscene ends or is skipped.</summary>
    public Cue IsOver => new(Marker, "GO");

    /// <summary>What a level needs for a cutscene of this name.</summary>
    /// <param name="views">Where the camera is at each time, from 0 on, and what it looks at.</param>
    public static SceneObject Flight(string film, params (float Time, Vector3 From, Vector3 At)[] views)
    {
        var end = views[^1].Time + Rest;
        var yaw = Bearing.Yaw(views[0].At - views[0].From);
        return Build.Object(
            NameOf(film),
            Build.Object(Eye, Build.With<CameraGameCutscene>(values => values.fov = 40)),
            Build.Timeline(
                end + 2 * Rest,
                plays: Waiting,
                Timeline
                    .Track(Eye)
                    .Position([.. views.Select(view => (view.Time + Rest, view.From))])
                    .Angles([.. views.Select(view => (view.Time + Rest, Towards(view.From, view.At)))]),
                Timeline.Range(Waiting, 0, Rest / 2, TimelineRange.EndAction.Pause),
                Timeline.Range(Whole, Rest, end),
                Timeline.Range(Skipped, end, end + Rest)
            ),
            Build.With<TimelineEventHandlerVaskel>(handler =>
                (handler.killCutsceneOnRangeEndList, handler.messageOnRangeEnd) = ([Whole, Skipped], true)
            )
        );

        // From one view to the next the camera turns the short way round.
        Vector3 Towards(Vector3 from, Vector3 at)
        {
            var view = new Place(from).LookingAt(at);
            return new(view.Pitch, yaw += Angles.Turn(yaw, view.Facing), 0);
        }
    }

    /// <summary>What a level needs for a cutscene that goes on until the mission is over.</summary>
    /// <param name="from">From here the camera follows whatever has spawned at the marker.</param>
    public static SceneObject Ending(string film, Vector3 from, string marker, float fov) =>
        Build.Object(
            NameOf(film),
            Build
                .Object(Eye, Build.With<CameraGameCutscene>(values => (values.fov, values.watches) = (fov, marker)))
                .At(from),
            Build.Timeline(
                3 * Rest,
                plays: Waiting,
                Timeline.Range(Waiting, 0, Rest, TimelineRange.EndAction.Pause),
                Timeline.Range(Whole, Rest, 2 * Rest, TimelineRange.EndAction.Pause)
            )
        );

    /// <summary>Begins close to somebody, and goes back from him to the player's eyes.</summary>
    /// <param name="him">What the camera looks at all the time.</param>
    /// <param name="near">The views from close by, as seen from <paramref name="him"/>.</param>
    public static SceneObject Flight(string film, Vector3 him, Place player, params (float Time, Vector3 From)[] near)
    {
        const float step = 0.65f; // seconds
        var (last, eyes) = (near[^1], player.Position + Vector3.UnitY * EyeHeight);
        // It gathers speed slowly, or the curve through these places would first swing into him.
        float[] way = [0.05f, 0.15f, 0.4f, 0.78f, 0.97f];
        return Flight(
            film,
            [
                .. near.Select(view => (view.Time, him + view.From, him)),
                .. way.Select(
                    (share, i) => (last.Time + (i + 1) * step, Blend.Linear(him + last.From, eyes, share), him)
                ),
            ]
        );
    }

    // Only a marker with this word in its name uses the view.
    static string NameOf(string film) => $"Cutscene_{film}";

    internal override void AddTo(ScenarioData data)
    {
        new Fixture(Marker, Waiting).AddTo(data);
        Script
            .WhenAny(1, new(Marker, $"{Whole}_END"), new(Marker, $"{Skipped}_END"))
            .Then(new Effect(LevelMarker, "LEVEL_HUDSHOW:true"), new Effect(Marker, "GO"))
            .AddTo(data);
        var mark = EndsOn?.Name ?? $"{film}_view";
        if (EndsOn == null)
            data.emptyMarkUps.Add(new Place(FirstSight(data.playerMarkups[0])).Mark(new SMk_Empty(), mark));
        Script.When(IsOver).Then(new Effect(LevelMarker, $"LEVEL_FOCUSON:{mark},0.3,0")).AddTo(data);
    }

    static Vector3 FirstSight(SMk_Player player) =>
        player.markUpPos
        + Vector3.UnitY * EyeHeight
        + Vector3.Transform(Vector3.UnitZ * 100, Rotation.FromEulerAngles(player.markupRot));
}
