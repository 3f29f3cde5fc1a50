namespace Vaskel.Content;

/// <summary>The second region: a port in a northern fjord, seen from a silo, a lighthouse and the ice plant's roof.</summary>
public static class PortLevel
{
    /// <summary>The scene's.</summary>
    public const string Name = "Port";

    public static SceneObject Make()
    {
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            PortFjord.Make(),
            PortQuays.Make(),
            new PortTerminal().Make(),
            PortFishQuay.Make(),
            Nests()
        );
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.4f,
            SmallestArea = 300, // the ship's deck, but no stack of containers
            Region = Bounds.FromMinMax(new(-125, -1, 56), new(112, 7, 238)),
        };
        builder.Add(level);
        level.Add<LevelNavigation>().mesh = builder.Build();
        return level;
    }

    /// <summary>Sandbags before each of the player's places.</summary>
    static Part Nests()
    {
        var bags = Cover.Sandbags(2.2f, 3);
        return Build.Group([
            .. Perches.All.Select(place => bags.At(place.Ahead(1.25f).Position).Turned(place.Facing).Shadowless()),
        ]);
    }
}
