/*
 * Checks that stored settings go under a key built for the profile and that odd stored values are
 * read without an error. The tests write raw values through Preferences, read them through the
 * game's classes, and delete their keys at the end so that they leave nothing behind.
 */
namespace Vaskel.Tests.Core;

public sealed class PreferencesTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Values_are_stored_under_the_profile_that_plays()
    {
        Assert.Equal("_Sound", PlayerPrefsHelper.GenerateStorageKey("Sound"));
        Assert.True(PlayerPrefsHelper.ReadBool("Sound", true));

        PlayerPrefsHelper.WriteBool("Sound", false);
        Assert.True(PlayerPrefsHelper.ContainsKey("Sound"));
        Assert.False(PlayerPrefsHelper.ReadBool("Sound", true));
        // A false is stored as the integer 0; 9 would mean that the key is missing.
        Assert.Equal(0, Preferences.GetInt("_Sound", 9));

        Preferences.SetInt("_Sound", 2); // neither true nor false
        Assert.False(PlayerPrefsHelper.ReadBool("Sound", true));
        Preferences.Delete("_Sound");
    }

    [Fact]
    public void A_damaged_list_of_the_rooms_that_the_player_has_seen_counts_as_none()
    {
        // The count promises one room, but the text stored for it can't be read as a room's key.
        Preferences.SetInt("_UI_CUSM_RoomCount", 1);
        Preferences.SetText("_UI_CUSM_Room_0_Key", "?");

        Assert.False(ChatPMManager.Instance.HasNews(new MetaPrivateChatRoom()));

        Preferences.Delete("_UI_CUSM_RoomCount");
        Preferences.Delete("_UI_CUSM_Room_0_Key");
    }
}
