/*
 * Bakes light for a small room and reads it back as brightness at three plates and two probes. The
 * room is built from boxes, baked as a whole and then copied; the copy is what gets measured, so
 * the light must survive copying. Afterwards the copy is switched off, on and destroyed, to see
 * that its maps and probes come and go with it in the shared Surroundings.
 */
namespace Vaskel.Content.Tests;

public class LightBakerTests
{
    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    [Fact]
    public void Light_falls_in_through_an_opening_and_from_lamps_and_fades_into_the_corners()
    {
        using var engine = new Engine();
        // The floor spans x -5 to 5 and the roof -2 to 5, which leaves 3 units open at the left.
        // The plate at -3.5 lies under the sky, the one at 1.5 below the lamp, and the one at 4.6
        // far from both.
        var shell = Build.Object(
            "Shell",
            Build.Box(10, 0.2f, 6, grey).At(y: -0.2f),
            Build.Box(7, 0.2f, 6, grey).At(1.5f, 4), // open at the left
            Build.Box(0.2f, 4, 6, grey).At(-5.1f),
            Build.Box(0.2f, 4, 6, grey).At(5.1f),
            Build.Box(10, 4, 0.2f, grey).At(z: -3.1f),
            Build.Box(10, 4, 0.2f, grey).At(z: 3.1f)
        );
        var plate = Build.Object("Plate", Build.Box(0.6f, 0.05f, 0.6f, grey));
        var room = Build.Object("Room", shell, plate.At(-3.5f), plate.At(1.5f), plate.At(4.6f, 0, 2.6f));

        new LightBaker { Lamps = [new(new(1.5f, 3, 0), new Colour(1, 0.2f, 0.2f), 20)] }.Light(
            room,
            room.GetAllBelow<MeshRenderer>(includeInactive: true),
            places: [new(-3.5f, 1, 0), new(4.6f, 1, 2.6f)],
            Colour.White
        );

        var level = room.Copy();
        level.Get<LightMapIndexer>()!.OnSceneLoaded();
        // Child 0 is the shell, so the plates are children 1 to 3 in the order in which the room
        // was given them.
        var (open, lamp, corner) = (Top(1), Top(2), Top(3));
        Assert.True(open.G > corner.G * 1.3f, $"{open} in the open, {corner} in the corner");
        Assert.True(lamp.R > lamp.G * 1.4f, $"{lamp} under the red lamp");
        // The lamp is red, so a plate that it barely reaches must keep red and green close.
        Assert.Equal(open.R, open.G, 0.15f);
        var probes = Surroundings.Probes!.probes;
        // The probes stand in the order of the places given to the baker: first the opening, then
        // the corner.
        Assert.True(probes[0].light.G > probes[1].light.G * 1.2f, $"{probes[0].light}, {probes[1].light}");

        level.Active = false; // as between missions
        Assert.Empty(Surroundings.LightMaps);
        Assert.Null(Surroundings.Probes);
        // Switched on again, so that destroying it starts from filled Surroundings and has
        // something to take away.
        level.Active = true;
        Assert.Single(Surroundings.LightMaps);
        Assert.NotNull(Surroundings.Probes);
        level.DestroyNow();
        Assert.Empty(Surroundings.LightMaps);
        Assert.Null(Surroundings.Probes);

        // What the map has for the top of a thing.
        Colour Top(int child)
        {
            var renderer = level.Transform.Child(child).SceneObject.Get<MeshRenderer>()!;
            var (mesh, area) = (renderer.Mesh!, renderer.LightMapArea);
            // Keeps the corners whose normals point up; sides and bottom have their own places in
            // the map and would shift the mean.
            var corners = Enumerable.Range(0, mesh.Vertices.Length).Where(i => mesh.Normals[i].Y > 0.9f).ToArray();
            var middle =
                corners.Aggregate(Vector2.Zero, (sum, i) => sum + mesh.SecondTextureCoordinates[i]) / corners.Length;
            var map = Surroundings.LightMaps[renderer.LightMap];
            // X and Y of the area scale, Z and W move. With a middle of 0.5, a scale of 0.25, an
            // offset of 0.5 and a map 64 wide, the column is (0.5 * 0.25 + 0.5) * 64 = 40.
            return map.GetPixel(
                (int)((middle.X * area.X + area.Z) * map.Width),
                (int)((middle.Y * area.Y + area.W) * map.Height)
            );
        }
    }
}
