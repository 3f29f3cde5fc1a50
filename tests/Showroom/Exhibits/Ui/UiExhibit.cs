using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>A sheet of elements, checked at places that are given in reference units and so hold for any size of picture.</summary>
public abstract class UiExhibit : Exhibit
{
    public override int Frames => 4;

    protected static Colour At(Picture picture, float x, float y)
    {
        var size = UIManager.AspectCorrecUIReferenceSize * (1 / UIManager.DefinitionScalar);
        return picture.At(x / size.Width, 1 - y / size.Height);
    }

    /// <summary>The next of a canvas's fields, four in a row, each under its name.</summary>
    protected static UICanvas Field(UICanvas canvas, string name)
    {
        const int columns = 4;
        var count = canvas.Children.Length / 2; // a name and a ground for each
        var (x, y) = (20 + count % columns * 270, 20 + count / columns * 160);
        canvas
            .Panel(x, y, 250, 24, Ground)
            .Write(name, Style(14))
            .With(line => (line.SingleLine, line.ScaleToFit) = (true, UITextBlock.ScaleToFitType.Down));
        return UIElement.Create<UICanvas>(canvas.Panel(x, y + 24, 250, 120));
    }

    protected static string? FirstWrong(
        Picture picture,
        params (string What, float X, float Y, Colour Wanted)[] probes
    ) =>
        probes
            .Where(probe => Vector4.Distance(At(picture, probe.X, probe.Y) with { A = 1 }, probe.Wanted) > 0.1f)
            .Select(probe => $"{probe.What} is {At(picture, probe.X, probe.Y)}, not {probe.Wanted}")
            .FirstOrDefault();
}
