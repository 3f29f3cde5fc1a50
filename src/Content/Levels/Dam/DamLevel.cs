/*
 * Builds the scene of the dam from the parts that other classes make, adds a navigation mesh and
 * the duellists' cover, and packs the result. Make runs in a fixed order: landscape and buildings
 * first, then the mesh from them, then the cover, and last the list of sections.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The third region: a dam above the snow line, with its works, its frozen lake and a radar station.</summary>
public static class DamLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Gorge";

    /// <summary>
    /// Names the package of both the landscape and its lights, which keeps the two together.
    /// </summary>
    public const string Region = "RegionDAM";

    /// <summary>The section with the duellists' cover.</summary>
    public const string Hides = "Hides";

    /// <summary>Has no light; see <see cref="DamLights"/>.</summary>
    public static SceneObject Make()
    {
        // Made once and shared, so that the plants and the works are set on the same ground that
        // is drawn.
        var ground = GorgeGround.Make();
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Build.Group([.. ground.Pieces("Ground", 900, GorgeGround.Cover).Select(piece => (Part)piece)]),
            GorgeNature.Make(ground),
            DamWall.Make(),
            DamWorks.Make(ground),
            Reservoir.Make(),
            RadarStation.Make(),
            Vantages.Make(),
            LongWalk.Flight(),
            Commander.Flight(),
            Commander.Crash()
        );
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.5f,
            SteepestSlope = 25,
            SmallestArea = 600,
            Region = Bounds.FromMinMax(new(-72, -1, -205), new(160, 46, 160)),
        };
        // The mesh knows only what the level holds at this point, so anything that should block
        // walkers has to be in the tree before this.
        builder.Add(level);
        level.Add<LevelNavigation>().mesh = builder.Build();
        PlaceHides().Transform.SetParent(level.Transform, keepWorldPose: true); // only duels have them to walk round
        // Comes after the cover has its parent, because that is a section of the level too.
        Sections.ListIn(level);
        return level;
    }

    /// <summary>
    /// Each side gets four sets of cover, one for each of its places. The second place on the wall
    /// has an empty set and stays open.
    /// </summary>
    static SceneObject PlaceHides()
    {
        var (pallet, drums, slabs) = (Yard.Pallet(Wood.Light), Yard.Drums(Enamel.Green), Winter.IceSlabs(2));
        Part[] onWall = [pallet.At(-2.2f, 0, -0.6f).Turned(12)];
        Part[] onIce = [slabs.At(2.8f, 0, 0.2f).Turned(20), drums.At(-2.3f, 0, -1.2f)];
        return Sections.Named(
            Hides,
            [
                .. Duel.Hides(WallAndIce.Wall, WallAndIce.Ice, [onWall, [], onWall, onWall]),
                .. Duel.Hides(WallAndIce.Ice, WallAndIce.Wall, [onIce, onIce, onIce, onIce]),
            ]
        );
    }

    internal sealed class LandscapePack() : Pack("dam")
    {
        public override string Package => Region;

        public override void Fill(PackWriter pack) => pack.AddScene($"{Name}.bundle", $"Levels/{Name}", Make());
    }
}
