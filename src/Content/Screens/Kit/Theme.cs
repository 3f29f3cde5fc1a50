namespace Vaskel.Content.Screens;

// The look of every screen: a field dossier laid over the world. Only the kit chooses colours, sizes of type and
// corners.

/// <summary>The colours of screens, named after their meaning.</summary>
public static class Ink
{
    public static readonly Colour Ground = Hex(0x141A21);
    public static readonly Colour Panel = Hex(0x1E2731) with { A = 0.9f };
    public static readonly Colour Raised = Hex(0x2A3642);
    public static readonly Colour Hairline = Colour.White with { A = 0.1f };

    /// <summary>The background of a thin control that lies over the world.</summary>
    public static readonly Colour Shade = Ground with { A = 0.55f };
    public static readonly Colour Clear = Ground with { A = 0 };

    public static readonly Colour Paper = Hex(0xF2EFE8);
    public static readonly Colour Secondary = Hex(0xA3AFBA);

    /// <summary>For the single thing to do next on a screen, and for stars.</summary>
    public static readonly Colour Accent = Hex(0xF2A93B);

    public static readonly Colour Good = Hex(0x6CC47F);
    public static readonly Colour Bad = Hex(0xE5604D);
    public static readonly Colour Blood = Hex(0x8E1410);
    public static readonly Colour Information = Hex(0x5FB3D9);

    public static readonly Colour Common = Secondary;
    public static readonly Colour Rare = Information;
    public static readonly Colour Epic = Hex(0xB08AE6);
    public static readonly Colour Legendary = Accent;
    public static readonly Colour Mythical = Hex(0xF0718F);

    static Colour Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f);
}

/// <summary>Gaps and sizes, in reference units.</summary>
public static class Space
{
    public const float XS = 4;
    public const float S = 8;
    public const float M = 16;
    public const float L = 24;
    public const float XL = 40;

    /// <summary>The distance to the picture's edge.</summary>
    public const float Edge = L;

    public const float Corner = 4;

    /// <summary>The height of a control.</summary>
    public const float Control = 40;

    /// <summary>The height of the strip with money and energy, which screens leave free.</summary>
    public const float TopStrip = 56;
}

/// <summary>How many seconds movements take. All of them ease out.</summary>
public static class Motion
{
    public const float Quick = 0.12f;
    public const float Usual = 0.18f;
    public const float Slow = 0.25f;
}

/// <summary>A kind of lettering.</summary>
/// <param name="Size">In reference units.</param>
/// <param name="Capitals">Whether it has spaced capitals, as headings do.</param>
public sealed record Face(int Size, bool Strong, Colour Colour, bool Capitals = false, bool Shadow = false)
{
    public static readonly IReadOnlyList<int> Sizes = [13, 16, 20, 28, 44];

    public static readonly Face Small = new(13, Strong: false, Ink.Secondary);
    public static readonly Face Label = new(13, Strong: true, Ink.Secondary, Capitals: true);
    public static readonly Face Body = new(16, Strong: false, Ink.Paper);
    public static readonly Face Emphasis = Body with { Strong = true };
    public static readonly Face Action = Emphasis with { Capitals = true };
    public static readonly Face Figure = new(20, Strong: true, Ink.Paper);
    public static readonly Face Heading = Figure with { Capitals = true };
    public static readonly Face LargeFigure = new(28, Strong: true, Ink.Paper);
    public static readonly Face Title = LargeFigure with { Capitals = true };
    public static readonly Face Display = new(44, Strong: true, Ink.Paper, Capitals: true);

    /// <summary>Adds a soft shadow, for lettering that lies over the world without a panel.</summary>
    public Face OverWorld => this with { Shadow = true };

    public Face In(Colour ink) => this with { Colour = ink };
}
