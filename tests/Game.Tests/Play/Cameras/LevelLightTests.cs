/*
 * Checks that a level's lights set the ambient and sky colours while active, and that the usual
 * ones return afterwards.
 */
using Vaskel.Content;

namespace Vaskel.Tests;

public sealed class LevelLightTests
{
    [Fact]
    public void A_levels_night_lasts_until_the_level_goes_and_takes_nothing_from_the_next_one()
    {
        using var engine = new Engine();
        var night = DamLights.Night.Make().Copy();
        Assert.Equal(DamLights.Night.Ambient, Surroundings.Ambient);

        var dawn = DamLights.Dawn.Make().Copy();
        // Dawn is already in force here, so switching night off late must leave dawn's colours
        // alone.
        night.Active = false;
        Assert.Equal((DamLights.Dawn.Ambient, DamLights.Dawn.Overhead), (Surroundings.Ambient, Surroundings.SkyColour));

        dawn.Active = false;
        Assert.Equal(
            (Surroundings.UsualAmbient, Surroundings.UsualSky),
            (Surroundings.Ambient, Surroundings.SkyColour)
        );
    }
}
