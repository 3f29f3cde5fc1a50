/// <summary>A list of colours by their names, for whoever paints the element beside it.</summary>
public sealed class UIColourizer : ScriptComponent
{
    [NotAuthored]
    public List<Colourizer>? colours; // none until somebody gives it some

    public sealed record Colourizer(string name, Colour colour);
}
