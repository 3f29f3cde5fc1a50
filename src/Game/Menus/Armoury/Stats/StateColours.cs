/// <summary>A colour for each way in which a statistic can stand towards a mission.</summary>
public sealed class StateColours
{
    public Colour none,
        suggested,
        required;

    public Colour Of(WeaponPartMarker.State state) =>
        state switch
        {
            WeaponPartMarker.State.Suggested => suggested,
            WeaponPartMarker.State.Required => required,
            _ => none,
        };
}
