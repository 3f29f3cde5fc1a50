/// <summary>
/// Picks one triangle from those near a line. Whoever knows where the triangles are shows them to the search.
/// </summary>
interface ITriangleSearch
{
    Vector3 From { get; }

    /// <summary>The length of this vector is the unit of distances along the line.</summary>
    Vector3 Direction { get; }

    /// <summary>How far beside the line a triangle can still count.</summary>
    float Reach { get; }

    /// <summary>The distance along the line beyond which nothing can be better than what it has.</summary>
    float Limit { get; }

    /// <summary>The best hit so far.</summary>
    Contact Nearest { get; }

    void Look(int triangle);
}
