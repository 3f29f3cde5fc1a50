/*
 * Packs the whole landscape, built when Fill runs, as one scene.
 */
namespace Vaskel.Content;

sealed class ValleyPack() : Pack("valley")
{
    public override void Fill(PackWriter pack) =>
        pack.AddScene("Valley.bundle", $"Levels/{ValleyLevel.Name}", ValleyLevel.Landscape());
}
