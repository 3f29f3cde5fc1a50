namespace Vaskel.Content;

/// <summary>The third region: a dam above the snow line, with its works, its frozen lake and a radar station.</summary>
public static class DamLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Gorge";

    public const string Region = "RegionDAM";

    /// <summary>Has no light; see <see cref="DamLights"/>.</summary>
    public static SceneObject Make()
    {
        var ground = GorgeGround.Make();
        return Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Build.Group([.. ground.Pieces("Ground", 900, GorgeGround.Cover).Select(piece => (Part)piece)]),
            GorgeNature.Make(ground),
            DamWall.Make(),
            DamWorks.Make(ground),
            Reservoir.Make(),
            RadarStation.Make(),
            Vantages.Make(),
            LongWalk.Flight()
        );
    }

    internal sealed class LandscapePack() : Pack("dam")
    {
        public override string Package => Region;

        public override void Fill(PackWriter pack)
        {
            var level = Make();
            var builder = new NavigationMeshBuilder
            {
                CellSize = 0.5f,
                SteepestSlope = 25,
                SmallestArea = 600,
                Region = Bounds.FromMinMax(new(-72, -1, -205), new(160, 46, 160)),
            };
            builder.Add(level);
            level.Add<LevelNavigation>().mesh = builder.Build();
            pack.AddScene($"{Name}.bundle", $"Levels/{Name}", level);
        }
    }
}
