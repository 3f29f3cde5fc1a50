namespace Vaskel.Content;

/// <summary>A rectangle of farmed land.</summary>
/// <param name="Yaw">Degrees from forward to the right, along which its rows run.</param>
public sealed record Field(Vector2 Centre, float Width, float Depth, float Yaw, Colour Crop)
{
    public bool Contains(Vector2 place)
    {
        var own = Turn(place - Centre, -Yaw);
        return MathF.Abs(own.X) < Width / 2 && MathF.Abs(own.Y) < Depth / 2;
    }

    /// <summary>A place by its distances from the middle: to the right of the rows, and along them.</summary>
    public Vector2 At(float right, float along) => Centre + Turn(new Vector2(right, along), Yaw);

    public IEnumerable<Vector2> Border(float spacing)
    {
        for (var right = -Width / 2; right < Width / 2; right += spacing)
        {
            yield return At(right, -Depth / 2);
            yield return At(-right, Depth / 2);
        }
        for (var along = -Depth / 2; along < Depth / 2; along += spacing)
        {
            yield return At(-Width / 2, -along);
            yield return At(Width / 2, along);
        }
    }

    static Vector2 Turn(Vector2 place, float yaw)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(yaw));
        return new Vector2(place.X * cosine + place.Y * sine, place.Y * cosine - place.X * sine);
    }
}
