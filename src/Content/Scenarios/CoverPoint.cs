namespace Vaskel.Content.Scenarios;

/// <summary>A place that an alarmed person runs to.</summary>
public sealed class CoverPoint(string name, Place place, SMk_Cover.SMk_CoverType type) : ScenarioPart
{
    const float Arrival = 0.6f; // metres

    internal override void AddTo(ScenarioData data) =>
        data.coverpoints.Add(
            place.Mark(
                // The marker has no flag for his facing, since he turns as he aims.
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
