/// <summary>Marks places in the world with crosses, for developers.</summary>
public static class DebugUlvar
{
    /// <param name="Width">From the middle to each end, in metres.</param>
    public static void DrawDebugCross(Vector3 vPoint, Colour color, float Width) =>
        DrawDebugCross_Tall(vPoint, color, Width, Width);

    /// <param name="Height">From the middle to the upper end.</param>
    public static void DrawDebugCross_Tall(Vector3 vPoint, Colour color, float Width, float Height)
    {
        var (forward, right) = (Vector3.UnitZ * Width, Vector3.UnitX * Width);
        DebugLines.Add(vPoint + Vector3.UnitY * Height, vPoint - Vector3.UnitY * Width, color);
        DebugLines.Add(vPoint + forward, vPoint - forward, color);
        DebugLines.Add(vPoint + right, vPoint - right, color);
    }
}
