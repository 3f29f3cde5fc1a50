namespace Vaskel.Content.Screens;

/// <summary>A picture in the atlas. The game asks for it by name, so it can stand wherever a name is needed.</summary>
/// <param name="Size">In reference units, which are the pixels of the plain atlas.</param>
/// <param name="Paint">The colour at a point, from the upper left corner, for pixels of the given size.</param>
/// <param name="Frame">How much of each side keeps its size when the sprite is stretched.</param>
public sealed record AtlasSprite(string Name, Vector2 Size, Func<Vector2, float, Colour> Paint, int Frame = 0)
{
    // Icons are mostly shown at half this size, and stay sharp on the densest displays.
    const float IconUnits = 48;

    public static IReadOnlyList<AtlasSprite> All { get; } = [.. In(typeof(Icon)), .. In(typeof(Surface))];

    public static implicit operator string(AtlasSprite sprite) => sprite.Name;

    /// <summary>An icon, white unless the game shows it without colouring it.</summary>
    /// <param name="wide">How many squares it covers side by side.</param>
    public static AtlasSprite Of(string name, Figure figure, Colour? ink = null, int wide = 1)
    {
        const float scale = Figure.IconSide / IconUnits;
        return new(
            name,
            new Vector2(wide * IconUnits, IconUnits),
            (at, pixel) => (ink ?? Colour.White) with { A = figure.Cover(at * scale, pixel * scale) }
        );
    }

    /// <summary>The same picture under another name that the game uses.</summary>
    public AtlasSprite As(string name) => this with { Name = name };

    /// <summary>The same picture in a colour of its own, under another name that the game uses.</summary>
    public AtlasSprite As(string name, Colour ink) =>
        this with
        {
            Name = name,
            Paint = (at, pixel) => Paint(at, pixel) * ink,
        };

    static IEnumerable<AtlasSprite> In(Type holder) =>
        holder
            .GetFields()
            .SelectMany(field =>
                field.GetValue(null) switch
                {
                    AtlasSprite one => [one],
                    AtlasSprite[] several => several,
                    _ => [],
                }
            );
}
