/*
 * Builds the enemies' weapons as single objects. Each method makes a shape in the rifle's own
 * space and hands it to Body, which adds the marks for muzzle, sights and hands and moves
 * everything together, so that the grip becomes the origin.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>The enemy's weapons: one piece each, in few triangles, with the origin at the grip.</summary>
public static class EnemyWeapons
{
    /// <summary>
    /// In the space of the shapes, before Body moves them.
    /// </summary>
    static readonly Vector3 grip = new(0, -0.07f, -0.05f);

    public static SceneObject Carbine() => Body("EnemyRifle", ServiceRifle.Make(Steel.Black), muzzle: 0.69f);

    /// <summary>Longer, wooden, and with a scope that gives its owner away.</summary>
    public static SceneObject Marksman() =>
        Body(
            "EnemyMarksman",
            Build.Group(
                ServiceRifle.Make(Wood.Dark),
                Build.Box(0.018f, 0.018f, 0.2f, Steel.Gun).At(0, -0.009f, 0.78f),
                Build.Cylinder(0.026f, 0.1f, Steel.Black, sides: 6).Turned(pitch: 90).At(0, 0.066f, 0.09f)
            ),
            muzzle: 0.88f
        );

    /// <summary>A tube whose red warhead shows from afar.</summary>
    public static SceneObject Launcher() =>
        Body(
            "EnemyLauncher",
            Build.Group(
                Build
                    .Lathe(Cloth.OliveDrab, 6, new(0.1f, -0.6f), new(0.055f, -0.4f), new(0.055f, 0.55f))
                    .Turned(pitch: 90)
                    .At(y: 0.06f),
                Build.Lathe(Cloth.Red, 6, new(0.04f, 0.55f), new(0.1f, 0.7f), new(0, 1)).Turned(pitch: 90).At(y: 0.06f),
                Build.Box(0.03f, 0.14f, 0.05f, Steel.Black).At(0, -0.12f, -0.05f)
            ),
            muzzle: 1
        );

    /// <summary>
    /// The muzzle is given in the shape's space: the marksman's added barrel ends at 0.78 + 0.1 =
    /// 0.88. Marks have to stay inside the moved group; the right hand's then lands at the origin
    /// and the left hand's at (0, 0.04, 0.32).
    /// </summary>
    static SceneObject Body(string name, Part shape, float muzzle) =>
        Build.Object(
            $"WPN_{name}_Body",
            Build.With<MetaWeaponPart>(),
            Build
                .Group(
                    shape,
                    WeaponModel.Tip(muzzle),
                    WeaponModel.Sights(0.066f, -0.11f),
                    Build.Mark("locator_RightHandGoal").At(grip),
                    Build.Mark("locator_LeftHandGoal").At(0, -0.03f, 0.27f)
                )
                .At(-grip)
        );
}
