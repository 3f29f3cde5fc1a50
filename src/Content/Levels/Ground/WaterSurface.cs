namespace Vaskel.Content;

/// <summary>Makes still water: small facets, because waves lift their corners.</summary>
static class WaterSurface
{
    /// <param name="covers">Whether there is water at a place; a little of the shore should count.</param>
    public static SceneObject Make(Rect area, float height, float spacing, Func<Vector2, bool> covers)
    {
        Vector2[] places = [.. Scatter.Over(area, spacing, place => covers(place) ? spacing : 0)];
        var corners = new List<Corner>();
        foreach (var (a, b, c) in Triangulation.Of(places))
        {
            if (!covers((places[a] + places[b] + places[c]) / 3))
                continue;
            foreach (var point in (ReadOnlySpan<int>)[a, b, c])
                corners.Add(new(new(places[point].X, height, places[point].Y), Vector3.UnitY, Colour.White));
        }
        var water = Build.Object("Water", new Shape(corners, Surfaces.Water), Build.Shadowless());
        water.Layer = Layers.Find("Water");
        return water;
    }
}
