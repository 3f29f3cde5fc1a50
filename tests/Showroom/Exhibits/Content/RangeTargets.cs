/*
 * Hits one of several steel targets and checks that it swings while its neighbour hangs still.
 * Build must run before FindFault, which reads the plates collected there and not the picture.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Plates that have just been hit.</summary>
public sealed class RangeTargets : Exhibit
{
    public override Vector3 Centre => new(0, 1, 0);

    public override float Distance => 9;

    /// <summary>
    /// The hit plate needs some frames to swing away from its rest.
    /// </summary>
    public override int Frames => 20;

    readonly List<DestructionCollider> plates = [];

    public override void Build()
    {
        var targets = Content
            .Build.Object(
                "Targets",
                Content.Build.Box(60, 0.2f, 40, Grass.Dry).At(y: -0.2f),
                Daylight.Afternoon.Make(),
                SteelTargets.Disc(0.35f).At(-3).Turned(180),
                SteelTargets.Man().At(-1).Turned(180),
                SteelTargets.Disc(0.6f).At(1.4f).Turned(180)
            )
            .Copy();
        // The plates are taken from the copy that stands in the scene, not from the templates;
        // their order decides which one is hit.
        plates.AddRange(targets.GetAllBelow<DestructionCollider>(includeInactive: true));
        plates[0].OnProjectileHit(new ProjectileCore());
    }

    public override string? FindFault(Picture picture) =>
        plates[0].Transform.LocalRotation.IsNear(Quaternion.Identity) ? "The plate that was hit hangs still"
        : !plates[1].Transform.LocalRotation.IsNear(Quaternion.Identity) ? "A plate swings that nobody hit"
        : null;
}
