/*
 * Gathers the countryside's props into one part. Make's local functions share its ground and, for
 * the bales, one model; Edge and Stations turn lines from Valley into rows of points on the
 * ground, along which walls, fence and power line are built, while Afloat takes its height from
 * the water level. The flock's random numbers have a fixed seed, so it comes out the same on each
 * build.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>Things between the houses and in the fields: walls, wires, washing, boats and hay.</summary>
static class ValleyCountryside
{
    /// <summary>The boat that sails to and fro on the lake.</summary>
    public const string Cruise = "Cruise";

    public static Part Make(Ground ground)
    {
        var bale = Goods.HayBale();
        var fields = new List<Part>();
        foreach (var (i, field) in Valley.Fields.Index())
        {
            // Crop heights run 0.3, 0.55, 0.8 and start again, so field 4 gets 0.55. They hang on
            // the order of Valley.Fields, as do the walls and the fence below.
            if (field.Crop == Grass.Wheat)
                fields.AddRange(Bales(field)); // this field is mown already
            else
                fields.Add(Crops.Rows(ground, field, height: 0.3f + i % 3 * 0.25f));
        }
        var (red, blue) = (Waterside.RowingBoat(Cloth.Red), Waterside.RowingBoat(Cloth.Blue));
        return Build.Group(
            Build.Group([.. fields]),
            Sheep(),
            Animals.Birds(34, 7).At(70, 74, 300),
            Animals.Birds(22, 5, seed: 2).At(-120, 60, 280),
            Street.PowerLine(Stations(Valley.Road, 60, 260, 40, 9)),
            Wall(Valley.Fields[0], -1),
            Wall(Valley.Fields[1], 1),
            Wall(Valley.Fields[3], -1),
            Wall(Valley.Fields[4], -1),
            Build.SmallObject(
                "Fence",
                Street.Fence(Wood.Grey, Edge(Valley.Fields[2], 1)),
                Build.SmallParts(0.06f),
                Build.Solid()
            ),
            Waterside.Jetty(17).At(Afloat(-76, 362)).Turned(-100),
            red.At(Afloat(-128, 272) + new Vector3(0, 0.1f, 0)).Turned(20),
            SailingBoat(),
            blue.At(Afloat(-2, 190) + new Vector3(0, 0.1f, 0)).Turned(65)
        );

        // Across the lake and back, with time to turn at each end.
        static SceneObject SailingBoat()
        {
            Vector3 near = new(-118, Valley.WaterLevel, 352),
                far = new(-184, Valley.WaterLevel, 390);
            // Near to far is -66 in x and 38 in z, a yaw of about -60, and the way back is 120.
            // Moving either point means working these out again.
            var (there, back) = (new Vector3(0, -60, 0), new Vector3(0, 120, 0));
            // Position and angles at 140 equal those at 0, so the loop closes without a jump. The
            // far turn runs from 62 to 78, around the arrival at 70.
            return Build.Object(
                Cruise,
                Waterside.SailingBoat(Wood.Dark, RoofTile.Orange).At(near),
                Build.Timeline(
                    140,
                    plays: "Sail",
                    Timeline
                        .Track("Sailing boat")
                        .Position((0, near), (70, far), (140, near))
                        .Angles((0, back), (8, there), (62, there), (78, back), (132, back), (140, back)),
                    Timeline.Range("Sail", 0, 140, TimelineRange.EndAction.Loop)
                )
            );
        }

        Part Sheep()
        {
            var (sheep, random) = (Animals.Sheep(), new Random(2));
            // i % 3 deals out eight sheep to each meadow. Next leaves out its upper bound, so they
            // stray up to 13 in x and 9 in y.
            Vector2[] meadows = [new(-64, 70), new(84, 76), new(132, 226)];
            return Build.Group([
                .. Enumerable
                    .Range(0, 24)
                    .Select(i => meadows[i % 3] + new Vector2(random.Next(-13, 14), random.Next(-9, 10)))
                    .Select(place => (Part)sheep.At(ground.At(place)).Turned(random.Next(360))),
            ]);
        }

        IEnumerable<Part> Bales(Field field)
        {
            for (var along = -field.Depth / 2 + 8; along < field.Depth / 2 - 4; along += 13)
            {
                // The remainder keeps the sign of right: in a field 40 wide, bales lie at -13 and
                // 2 and shift along by -1 and 2.
                for (var right = -field.Width / 2 + 7; right < field.Width / 2 - 4; right += 15)
                    yield return bale.At(ground.At(field.At(right, along + right % 4))).Turned(field.Yaw + right * 9);
            }
        }

        SceneObject Wall(Field field, int side) =>
            Build.SmallObject("Field wall", Street.StoneWall(0.9f, Edge(field, side)), Build.Solid());

        // A side of -1 or 1 picks the edge, one unit outside the field. With a depth of 50 the
        // points run from -25 to 23.
        Vector3[] Edge(Field field, int side)
        {
            var places = new List<Vector3>();
            for (var along = -field.Depth / 2; along <= field.Depth / 2; along += 4)
                places.Add(ground.At(field.At(side * (field.Width / 2 + 1), along)));
            return [.. places];
        }

        Vector3[] Stations(Course lane, float from, float to, float step, float beside)
        {
            var places = new List<Vector3>();
            for (var at = from; at <= to; at += step)
            {
                var (place, direction) = lane.After(at);
                var foot = place + new Vector2(direction.Y, -direction.X) * beside;
                // Leaves out a pole that would stand in the water or within 1 of it; the poles
                // before and after it then become neighbours.
                if (Valley.FromShore(foot) > 1)
                    places.Add(ground.At(foot));
            }
            return [.. places];
        }

        static Vector3 Afloat(float x, float z) => new(x, Valley.WaterLevel, z);
    }
}
