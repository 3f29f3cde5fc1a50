using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>A corner of a level with axes of its own: right and forward as the marksman sees it.</summary>
/// <param name="Facing">Degrees from the level's forward direction to the site's own.</param>
/// <param name="Height">Returns the height of the ground at a place of the level.</param>
public sealed record Site(Vector2 Origin, float Facing, Func<Vector2, float> Height)
{
    public Vector2 Flat(float right, float forward)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Facing));
        return Origin + new Vector2(cosine, -sine) * right + new Vector2(sine, cosine) * forward;
    }

    public Vector3 Point(float right, float forward, float up = 0)
    {
        var flat = Flat(right, forward);
        return new(flat.X, Height(flat) + up, flat.Y);
    }

    /// <param name="facing">At 180 degrees somebody looks back at the marksman.</param>
    public Place At(float right, float forward, float facing = 180, float up = 0) =>
        new(Point(right, forward, up), Facing + facing);

    public Part Put(Part thing, float right, float forward, float facing = 0, float up = 0) =>
        thing.Turned(Facing + facing).At(Point(right, forward, up));
}
