/// <summary>A cartel's emblem: two pictures and four colours, each an index into the constants' lists.</summary>
/// <param name="Pattern">The picture that fills the background.</param>
/// <param name="Icon">The picture in front of it.</param>
public readonly record struct CartelEmblem(
    int BaseColour,
    int PatternColour,
    int IconColour,
    int FrameColour,
    int Pattern,
    int Icon
)
{
    const int BitsEach = 5;
    const int Mask = (1 << BitsEach) - 1;

    /// <summary>All six values in one number, as the server stores them.</summary>
    public int Code =>
        BaseColour
        | PatternColour << BitsEach
        | IconColour << 2 * BitsEach
        | FrameColour << 3 * BitsEach
        | Pattern << 4 * BitsEach
        | Icon << 5 * BitsEach;

    public static CartelEmblem Of(int code)
    {
        return new(Part(0), Part(1), Part(2), Part(3), Part(4), Part(5));

        int Part(int place) => code >> place * BitsEach & Mask;
    }

    /// <summary>Replaces each index beyond the end of its list by the last one.</summary>
    public CartelEmblem Within(MetaConsts consts)
    {
        var colours = consts.cartelIconColours.Length;
        return new(
            Clamped(BaseColour, colours),
            Clamped(PatternColour, colours),
            Clamped(IconColour, colours),
            Clamped(FrameColour, colours),
            Clamped(Pattern, consts.cartelIconBackgroundCount),
            Clamped(Icon, consts.cartelIconForegroundCount)
        );
    }

    static int Clamped(int index, int count) => Math.Clamp(index, 0, Math.Max(0, count - 1));
}
