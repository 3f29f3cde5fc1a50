namespace Vaskel.Content.Scenarios;

/// <summary>Explains a control on the screen, and lets the player do nothing else until he has used it.</summary>
/// <param name="textKey">The key's text begins with the element to point at, or with "bottomStrip".</param>
public sealed class Lesson(Lesson.Subject subject, string textKey) : ScenarioPart
{
    public enum Subject
    {
        SlowMo,
        ArmourPierce,
        Thermal,
    }

    /// <summary>Whether the world waits for him.</summary>
    public bool Pauses { get; init; }

    string Marker => $"lesson{subject}";

    string Word => subject.ToString().ToUpperInvariant();

    public Effect Begin =>
        Commands([
            $"SHOW,{(subject == Subject.ArmourPierce ? "ARMOUR" : Word)}",
            "BORDERSFORCEOFF,true",
            textKey,
            .. Pauses ? ["PAUSE,true"] : Array.Empty<string>(),
            $"ON{Word},true",
        ]);

    public Cue IsLearnt => new(Marker, Word);

    internal override void AddTo(ScenarioData data)
    {
        data.emptyMarkUps.Add(new() { markupID = Marker });
        string[] resume = Pauses ? ["PAUSE,false"] : [];
        Script
            .When(IsLearnt)
            .Then(Commands([$"ON{Word},false", "CLEAR", "BORDERSFORCEOFF,false", .. resume]))
            .AddTo(data);
    }

    Effect Commands(string[] commands) =>
        new(Marker, string.Join('|', commands.Select(command => $"TUTORIAL:{command}")));
}
