namespace Vaskel.Content.Scenarios;

/// <summary>An object of the level whose timeline the script plays: a door, a crane.</summary>
/// <param name="name">The object's.</param>
/// <param name="atFirst">The range with which every attempt begins.</param>
public sealed class Fixture(string name, string atFirst) : ScenarioPart
{
    /// <summary>The clip of whoever is busy at its mark "InteractPoint" says so.</summary>
    public Cue Hears(string word) => new(name, word);

    public Effect Plays(string range) => new(name, $"TIMELINE:{range}");

    internal override void AddTo(ScenarioData data) =>
        data.interacts.Add(
            new()
            {
                markupID = name,
                prefabName = name,
                startRange = atFirst,
                repositionToMarkup = false,
            }
        );
}
