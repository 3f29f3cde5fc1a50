namespace Vaskel.Content;

/// <summary>The inn on the market from close by: its yard, and the rooms behind. Missions show only one.</summary>
public static class InnLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Inn";

    public static SceneObject Make()
    {
        var (yard, rooms) = (InnYard.Make(), InnRooms.Make());
        var level = Build.Object(Name, Build.With<SceneRoot>(root => root.sceneRootName = Name), yard, rooms);
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.15f,
            SmallestArea = 30, // nobody walks on tables
            Region = Bounds.FromMinMax(new(-14, -1, -2), new(14, 2.8f, 78)),
        };
        builder.Add(level);
        level.Add<LevelNavigation>().mesh = builder.Build();
        Sections.ListIn(level);
        InnRooms.HangDoors(level.Get<SceneSectionRoot>()!.NamedSection(InnRooms.Section)!.Transform);
        return level;
    }
}
