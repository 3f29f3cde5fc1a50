using static UITextBlock;

namespace Vaskel.Content.Screens;

// Lettering. A line that is too long for its room shrinks; a paragraph wraps.
public static partial class Kit
{
    /// <summary>A line from the text tables.</summary>
    public static UITextBlock Text(string key, Face face) => Readout(face).Set(text => text.TextManagerMessage = key);

    /// <summary>A line that the game fills in.</summary>
    /// <param name="text">What it shows until then, or always: a sign or a number that needs no translation.</param>
    public static UITextBlock Readout(Face face, string text = "")
    {
        var line = New<UITextBlock>("Text");
        line.FontStyle = KitAssets.FontOf(face);
        line.FontColour = face.Colour;
        line.FontTertiaryColour = face.Shadow ? Ink.Ground with { A = 0.8f } : Ink.Clear;
        line.SingleLine = true;
        line.ScaleToFit = ScaleToFitType.Down;
        line.TextVerticalAlignment = TextVerticalAlignmentType.Center;
        line.Text = text;
        return line;
    }

    /// <summary>A running number: all digits are equally wide, so that it doesn't jitter.</summary>
    public static UITextBlock Counter(Face face, string text = "0") =>
        Readout(face, text).Set(figure => figure.FontSpacing = UIFont.FontSpacing.ForcedProportionalNumericOnly);

    /// <summary>Several lines. Its width must come from outside, which a <see cref="Row"/> doesn't provide.</summary>
    /// <param name="key">Null if the game fills it in.</param>
    public static UITextBlock Paragraph(string? key, Face face) =>
        Text(key ?? "", face)
            .Set(text =>
            {
                text.SingleLine = false;
                text.ScaleToFit = ScaleToFitType.None;
                text.TextVerticalAlignment = TextVerticalAlignmentType.Top;
            })
            .StartAligned();

    /// <summary>For a line above a paragraph, which in Arabic begins at the right. Other lines stay beside what they name.</summary>
    public static UITextBlock StartAligned(this UITextBlock text) =>
        text.Set(_ => text.TextHorizontalAlignment = TextHorizontalAlignmentType.Start);

    /// <summary>Makes the line type itself in when the game changes its text.</summary>
    public static UITextBlock Typed(this UITextBlock text) =>
        text.With(
            (UITextTyper typer) =>
            {
                (typer.Enabled, typer.showOnEnable) = (false, false); // it is asleep until the game calls it
                (typer.charInitalTimeOffset, typer.charStartTimeOffset) = (0.1f, 0.03f);
            }
        );

    public static UITextBlock Centred(this UITextBlock text) =>
        text.Set(_ => text.TextHorizontalAlignment = TextHorizontalAlignmentType.Center);

    public static UITextBlock RightAligned(this UITextBlock text) =>
        text.Set(_ => text.TextHorizontalAlignment = TextHorizontalAlignmentType.Right);
}
