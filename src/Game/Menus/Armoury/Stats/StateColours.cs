/// <summary>A colour for each state of a statistic in relation to a mission.</summary>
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
