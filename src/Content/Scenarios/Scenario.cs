using System.Collections;

namespace Vaskel.Content.Scenarios;

/// <summary>Something that a scenario puts into its level, or makes happen there.</summary>
public abstract class ScenarioPart
{
    internal abstract void AddTo(ScenarioData data);
}

/// <summary>A mission's people, places and script, as a list of parts. Its words are in <see cref="Script"/>.</summary>
/// <param name="id">Ends with a number up to 100.</param>
/// <param name="player">Where the player stands.</param>
/// <param name="secondsUntilAlarm">When the alarm is raised if he hasn't fired by then.</param>
public sealed class Scenario(string id, Place player, float secondsUntilAlarm = 0) : IEnumerable<ScenarioPart>
{
    /// <summary>The marker that hears about the whole level.</summary>
    public const string LevelMarker = "Level";

    public const string PlayerMarker = "player";

    /// <summary>For a mission in which the player may take as long as he likes.</summary>
    public const float UntilAShot = 1_000_000;

    /// <summary>A player with less time is in a hurry from the start, and needs no warning.</summary>
    const float LeastToBeWarned = 60;

    readonly List<ScenarioPart> parts = [];

    /// <summary>How often the script must report that an objective is met.</summary>
    public int Objectives { get; init; } = 1;

    /// <summary>The level's <see cref="Sections"/> that are shown in this mission.</summary>
    public string[] Shows { get; init; } = [];

    /// <summary>For scenarios that also have settings, beside which parts can't simply be listed.</summary>
    public IEnumerable<ScenarioPart> Parts
    {
        get => parts;
        init => parts.AddRange(value);
    }

    public void Add(ScenarioPart part) => parts.Add(part);

    public void Add(IEnumerable<ScenarioPart> several) => parts.AddRange(several);

    public ScenarioData ToData()
    {
        var data = new ScenarioData
        {
            scenarioID = id,
            enableSets = string.Join(',', Shows),
            alertTimer = secondsUntilAlarm,
            completeLevelMessageCount = Objectives,
            playerMarkups = [player.Mark(new SMk_Player(), PlayerMarker)],
        };
        foreach (var part in parts)
            part.AddTo(data);
        if (secondsUntilAlarm is >= LeastToBeWarned and < UntilAShot)
            ExplainAlert().AddTo(data);
        return data;
    }

    public IEnumerator<ScenarioPart> GetEnumerator() => parts.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The first of the display's four marks has filled, and the player may think he has been seen.</summary>
    Rule ExplainAlert() =>
        Script
            .When(Script.Start)
            .After(secondsUntilAlarm / 4 + 1)
            .Unless(Script.Alarm)
            .Then(Script.Radio("TX_Radio_AlertRises"));
}
