/*
 * Lays model pictures out as a sheet of tiles. PictureSheet turns the pairs from a subclass's
 * Pictures() into framed tiles and sets them in a grid; the subclass chooses only the models, the
 * number of columns and the side of a tile.
 */
using Vaskel.Content;
using Vaskel.Content.Screens;
using Vaskel.Content.Weapons;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Pictures of models on tiles, each with its name.</summary>
public abstract class PictureSheet(int columns, float side) : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected abstract IEnumerable<(string Name, Texture2D Picture)> Pictures();

    /// <summary>
    /// Pictures() in the subclasses are deferred queries, so the models are photographed here,
    /// while ToArray walks them, one photograph for each tile.
    /// </summary>
    protected override SceneObject Compose() =>
        Cells(columns, Pictures().Select(Framed).ToArray()).Inset(Space.S).SceneObject;

    UIElement Framed((string Name, Texture2D Picture) shown) =>
        Plate(
                Ink.Raised,
                Column(
                    0,
                    Kit.Photograph(side, side, KitAssets.PictureMaterial(shown.Name, shown.Picture)),
                    Readout(Face.Small.In(Ink.Paper), shown.Name).Centred()
                )
            )
            .Inset(2);
}

public sealed class PicturesOfPerksAndCommodities() : PictureSheet(columns: 9, side: 100)
{
    protected override IEnumerable<(string, Texture2D)> Pictures() =>
        CardModels.Things().Select(model => (model.Name, CardModels.Picture(model)));
}

public sealed class PicturesOfGearAndWeapons() : PictureSheet(columns: 9, side: 112)
{
    /// <summary>
    /// Gear comes first and the players' weapons follow, because Concat keeps both orders.
    /// </summary>
    protected override IEnumerable<(string, Texture2D)> Pictures() =>
        CardModels
            .Gear()
            .Concat(WeaponsPack.PlayersWeapons().Select(CardModels.Weapon))
            .Select(model => (model.Name, CardModels.Picture(model)));
}

public sealed class PicturesOfChests() : PictureSheet(columns: 6, side: 176)
{
    /// <summary>
    /// None is no chest and is left out. Each photograph is 352 on a side, twice the tile's 176.
    /// </summary>
    protected override IEnumerable<(string, Texture2D)> Pictures() =>
        from kind in Enum.GetValues<ModalDialog_CardReward.ChestType>()
        where kind != ModalDialog_CardReward.ChestType.None
        select ($"{kind}", Photo.Of(Chests.Make(kind), 352, 352, round: -25, up: 18));
}
