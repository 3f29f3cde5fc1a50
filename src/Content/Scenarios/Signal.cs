namespace Vaskel.Content.Scenarios;

/// <summary>A word of the script's own, for something that can happen in several ways.</summary>
public sealed class Signal(string name) : ScenarioPart
{
    public Effect Give => new(name, "GO");

    public Cue IsGiven => new(name, "GO");

    internal override void AddTo(ScenarioData data) => data.emptyMarkUps.Add(new() { markupID = name });
}
