/*
 * Shows the globe from a camera turned to one site, and checks that land is in the picture. Build
 * silences the camera that is already there, copies in the globe and its own camera, and turns
 * that camera to the site's coordinates. The derived classes only choose the site.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The globe, turned to one of its regions.</summary>
public abstract class GlobeView(World.Site site) : Exhibit
{
    public override void Build()
    {
        // An empty mask makes this camera draw nothing. It is done before the globe's camera is
        // added, while the first entry can't yet be that one.
        Camera.AllEnabled[0].CullingMask = 0;
        Globe.Make().Copy();
        var camera = GlobeStage.Camera(out _).SceneObject.Copy().Get<Camera>()!;
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ink.Ground);
        // Only lamps directly under the globe's camera go on giving light; any others would change
        // how the globe is lit.
        foreach (var lamp in Find.AllActive<Light>().Where(lamp => lamp.Transform.Parent != camera.Transform))
            lamp.CullingMask = 0;
        new GlobeOrbit(camera.Transform).LookAtEarth(GlobeOrbit.AnglesFor(site.Coordinates));
    }

    /// <summary>
    /// A pixel counts as land when its green exceeds its blue by more than 0.1, so green 0.5 with
    /// blue 0.3 counts. Less than 2 % of such pixels is a fault.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.G > colour.B + 0.1f) < 0.02f ? "No land shows" : null;
}

public sealed class GlobeAtTheValley() : GlobeView(World.Valley);

public sealed class GlobeAtThePort() : GlobeView(World.Port);

public sealed class GlobeAtTheDam() : GlobeView(World.Dam);
