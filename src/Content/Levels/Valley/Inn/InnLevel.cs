namespace Vaskel.Content;

/// <summary>The inn on the market from close by: its yard, and the rooms behind. Missions show only one.</summary>
public static class InnLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Inn";

    /// <param name="isLit">Whether the rooms get a light map, which takes a while.</param>
    public static SceneObject Make(bool isLit)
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
        var indoors = level.Get<SceneSectionRoot>()!.NamedSection(InnRooms.Section)!;
        if (isLit)
            new LightBaker { Texel = 0.12f, Lamps = InnRooms.Lamps }.Light(
                level,
                still: indoors.SceneObject.GetAllBelow<MeshRenderer>(includeInactive: true)
            );
        InnRooms.HangDoors(indoors.Transform);
        return level;
    }
}
