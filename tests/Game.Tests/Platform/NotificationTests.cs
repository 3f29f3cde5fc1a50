/*
 * Runs the whole game and reads from its LocalNotifier what would appear on the player's device.
 * Reminders are scheduled when the game loses focus and withdrawn when it regains it, so the tests
 * drive them with SetFocus and look at Scheduled in between. Nothing is scheduled before the
 * player has agreed, which is why most tests call Agree first. The last test needs no game, only a
 * clock that it can move.
 */
using static UlvarNotificationManager.AndroidGroupPolicy;

namespace Vaskel.Tests.Platform;

public class NotificationTests
{
    /// <summary>
    /// Looked up at each use, so that a test which restarts the game doesn't go on with an instance
    /// from before.
    /// </summary>
    static UlvarNotificationManager Manager => UlvarNotificationManager.Instance!;

    static LocalNotifier Notifier => (LocalNotifier)Manager.Notifier;

    [Fact]
    public void Leaving_posts_in_order_of_time_once_the_player_has_agreed_and_coming_back_takes_all_back()
    {
        using var game = WholeGame.InMainMenu();
        MetaConstsManager.metaConsts.serverNotifsEnabled = (int)PushNotifType.OfferAlerts; // none of the game's own
        Manager.AddAndroidNotifGroup("stacked", StackNotifs);
        // The times are out of order on purpose, one is zero, and one group was never added to the
        // manager.
        Manager.AddTask(new Reminders(("", 30), ("unknown", 10), ("", 20.9), ("", 0), ("stacked", 5), ("stacked", 6)));
        game.SetFocus(false);
        Assert.Empty(Notifier.Scheduled);
        game.SetFocus(true);

        Agree(game);
        game.SetFocus(false);

        // Numbers follow the order of adding, and the reminder due in 0 seconds is dropped without
        // using one up. The unknown group is treated like the unnamed one: both are sorted
        // together by time, 10, 20.9 and 30, and each notice replaces the one before it. Those of
        // the stacked group replace nothing. The cast cuts 20.9 down to 20.
        Assert.Equal(
            [(2, 10, null), (3, 20, 2), (1, 30, 3), (4, 5, null), (5, 6, null)],
            Notifier.Scheduled.Select(static notice => (notice.Number, (int)notice.Seconds, notice.Replaces))
        );
        Assert.All(Notifier.Scheduled, static notice => Assert.Equal(("Vaskel", "OK"), (notice.Title, notice.Text)));

        // The opened notice is the one due in 10 seconds. The game gains focus twice afterwards,
        // yet the listener must hear of it only once, with the ID and the extra data that
        // Reminders gave it.
        List<string> opened = [];
        Manager.AddNotificationListener(notification => opened.Add($"{notification.ID} {notification["CO"]}"));
        Notifier.Open(Notifier.Scheduled[0]);
        foreach (var hasFocus in (bool[])[true, false, true])
            game.SetFocus(hasFocus);

        Assert.Empty(Notifier.Scheduled);
        Assert.Equal(["in 10 test"], opened);
    }

    [Fact]
    public void News_that_come_while_the_player_is_in_another_window_are_shown_there()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        Agree(game);
        // The inbox has been updated once before the post is made, so it is the later
        // RequestUpdate that brings the post in.
        game.WaitUntil(static () => InboxManager.Instance.UpdateCounter > 0);
        using var log = new HeardLog(LogKind.Information);
        game.SetFocus(false);

        // The parameter takes the place of <RawText:0>, and its <i> must come through as plain
        // characters, as the awaited end of the log line shows.
        game.Await(
            ProfileManager.Instance.DebugRequestAddPost(false, "Tonight", "<RawText:0> is open", "", ["<i>Port"], false)
        );
        InboxManager.Instance.RequestUpdate();

        game.WaitUntil(() => log.Exists(static line => line.EndsWith("<<i>Port is open>")));
        Assert.Single(log, static line => line.Contains("ScheduleLocalNotificationNow"));
    }

    [Fact]
    public void The_answer_is_kept_in_the_profile_and_the_push_service_hears_only_of_changes()
    {
        using var game = WholeGame.InMainMenu();
        Agree(game);
        game.Restart();
        Assert.False(Manager.CanShowAskPermissionNativeDialog(1));

        // Both callbacks raise the same counter, so each wait lasts until the request before it
        // has been answered.
        var answers = 0;
        Manager.DoPostBootEnableNotifications(_ => answers++);
        game.WaitUntil(() => answers == 1);
        var flags = (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;
        Manager.SaveServerProfileNotifFlags(flags | PushNotifType.OfferAlerts, _ => answers++);
        game.WaitUntil(() => answers == 2);

        Assert.Equal(PushNotifType.PermissionMask | PushNotifType.Android, flags);
        // OfferAlerts is the only flag that the second save adds, so the journal's last entry
        // carries the Offers tag and no other.
        Assert.EndsWith("\"tags\":{\"Offers\":\"1\"}}", File.ReadLines(LocalPushService.Journal.File).Last());
    }

    [Fact]
    public void A_locked_duel_chest_is_remembered_the_next_day_and_an_unlocking_one_when_it_opens()
    {
        using var game = WholeGame.InMainMenu();
        Agree(game);
        MetaConstsManager.metaConsts.serverNotifsEnabled = (int)PushNotifType.RewardAlerts;
        game.Grant("miscChest_1_0:1");
        Assert.Equal("A duel's chest is waiting for you to start on its lock.", Reminder().Text);

        // Starting on the lock turns the reminder from one about a waiting chest into one for the
        // moment it opens, 300 seconds later, give or take the time the test itself takes.
        var chest = ProfileManager.Instance.GetCards("misc").Single(PVPManager.GetIsChestCard);
        game.Await(ProfileManager.Instance.RequestLevelUp(chest.IID!, 1, immediate: false));
        Assert.Equal("The blue case from your duel is unlocked.", Reminder().Text);
        Assert.Equal(300, Reminder().Seconds, 10f);

        // Reads the notice while the game is away, because coming back empties Scheduled. Single
        // also fails if the old and the new chest reminder are there together.
        Notice Reminder()
        {
            game.SetFocus(false);
            var reminder = Notifier.Scheduled.Single(static notice => notice.Text.Contains("duel"));
            game.SetFocus(true);
            return reminder;
        }
    }

    /// <summary>
    /// With good hours from 12 to 14, 09:30 plus two hours is 11:30 and moves to 12:00, 9000
    /// seconds from now. 14:59 still counts as good. 18:10 moves to noon of the next day, 82200
    /// seconds away, but with a limit of 10 hours, 36000 seconds, that is too late and the 18000
    /// asked for stay.
    /// </summary>
    [Theory]
    [InlineData("09:30", 3660, 99, 3660)]
    [InlineData("09:30", 7200, 99, 9000)]
    [InlineData("12:59", 7200, 99, 7200)]
    [InlineData("13:10", 18000, 99, 82200)]
    [InlineData("13:10", 18000, 10, 18000)]
    public void A_reminder_waits_for_a_good_hour_unless_that_is_too_late(string now, int delay, int hours, int ideal)
    {
        using var clock = new MovableClock();
        var local = WallClock.Provider.GetLocalNow();
        // Goes to the wanted time of the following day, so the clock moves forward whatever the
        // hour at which the test runs.
        clock.Advance(local.Date.AddDays(1) + TimeSpan.Parse(now, null) - local.DateTime);

        Assert.Equal(ideal, UlvarNotificationTask.GetIdealSecondsFromNow(delay, 12, 14, hours * 3600), 1.0);
    }

    static void Agree(WholeGame game)
    {
        // Stays null until the callback comes, which tells no answer yet from an answer without an
        // error.
        bool? failed = null;
        Manager.ShowAskPermissionNativeDialog(1, (error, _) => failed = error);
        game.WaitUntil(() => failed != null);
        Assert.False(failed);
    }

    sealed class Reminders(params (string Group, double Seconds)[] reminders) : UlvarNotificationTask
    {
        public override void Schedule(UlvarNotificationManager mgr)
        {
            foreach (var (group, seconds) in reminders)
                mgr.ScheduleGroupNotification(
                    group,
                    $"in {seconds}",
                    seconds,
                    "TX_PROFILESTATUS_OK",
                    new() { ["CO"] = "test" }
                );
        }
    }
}
