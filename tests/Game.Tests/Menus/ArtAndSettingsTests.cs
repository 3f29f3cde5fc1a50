/*
 * Checks what outlives an interruption in a running game: references to art, the player's choice
 * of blood and an option saved to disk. Each test starts its own game first, then works through
 * static managers, loaders or key presses, and the using declaration disposes the game when the
 * method ends.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class ArtAndSettingsTests
{
    [Fact]
    public void A_loader_gets_over_a_refusal_and_gives_back_only_the_art_that_it_took()
    {
        using var game = InFirstMission();
        var art = StoreModel.ConsumablePath("PF_Consumable_Gold01");
        var (keeper, quitter) = (new XUIObjectLoader(), new XUIObjectLoader());
        AssetRef? held = null;

        // This load finds nothing, and the same loader must still take the next request.
        keeper.LoadFromPath("Assets/Nowhere.mat", null);
        keeper.LoadFromPath(art, asset => held = asset);
        quitter.LoadFromPath(art, null);
        quitter.CleanUp();
        game.WaitUntil(keeper.GetIsLoaded, seconds: 5);
        // The second clean-up comes when keeper's load is done. If it gave back a reference again,
        // it would take keeper's, and the count would be wrong.
        quitter.CleanUp();

        Assert.True(held!.Loaded);
        Assert.False(quitter.GetIsLoaded() || quitter.GetIsLoading());
        keeper.CleanUp();
        Assert.Equal(0, held.AssetRefCount);
    }

    [Fact]
    public void The_choice_of_blood_outlasts_a_time_in_which_it_is_forced_off()
    {
        using var game = InFirstMission();
        var (settings, consts) = (SettingsManager.Instance, MetaConstsManager.metaConsts);
        settings.ShowBlood = true;

        consts.pauseMenuSettings_forceDisableBlood = true;
        Assert.False(settings.ShowBlood);
        // A write while blood is forced off must not replace the stored true, which the last
        // assertion reads back.
        settings.ShowBlood = false;
        consts.pauseMenuSettings_forceDisableBlood = false;

        Assert.True(settings.ShowBlood);
    }

    [Fact]
    public void Options_are_on_disk_as_soon_as_they_are_closed()
    {
        using var game = InMainMenu();
        // Trying both values means that at least one pass changes the option, whatever it was
        // before.
        foreach (var on in (bool[])[false, true])
        {
            game.Tap("Options");
            game.WaitForText("Music");
            PlayerOptions.Music.Value = on;
            game.Wait(1);
            game.Press(Key.Escape);
            game.WaitUntil(() => !MenuOverlay_RightStrip.IsOpen());

            var stored = File.ReadAllText(Path.Combine(Folders.Persistent, "preferences.json"));
            // The fragment starts inside the quoted key, hence the lone closing quote, and expects
            // the flag as 1 or 0.
            Assert.Contains(
                $"{SettingsManager.Instance.GenerateStorageKey("option_playMusic")}\": {(on ? 1 : 0)}",
                stored
            );
        }
    }
}
