using static WeaponAnimRoot;

namespace Vaskel.Content.Weapons;

/// <summary>
/// A weapon as the parts that the game puts together. Parts are placed in the weapon's own space: the bore lies along z
/// at height 0, and the trigger is below the origin. Each part has three looks, from the one that is sold to the best.
/// </summary>
/// <param name="Name">The card's id without "weapon".</param>
/// <param name="Action">The bolt, slide or pump; its origin is where the hold has it.</param>
public sealed record WeaponModel(string Name, Hold Hold, Part Body, Part Action)
{
    public const int Looks = 3;
    public const string Folder = "Assets/Content/Weapons";

    public required Dictionary<CraftWeaponPartTypes, Func<int, Part>> Parts { get; init; }

    /// <summary>Whether the scope fills the picture.</summary>
    public bool Scoped { get; init; }

    public static int LookAt(int level) => Math.Min(level / 4, Looks - 1);

    /// <summary>Where the muzzle part is fitted; every barrel has this mark.</summary>
    public static Part BarrelEnd(float z) => Build.Mark("locator_Muzzle").At(z: z);

    /// <summary>Where the bullet leaves; every muzzle has this mark.</summary>
    public static Part Tip(float z) => Build.Mark("locator_WeaponTip").At(z: z);

    /// <summary>The point that is brought to the eye.</summary>
    public static Part Sights(float y, float z) => Build.Mark("locator_Sights").At(0, y, z);

    public static string PathOf(SceneObject template) => $"{Folder}/{template.Name}.prefab";

    /// <summary>The name of the set of a part's models, as on the part's card.</summary>
    public string SetOf(CraftWeaponPartTypes type) => Name + Capital(type);

    /// <summary>The templates of the whole weapon in one look.</summary>
    public List<SceneObject> Templates(int look) =>
        [BodyTemplate(), BoltTemplate(), .. Parts.Keys.Select(type => Template(type, look))];

    /// <summary>The body's origin is the grip, by which the hand carries the whole weapon.</summary>
    public SceneObject BodyTemplate() =>
        Finished(
            Build.Object(
                $"WPN_{Name}_Body",
                Build.With<MetaWeaponPart>(),
                Build
                    .Group([
                        Body,
                        Build.Mark("locator_RightHandGoal").At(Hold.Grip),
                        Build.Mark("locator_LeftHandGoal").At(Hold.Support.Place),
                        Build.Mark("locator_Bolt").At(Hold.ActionPlace),
                        .. Parts.Keys.Where(type => type != CraftWeaponPartTypes.muzzle).Select(Locator),
                        ViewsOfWhole(),
                    ])
                    .At(-Hold.Grip)
            )
        );

    public SceneObject BoltTemplate() =>
        Finished(
            Build.Object($"WPN_{Name}_Bolt", Build.With<MetaWeaponPart>(), Moving("Action", Action, Hold.ActionID))
        );

    public SceneObject Template(CraftWeaponPartTypes type, int look)
    {
        var shape = Parts[type](look);
        var middle = BoundsOf(shape).Centre;
        return Finished(
            Build.Object(
                $"WPN_{Name}_{PartName(type)}_{look}",
                Build.With<MetaWeaponPart>(),
                type == CraftWeaponPartTypes.magsize
                    ? Moving("Magazine", shape, WeaponAnimComponentID.Magazine)
                    : shape,
                Views(type, middle, Hold.Length * 0.6f)
            )
        );
    }

    Part Locator(CraftWeaponPartTypes type) =>
        Build
            .Mark($"locator_{PartName(type)}")
            .At(type == CraftWeaponPartTypes.magsize ? Hold.MagazineWell : Vector3.Zero);

    // The name "locator_Sights" is taken: it marks where the eye goes.
    static string PartName(CraftWeaponPartTypes type) => type == CraftWeaponPartTypes.sights ? "Optic" : Capital(type);

    static string Capital(CraftWeaponPartTypes type) => char.ToUpperInvariant($"{type}"[0]) + $"{type}"[1..];

    static Part Moving(string name, Part shape, WeaponAnimComponentID id) =>
        Build.Object(name, shape, Build.With<WeaponAnimTarget>(target => target.animComponentID = id));

    /// <summary>Far enough away for the longest barrel with its muzzle, and for a pistol's grip.</summary>
    Group ViewsOfWhole()
    {
        var whole = BoundsOf(Build.Group([Body, .. Parts.Values.Select(part => part(Looks - 1))]));
        var muzzle = BoundsOf(Parts[CraftWeaponPartTypes.muzzle](0));
        var distance = MathF.Max(1.5f * (whole.Size.Z + muzzle.Size.Z), 6 * whole.Size.Y);
        var middle = new Vector3(0, (whole.Centre.Y + muzzle.Centre.Y) / 2, whole.Centre.Z + muzzle.Size.Z / 2);
        return Views(CraftWeaponPartTypes.body, middle, distance);
    }

    static Bounds BoundsOf(Part shape) => Build.Object("Measure", shape).Get<MeshHolder>()?.Mesh?.Bounds ?? default;

    /// <summary>The menus' pivot and camera: on the left side, as the player knows the weapon.</summary>
    static Group Views(CraftWeaponPartTypes type, Vector3 middle, float distance)
    {
        var away = new Vector3(-1, 0.22f, -0.15f).Normalised() * distance;
        return Build.Group(
            Build.Mark($"locator_Pivot_{type}").At(middle),
            Build
                .Object($"Camera_{type}", Build.With<WeaponViewLocator>())
                .At(middle + away)
                .Turned(Rotation.Looking(-away))
        );
    }

    static SceneObject Finished(SceneObject part)
    {
        foreach (var renderer in part.GetAllBelow<MeshRenderer>(includeInactive: true))
        {
            // Each part may be loaded alone, so parts can't share a material.
            renderer.SharedMaterials =
            [
                .. renderer.SharedMaterials.Select(material => new Material(
                    material == Surfaces.Plain ? Surfaces.Polished : material!
                )),
            ];
            // The parts are too fine for the sun's shadow map; and under a roof, the weapon in hand would be black.
            renderer.CastShadows = renderer.ReceiveShadows = false;
        }
        return part;
    }
}
