namespace Vaskel.Content;

/// <summary>Places without a look of their own, which the game finds by their names.</summary>
public static class Markup
{
    /// <summary>Where somebody stands, and the way that they look: "Spot" and the name.</summary>
    public static Part Spot(string name, Vector3 place, float facing) =>
        Build.Object($"Spot {name}").At(place).Turned(facing);

    /// <summary>Where somebody walks: "Path" and the name, with a child for each point, in order.</summary>
    public static Part Path(string name, params IEnumerable<Vector3> points) =>
        Build.Object(
            $"Path {name}",
            Build.Group([.. points.Select((point, i) => (Part)Build.Object($"Point {i + 1}").At(point))])
        );
}
