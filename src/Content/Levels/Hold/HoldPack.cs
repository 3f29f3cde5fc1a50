/*
 * Adds one scene to its pack, asking for light only if `pack.IsStored`.
 */
namespace Vaskel.Content;

sealed class HoldPack() : Pack("hold")
{
    public override string Package => Port.Region;

    public override void Fill(PackWriter pack) =>
        pack.AddScene("Hold.bundle", $"Levels/{HoldLevel.Name}", HoldLevel.Make(isLit: pack.IsStored));
}
