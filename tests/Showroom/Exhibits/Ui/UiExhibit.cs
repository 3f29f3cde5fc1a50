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

    protected static string? FirstWrong(
        Picture picture,
        params (string What, float X, float Y, Colour Wanted)[] probes
    ) =>
        probes
            .Where(probe => Vector4.Distance(At(picture, probe.X, probe.Y) with { A = 1 }, probe.Wanted) > 0.1f)
            .Select(probe => $"{probe.What} is {At(picture, probe.X, probe.Y)}, not {probe.Wanted}")
            .FirstOrDefault();
}
