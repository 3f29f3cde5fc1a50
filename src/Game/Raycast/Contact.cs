/// <summary>The best that a search has found on a mesh, in the mesh's own space.</summary>
/// <param name="Triangle">-1 while there is none.</param>
/// <param name="Distance">From the start of the line, in the measure of whoever searches.</param>
/// <param name="Weights">How much each corner counts at the point.</param>
readonly record struct Contact(int Triangle, float Distance, Vector3 Point = default, Vector3 Weights = default)
{
    public static readonly Contact None = new(-1, float.MaxValue);
}
