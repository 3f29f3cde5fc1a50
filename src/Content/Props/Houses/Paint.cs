namespace Vaskel.Content;

/// <summary>The colours of a house. The trim is that of its doors and shutters.</summary>
public sealed record Paint(Colour Walls, Colour Roof, Colour Trim);
