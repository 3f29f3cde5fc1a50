/*
 * Lights a closed scene with a spot light and one weak light probe, and checks that the cone ends
 * where it should. Build replaces the sun and sky, makes the cellar as one mesh and aims the
 * torch; FindFault compares the middle of the picture with its upper left corner.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A damp cellar without sun, in the light of the torch on the weapon; what else there is of light was measured.</summary>
public sealed class TorchLight : Exhibit
{
    public override void Build()
    {
        Find.Named("Sun")!.Active = false;
        var cellar = new SceneObject("Cellar's light").Add<LightProbeHelper>();
        // A single probe gives the same faint light everywhere, so its place is left out. It has
        // to be set before Assign.
        cellar.probeAsset = new LightProbes { probes = [new() { light = new Colour(0.05f, 0.06f, 0.08f) }] };
        cellar.Assign();
        Surroundings.Fog = true;
        (Surroundings.FogColour, Surroundings.SkyColour) = (new Colour(0.01f, 0.01f, 0.02f), Colour.Black);
        var stone = new Material(Shader.Find("Ulvar/Scenery"));
        var wall = new Colour(0.6f, 0.56f, 0.5f);
        new Shapes()
            .Box(new(0, -0.1f, 0), new(20, 0.2f, 20), wall)
            .Box(new(0, 2, 4), new(20, 4, 0.3f), wall)
            .Box(new(-2, 0.6f, 1), new(1.2f), new Colour(0.6f, 0.4f, 0.25f))
            .Cone(new(1.5f, 0, 1), 2.6f, 0.3f, 0.3f, 10, wall)
            .Show("Cellar", stone)
            .SceneObject.Add<ShadowController>()
            .torchLevel = true;
        var torch = new SceneObject("Torch").Add<Light>();
        torch.Type = LightType.Spot;
        (torch.SpotAngle, torch.Range, torch.Intensity) = (36, 20, 1.6f);
        torch.Colour = new Colour(1, 0.95f, 0.8f);
        // The beam meets the back wall near x = 0, y = 0.7, about 10 units away and so well within
        // its range of 20.
        torch.Transform.SetPose(new(-1, 1.5f, -6), Rotation.Looking(new(0.1f, -0.08f, 1)));
    }

    public override string? FindFault(Picture picture)
    {
        var (middle, edge) = (picture.Mean(0.4f, 0.4f, 0.2f, 0.2f), picture.Mean(0, 0.8f, 0.15f, 0.2f));
        return middle.R < 0.25f ? "The torch lights nothing"
            : edge.R > middle.R / 3 ? "The torch lights more than its cone"
            : null;
    }
}
