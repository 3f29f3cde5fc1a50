/*
 * Starts the engine three times on the same fresh save folder: to store a preset, to read it back,
 * and to meet a broken file.
 */
namespace Vaskel.Tests.Play;

public class PresetTests
{
    [Fact]
    public void A_preset_survives_the_next_start_with_its_values_and_a_damaged_file_costs_only_itself()
    {
        using var saves = new FreshSaves();
        Directory.CreateDirectory(Folders.Persistent);
        using (new Engine())
            WeaponPresets.Instance.AddPreset("Mine", new WeaponStats { firingMode = WeaponStats.FiringMode.Auto });
        using (new Engine())
        {
            var stats = new WeaponStats { rateOfFire = 1, shotDamage = 1 };
            WeaponPresets.Instance.ActivatePresetByName("mine", stats);
            // The preset replaces both ones with the values it was saved with, and "mine" finds
            // "Mine" whatever the case.
            Assert.Equal((WeaponStats.FiringMode.Auto, 4, 100), (stats.firingMode, stats.rateOfFire, stats.shotDamage));
        }

        File.WriteAllText(WeaponPresets.FullPath(), "[{");
        using var errors = new HeardLog(LogKind.Error);
        // The saved preset is lost with its file, but these three remain.
        using (new Engine())
            Assert.Equal(["None", "IdealRifle", "IdealAuto"], WeaponPresets.Instance.GetPresetNames());
        Assert.Single(errors);
    }
}
