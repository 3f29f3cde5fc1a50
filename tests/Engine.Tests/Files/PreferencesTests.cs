/*
 * Checks that Preferences keep their values from one engine to the next, and what becomes of a
 * half-written or damaged file. Each test points the static Folders.Persistent at a temporary
 * folder of its own, and Restart stands for closing and opening the game. Dispose undoes all of
 * this.
 */
namespace Vaskel.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;
    readonly string before = Folders.Persistent;
    readonly string file;
    Engine engine = new();

    public PreferencesTests()
    {
        Folders.Persistent = folder;
        file = Path.Combine(folder, "preferences.json");
    }

    public void Dispose()
    {
        // The engine goes first, while Folders.Persistent still leads to the temporary folder, so
        // that nothing it writes on closing lands in the usual one.
        engine.Dispose();
        Folders.Persistent = before;
        Directory.Delete(folder, recursive: true);
    }

    void Restart()
    {
        engine.Dispose();
        engine = new Engine();
    }

    [Fact]
    public void Values_outlast_the_run_and_have_one_kind_at_a_time()
    {
        Preferences.SetInt("missions", 5);
        Preferences.SetFloat("volume", 0.1f);
        Preferences.SetText("name", "Ann \"Eagle\" Ø");
        Preferences.SetInt("sort", 1);
        Preferences.SetText("sort", "level");
        Preferences.SetFloat("best time", float.PositiveInfinity);

        // Save is not called before this, so closing the engine must be enough to keep the values.
        Restart();

        Assert.Equal((5, 0.1f), (Preferences.GetInt("missions"), Preferences.GetFloat("volume")));
        Assert.Equal(("Ann \"Eagle\" Ø", "level"), (Preferences.GetText("name"), Preferences.GetText("sort")));
        // Setting a text under the same key removed the integer 1, hence the fallback.
        Assert.Equal(7, Preferences.GetInt("sort", otherwise: 7));
        Assert.Equal(float.PositiveInfinity, Preferences.GetFloat("best time"));
        Assert.False(Preferences.Has("other"));
    }

    [Fact]
    public void A_game_that_is_killed_in_the_background_or_while_it_saves_has_lost_nothing()
    {
        Preferences.SetInt("coins", 100);
        engine.Pause(true);
        Assert.Contains("100", File.ReadAllText(file));

        File.WriteAllText(file + ".new", "{ \"Inte"); // as a kill in the middle of the next save leaves it
        Restart();
        // The half-written neighbour must not hide the 100 in the finished file.
        Assert.Equal(100, Preferences.GetInt("coins"));
    }

    /// <summary>
    /// The first text breaks off, the second is valid JSON with a null in place of its texts. Both
    /// hold a 1, which tells the damaged copy from the new file with its 2.
    /// </summary>
    [Theory]
    [InlineData("""{ "Integers": { "coins": 1""")]
    [InlineData("""{ "Integers": { "coins": 1 }, "Texts": null }""")]
    public void Damaged_preferences_are_reported_and_kept_aside(string text)
    {
        File.WriteAllText(file, text);
        using var log = new HeardLog();

        // The file is read no earlier than here, after the log has begun to listen.
        Preferences.SetInt("coins", 2);
        Preferences.Save();

        Assert.Contains(Path.GetFileName(file), Assert.Single(log));
        Assert.Contains("1", File.ReadAllText(file + ".damaged"));
        Assert.Contains("2", File.ReadAllText(file));
    }
}
