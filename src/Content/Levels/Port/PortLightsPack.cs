/*
 * Adds the port's three lights to one pack, each with clouds shaded for its own sun; only dusk
 * brings the lit lamps as well.
 */
namespace Vaskel.Content;

sealed class PortLightsPack() : Pack("port-lights")
{
    public override string Package => Port.Region;

    public override void Fill(PackWriter pack)
    {
        PortLights.Overcast.AddTo(pack, "PortOvercast", PortLights.Clouds(PortLights.Overcast));
        PortLights.Rain.AddTo(pack, "PortRain", PortLights.Clouds(PortLights.Rain));
        PortLights.Dusk.AddTo(pack, "PortDusk", PortLights.Clouds(PortLights.Dusk), PortLights.Lamps());
    }
}
