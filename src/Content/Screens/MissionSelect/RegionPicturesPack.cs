/*
 * Photographs the valley level from a fixed camera and packs the still as the material of a menu
 * backdrop, under the asset name that MenuController gives for the region RegionSHP.
 */
namespace Vaskel.Content.Screens;

/// <summary>Each region as it stands behind the menus.</summary>
sealed class RegionPicturesPack() : Pack("regionpictures")
{
    public override void Fill(PackWriter pack)
    {
        var valley = Photo.From(
            ValleyLevel.Make(),
            width: 1704,
            height: 960,
            eye: new Vector3(90, 62, 110),
            target: new Vector3(-20, 30, 360),
            fieldOfView: 36,
            haze: new Colour(0.72f, 0.8f, 0.88f)
        );
        pack.Add(
            "ValleyPicture.bundle",
            MenuController.RegionBackgroundAssetName("RegionSHP"),
            KitAssets.PictureMaterial("Valley backdrop", valley)
        );
    }
}
