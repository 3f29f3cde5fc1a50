/*
 * Shows the port under an overcast sky from eye height on the silo, then checks by colour for
 * cranes and water.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The port from the roof of its silo.</summary>
public sealed class PortView : Exhibit
{
    public override Vector3 Centre => Perches.Silo.Position + Vector3.UnitY * 1.6f;

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (5, Perches.Silo.Facing);

    public override void Build()
    {
        // Must come before the port's light is added, as Single throws when more than one light is
        // active.
        Find.AllActive<Light>().Single().SceneObject.Active = false; // the port has its own
        PortLevel.Make().Copy();
        Content.Build.Object("Light", PortLights.Overcast.Make(), PortLights.Clouds(PortLights.Overcast)).Copy();
    }

    /// <summary>
    /// The water is judged by the mean of one small patch at the left: with R 0.2, its B must reach
    /// 0.26.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.5f && colour.G < colour.R * 0.65f && colour.B < colour.G * 0.6f) < 0.02f
            ? "There are no cranes"
        : picture.Mean(0.06f, 0.3f, 0.05f, 0.05f) is var water && water.B < water.R * 1.3f ? "The basin is dry"
        : null;
}
