/// <summary>Named colours, for whatever paints the element beside it.</summary>
public sealed class UIColourizer : ScriptComponent
{
    [NotAuthored]
    public List<Colourizer>? colours; // null until somebody sets it

    public sealed record Colourizer(string name, Colour colour);
}
