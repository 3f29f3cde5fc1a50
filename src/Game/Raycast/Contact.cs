/// <summary>The best hit that a search has found on a mesh, in the mesh's own space.</summary>
/// <param name="Triangle">-1 if there is no hit.</param>
/// <param name="Distance">The distance from the start of the line, in the search's own unit.</param>
/// <param name="Weights">The point's barycentric weights.</param>
readonly record struct Contact(int Triangle, float Distance, Vector3 Point = default, Vector3 Weights = default)
{
    public static readonly Contact None = new(-1, float.MaxValue);
}
