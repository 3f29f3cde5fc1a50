namespace Vaskel.Content.Scenarios;

/// <summary>
/// Explains a control on the screen. Until the player has used it he can do nothing else, so the world waits for him.
/// </summary>
/// <param name="textKey">The key's text begins with the element to point at, or with "bottomStrip".</param>
public sealed class Lesson(Lesson.Subject subject, string textKey) : ScenarioPart
{
    public enum Subject
    {
        SlowMo,
        ArmourPierce,
        Thermal,
    }

    string Marker => $"lesson{subject}";

    string Word => subject.ToString().ToUpperInvariant();

    public Effect Begin =>
        Commands(
            $"SHOW,{(subject == Subject.ArmourPierce ? "ARMOUR" : Word)}",
            "BORDERSFORCEOFF,true",
            textKey,
            "PAUSE,true",
            $"ON{Word},true"
        );

    public Cue IsLearnt => new(Marker, Word);

    internal override void AddTo(ScenarioData data)
    {
        data.emptyMarkUps.Add(new() { markupID = Marker });
        Script
            .When(IsLearnt)
            .Then(Commands($"ON{Word},false", "CLEAR", "BORDERSFORCEOFF,false", "PAUSE,false"))
            .AddTo(data);
    }

    Effect Commands(params string[] commands) =>
        new(Marker, string.Join('|', commands.Select(command => $"TUTORIAL:{command}")));
}
