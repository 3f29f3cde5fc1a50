using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>The way that the player walks by himself, once. He may shoot on it, and ends up looking as each place does.</summary>
/// <param name="stops">The first is where he starts. He halts at those that are <see cref="Place.Waiting"/>, and at the last.</param>
public sealed class Route(params Stop[] stops) : ScenarioPart
{
    const string Name = "player_route";
    const float Turning = 5; // metres before a stop from which he turns as it does

    /// <summary>Metres a second.</summary>
    public float Speed { get; init; } = 2.6f;

    public Place Start => stops[0].Place;

    /// <summary>The marker of one of its stops, counted from 0.</summary>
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
        // A stop without a script of its own would hold nobody.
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
