namespace Vaskel.Content.Scenarios;

/// <summary>An object of the level whose timeline the script plays, such as a door or a crane.</summary>
/// <param name="name">The object's name.</param>
/// <param name="atFirst">The range with which every attempt begins.</param>
public sealed class Fixture(string name, string atFirst) : ScenarioPart
{
    /// <summary>A person who works at its mark "InteractPoint" sends this word from his clip.</summary>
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
