using Vaskel.Content;
using Vaskel.Content.Scenarios;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The port's two sides in a duel from above, with the line of fire between each two places.</summary>
public sealed class LinesOfADuel : Exhibit
{
    public override Vector3 Centre => new(-90, 0, 165);

    public override float Distance => 165;

    public override (float Up, float Round) Angle => (45, 0);

    public override void Build()
    {
        Find.AllActive<Light>().Single().SceneObject.Active = false; // the port has its own
        PortLevel.Make().Copy();
        Content.Build.Object("Light", PortLights.Overcast.Make(), PortLights.Clouds(PortLights.Overcast)).Copy();
        DebugLines.Shown = true;
        new SceneObject("Lines").Add<PVPSpawnVisualizer>().places = new Duel(
            "lines",
            AcrossTheWater.Mole,
            AcrossTheWater.Quay
        )
            .ToData()
            .playerMarkups;
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: < 0.2f, G: > 0.8f, B: < 0.2f }) < 0.0005f
            ? "Nobody has a free line of fire"
            : null;
}
