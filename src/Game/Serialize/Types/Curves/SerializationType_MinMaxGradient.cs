namespace Ulvar;

/// <summary>A colour that varies between particles. Its upper value has two keys; the later one counts.</summary>
sealed class SerializationType_MinMaxGradient : RecordForm<MinMaxGradient>
{
    public SerializationType_MinMaxGradient()
    {
        Derived("c", static value => value.ColourMax, set: null);
        Key("cmin", value => value.ColourMin);
        Key("cmax", value => value.ColourMax);
        Key("m", value => value.Mode);
        Derived("g", static value => value.GradientMax, set: null);
        Key("gmin", value => value.GradientMin);
        Key("gmax", value => value.GradientMax);
    }

    protected override MinMaxGradient Begin(SceneReader reader, object? current) => Colour.White;
}
