using System.Collections;

namespace Vaskel.Content.Scenarios;

/// <summary>Something that a scenario puts into its level, or has happen there.</summary>
public abstract class ScenarioPart
{
    internal abstract void AddTo(ScenarioData data);
}

/// <summary>A mission's people, places and script, as a list of parts. <see cref="Script"/> has the words for them.</summary>
/// <param name="id">Ends with a number up to 100.</param>
/// <param name="player">Where he stands.</param>
/// <param name="secondsUntilAlarm">If he hasn't fired by then.</param>
public sealed class Scenario(string id, Place player, float secondsUntilAlarm = 0) : IEnumerable<ScenarioPart>
{
    /// <summary>The marker that hears what concerns the whole level.</summary>
    public const string LevelMarker = "Level";

    public const string PlayerMarker = "player";

    /// <summary>For a mission in which he may take all the time that he wants.</summary>
    public const float UntilAShot = 1_000_000;

    /// <summary>Whoever has less is in a hurry from the start, and needs nobody to tell him.</summary>
    const float LeastToBeWarned = 60;

    readonly List<ScenarioPart> parts = [];

    /// <summary>How often the script must say that an objective is met.</summary>
    public int Objectives { get; init; } = 1;

    /// <summary>The level's <see cref="Sections"/> that are there in this mission.</summary>
    public string[] Shows { get; init; } = [];

    /// <summary>For a scenario that has settings too, beside which its parts can't simply be listed.</summary>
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

    /// <summary>The first of the display's four marks has just filled, and he may think that somebody has seen him.</summary>
    Rule ExplainAlert() =>
        Script
            .When(Script.Start)
            .After(secondsUntilAlarm / 4 + 1)
            .Unless(Script.Alarm)
            .Then(Script.Radio("TX_Radio_AlertRises"));
}
