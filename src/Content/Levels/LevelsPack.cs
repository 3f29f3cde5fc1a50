/*
 * Adds one scene to its pack, calling for it only on `Fill`.
 */
namespace Vaskel.Content;

sealed class LevelsPack() : Pack("levels")
{
    public override void Fill(PackWriter pack) =>
        pack.AddScene("Valley.bundle", $"Levels/{ValleyLevel.Name}", ValleyLevel.Make());
}
