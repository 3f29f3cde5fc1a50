namespace Vaskel.Content;

/// <summary>The colours of a house. The trim is the colour of its doors and shutters.</summary>
public sealed record Paint(Colour Walls, Colour Roof, Colour Trim)
{
    /// <summary>Whether the walls have no plaster and show their stones.</summary>
    public bool IsBare { get; init; }

    internal Material Surface => IsBare ? Surfaces.Masonry : Surfaces.Plain;
}
