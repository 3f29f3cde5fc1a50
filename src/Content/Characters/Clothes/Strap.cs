namespace Vaskel.Content.Characters;

/// <summary>Bands that lie over both shoulders.</summary>
static class Strap
{
    const float Width = 0.042f;

    /// <param name="ease">How far from the skin they lie.</param>
    /// <param name="front">Where they end on the chest; <paramref name="back"/> is where they end behind.</param>
    public static void AddPair(BodyMesh body, Colour colour, float ease, float front, float back)
    {
        const float apart = 0.085f; // on somebody of usual girth
        var trunk = body.Trunk;
        var top = trunk.Outline.Last(slice => slice.Width > apart).Height;
        var line = new List<Vector3>();
        for (var step = 0; step <= 3; step++)
            line.Add(On(Blend.Linear(front, top - 0.025f, step / 3f), 1));
        line.Add(new Vector3(apart * body.Girth, top + 0.004f + ease, trunk.At(top).Forward));
        for (var step = 0; step <= 2; step++)
            line.Add(On(Blend.Linear(top - 0.025f, back, step / 2f), -1));

        var pieces = new List<Shape>();
        var across = new Vector3(Width / 2, 0, 0);
        for (var i = 0; i + 1 < line.Count; i++)
            pieces.Add(
                Build.Side(colour, line[i] + across, line[i + 1] + across, line[i + 1] - across, line[i] - across)
            );
        var start = Skeleton.Plan[Skeleton.NumberOf("Shoulders")].Place;
        body.Carry("Shoulders", Skull.Both(Build.Merge(pieces)).At(-start));

        Vector3 On(float height, int side)
        {
            var slice = trunk.At(height).Eased(ease);
            var depth = slice.Depth * MathF.Sqrt(MathF.Max(0.1f, 1 - MathF.Pow(apart / slice.Width, 2)));
            return new Vector3(apart * body.Girth, height, slice.Forward + side * depth * body.Girth);
        }
    }
}
