namespace Vaskel.Content.Scenarios;

/// <summary>A place that somebody who is alarmed runs to.</summary>
public sealed class CoverPoint(string name, Place place, SMk_Cover.SMk_CoverType type) : ScenarioPart
{
    const float Arrival = 0.6f; // metres

    internal override void AddTo(ScenarioData data) =>
        data.coverpoints.Add(
            place.Mark(
                // Without a flag for his facing: he turns as he aims.
                new SMk_Cover
                {
                    coverType = type,
                    radius = Arrival,
                    coverBehaviourFlags = SMk_Cover.CoverBehaviourFlags.Initialised,
                },
                name
            )
        );
}
