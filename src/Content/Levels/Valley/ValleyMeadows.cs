/*
 * Scatters grass and flowers over wild land away from the houses and bundles them into square
 * pieces. Spacing sets the density: 2 in the thickest clumps, up to 4.5 at their rims, and 0 where
 * the land stays bare.
 */
namespace Vaskel.Content;

/// <summary>Grass and flowers on the open land below the shooting position, seen only through a scope.</summary>
static class ValleyMeadows
{
    const float PieceSize = 30; // cameras leave out the pieces that they don't see

    static readonly Rect area = new(-110, 60, 290, 172);

    public static Part Make(Ground ground, ValleyTown town)
    {
        Shape[] plants =
        [
            Grasses.Blades(Grass.Plain, 0.7f, 1),
            Grasses.Blades(Grass.Dry, 0.9f, 2),
            Grasses.Blades(Grass.Fresh, 0.6f, 3),
            Grasses.Blades(Grass.Deep, 0.6f, 4),
            Grasses.Blossoms(Cloth.Red, 1),
            Grasses.Blossoms(Plaster.White, 2),
        ];
        // Plant draws from this one sequence, piece by piece, so a change to the filter or the
        // grouping also changes the plants that follow.
        var random = new Random(12);
        // Rounding centres the pieces on multiples of 30: an x of 44 falls to the piece at 30, an
        // x of 46 to the one at 60.
        return Build.Group([
            .. Scatter
                .Over(area, 2, Spacing, seed: 12)
                .Where(place => Valley.IsWild(place) && town.IsFree(place, 6))
                .GroupBy(place => (MathF.Round(place.X / PieceSize), MathF.Round(place.Y / PieceSize)))
                .Select(piece => (Part)Piece([.. piece.Select(Plant)])),
        ]);

        static SceneObject Piece(Part[] plants) =>
            Build.SmallObject("Meadow", Build.Group(plants), Build.SmallParts(0.03f), Build.Shadowless());

        Part Plant(Vector2 place) =>
            plants[random.Next(plants.Length)]
                .At(ground.At(place))
                .Turned(random.Next(360))
                .Scaled(0.8f + random.NextSingle() * 0.7f);
    }

    /// <summary>Clumps, with bare land between them.</summary>
    static float Spacing(Vector2 place) =>
        Noise.At(place, 14) + 0.4f * Noise.At(place, 5) is var thick && thick > 0
            ? 4.5f - 2.5f * MathF.Min(1, thick)
            : 0;
}
