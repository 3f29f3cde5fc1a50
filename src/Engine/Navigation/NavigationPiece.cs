namespace Vaskel;

/// <summary>A flat rectangle that can be walked on, aligned with x and z; it may slope.</summary>
readonly record struct NavigationPiece(
    Vector2 Min,
    Vector2 Max,
    float Height,
    Vector2 Slope,
    int FirstLink,
    int LinkCount
)
{
    /// <summary>Pieces of the same area can be reached from each other.</summary>
    public int Area { get; init; }

    public Vector2 Clamp(Vector2 place) => Vector2.Clamp(place, Min, Max);

    /// <summary>The point of the piece above or below a place within it.</summary>
    public Vector3 At(Vector2 place) => new(place.X, Height + Vector2.Dot(place - Min, Slope), place.Y);

    public Bounds Bounds => Bounds.Around([At(Min), At(Max), At(new(Min.X, Max.Y)), At(new(Max.X, Min.Y))]);
}

/// <summary>Where one piece touches another: a line that has the other piece on its left.</summary>
readonly record struct NavigationLink(int Piece, Vector2 Start, Vector2 End);
