/*
 * Packs a single object from which animator controllers and weapon part movements can be looked up
 * by name. Fill writes what Resources builds: the movements as children, and two holders that list
 * the controllers and the movement roots under their names.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Content.Characters;

/// <summary>The animator controllers that brains ask for by name, and the movements of weapon parts.</summary>
public sealed class AnimResourcesPack() : Pack("animations")
{
    /// <summary>The game finds each controller by its name.</summary>
    static IEnumerable<AnimatorController> Controllers() =>
        [.. Holds.All.Select(ArmsController.For), .. PeopleControllers.All()];

    public override void Fill(PackWriter pack) =>
        pack.Add("Animations.bundle", "Assets/GameData/GameResource/Prefabs/AnimResources.prefab", Resources());

    /// <summary>
    /// The second holder fills its list by searching below its own object, so the movements must
    /// already hang there when it runs. Inactive ones count too. Keys are the objects' own names,
    /// so renaming a controller or a root changes its key.
    /// </summary>
    public static SceneObject Resources() =>
        Build.Object(
            "AnimResources",
            Build.Group([.. Holds.All.SelectMany(PartMovements.For).Select(static movement => (Part)movement)]),
            Build.With<AnimResourceHolder>(static holder =>
                holder.animControllerData = [
                    .. Controllers()
                        .Select(static controller => new AnimKeyValuePair
                        {
                            key = controller.Name,
                            value = controller,
                        }),
                ]
            ),
            Build.With<WeaponAnimResourceHolder>(static holder =>
                holder.weaponAnimRootData = [
                    .. holder
                        .SceneObject.GetAllBelow<WeaponAnimRoot>(includeInactive: true)
                        .Select(static root => new WeaponAnimKeyValuePair { key = root.Name, value = root }),
                ]
            )
        );
}
