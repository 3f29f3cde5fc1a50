/*
 * Checks that glyphs in colour are drawn from layers, from a gradient and from a PNG, and that a
 * font with a weight axis looks like the plain one. Open adds tables, written as hexadecimal
 * digits, to the usual font and reads the result back from a file. The tests then draw the glyph
 * of the letter O and look at single pixels with PixelAt. Pixels come out as red, green, blue and
 * alpha, with the colours already multiplied by alpha.
 */
using System.Buffers.Binary;
using System.Text;

namespace Vaskel.Tests.Rendering;

public class EmojiFontTests
{
    static readonly byte[] inter = InterFont.Read("Regular");
    static readonly int glyph = FontFace.Read(inter)!.GlyphOf('O');

    [Fact]
    public void A_glyph_of_outlines_in_two_colours_shows_the_upper_one_over_the_lower()
    {
        var inner = FontFace.Read(inter)!.GlyphOf('-');
        // The COLR header takes 14 bytes, so the only glyph record is at 0x0E and the layers
        // follow 6 bytes later, at 0x14. They are the O in palette entry 0 and the dash in entry
        // 1; the later layer lies on top.
        var face = Open(
            ("COLR", $"0000 0001 0000000E 00000014 0002  {glyph:X4} 0000 0002  {glyph:X4} 0000  {inner:X4} 0001"),
            ("CPAL", "0000 0002 0001 0002 0000000E 0000  0000FFFF FF000080") // blue, green, red, alpha
        );

        var image = face.Draw(glyph, new Vector2(100), fitRows: false);

        Assert.True(image.InColour);
        Assert.Equal([255, 0, 0, 255], PixelAt(image, 38, -5)); // the foot of the ring
        // Full blue with alpha 0x80 = 128 gives 255 * 128 / 255 = 128 in the blue channel.
        Assert.Equal([0, 0, 128, 128], PixelAt(image, 25, -31)); // the dash in its middle
        Assert.False(face.Draw(inner, new Vector2(100), fitRows: false).InColour);
    }

    [Fact]
    public void A_glyph_that_is_described_as_a_painting_shows_its_gradient_inside_its_outline()
    {
        // The gradient runs straight up from height 700 (0x02BC) to 800 (0x0320) in units of the
        // font, from palette entry 0 to entry 1. Beyond its ends the colour stays, so the foot of
        // the ring is plain red and its top plain blue.
        var face = Open(
            (
                "COLR",
                "0001 0000 00000000 00000000 0000 00000022 00000000 00000000 00000000 00000000"
                    + $" 00000001 {glyph:X4} 0000000A  0A 000006 {glyph:X4}" // an outline, filled with
                    + " 04 000010 0000 02BC 0000 0320 0064 02BC  00 0002 0000 0000 4000 4000 0001 4000" // what changes upwards
            ),
            ("CPAL", "0000 0002 0001 0002 0000000E 0000  0000FFFF FF000080")
        );

        var image = face.Draw(glyph, new Vector2(100), fitRows: false);

        Assert.Equal([255, 0, 0, 255], PixelAt(image, 38, -5));
        Assert.Equal([0, 0, 128, 128], PixelAt(image, 38, -68));
        // In the same column, but in the hole of the ring, where the outline must keep the
        // gradient out.
        Assert.Equal([0, 0, 0, 0], PixelAt(image, 38, -20));
    }

    [Fact]
    public void A_glyph_that_is_a_PNG_file_is_shrunk_into_its_place_in_the_line()
    {
        var picture = new Texture2D(8, 8);
        for (var i = 0; i < 64; i++) // red above, blue with half its strength below
            (i < 32 ? [0, 0, 255, 128] : (ReadOnlySpan<byte>)[255, 0, 0, 255]).CopyTo(picture.Pixels[(i * 4)..]);
        var png = picture.EncodePng();
        // The picture is 8 by 8 and its top lies 6 above the baseline, at 10 pixels to an em.
        // Drawn at 5, all is halved: 4 by 4 with Top at -3. The 9 added to the length in CBLC are
        // 5 bytes of metrics and 4 of length before the PNG.
        var face = Open(
            ("CBDT", $"00030000  08 08 01 06 0A {png.Length:X8} {Convert.ToHexString(png)}"),
            (
                "CBLC",
                $"00030000 00000001  00000038 00000018 00000001 00000000 {new string('0', 48)} {glyph:X4}{glyph:X4} 0A0A2001"
                    + $" {glyph:X4}{glyph:X4} 00000008  0001 0011 00000004 00000000 {png.Length + 9:X8}"
            )
        );

        var image = face.Draw(glyph, new Vector2(5), fitRows: false); // ten pixels to an em in the file

        Assert.Equal((glyph, 0), (face.GlyphOf('O'), face.GlyphOf(0x4E00)));
        Assert.True(image is { InColour: true, Height: 4, Width: 4, Top: -3 }, $"{image}");
        Assert.Equal([255, 0, 0, 255], PixelAt(image, image.Left, -3));
        Assert.Equal([0, 0, 128, 128], PixelAt(image, image.Left + 3, 0));
    }

    [Fact]
    public void A_variable_font_is_drawn_in_its_usual_weight()
    {
        var plain = FontFace.Read(inter)!;
        // One axis for the weight, from 100 to 900.
        var variable = Open(
            ("fvar", "00010000 0010 0002 0001 0014 0000 0008  77676874 00640000 00640000 03840000 0000 0100")
        );

        var (expected, drawn) = (Draw(plain), Draw(variable));

        Assert.Equal((expected.Left, expected.Top, expected.Width), (drawn.Left, drawn.Top, drawn.Width));
        Assert.Equal(plain.CapHeight, variable.CapHeight, 0.001);
        // Place and width must agree exactly, but the cover of a pixel may differ by 8 of 255.
        Assert.All(expected.Cover.Zip(drawn.Cover), static pair => Assert.InRange(pair.First - pair.Second, -8, 8));

        static GlyphImage Draw(FontFace face) => face.Draw(glyph, new Vector2(40), fitRows: false);
    }

    /// <summary>
    /// Takes x and y from the glyph's origin, with y growing downwards, so points above the
    /// baseline are negative. It counts four bytes to a pixel and thus fits only images in colour.
    /// With Top -3 and Width 4, the point (Left + 3, 0) is at byte (3 * 4 + 3) * 4 = 60.
    /// </summary>
    static byte[] PixelAt(GlyphImage image, int x, int y) =>
        image.Cover.AsSpan(((y - image.Top) * image.Width + x - image.Left) * 4, 4).ToArray();

    /// <summary>The usual font with more tables, given in hexadecimal digits.</summary>
    static FontFace Open(params (string Tag, string Content)[] more)
    {
        // Added tables don't replace any, so their tags must not be in the usual font already.
        var tables = more.Select(static table =>
                (table.Tag, Data: Convert.FromHexString(table.Content.Replace(" ", "")))
            )
            .ToList();
        // The number of tables is at byte 4 and the records, 16 bytes each, begin at byte 12. A
        // record holds the tag, a checksum, the offset at 8 and the length at 12.
        for (var record = 12; record < 12 + 16 * BinaryPrimitives.ReadUInt16BigEndian(inter.AsSpan(4)); record += 16)
        {
            var (from, length) = (IntAt(record + 8), IntAt(record + 12));
            tables.Add((Encoding.ASCII.GetString(inter, record, 4), inter[from..(from + length)]));
        }

        var head = new StringBuilder($"00010000 {tables.Count:X4} 0000 0000 0000");
        var body = new List<byte>();
        // A font's directory is sorted by the bytes of the tags, hence the ordinal comparison.
        foreach (var (tag, data) in tables.OrderBy(static table => table.Tag, StringComparer.Ordinal))
        {
            var place = 12 + 16 * tables.Count + body.Count;
            head.Append($"{Convert.ToHexString(Encoding.ASCII.GetBytes(tag))} 00000000 {place:X8} {data.Length:X8}");
            body.AddRange(data);
            // Fills up to a multiple of four, where the next table has to begin: a length of 5
            // gets -5 & 3 = 3 bytes, a length of 8 none.
            body.AddRange(new byte[-data.Length & 3]);
        }
        // Each call overwrites the same file, which works because xUnit runs the tests of one
        // class one after another.
        var file = Path.Combine(Folders.Persistent, "Emoji.ttf");
        File.WriteAllBytes(file, [.. Convert.FromHexString(head.Replace(" ", "").ToString()), .. body]);
        return FontFace.Open(file)!;

        static int IntAt(int place) => BinaryPrimitives.ReadInt32BigEndian(inter.AsSpan(place));
    }
}
