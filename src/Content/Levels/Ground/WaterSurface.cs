namespace Vaskel.Content;

/// <summary>Makes still water. Its facets are small, because waves lift their corners.</summary>
static class WaterSurface
{
    // Cameras leave out the pieces that they don't see.
    const float PieceSize = 200;

    /// <param name="covers">Whether there is water at a place; it should include a little of the shore.</param>
    public static Part Make(Rect area, float height, float spacing, Func<Vector2, bool> covers)
    {
        Vector2[] places = [.. Scatter.Over(area, spacing, place => covers(place) ? spacing : 0)];
        return Build.Group([
            .. Triangulation
                .Of(places)
                .Select(triangle => (Vector2[])[places[triangle.A], places[triangle.B], places[triangle.C]])
                .Where(triangle => covers((triangle[0] + triangle[1] + triangle[2]) / 3))
                .GroupBy(triangle => (MathF.Round(triangle[0].X / PieceSize), MathF.Round(triangle[0].Y / PieceSize)))
                .Select(piece => (Part)Piece(piece.SelectMany(triangle => triangle), height)),
        ]);
    }

    /// <summary>Water all over an area, in one piece whose facets grow with the distance from the middle.</summary>
    public static SceneObject Sea(Rect area, float height, Vector2 middle)
    {
        const float finest = 12;
        Vector2[] places =
        [
            .. Scatter.Over(area, finest, place => finest + 0.4f * MathF.Max(0, Vector2.Distance(place, middle) - 90)),
        ];
        return Piece(
            Triangulation
                .Of(places)
                .SelectMany(corners => (Vector2[])[places[corners.A], places[corners.B], places[corners.C]]),
            height
        );
    }

    static SceneObject Piece(IEnumerable<Vector2> places, float height)
    {
        var corners = places.Select(place => new Corner(new(place.X, height, place.Y), Vector3.UnitY, Colour.White));
        var water = Build.Object("Water", new Shape(corners, Surfaces.Water), Build.Shadowless());
        water.Layer = Layers.Find("Water");
        // The water doesn't stop bullets, but their splash shows where they went in.
        var surface = water.Add<MeshCollider>();
        (surface.Mesh, surface.IsTrigger) = (water.Get<MeshHolder>()!.Mesh, true);
        return water;
    }
}
