/*
 * Shows the dam in sunlight from eye height at the mast, then judges by colour whether snow and
 * ice can be seen.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The dam from the radio mast.</summary>
public sealed class DamInTheSun : Exhibit
{
    public override Vector3 Centre => Vantages.Mast.Position + Vector3.UnitY * 1.6f;

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (Vantages.Mast.Pitch, Vantages.Mast.Facing);

    public override void Build()
    {
        // The showroom's sun goes out first, since the "Light" object below brings the dam's own.
        Find.Named("Sun")!.Active = false;
        DamLevel.Make().Copy();
        Content.Build.Object("Light", DamLights.Sun.Make(), DamLights.Clouds(DamLights.Sun)).Copy();
    }

    /// <summary>
    /// For ice with R 0.5, G must exceed 0.625.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.75f && colour.B > 0.85f) < 0.08f ? "There is no snow"
        : picture.Share(colour => colour.G > colour.R * 1.25f && colour.G > 0.6f) < 0.01f ? "The lake has no ice"
        : null;
}
