/*
 * Shows the hold at eye height, looking level from its after end.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The freighter's hold from its after end.</summary>
public sealed class HoldView : Exhibit
{
    public override Vector3 Centre => Hold.Aft.Position + Vector3.UnitY * 1.6f;

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (0, Hold.Aft.Facing);

    public override void Build()
    {
        // Must precede the level's copy: Single throws unless exactly one light is active.
        Find.AllActive<Light>().Single().SceneObject.Active = false; // the hold has its own
        HoldLevel.Make().Copy().Get<LightMapIndexer>()!.ApplyLightMapData();
    }

    /// <summary>
    /// Cargo counts as brown: with R 0.5, B must be under 0.25.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.3f && colour.B < colour.R * 0.5f) < 0.03f ? "There is no cargo" : null;
}
