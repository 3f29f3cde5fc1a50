/*
 * Writes a picture and a prefab for each thing and piece of gear, but only a picture for each of
 * the player's weapons. Bundle paths come from the model's name, so names must differ across all
 * three groups.
 */
using Vaskel.Content.Screens;
using Vaskel.Content.Weapons;

namespace Vaskel.Content;

/// <summary>The picture and the model of every card, under the paths in the table of cards.</summary>
sealed class CardArtPack() : Pack("card-art")
{
    const string Folder = "Assets/Content/Cards";

    public override void Fill(PackWriter pack)
    {
        foreach (var model in CardModels.Things().Concat(CardModels.Gear()))
        {
            AddPicture(pack, model);
            // Replaces the materials in the model itself, so the picture is made before it.
            pack.Add($"Cards/{model.Name}.bundle", $"{Folder}/{model.Name}.prefab", Surfaces.WithOwnMaterials(model));
        }
        foreach (var weapon in WeaponsPack.PlayersWeapons())
            AddPicture(pack, CardModels.Weapon(weapon));
    }

    static void AddPicture(PackWriter pack, SceneObject model) =>
        pack.Add(
            $"Cards/{model.Name}.picture.bundle",
            $"{Folder}/{model.Name}.mat",
            KitAssets.PictureMaterial($"Card {model.Name}", CardModels.Picture(model))
        );
}
