using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

public class DuelMapTests
{
    const float Eyes = 1.6f; // metres above the place
    const float Chest = 1.35f; // what shows over a breastwork
    const float OwnCover = 2.2f; // metres round each of them

    [Theory]
    [InlineData("valley")]
    [InlineData("port")]
    [InlineData("dam")]
    public void Each_marksman_sees_every_place_of_the_other(string map)
    {
        using var engine = new Engine();
        var (ours, theirs) = map switch
        {
            "valley" => Valley(),
            "port" => Port(),
            _ => Dam(),
        };
        engine.Step();

        var hidden =
            from side in new[] { (From: ours, To: theirs), (From: theirs, To: ours) }
            from eyes in side.From
            from chest in side.To
            where !CanHit(eyes.Position + Vector3.UnitY * Eyes, chest.Position + Vector3.UnitY * Chest)
            select $"{chest.Position} from {eyes.Position}";

        Assert.Empty(hidden);
        Assert.Equal(ours.Length, theirs.Length);
        Assert.All(
            ours.SelectMany(_ => theirs, static (one, other) => Vector3.Distance(one.Position, other.Position)),
            static distance => Assert.InRange(distance, 60, 200)
        );
    }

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
        return !Physics.RayCast(eyes + direction * OwnCover, direction, out _, way.Length() - 2 * OwnCover);
    }
}
