using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>The way that the player walks by himself, once. He may shoot, and ends up facing as places do.</summary>
/// <param name="stops">He starts at the first, and halts at <see cref="Place.Waiting"/> ones and at the last.</param>
public sealed class Route(params Stop[] stops) : ScenarioPart
{
    const string Name = "player_route";
    const float Turning = 5; // metres before a stop from which he turns to face its way

    /// <summary>Metres a second.</summary>
    public float Speed { get; init; } = 2.6f;

    public Place Start => stops[0].Place;

    /// <summary>The marker of one of the stops, counted from 0.</summary>
    public static string StopAt(int index) => $"{Name}_stop{index}";

    public static Cue Reaches(int stop) => new(StopAt(stop), Messager_Constants.msgAI_ArriveAt);

    public static Effect LetGo(int stop) => new(StopAt(stop), "GO");

    internal override void AddTo(ScenarioData data)
    {
        var player = data.playerMarkups[0];
        player.pathID = Name;
        player.aiOverride = FormattableString.Invariant(
            $"+enemypatrol enemypatrolpause playermovement:runspeed={Speed}"
        );
        data.paths.Add(
            new()
            {
                pathID = Name,
                pathType = WayPointPath.PathType.OneWay,
                markUpPos = Start.Position,
                waypointList = [.. stops.Select(Waypoint)],
            }
        );
        // A stop without a script of its own wouldn't hold anybody.
        foreach (var halt in stops.Index().Where(stop => stop.Item.Kind == SMk_WayPointType.PauseConditional))
            Script.When(Reaches(halt.Index)).Then(new Effect(StopAt(halt.Index), "RECEIVER_ONMSG")).AddTo(data);
    }

    SMk_Waypoint Waypoint(Stop stop, int index) =>
        stop.Place.Mark(
            new SMk_Waypoint
            {
                navigateType = index == stops.Length - 1 ? SMk_WayPointType.PauseForever : stop.Kind,
                markupYRot = stop.Place.Facing,
                radius = 0.3f,
                radius2 = Turning,
                behaviourFlags = WPBehaviourFlags.MoveAndFire,
            },
            StopAt(index)
        );
}
