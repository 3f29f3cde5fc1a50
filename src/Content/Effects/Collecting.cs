/*
 * Makes the swarm of sparks for cash, gold and experience, each in two sizes. All pairs every
 * commodity with a colour and a sound, and passes both swarms through store, whose results go into
 * the returned entries. Swarm starts from a Burst and then changes what Make has set up.
 */
namespace Vaskel.Content.Effects;

/// <summary>The sparks that carry a gain to its counter in the top strip. Measured in the screens' pixels.</summary>
public static class Collecting
{
    const int AboveScreens = 3500;

    /// <param name="store">Puts a template where the menus can find it.</param>
    public static UICommodityEffectInfo[] All(Func<SceneObject, SceneObject> store)
    {
        return
        [
            For(Commodities.Cash, Screens.Ink.Good, "Hud/SpendCash"),
            For(Commodities.Gold, Screens.Ink.Accent, "Hud/SpendGold"),
            For(Commodities.Experience, Screens.Ink.Information, "Hud/Card_UpgradeButton"),
        ];

        // HD doubles speeds and sizes but not the number of sparks: 120 to 420 becomes 240 to 840.
        UICommodityEffectInfo For(string commodity, Colour colour, string sound) =>
            new()
            {
                commodity = commodity,
                effectSD = store(Swarm($"PF_Collect_{commodity}_SD", colour, density: 1)),
                effectHD = store(Swarm($"PF_Collect_{commodity}_HD", colour, density: 2)),
                soundFX = sound,
            };
    }

    static SceneObject Swarm(string name, Colour colour, float density)
    {
        var swarm = new Burst(
            28,
            new(0.9f, 1.3f),
            new(120 * density, 420 * density),
            new(26 * density, 44 * density),
            colour
        )
        {
            Glows = true,
            Clings = true,
            Spread = 180,
        }.Make(name);
        var sparks = swarm.Get<ParticleSystem>()!;
        // Burst fades its bits out over their lives; these stay bright to the end.
        sparks.colorOverLifetime.enabled = false;
        // Make creates a new material each time, so other effects keep their own order.
        swarm.Get<ParticleRenderer>()!.SharedMaterial!.RenderQueue = AboveScreens;
        swarm.Add<ParticlePositionAttractor>();
        // Longer than the longest life of 1.3 seconds, so no spark is cut off.
        swarm.Add<DestroyDelayed>().delay = 1.5f;
        return swarm;
    }
}
