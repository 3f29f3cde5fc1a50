/*
 * Checks where the settings objects come from and how their flags choose between variants. The
 * static properties read the same Instance whose fields the tests change, and each test has an
 * engine of its own that is disposed afterwards.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class BuildSettingsTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void The_record_that_comes_with_the_game_is_used_or_else_the_defaults()
    {
        Assert.Equal("", UlvarPluginSettings.Instance.amplitudeAPIKeyProd);

        var shipped = new UlvarBuildSettings { useAPKExpansionFiles = true };
        // The record is added before the test first reads Instance, which must then return this
        // very object.
        Resources.Add("UlvarBuildSettings", shipped);
        Assert.Same(shipped, UlvarBuildSettings.Instance);
    }

    [Fact]
    public void The_kind_of_build_selects_its_variants()
    {
        var settings = UlvarBuildSettings.Instance;
        (settings.iosBundleVersionChina, settings.iosEnterpriseBundleVersion) = ("2.0", "3.0");
        settings.iosBundleIdentifierChina = "china";
        settings.chinaBuild = true;
        Assert.Equal("2.0", UlvarBuildSettings.iOSBundleVersionSelected);

        // With both flags on, the enterprise version wins over the Chinese one, but the identifier
        // is still the Chinese one with a C added.
        settings.enterpriseBuild = true;
        Assert.Equal(
            ("3.0", "chinaC"),
            (UlvarBuildSettings.iOSBundleVersionSelected, UlvarBuildSettings.iOSBundleIdentifierSelected)
        );

        settings.qaBuild = settings.developmentBuild = true;
        UlvarBuildSettings.BuildTypeIndex = 0; // as it was
        Assert.True(settings.qaBuild && settings.developmentBuild);
        // Choosing another kind sets a whole group of flags and clears the two that were set by
        // hand above.
        UlvarBuildSettings.BuildTypeIndex = 4;
        Assert.True(settings.finalBuild && settings.retailBuild && settings.analyticsProduction);
        Assert.False(settings.qaBuild || settings.remoteDebug || settings.developmentBuild);
    }
}
