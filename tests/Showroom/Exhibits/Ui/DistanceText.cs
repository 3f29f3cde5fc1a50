/*
 * Writes text with signed-distance fonts at several scales, with a narrow or wide outline and with
 * a shadow. Fields makes the styles, Build scales the blocks that use them, and FindFault samples
 * points where strokes, outline and shadow must show.
 */
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Letters that are drawn once, as distances from their outline, and stay sharp however large they are shown.</summary>
public sealed class DistanceText : UiExhibit
{
    static readonly Colour sky = new(0.7f, 0.8f, 0.9f);

    public override void Build()
    {
        var canvas = Canvas();
        var thin = Fields(outline: 0.5f);
        var wide = Fields(outline: 3);
        var raised = Fields(outline: 0.5f, shadow: 2);
        // Panel i is 50 * (i + 1) high, so its top is 20 plus the sum of the heights before it:
        // 20, 70, 170 and 320.
        foreach (var (i, scale) in ((float[])[0.7f, 1, 2, 4]).Index())
            canvas
                .Panel(20, 20 + 50 * i * (i + 1) / 2f, 900, 50 * (i + 1))
                .Write("Wind 4 m/s, Target", thin)
                .FontScale = scale;
        foreach (var (i, style) in ((UIFontStyle[])[thin, wide]).Index())
        {
            var letter = canvas.Panel(20 + i * 400, 540, 380, 90, sky).Write("L 250 m", style);
            (letter.FontScale, letter.MaterialOutline, letter.VerticalPack) = (4, true, true);
            letter.FontSecondaryColour = Red;
        }
        var last = canvas.Panel(820, 540, 300, 90, sky).Write("L 25", raised);
        (last.FontScale, last.VerticalPack) = (4, true);
    }

    /// <summary>
    /// The points follow from Build's panels: the wide letter's panel starts at x 420, the shadowed
    /// one's at 820. The expected shadow is the sky at about two thirds of its brightness.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("The top of the 4, where two strokes meet", 320, 346, Colour.White),
            ("The stem of the letter with a wide outline", 425, 565, Colour.White),
            ("Its outline", 436, 565, Red),
            ("What lies beside the outline", 455, 560, sky),
            ("The shadow to the right of the third letter", 834, 570, new Colour(0.46f, 0.53f, 0.59f))
        );

    static UIFontStyle Fields(float outline, float shadow = 0) =>
        Style(24, UIFontManager.MediumFont)
            .With(style =>
            {
                // The sizes go into the name, so the three styles made here differ in name as well
                // as in font settings.
                style.Name += $" {outline} {shadow}";
                style.font.renderMode = UIFont.RenderModeType.SignedDistance;
                (style.font.outlineSize, style.font.dropShadowSize) = (outline, shadow);
            });
}
