namespace Vaskel.Content.Tests;

/// <summary>Bullets know only some layers. Something solid on another looks like cover, and they fly through it.</summary>
sealed class WallsStopBullets : ContentRule
{
    static readonly int layers = ProjectileCore.BlockLayers | Layers.Mask("Water");

    public override IEnumerable<string> Check(ShippedContent content) =>
        from found in content.All<Collider>()
        where found.Place.StartsWith("Levels/", StringComparison.Ordinal)
        let part = found.Component.SceneObject
        where !found.Component.IsTrigger && part.Get<MeshRenderer>() != null && (layers & (1 << part.Layer)) == 0
        select $"{found.Place}: bullets fly through the layer {Layers.NameOf(part.Layer)}";
}
