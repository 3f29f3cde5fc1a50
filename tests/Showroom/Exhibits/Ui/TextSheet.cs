/*
 * Covers one canvas with text in many styles. Build itself writes the sizes, alignments,
 * directions and a large letter, then calls Formats for tags and effects, Scripts for writing
 * systems and emoji, and Scrolled for text in a viewer. They share the canvas and the body style.
 * FindFault checks just the two large letters, whose straight strokes make single pixels
 * predictable; the rest is there to be looked at.
 */
using static UITextBlock;
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Text in every size, alignment and direction, with tags, outline and shadow, and cut by a scroll viewer.</summary>
public sealed class TextSheet : UiExhibit
{
    const string Briefing =
        "The paymaster leaves the inn at noon. Wait for him at the fountain, and take your shot before he reaches the bridge.";

    public override void Build()
    {
        var (canvas, body) = (Canvas(), Style());
        var sizes = canvas.Place<UIStackPanel>(20, 16);
        foreach (var size in (int[])[13, 16, 20, 28])
            sizes.Write("Wind 4 m/s, Target: AVA Toy 1,234.50 — quickly", Style(size));
        sizes.Write(
            "Mission complete",
            Style(44, UIFontManager.MediumFont)
                .With(style => (style.font.capitals, style.font.spacingAdjustXSD) = (true, 3))
        );

        // Takes the first four alignments, in columns 220 pixels apart. The remainder runs through
        // the vertical alignments 0, 1, 2 and then 0 again, so both kinds are tried in one row.
        foreach (var (i, alignment) in Enum.GetValues<TextHorizontalAlignmentType>()[..4].Index())
        {
            var block = canvas.Panel(20 + i * 220, 190, 200, 130).Write(Briefing, body);
            (block.TextHorizontalAlignment, block.TextVerticalAlignment) = (
                alignment,
                (TextVerticalAlignmentType)(i % 3)
            );
        }
        // Two columns, filled row by row: the fourth direction, with i = 3, stands at 900 + 110 =
        // 1010 and 190 + 110 = 300.
        foreach (var (i, turn) in Enum.GetValues<TextOrientationType>().Index())
            canvas
                .Panel(900 + i % 2 * 110, 190 + i / 2 * 110, 100, 100)
                .Write("This way up, <i>please</>", body)
                .TextOrientation = turn;

        Formats(canvas, body);
        Scripts(canvas, body);
        Scrolled(canvas, body);
        canvas
            .Panel(900, 20, 100, 100)
            .Write("L", Style(100, UIFontManager.MediumFont))
            .With(letter => (letter.VerticalPack, letter.FontColour) = (true, Red));
    }

    /// <summary>
    /// Stem, foot and the gap between them tell an L from a filled block or a shifted letter. The
    /// last two points lie on either side of y 600, where the small viewer ends.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("The stem of a large L", 907, 30, Red),
            ("Its foot", 935, 88, Red),
            ("The room above its foot", 935, 30, Slate),
            ("The part of a letter inside the scroll viewer", 907, 590, Colour.White),
            ("The part outside", 907, 608, Ground)
        );

    static void Formats(UICanvas canvas, UIFontStyle body)
    {
        // The atlas loads its material before the text is written, as one tag draws the flag from
        // it. The doubled bracket near the end shows a tag as plain text.
        Atlas().LoadMaterial();
        var tags = canvas
            .Panel(20, 340, 420, 70)
            .Write(
                "<#F2A93B>Colour</>, <s1.5>size</>, <i>italic</>, <f1>strong</>, <#80FFFFFF>faint</>,<br>a picture <?Flag:0.5> and <<i> as it is",
                body
            );
        (tags.FontStyles, tags.DecomposeMethod) = ([Style(16, UIFontManager.MediumFont)], DecomposeMethodType.Native);
        // Both lines get the same room of 150 by 32 and may scale either way, so the short one
        // grows and the long one shrinks.
        foreach (var (i, text) in ((string[])["Grown", "Shrunk until all of it fits in"]).Index())
            canvas
                .Panel(460, 340 + i * 38, 150, 32)
                .Write(text, body)
                .With(line => (line.SingleLine, line.ScaleToFit) = (true, ScaleToFitType.Both));

        var sky = new Colour(0.7f, 0.8f, 0.9f);
        canvas
            .Panel(630, 340, 250, 32, sky)
            .Write(" Outline 250 m", Style(20, UIFontManager.MediumFont))
            .MaterialOutline = true;
        // The shadow is a setting of the style's font, whereas the outline above is switched on
        // for the text block.
        canvas
            .Panel(630, 378, 250, 32, sky)
            .Write(
                " Shadow 250 m",
                Style(20, UIFontManager.MediumFont).With(style => style.font.dropShadowSize = 1.5f)
            );
    }

    /// <summary>What this machine has no font for shows as boxes.</summary>
    static void Scripts(UICanvas canvas, UIFontStyle body)
    {
        // Registered before the lines below are written, so that they can use the fallbacks. A
        // group is sample characters, a colon and font files parted by commas; a semicolon starts
        // the next group. Several files are named because machines differ in the fonts they have.
        UIFontManager.RegisterFontFallbacks(
            "אب:DejaVuSans.ttf,arial.ttf;中あア:DroidSansFallbackFull.ttf,msyh.ttc",
            "😀:NotoColorEmoji.ttf,seguiemj.ttf,Apple Color Emoji.ttc"
        );
        var lines = UIElement.Create<UIStackPanel>(canvas.Panel(20, 430, 420, 190));
        // The last two letters are written as a base letter and a separate combining accent, which
        // must be drawn as one.
        lines.Write("Ελληνικά, Русский, Tiếng Việt, e\u0301 n\u0303", body);
        lines.Write("Hebrew שלום (עולם) 123 and Arabic مرحبا بالعالم here", body);
        lines.Write("狙撃手は正午に宿を出る会計係を待っている。「橋に着く前に撃て」と、命令が来た。", body);
        // Escaping makes the tags in the chat line show as typed. The line also has half of a
        // surrogate pair, which is no valid character by itself, and three accents on one letter.
        lines.Write(EscapeTags("Chat: <#FF0000>no <s9>tags</> ☺ 😀 \ud800 z\u0301\u0302\u0303"), body);
        // Some of these pictures consist of several code points, such as a hand with a skin tone
        // or a family held together by joiners.
        lines.Write("Emoji 👍 🔥 🎉 👋🏽 ❤️ 👩‍👧 and a star ★", body).MaterialOutline = true;
    }

    static void Scrolled(UICanvas canvas, UIFontStyle body)
    {
        Viewer(canvas.Panel(460, 430, 420, 68)).Write($"{Briefing} <i>{Briefing}</> {Briefing}", body);
        // The letter has a size of 100 but the viewer is 40 high, from y 560 to 600. Its stem must
        // therefore show at 590 and be gone at 608.
        Viewer(canvas.Panel(900, 560, 100, 40)).Write("L", Style(100, UIFontManager.MediumFont)).VerticalPack = true;
    }

    static UIScrollViewer Viewer(UIElement container)
    {
        var viewer = UIElement.Create<UIScrollViewer>(container);
        viewer.HorizontalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Disabled;
        viewer.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Hidden;
        // Without clipping, text longer than its container would run out over what lies below, as
        // neither scroll bar is shown to take it up.
        viewer.ClipContents = true;
        return viewer;
    }
}
