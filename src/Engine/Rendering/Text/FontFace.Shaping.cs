using HarfBuzzSharp;

namespace Vaskel;

/// <summary>A glyph placed among its neighbours. Lengths are in ems, with y downwards.</summary>
/// <param name="Source">The index of the first code point that it stands for.</param>
public readonly record struct ShapedGlyph(int Glyph, int Source, float Advance, Vector2 Offset);

public sealed unsafe partial class FontFace
{
    // Latin letters stay separate, as they are in text that isn't shaped.
    static readonly Feature[] plainLetters = [Feature.Parse("-liga"), Feature.Parse("-calt")];

    readonly Dictionary<(int, int), float> kerning = [];
    readonly List<ShapedGlyph> pair = [];

    Font Shaper
    {
        get => field ??= OpenShaper();
        init;
    }

    /// <summary>Chooses and places the glyphs for a run of one script and direction, in reading order.</summary>
    /// <param name="script">See <see cref="Scripts"/>.</param>
    /// <param name="language">Its code. Chinese, Japanese and Korean share letters, but draw some differently.</param>
    public void Shape(
        ReadOnlySpan<int> codePoints,
        int script,
        bool rightToLeft,
        List<ShapedGlyph> glyphs,
        string language = "en"
    )
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddCodepoints(codePoints);
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Script = (uint)script;
        buffer.Language = new Language(language);
        buffer.Flags = BufferFlags.RemoveDefaultIgnorables;
        Shaper.Shape(buffer, script == Scripts.Latin ? plainLetters : []);

        glyphs.Clear();
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var offset = new Vector2(places[i].XOffset, -places[i].YOffset) * em;
            glyphs.Add(
                new ShapedGlyph((int)infos[i].Codepoint, (int)infos[i].Cluster, places[i].XAdvance * em, offset)
            );
        }
        if (rightToLeft)
            glyphs.Reverse();
    }

    /// <summary>The distance between two code points beyond the first one's advance; mostly 0 or less.</summary>
    public float Kerning(int first, int second)
    {
        if (kerning.TryGetValue((first, second), out var known))
            return known;
        Shape([first, second], Scripts.Latin, rightToLeft: false, pair);
        return kerning[(first, second)] = pair.Count == 2 ? pair[0].Advance - AdvanceOf(pair[0].Glyph) : 0;
    }

    Font OpenShaper()
    {
        fixed (byte* data = file)
        {
            using var blob = new Blob((nint)data, file.Length, MemoryMode.Duplicate);
            using var face = new Face(blob, 0);
            return new Font(face);
        }
    }
}
