using static Vaskel.Content.Screens.Figure;

namespace Vaskel.Content.Screens;

/// <summary>The sprites that are stretched: plates, frames, fades and switches.</summary>
public static class Surface
{
    /// <summary>The room round a bubble that its tail can use.</summary>
    public const int BubbleTail = 12;

    const int Side = 16;
    const int Frame = 6;

    static readonly Figure Rounded = Box(0, 0, Side, Side, Space.Corner);

    static readonly Figure BubbleBody = Box(BubbleTail, BubbleTail, 48, 48, Space.Corner);

    public static readonly AtlasSprite Solid = new("Solid", new Vector2(8), (_, _) => Colour.White);
    public static readonly AtlasSprite Plate = Stretched("Plate", Rounded);
    public static readonly AtlasSprite Outline = Stretched("Outline", Rounded - Rounded.Grown(-1));
    public static readonly AtlasSprite BoldOutline = Stretched("BoldOutline", Rounded - Rounded.Grown(-2));

    /// <summary>A line that is visible on snow: each side has a unit of colour, and one of darkness beyond.</summary>
    public static readonly AtlasSprite EdgedLine = new(
        "EdgedLine",
        new Vector2(8),
        (at, pixel) => Blend.Linear(Ink.Ground with { A = 0.6f }, Colour.White, Box(1, 1, 6, 6).Cover(at, pixel)),
        Frame: 2
    );

    /// <summary>The shadow of a plate on the world below it; it reaches beyond the plate by half its frame.</summary>
    public static readonly AtlasSprite Shadow = new(
        "Shadow",
        new Vector2(68),
        (at, _) => White(Smooth(0.5f - Box(16, 16, 36, 36, 12).Distance(at) / 32)),
        Frame: 32
    );

    /// <summary>Fades from full at the named side to nothing at the other.</summary>
    public static readonly AtlasSprite FadeFromLeft = new(
        "FadeFromLeft",
        new Vector2(64, 8),
        (at, _) => White(Smooth(1 - at.X / 64))
    );
    public static readonly AtlasSprite FadeFromRight = new(
        "FadeFromRight",
        new Vector2(64, 8),
        (at, _) => White(Smooth(at.X / 64))
    );
    public static readonly AtlasSprite FadeFromTop = new(
        "FadeFromTop",
        new Vector2(8, 64),
        (at, _) => White(Smooth(1 - at.Y / 64))
    );
    public static readonly AtlasSprite FadeFromBottom = new(
        "FadeFromBottom",
        new Vector2(8, 64),
        (at, _) => White(Smooth(at.Y / 64))
    );

    public static readonly AtlasSprite Glow = new(
        "Glow",
        new Vector2(64),
        (at, _) => White(Smooth(1 - Vector2.Distance(at, new(32)) / 32))
    );

    /// <summary>Beams that spread from the middle, for prizes.</summary>
    public static readonly AtlasSprite Rays = new(
        "Rays",
        new Vector2(160),
        (at, _) =>
            White(
                Smooth(1 - Vector2.Distance(at, new(80)) / 80)
                    * Smooth(0.45f + 0.7f * MathF.Sin(12 * MathF.Atan2(at.Y - 80, at.X - 80)))
            )
    );

    /// <summary>Clear in the middle, full in the corners.</summary>
    public static readonly AtlasSprite Vignette = new(
        "Vignette",
        new Vector2(96),
        (at, _) => White(Smooth((Vector2.Distance(at, new(48)) - 24) / 42))
    );

    /// <summary>A thin ring for things that are too large for an icon.</summary>
    public static readonly AtlasSprite Hoop = new(
        "Hoop",
        new Vector2(96),
        (at, pixel) => White(Ring(48, 48, 45, 4).Cover(at, pixel))
    );
    public static readonly AtlasSprite Round = new(
        "Round",
        new Vector2(96),
        (at, pixel) => White(Disc(48, 48, 47).Cover(at, pixel))
    );

    /// <summary>A plate with round ends, for things that are 20 units high.</summary>
    public static readonly AtlasSprite Pill = new(
        "Pill",
        new Vector2(24),
        (at, pixel) => White(Box(0, 0, 24, 24, 10).Cover(at, pixel)),
        Frame: 10
    );

    public static readonly AtlasSprite Bubble = Speech("MET_ToolTip_Panel", BubbleBody);

    public static readonly AtlasSprite ScrollTrack = Bar("ScrollTrack", Ink.Hairline);
    public static readonly AtlasSprite ScrollThumb = Bar("ScrollThumb", Ink.Secondary);
    public static readonly AtlasSprite PageDot = new(
        "PageDot",
        new Vector2(8),
        (at, pixel) => Ink.Paper with { A = Disc(4, 4, 3.5f).Cover(at, pixel) }
    );

    public static readonly AtlasSprite SwitchOn = Switch("MET_ToggleSwitch_On", Ink.Good, Ink.Paper, knobAt: 38);
    public static readonly AtlasSprite SwitchOff = Switch(
        "MET_ToggleSwitch_Off",
        Ink.Ground,
        Ink.Secondary,
        knobAt: 14
    );

    /// <summary>Sprites that the game asks for by names of its own.</summary>
    public static readonly AtlasSprite[] AskedForByName =
    [
        Plate.As("Block_Yellow", Ink.Accent),
        Plate.As("Block_Grey", Ink.Raised),
        Plate.As("MET_ButtonBlue", Ink.Information),
        Plate.As("MET_ButtonGreen", Ink.Good),
        Plate.As("MET_ButtonOrange", Ink.Accent),
        Solid.As("MET_Grad_XP", Ink.Information),
        Solid.As("MET_Grad_XPMax", Ink.Good),
        Speech("MET_ToolTip_TopUp", BubbleBody + Polygon(22, 2, 30, 12, 30, 24, 14, 24, 14, 12)),
        Speech("MET_ToolTip_TopRight", BubbleBody + Polygon(70, 22, 60, 30, 48, 30, 48, 14, 60, 14)),
    ];

    static AtlasSprite Stretched(string name, Figure figure) =>
        new(name, new Vector2(Side), (at, pixel) => White(figure.Cover(at, pixel)), Frame);

    /// <summary>A dark bubble with a bright rim. Its tail lies in a corner, which is never stretched.</summary>
    static AtlasSprite Speech(string name, Figure figure) =>
        new(
            name,
            new Vector2(72),
            (at, pixel) =>
                Blend.Linear(Ink.Paper, Ink.Raised, figure.Grown(-1.5f).Cover(at, pixel)) with
                {
                    A = figure.Cover(at, pixel),
                },
            Frame: 34
        );

    /// <summary>A thin line at the right of a wider sprite, which keeps the list at a distance.</summary>
    static AtlasSprite Bar(string name, Colour ink) =>
        new(
            name,
            new Vector2(12),
            (at, pixel) => ink with { A = ink.A * Box(8, 0, 4, 12, 2).Cover(at, pixel) },
            Frame: 3
        );

    static AtlasSprite Switch(string name, Colour track, Colour knob, float knobAt) =>
        new(
            name,
            new Vector2(52, 28),
            (at, pixel) =>
                Blend.Linear(track, knob, Disc(knobAt, 14, 10).Cover(at, pixel)) with
                {
                    A = Box(0, 0, 52, 28, 14).Cover(at, pixel),
                }
        );

    static Colour White(float opacity) => Colour.White with { A = opacity };

    static float Smooth(float share)
    {
        share = float.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
