namespace Ulvar;

/// <summary>A gradient: its alpha and colour keys.</summary>
sealed class SerializationType_Gradient : RecordForm<Gradient>
{
    public SerializationType_Gradient()
    {
        Key(
            "a",
            gradient => gradient.AlphaKeys,
            form: new RecordForm<AlphaKey>().Key("a", key => key.Alpha).Key("t", key => key.Time)
        );
        Key(
            "c",
            gradient => gradient.ColourKeys,
            form: new WhiteKey().Key("c", key => key.Colour).Key("t", key => key.Time)
        );
        Key("m", gradient => gradient.Mode);
    }

    class WhiteKey : RecordForm<ColourKey>
    {
        protected override ColourKey Begin(SceneReader reader, object? current) => new(Colour.White, 0);
    }
}
