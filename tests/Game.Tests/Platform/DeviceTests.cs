/*
 * Checks how the game rates the machine it runs on and picks its settings, from a first run
 * through the server's overrides to the year derived from memory and processor, and also how it
 * opens web pages. The saves belong to the test rather than to an engine, so a second engine in
 * the same test finds what the first one kept.
 */
namespace Vaskel.Tests.Platforms;

public sealed class DeviceTests : IDisposable
{
    readonly FreshSaves saves = new();

    public void Dispose() => saves.Dispose();

    [Fact]
    public void A_first_run_has_shadows_resident_menus_and_whole_textures()
    {
        using var engine = new Engine();

        DeviceSettings.Create();

        Assert.True(DeviceSettings.PerfIsAtLeast(ProjectGlobals.minShadowPerf));
        Assert.Equal((false, 0), (DeviceSettings.UseNonResidentUI, Quality.Settings.DroppedMipLevels));
    }

    [Fact]
    public void Whoever_shows_a_web_page_hears_when_the_player_is_back_or_that_it_is_none()
    {
        using var engine = new Engine();
        var closed = 0;

        UlvarWebManager.WebView("https://example.org", () => closed++);
        // Pausing stands for the player's turn to the browser; the callback has to wait for the
        // return.
        engine.Pause(true);
        Assert.Equal((0, true), (closed, UlvarWebManager.IsWebViewOpen()));
        engine.Pause(false);
        Assert.Equal((1, false), (closed, UlvarWebManager.IsWebViewOpen()));

        // This address is refused, so the callback comes at once and without a pause, which makes
        // 2.
        UlvarWebManager.WebView("file:///etc/passwd", () => closed++);
        Assert.Equal(2, closed);
    }

    /// <summary>
    /// An override reads model, memory level, speed. One for another model leaves 1 and 2, and a
    /// speed that is no number becomes 0. The bias goes by speed: 12 reaches the step at 9 and
    /// gives 2, while 2 and even 0 give 0.5. Without a list of overrides the next start has 9 and
    /// not the 2 just set.
    /// </summary>
    [Theory]
    [InlineData(null, 1, 2, 0.5f, 9)] // the override; then memory level, speed, bias, and the speed of the next start
    [InlineData("other|0|0", 1, 2, 0.5f, 2)]
    [InlineData("THIS|0|12", 0, 12, 2, 12)]
    [InlineData("THIS|3|fast", 3, 0, 0.5f, 0)]
    public void The_server_sets_the_levels_by_year_and_model(string? entry, int memory, int speed, float bias, int kept)
    {
        // This engine has to end before the next is made, which plays the part of the next start.
        using (new Engine())
        {
            MetaConstsManager.metaConsts = new MetaConsts
            {
                devCapsData = [2000, 7, 7, DeviceYearClass.categorizeByYear2016Method(), 1, 2],
                devCapsOverride = entry == null ? null : [entry.Replace("THIS", SystemFacts.DeviceModel)],
                deviceSettings_gameLODBiasLevels = ["2|0.5", "9|2.0"],
            };

            DeviceSettings.ApplyTweakSheetProperties();

            Assert.Equal(
                (memory, speed, bias),
                (DeviceSettings.DeviceCapsMemLevel, DeviceSettings.DeviceCapsPerfLevel, DeviceSettings.GetGameLODBias())
            );
        }
        using var next = new Engine();
        DeviceSettings.Create();
        Assert.Equal(kept, DeviceSettings.DeviceCapsPerfLevel);
    }

    /// <summary>
    /// An unreadable bias leaves 1. An entry with an unreadable level is passed over, and 9|2 after
    /// it still counts.
    /// </summary>
    [Theory]
    [InlineData("9|high", 1)]
    [InlineData("fast|3 9|2", 2)]
    public void A_bias_that_is_no_number_changes_nothing(string levels, float bias)
    {
        using var engine = new Engine();
        MetaConstsManager.metaConsts = new MetaConsts { deviceSettings_gameLODBiasLevels = levels.Split(' ') };

        Assert.Equal(bias, DeviceSettings.GetGameLODBias());
    }

    /// <summary>
    /// Zero stands for unknown. Memory decides where it is known, so 2049 gives 2015 despite the
    /// weak processor; with neither known there is no year.
    /// </summary>
    [Theory]
    [InlineData(1024, 2, 1300, 2012)]
    [InlineData(2049, 1, 500, 2015)]
    [InlineData(0, 2, 1000, 2010)]
    [InlineData(0, 0, 0, DeviceYearClass.CLASS_UNKNOWN)]
    public void A_device_has_the_year_of_its_memory_and_failing_that_of_its_processor(
        int megabytes,
        int cores,
        int megahertz,
        int year
    ) => Assert.Equal(year, DeviceYearClass.Categorize(megabytes, cores, megahertz));
}
