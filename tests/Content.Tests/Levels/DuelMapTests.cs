/*
 * Tests the maps on which two sides shoot at each other across a distance. A map's level is copied
 * into the engine, and the places of both sides come from its scenario. Rays from the eyes at each
 * place to each place opposite then show whether the chest can be hit and the legs can't. CanHit
 * leaves out the surroundings of both marksmen, while IsCovered looks only at those of the target.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

public class DuelMapTests
{
    const float Eyes = 1.6f; // metres above the place
    const float Chest = 1.35f; // what shows over a breastwork
    const float Legs = 0.5f;
    const float HalfWidth = 0.25f; // of a marksman
    const float OwnCover = 2.2f; // metres round each of them

    [Theory]
    [InlineData("valley")]
    [InlineData("port")]
    [InlineData("dam")]
    public void Each_marksman_sees_every_place_of_the_other_and_hits_nothing_below_its_cover(string map)
    {
        using var engine = new Engine();
        var (ours, theirs) = map switch
        {
            "valley" => Valley(),
            "port" => Port(),
            _ => Dam(),
        };
        engine.Step();

        // The query runs when it is read, once for the check and once for the message. Its rays
        // therefore need the level in place and the engine alive until then.
        var faults =
            from side in new[] { (From: ours, To: theirs), (From: theirs, To: ours) }
            from eyes in side.From.Select(place => place.Position + Vector3.UnitY * Eyes)
            from place in side.To
            from fault in new[]
            {
                CanHit(eyes, place.Position + Vector3.UnitY * Chest) ? null : "is hidden",
                IsCovered(eyes, place.Position + Vector3.UnitY * Legs) ? null : "shows more than his chest",
            }
            where fault != null
            select $"who is at {place.Position:0.0} {fault} from {eyes:0.0}";

        Assert.True(!faults.Any(), string.Join('\n', faults));
        // Neither side has more places than the other, and the distance is checked for every pair.
        Assert.Equal(ours.Length, theirs.Length);
        Assert.All(
            ours.SelectMany(_ => theirs, static (one, other) => Vector3.Distance(one.Position, other.Position)),
            static distance => Assert.InRange(distance, 60, 200)
        );
    }

    /// <summary>
    /// The level and the places are defined apart from each other, so moving either one alone can
    /// make the test fail.
    /// </summary>
    static (Place[], Place[]) Valley()
    {
        ValleyLevel.Make(null, ValleySites.QuaySide, ValleySites.Hides).Copy();
        return (Lakeside.TownShore, Lakeside.MountainShore);
    }

    static (Place[], Place[]) Port()
    {
        PortLevel.Make().Copy();
        return (AcrossTheWater.Mole, AcrossTheWater.Quay);
    }

    static (Place[], Place[]) Dam()
    {
        DamLevel.Make().Copy();
        return (WallAndIce.Wall, WallAndIce.Ice);
    }

    static bool CanHit(Vector3 eyes, Vector3 mark)
    {
        var way = mark - eyes;
        var direction = way.Normalised();
        // The ray begins 2.2 metres from the eyes and ends 2.2 metres before the mark, so neither
        // breastwork blocks it. Over 100 metres it covers 95.6.
        return !Physics.RayCast(eyes + direction * OwnCover, direction, out _, way.Length() - 2 * OwnCover);
    }

    /// <summary>Whether the mark's own cover stops a bullet, wherever between his elbows it flies.</summary>
    static bool IsCovered(Vector3 eyes, Vector3 mark)
    {
        var direction = (mark - eyes).Normalised();
        // Level and at right angles to the shot, so the three rays run side by side, a quarter of
        // a metre apart.
        var aside = Vector3.Cross(Vector3.UnitY, direction).Normalised() * HalfWidth;
        // All three rays must strike something in the last 2.2 metres before the mark. Cover
        // further off doesn't count, and neither does anything outside the layers that block
        // projectiles.
        return Array.TrueForAll(
            [-aside, Vector3.Zero, aside],
            off =>
                Physics.RayCast(
                    mark + off - direction * OwnCover,
                    direction,
                    out _,
                    OwnCover,
                    ProjectileCore.BlockLayers
                )
        );
    }
}
