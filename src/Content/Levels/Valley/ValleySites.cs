/*
 * Gathers the four places into one part and holds the helpers that fit things to uneven land. Make
 * includes neither OnTheBridge nor RoundTheLake, which a caller adds itself. OnStilts and Nest
 * both read ValleyGround.Land, so they follow it when it changes.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places away from the market where missions are played. Sections hold what only some need.</summary>
static partial class ValleySites
{
    public const string Toll = "Toll",
        StreetCover = "Street cover",
        Barricade = "Barricade",
        FuelDump = "Fuel dump",
        Farmyard = "Farmyard",
        BarnDefence = "Barn defence",
        CastleCamp = "Castle camp",
        QuaySide = "Quay side",
        Hides = "Hides";

    public static Part Make() => Build.Group(AtTheBridge(), AtTheFarm(), AtTheCastle(), AtTheLake());

    /// <summary>
    /// The floor's height is fixed and the stand makes up the difference: a floor at 9 over land at
    /// 4 gets a stand of 5 m.
    /// </summary>
    static Part OnStilts(Func<float, SceneObject> stand, Place floor)
    {
        var foot = ValleyGround.Land.At(floor.Position.X, floor.Position.Z);
        return stand(floor.Position.Y - foot.Y).At(foot).Turned(floor.Facing);
    }

    /// <summary>The marksman's surroundings on a slope: sandbags to rest on, a rock at his side, and grass.</summary>
    static Part Nest(Place place)
    {
        // Heights come from the land at each thing's own spot, not from place.Position.Y, so the
        // nest follows the slope.
        var site = new Site(
            new(place.Position.X, place.Position.Z),
            place.Facing,
            flat => ValleyGround.Land.At(flat).Y
        );
        SceneObject[] plants =
        [
            Grasses.Tuft(Grass.Dry, 0.6f, 2),
            Grasses.Tuft(Grass.Fresh, 0.4f, 3),
            Grasses.Tuft(Grass.Plain, 0.45f, 1),
            Grasses.Flowers(Plaster.White, 2),
        ];
        // The fixed seed gives each nest the same grass. The plants change sides after every four,
        // so each kind grows on both, at least 2.2 m from the middle, clear of the sandbags.
        var random = new Random(4);
        var pine = Trees.Pine(1);
        return Build.Group(
            site.Put(Cover.Sandbags(2.2f, 3).At().Shadowless(), 0, 1.9f),
            site.Put(Rocks.Boulder(2).Scaled(0.8f).Shadowless(), -3.4f, 2.6f),
            site.Put(Cover.Mat(Cloth.OliveDrab), 0, 0.3f),
            site.Put(pine.Scaled(1.5f), -17, 20),
            site.Put(pine.Scaled(1.8f), 22, 25, 60),
            Build.Several(
                48,
                i =>
                    site.Put(
                        plants[i % 4],
                        (i / 4 % 2 * 2 - 1) * (2.2f + random.NextSingle() * 6),
                        2.4f + random.NextSingle() * 3,
                        random.Next(360)
                    )
            )
        );
    }
}
