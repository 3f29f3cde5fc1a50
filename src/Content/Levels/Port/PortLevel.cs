using Vaskel.Content.PortMissions;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The second region: a port in a northern fjord, seen from a silo, a lighthouse and an ice plant.</summary>
public static class PortLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Port";

    /// <summary>The section with the duellists' cover.</summary>
    public const string Hides = "Hides";

    public static SceneObject Make()
    {
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            PortFjord.Make(),
            PortQuays.Make(),
            new PortTerminal().Make(),
            PortFishQuay.Make(),
            Nests(),
            HarbourMaster.Flight()
        );
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.4f,
            SmallestArea = 300, // the ship's deck, but no stack of containers
            Region = Bounds.FromMinMax(new(-125, -1, 56), new(112, 7, 238)),
        };
        builder.Add(level);
        level.Add<LevelNavigation>().mesh = builder.Build();
        PlaceHides().Transform.SetParent(level.Transform, keepWorldPose: true); // only duels have them to walk round
        Sections.ListIn(level);
        return level;
    }

    static SceneObject PlaceHides()
    {
        var (boxes, nets, reel) = (Quayside.FishBoxes(Enamel.Blue), Quayside.Nets(), Yard.CableReel());
        var rack = Quayside.FishRack();
        Part[] onMole = [boxes.At(-2.1f, 0, 0.6f).Turned(75), nets.At(0.2f, 0, -1.7f)];
        Part[] onQuay = [boxes.At(2.2f, 0, 0.7f).Turned(80), rack.At(-0.4f, 0, -2.6f), nets.At(-2.2f, 0, 0.2f)];
        Part[] onRoof = [reel.At(2, 0, -1.2f).Turned(30)];
        return Sections.Named(
            Hides,
            [
                .. Duel.Hides(AcrossTheWater.Mole, AcrossTheWater.Quay, [onMole, onMole, onMole, []]),
                .. Duel.Hides(AcrossTheWater.Quay, AcrossTheWater.Mole, [onQuay, onQuay, onQuay, onRoof]),
            ]
        );
    }

    /// <summary>Sandbags in front of each of the player's places.</summary>
    static Part Nests()
    {
        var bags = Cover.Sandbags(2.2f, 3);
        return Build.Group([
            .. Perches.All.Select(place => bags.At(place.Ahead(1.25f).Position).Turned(place.Facing).Shadowless()),
        ]);
    }
}
