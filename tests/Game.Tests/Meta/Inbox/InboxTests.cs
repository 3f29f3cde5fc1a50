using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Meta;

public class InboxTests
{
    [Fact]
    public void A_gift_raises_the_badge_is_collected_once_and_the_badge_stays_clear_after_a_restart()
    {
        using var game = InMainMenu(guided: false);
        game.WaitUntil(() => Badge() == "2"); // the gift, and the news
        var gold = ProfileManager.Instance.Hard;
        MenuOverlay_RightStrip.ShowChatWindow(RightStripWindow.ActiveTab.Inbox);
        game.Press("News", "Understood", "Rewards", "Collect");
        game.TakeRewards();
        game.Press("Inbox"); // the last click may have hit another tab

        game.WaitForText("Nothing to collect");
        Assert.True(ProfileManager.Instance.Hard > gold);
        MenuOverlay_RightStrip.HideChatWindow();
        game.Restart();
        game.WaitUntil(() => InboxManager.Instance.UpdateCounter > 0);

        Assert.Equal("", Badge());
        Assert.Single(ProfileManager.Instance.GetMessages(MetaMessage.InBoxGroup.News));
        Assert.Empty(ProfileManager.Instance.GetMessages(MetaMessage.InBoxGroup.Rewards));
    }

    /// <summary>On the handle of the side window.</summary>
    static string Badge() =>
        Find.Active<MenuOverlay_RightStrip>()?.chatNotification is { uiTextBlockMain: { } text }
        && text.GetIsVisibleInHierarchy()
            ? text.Text
            : "";
}
