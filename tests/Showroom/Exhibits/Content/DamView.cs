/*
 * Shows the dam from a given place under a given light. Each subclass hands both to DamView, which
 * puts the camera at eye height there and builds the level with matching light.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The dam from one of the player's positions.</summary>
public abstract class DamView(Place place, Daylight light) : Exhibit
{
    public override Vector3 Centre => place.Position + Vector3.UnitY * 1.6f;

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (place.Pitch, place.Facing);

    public override void Build()
    {
        Find.Named("Sun")!.Active = false;
        DamLevel.Make().Copy();
        // Night gets AfterDark in place of clouds. The test is for equality, so a variant of Night
        // changed by "with" would get clouds.
        Content.Build.Object("Light", light.Make(), light == DamLights.Night ? DamLights.AfterDark() : DamLights.Clouds(light)).Copy();
    }

    public override string? FindFault(Picture picture) => null;
}
/// <summary>
/// These views differ only in their arguments; GorgeMastScope also turns the place and narrows the
/// field of view to 8.
/// </summary>
public sealed class GorgeMast() : DamView(Vantages.Mast, DamLights.Sun);
public sealed class GorgeMastNight() : DamView(Vantages.Mast, DamLights.Night);
public sealed class GorgeMastScope() : DamView(Vantages.Mast with {Pitch=6.3f, Facing=20}, DamLights.Sun){ public override float FieldOfView => 8;}
public sealed class GorgeRoof() : DamView(Vantages.Roof, DamLights.Snowfall);
public sealed class GorgeCrag() : DamView(Vantages.Crag, DamLights.Sun);
public sealed class GorgeIntake() : DamView(Vantages.Intake, DamLights.Night);
public sealed class GorgeLanding() : DamView(Vantages.Landing, DamLights.Snowfall);
public sealed class GorgeBay() : DamView(Vantages.Bay, DamLights.Dawn);
public sealed class GorgeNest() : DamView(Vantages.Nest, DamLights.Sun);
