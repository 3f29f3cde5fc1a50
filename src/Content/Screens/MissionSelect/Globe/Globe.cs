/*
 * Builds the planet from many small coloured shapes and packs it as one object. Make merges
 * ground, peaks, woods, road and landmarks into a single mesh, and adds clouds, air and stars as
 * separate ones. The builders work with places, which are directions of length 1 from the centre;
 * World tells the height, the colours and the sites, and Lifted turns a height into a distance.
 * What is scattered comes from random numbers with fixed seeds, so each build gives the same
 * globe.
 */
namespace Vaskel.Content.Screens;

/// <summary>The <see cref="World"/> as a planet of radius 1, with woods, clouds and the road of the campaign.</summary>
public static class Globe
{
    /// <summary>
    /// The icosahedron has 20 faces and each yields 25 × 25 triangles, 12500 in all. The number
    /// grows with the square of this value.
    /// </summary>
    const int Divisions = 25; // of each edge of the icosahedron
    const float Relief = 0.06f; // how far the peaks stand out

    /// <summary>A globe that stands still among the stars and, switched off, one that turns by itself.</summary>
    public static SceneObject Make()
    {
        var surface = new Material(Shader.Find("Ulvar/Planet")) { Name = "Planet" };
        // The clouds are an object of their own, since the rest is one mesh and could not turn
        // apart from them. Turning finds them by the name "Clouds"; 900 seconds a round is 0.4
        // degrees a second.
        var planet = Build.Object(
            "Planet",
            Build.Merge([.. Ground(), .. Peaks(), .. Woods(), .. Road(), .. Landmarks()]).Of(surface),
            Build.Object("Clouds", Build.Merge([.. Clouds()]).Of(surface), Build.Shadowless()),
            Build.Turning("Clouds", Vector3.UnitY, secondsARound: 900),
            Build.Shadowless()
        );
        var air = Air();
        // Both globes are made of the same planet and air. Only the still one has stars and the
        // marks of the sites; the other turns once in 240 seconds.
        var globe = Build.Object(
            "PF_EarthSphere",
            Build.Object("MIS_EarthSphere", planet, air, Stars(), Build.Group([.. World.Sites.Select(Flagpole)])),
            Build.Object(
                "MIS_EarthSphereFrontend",
                Build.Object("Axis", planet.Turned(World.Valley.Longitude + 180)),
                air,
                Build.Turning("Axis", Vector3.UnitY, secondsARound: 240)
            )
        );
        globe.Transform.Find("MIS_EarthSphereFrontend")!.SceneObject.Active = false;
        Helper.SetLayer(globe, MenuLayers.Scenery, recursive: true);
        return globe;
    }

    /// <summary>Where a screen puts the region's marker.</summary>
    static Part Flagpole(World.Site site) => Build.Mark(site.RegionID).At(site.Place * 1.09f);

    static Vector3 OnGround(Vector3 place) => Lifted(place, World.Height(place));

    /// <summary>
    /// A height of 0.5 gives a distance of 1.03. Anything below -0.1 counts as -0.1, so land dips
    /// to 0.994 at the lowest, just under the sea at 1.
    /// </summary>
    static Vector3 Lifted(Vector3 place, float height) => place * (1 + Relief * float.Max(height, -0.1f));

    /// <summary>Puts a shape upright on the ground, with its back to the south.</summary>
    static Shape Standing(this Shape shape, Vector3 place, float above = 0)
    {
        // Takes from the axis its part along the upright, which leaves the direction along the
        // ground to the north pole. At a pole itself nothing is left, so there is no such
        // direction.
        var north = (Vector3.UnitY - place * place.Y).Normalised();
        return shape.Turned(Rotation.Looking(north, place)).At(OnGround(place) + place * above);
    }

    /// <summary>Land and sea intersect, and the coast is where they meet.</summary>
    static IEnumerable<Shape> Ground()
    {
        foreach (var corners in Geodesic.Triangles(Divisions).Select(triangle => Array.ConvertAll(triangle, Shaken)))
        {
            // Measured after the corners were shaken, so that the heights belong to the places
            // where the corners end up.
            var heights = Array.ConvertAll(corners, World.Height);
            var middle = (corners[0] + corners[1] + corners[2]).Normalised();
            var light = 1 + 0.035f * World.Uneven(middle, 0.01f);
            // A triangle on the coast yields two sides. With heights 0.2, 0.1 and -0.3 the land
            // has corners at 1.012, 1.006 and 0.994, and the flat sea at 1 cuts through it.
            if (heights.Max() > 0)
                yield return Build.Side(
                    World.LandColour(middle, heights.Average()).Lit(light),
                    [.. corners.Zip(heights, Lifted)]
                );
            if (heights.Min() < 0)
                yield return Build.Side(World.SeaColour(heights.Average()).Lit(light).Shiny(0.3f), corners);
        }

        // Depends on nothing but the place, so triangles that share a corner move it alike and no
        // gaps open between them. A random number here would tear the surface.
        static Vector3 Shaken(Vector3 place) =>
            (
                place
                + 0.009f
                    * new Vector3(World.Uneven(place, 0.02f), World.Uneven(-place, 0.02f), World.Uneven(place, 0.017f))
            ).Normalised();
    }

    static IEnumerable<Shape> Peaks()
    {
        var random = new Random(8);
        foreach (var place in Anywhere(random, 2600))
        {
            var height = World.Height(place);
            if (height < 0.36f || World.Sites.Any(site => World.DegreesBetween(site.Place, place) < 10))
                continue;
            // Between about 0.035 and 0.075: higher ground carries larger peaks, and heights above
            // 1 count as 1.
            var size = 0.03f + 0.03f * float.Min(1, height) * (0.5f + random.NextSingle());
            yield return Miniatures.Peak(size, size * 1.35f).Turned(random.Next(72)).Standing(place, above: -0.016f);
        }
    }

    static IEnumerable<Shape> Woods()
    {
        var random = new Random(3);
        foreach (var place in Anywhere(random, 16000))
        {
            var height = World.Height(place);
            var fromSite = World.Sites.Min(site => World.DegreesBetween(site.Place, place));
            // Trees keep to low land, below the 0.36 where peaks begin, and to a belt of 7.5 to 45
            // degrees around the nearest site. The limit of 0.92 for Y is a latitude of about 67
            // degrees north.
            if (
                height is < 0.06f or > 0.28f
                || World.Woods(place) < 0.12f
                || fromSite is < 7.5f or > 45
                || place.Y > 0.92f
            )
                continue;
            var size = 0.009f + random.NextSingle() * 0.005f;
            var green = random.Next(9) == 0 && place.Y < 0.6f ? Palette.Foliage.Autumn : Palette.Foliage.Pine;
            yield return Build
                .Lathe(green.Lit(0.9f + random.NextSingle() * 0.35f), 4, new(size, 0), new(0, size * 2.6f))
                .Turned(random.Next(90))
                .Flat()
                .Standing(place, above: -0.002f);
        }
    }

    /// <summary>Dots that lead from each region to the next.</summary>
    static IEnumerable<Shape> Road() =>
        from leg in World.Sites.Zip(World.Sites.Skip(1))
        let length = World.DegreesBetween(leg.First.Place, leg.Second.Place)
        let steps = (int)(length / 1.5f)
        from step in Enumerable.Range(6, steps - 11)
        let share = (float)step / steps
        let place = Blend.Linear(leg.First.Place, leg.Second.Place, share).Normalised()
        select Build
            .Ball(0.0042f, Ink.Accent.Lit(1.2f), sides: 5)
            .At(place * (1.01f + 0.08f * MathF.Sin(share * MathF.PI)));

    static Shape[] Landmarks() =>
        [
            Miniatures.Town().Standing(World.Valley.Place),
            Miniatures.Harbour().Standing(World.Port.Place),
            Miniatures.Dam().Standing(World.Dam.Place),
        ];

    /// <summary>Clouds drift east and west, so there are none that could drift in front of a region.</summary>
    static IEnumerable<Shape> Clouds()
    {
        var random = new Random(11);
        foreach (var place in Anywhere(random, 70).Where(place => place.Y is < 0.36f or > 0.9f))
        {
            var size = 0.016f + random.NextSingle() * 0.012f;
            // Three puffs in a row, the outer ones 0.68 times as large as the middle one. The
            // query is lazy and draws random numbers, so it must be run only once, as the merge
            // below does.
            var puffs = Enumerable
                .Range(-1, 3)
                .Select(i =>
                    Build
                        .Ball(size * (1 - 0.32f * Math.Abs(i)), Palette.Stone.Snow, sides: 6)
                        .Scaled(1.4f, 0.6f, 1)
                        .At(i * size * 1.4f, z: (random.NextSingle() - 0.5f) * size)
                );
            var north = (Vector3.UnitY - place * place.Y).Normalised();
            yield return Build.Merge([.. puffs]).Turned(Rotation.Looking(north, place)).At(place * 1.085f);
        }
    }

    static SceneObject Air()
    {
        const int sides = 96;
        // Flat quads from radius 1 to 2 form a ring. The last one ends at Round(96), a full turn,
        // and so closes it.
        var ring = Enumerable
            .Range(0, sides)
            .Select(i => Build.Side(Colour.White, Round(i), Round(i) * 2, Round(i + 1) * 2, Round(i + 1)));
        var air = new Material(Shader.Find("Ulvar/Atmosphere")) { Name = "Atmosphere" };
        return Build.Object("Air", Build.Merge([.. ring]).Of(air), Build.Shadowless());

        static Vector3 Round(int i) => new(MathF.Cos(i * MathF.Tau / sides), MathF.Sin(i * MathF.Tau / sides), 0);
    }

    static SceneObject Stars()
    {
        const float distance = 12;
        var random = new Random(5);
        var stars = Anywhere(random, 1600)
            .Select(place =>
            {
                // The fourth power makes bright stars rare: a draw of 0.5 gives only 0.06.
                var brightness = MathF.Pow(random.NextSingle(), 4);
                var size = 0.014f + 0.016f * brightness;
                var colour = Blend.Linear(Ink.Secondary.Lit(0.6f), Ink.Paper, brightness);
                return Build
                    .Side(colour, new(-size, 0, 0), new(0, size, 0), new(size, 0, 0), new(0, -size, 0))
                    .Turned(Rotation.Looking(place))
                    .At(place * distance);
            });
        var unlit = new Material(Shader.Find("Ulvar/Unlit/VertexColour")) { Name = "Stars" };
        return Build.Object("Stars", Build.Merge([.. stars]).Of(unlit), Build.Shadowless());
    }

    /// <summary>
    /// The arcsine spreads the places evenly over the surface; evenly drawn latitudes would crowd
    /// the poles. Draws of 0.5 and 0.75 give 0 and 30 degrees. It returns a finished list because
    /// callers go on drawing from the same random, which would otherwise mix with the places.
    /// </summary>
    static List<Vector3> Anywhere(Random random, int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(_ =>
                    World.At(float.RadiansToDegrees(MathF.Asin(random.NextSingle() * 2 - 1)), random.NextSingle() * 360)
                ),
        ];
}

/// <summary>
/// Stores the globe under the path that MenuController names, so both sides use one constant.
/// </summary>
sealed class GlobePack() : Pack("globe")
{
    public override void Fill(PackWriter pack) => pack.Add("Globe.bundle", MenuController.GlobePath, Globe.Make());
}
