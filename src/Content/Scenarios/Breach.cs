using static Vaskel.Content.Scenarios.Scenario;

namespace Vaskel.Content.Scenarios;

/// <summary>The player breaks through a door, and time slows until the people behind it are dead.</summary>
/// <param name="door">The name of one of <see cref="Doors.ToBreakIn"/> in the level.</param>
/// <param name="stop">The halt on his <see cref="Route"/> in front of the door.</param>
/// <param name="inside">The people behind the door. They notice nothing until then.</param>
public sealed class Breach(string door, int stop, params Figure[] inside) : ScenarioPart
{
    const float Swing = 0.55f; // seconds until his shoulder hits the door
    const float Slow = 3.2f; // seconds of slowed time from then until normal speed returns

    /// <summary>How many seconds he listens at the door.</summary>
    public float Listening { get; init; } = 1;

    /// <summary>Others in the room, whom the noise doesn't stir. Time stays slow until they are dead, too.</summary>
    public Figure[] Unmoved { get; init; } = [];

    /// <summary>What the mission counts for each of them who is still alive when normal speed returns.</summary>
    public string? Survivors { get; init; }

    /// <param name="seconds">From when the door flies open; while time is slowed, they pass as slowly.</param>
    public Rule WhenOpen(float seconds = 0) => Script.When(Route.Reaches(stop)).After(Listening + Swing + seconds);

    public Cue IsOver => new(Route.StopAt(stop), Messager_Constants.msgAI_BreachComplete);

    internal override void AddTo(ScenarioData data)
    {
        var leaf = new Fixture(door, Doors.Shut);
        leaf.AddTo(data);
        foreach (var figure in inside)
            figure.Behaving("breachreact").AddTo(data);
        var arrival = Route.Reaches(stop);
        Script.When(arrival).After(Listening).Then(new Effect(PlayerMarker, "SPAWN_BREACHBEGIN")).AddTo(data);
        WhenOpen()
            .Then([
                leaf.Plays(Doors.Opening),
                .. inside.Select(figure => new Effect(figure.Name, "SPAWN_BREACHREACT:0|SPAWN_ALERT")),
                .. Unmoved.Select(figure => new Effect(figure.Name, "SPAWN_BREACHREGISTER")),
                new(PlayerMarker, "SPAWN_BREACHENTER"),
                Route.LetGo(stop),
            ])
            .AddTo(data);
        if (Survivors != null)
            foreach (var figure in inside)
                WhenOpen(Slow).Unless(figure.Dies).Then(Script.Count(Survivors)).AddTo(data);
    }
}
