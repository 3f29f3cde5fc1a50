/*
 * Shows the whole valley from the ledge and checks it from top to bottom for sky, roofs and water.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The valley from its ledge.</summary>
public sealed class RangeView : Exhibit
{
    public override Vector3 Centre => new(0, 53.6f, 0);

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (8, 0);

    public override void Build() => ValleyLevel.Make().Copy();

    /// <summary>
    /// The sky is a small patch near the upper edge, since y counts from below. Far roofs are
    /// small, so 0.4% of the picture is enough.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Mean(0.3f, 0.93f, 0.05f, 0.04f) is var sky && sky.B < sky.R ? "There is no sky above the mountains"
        : picture.Share(colour => colour.R > 0.45f && colour.G < colour.R * 0.65f && colour.B < colour.G) < 0.004f
            ? "The town has no roofs"
        : picture.Share(colour => colour.B > colour.R * 1.4f && colour.B > 0.3f) < 0.03f ? "Lake and river are missing"
        : null;
}
