/// <summary>
/// Picks one triangle out of those near a line. Whoever knows where the triangles lie shows them to it.
/// </summary>
interface ITriangleSearch
{
    Vector3 From { get; }

    /// <summary>Distances along the line are counted in lengths of this vector.</summary>
    Vector3 Direction { get; }

    /// <summary>How far beside the line a triangle can still count.</summary>
    float Reach { get; }

    /// <summary>The distance along the line beyond which nothing can be better than what it has.</summary>
    float Limit { get; }

    /// <summary>The best that it has seen.</summary>
    Contact Nearest { get; }

    void Look(int triangle);
}
