namespace Vaskel.Content.Characters;

/// <summary>What people in the valley wear: a few dyes that go together and stand out from the land.</summary>
public static class Cloth
{
    public static readonly Colour Olive = new(0.36f, 0.37f, 0.22f);
    public static readonly Colour Moss = new(0.26f, 0.31f, 0.2f);
    public static readonly Colour Sand = new(0.66f, 0.56f, 0.4f);
    public static readonly Colour Clay = new(0.55f, 0.3f, 0.2f);
    public static readonly Colour Rust = new(0.64f, 0.25f, 0.13f);
    public static readonly Colour Ink = new(0.16f, 0.19f, 0.25f);
    public static readonly Colour Slate = new(0.35f, 0.4f, 0.45f);
    public static readonly Colour Linen = new(0.8f, 0.75f, 0.64f);
    public static readonly Colour Leather = new(0.3f, 0.19f, 0.12f);
    public static readonly Colour Soot = new(0.12f, 0.11f, 0.11f);
}
