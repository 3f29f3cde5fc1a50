/// <summary>For developers: marks places in the world with crosses and boxes.</summary>
public static class DebugUlvar
{
    /// <param name="Width">From the centre to each end, in metres.</param>
    public static void DrawDebugCross(Vector3 vPoint, Colour color, float Width) =>
        DrawDebugCross_Tall(vPoint, color, Width, Width);

    /// <param name="Height">From the centre to the upper end.</param>
    public static void DrawDebugCross_Tall(Vector3 vPoint, Colour color, float Width, float Height)
    {
        var (forward, right) = (Vector3.UnitZ * Width, Vector3.UnitX * Width);
        DebugLines.Add(vPoint + Vector3.UnitY * Height, vPoint - Vector3.UnitY * Width, color);
        DebugLines.Add(vPoint + forward, vPoint - forward, color);
        DebugLines.Add(vPoint + right, vPoint - right, color);
    }

    public static void DrawDebugBox(in Bounds box, Colour color)
    {
        var (min, max) = (box.Min, box.Max);
        for (var axis = 0; axis < 3; axis++)
        {
            var (second, third) = ((axis + 1) % 3, (axis + 2) % 3);
            for (var edge = 0; edge < 4; edge++)
            {
                var from = min;
                from[second] = (edge & 1) == 0 ? min[second] : max[second];
                from[third] = (edge & 2) == 0 ? min[third] : max[third];
                var to = from;
                to[axis] = max[axis];
                DebugLines.Add(from, to, color);
            }
        }
    }
}
