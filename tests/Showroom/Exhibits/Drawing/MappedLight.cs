/*
 * Lights boards from a baked map alone and compares them with one that has no map. Build turns the
 * sun off and gives two boards a half of the map each; FindFault reads the middle of each board.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Three white boards of one mesh. Two have a half each of a light map: the dark one, and the bright one.</summary>
public sealed class MappedLight : Exhibit
{
    public override (float Up, float Round) Angle => (10, 0);

    public override void Build()
    {
        Find.Named("Sun")!.Active = false;
        var map = new Texture2D(2, 1) { Filter = TextureFilter.Nearest };
        // One dark pixel and one warm, bright one; nearest filtering keeps them from mixing.
        map.SetPixels(0, 0, 2, 1, [30, 30, 30, 255, 230, 180, 100, 255]);
        Surroundings.LightMaps = [map];
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        for (var i = 0; i < 3; i++)
        {
            var board = new Shapes().Box(Vector3.Zero, new(1.2f, 1.2f, 0.1f), Colour.White).Show("Board", plain);
            board.Transform.Position = new(i * 1.6f - 1.6f, 1, 0);
            // The area scales these coordinates by 0.5 across and then shifts them: by 0 for board
            // 1, the dark half, and by 0.5 for board 2. Board 0 has index -1, no map.
            board.Mesh!.SecondTextureCoordinates = board.Mesh.TextureCoordinates;
            (board.LightMap, board.LightMapArea) = (i == 0 ? -1 : 0, new(0.5f, 1, i == 1 ? 0 : 0.5f, 0));
        }
    }

    public override string? FindFault(Picture picture)
    {
        var (plain, dark, bright) = (picture.At(0.29f, 0.5f), picture.At(0.5f, 0.5f), picture.At(0.71f, 0.5f));
        return dark.R > plain.R / 2 ? "The dark half isn't dark"
            : bright.R < plain.R * 1.3f ? "The bright half isn't bright"
            : bright.B > bright.R / 1.5f ? "The light has no colour"
            : null;
    }
}
