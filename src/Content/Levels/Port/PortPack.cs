/*
 * Builds the whole port level when the pack is filled, and adds it as one scene.
 */
namespace Vaskel.Content;

/// <summary>The port's landscape.</summary>
sealed class PortPack() : Pack("port")
{
    public override string Package => Port.Region;

    public override void Fill(PackWriter pack) =>
        pack.AddScene("Port.bundle", $"Levels/{PortLevel.Name}", PortLevel.Make());
}
