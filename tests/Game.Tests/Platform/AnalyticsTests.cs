/*
 * Checks what the game reports about players, sessions and milestones, mostly by reading back the
 * local analytics journal, which holds one JSON object per line. Reported picks the lines of one
 * event name and Properties takes their properties. Tests of time move the clock instead of
 * waiting, then let the game run briefly so that it notices. The rules for sampling, experiment
 * groups and session totals are tested as plain functions without a game.
 */
using System.Text.Json;
using static AnalyticsDataManager;

namespace Vaskel.Tests.Platform;

public sealed class AnalyticsTests
{
    static AnalyticsDataManager Hub => AnalyticsDataManager.Instance;

    [Fact]
    public void A_first_start_and_mission_are_reported_with_the_player_and_later_events_bring_only_what_has_changed()
    {
        using var game = WholeGame.InMainMenu();
        // Doubles as the index of the next user entry, since the journal is read in the order of
        // its lines.
        var before = Reported("user").Count;

        SetLastMission("another");
        Hub.LogFeedbackEvent("well done");

        // Assert.Single also fails if an event was reported twice.
        foreach (var name in (string[])["first_launch", "mission_complete_single"])
            Assert.Equal(
                ProfileManager.Instance.InviteID(),
                Assert.Single(Reported(name)).GetProperty("user").GetString()
            );
        // The first user entry carries the session counter; the later one must leave it out
        // because it hasn't changed, and bring last_mission, which has.
        Assert.Equal(1, Properties("user")[0].GetProperty("session_counter").GetInt32());
        var changed = Properties("user")[before].EnumerateObject().Select(property => property.Name).ToList();
        Assert.Contains("last_mission", changed);
        Assert.DoesNotContain("session_counter", changed);
    }

    [Fact]
    public void A_session_that_the_program_did_not_live_to_report_is_reported_once_at_the_next_start()
    {
        using var game = WholeGame.InFirstMission();
        Hub.LogAdSeen("tip");
        // A short run before and after the jump lets the game see both times, so the 40 seconds
        // fall within the session.
        game.Wait(0.1f);
        game.MoveClock(TimeSpan.FromSeconds(40));
        game.Wait(0.1f);

        game.Restart();

        var account = Assert.Single(Properties("session_account"));
        Assert.InRange(account.GetProperty("duration").GetInt32(), 40, 400);
        Assert.True(account.GetProperty("loaded").GetBoolean());
        Assert.Contains("tip", account.GetProperty("ads_seen").GetString());
        // One session from the first start and one from the restart make 2.
        Assert.Equal(2, SessionTotals.Parse(GetClientData(ProfileManager.ClientDataIndex.Analytics))!.Sessions);
    }

    [Fact]
    public void Time_behind_other_windows_is_no_play_and_a_long_one_ends_the_session()
    {
        using var game = WholeGame.InMainMenu();
        // 14 minutes away keep the session and 15 end it, so the limit lies above 14 and at 15 at
        // the latest.
        Leave(TimeSpan.FromMinutes(14));
        Assert.Empty(Reported("session_account"));

        Leave(TimeSpan.FromMinutes(15));

        var account = Assert.Single(Properties("session_account"));
        // The absences add up to 29 minutes, or 1740 seconds; a duration of at most 600 shows that
        // neither was counted as play.
        Assert.InRange(account.GetProperty("duration").GetInt32(), 1, 600);
        game.WaitUntil(() => Hub.SessionStarted);

        void Leave(TimeSpan duration)
        {
            // Focus has to go before the clock moves, or the time would pass as play.
            game.SetFocus(false);
            game.MoveClock(duration);
            game.SetFocus(true);
            game.Wait(0.2f);
        }
    }

    [Fact]
    public void The_time_of_each_profile_counts_for_that_profile()
    {
        using var game = WholeGame.InMainMenu();
        // The player's own id is kept because StartSessionOf overwrites it in the profile.
        var (profile, own) = (ProfileManager.Instance.GetProfile(), ProfileManager.Instance.InviteID());
        game.MoveClock(TimeSpan.FromSeconds(100));
        game.Wait(0.1f);

        StartSessionOf("SOMEBODYELSE");
        // The 100 seconds played before must not show up for the other player, and must still be
        // there when the own id returns.
        Assert.InRange(Seconds(), 0, 50);

        StartSessionOf(own);
        Assert.InRange(Seconds(), 100, 1000);

        void StartSessionOf(string? player)
        {
            // The id changes before the absence, whose 20 minutes are long enough to end the
            // session, so the next one starts under the new id.
            profile.InviteID = player;
            game.SetFocus(false);
            game.MoveClock(TimeSpan.FromMinutes(20));
            game.SetFocus(true);
            game.Wait(0.2f);
            game.WaitUntil(() => Hub.SessionStarted);
            game.Wait(1);
        }

        static double Seconds() =>
            SessionTotals.Parse(GetClientData(ProfileManager.ClientDataIndex.Analytics))!.Seconds;
    }

    [Fact]
    public void A_milestone_is_tracked_once_also_across_a_restart()
    {
        using var game = WholeGame.InFirstMission();
        var storing = Hub.UpdateUACEvents(["PlayerLevel10"]);
        // The first call still has something to store and completes later; after the restart the
        // same milestone is known and the answer is complete at once.
        Assert.False(storing.ResponseComplete);
        game.WaitUntil(() => storing.ResponseComplete);

        game.Restart();

        Assert.True(Hub.UpdateUACEvents(["PlayerLevel10"]).ResponseComplete);
        Assert.Single(File.ReadLines(LocalAttribution.Journal.File), static line => line.Contains("PlayerLevel10"));
    }

    /// <summary>
    /// For a player in GB with the code CODE, Onboarding starts from 0 and RateGame from 100. A
    /// rule without a third part applies to nobody. The three rules of the fourth case fail by
    /// country, by the case of the name and by a number in place of the name. When two rules fit,
    /// the later one wins, so 7 beats 5, and a rate that is no number counts as 0.
    /// </summary>
    [Theory]
    [InlineData(EventIndexes.Onboarding, 0)]
    [InlineData(EventIndexes.Onboarding, 100, "Onboarding:100:*")]
    [InlineData(EventIndexes.Onboarding, 0, "Onboarding:50")] // for nobody
    [InlineData(EventIndexes.RateGame, 100, "RateGame:5:FR", "ratEgame:5:*", "10:5:*")]
    [InlineData(EventIndexes.RateGame, 7, "RateGame:5:*", "RateGame:7:FR:GB")]
    [InlineData(EventIndexes.RateGame, 0, "RateGame:often:CODE")]
    public void The_servers_rules_set_who_reports_an_event(EventIndexes index, int rate, params string[] rules) =>
        Assert.Equal(rate, SamplingRates(rules, "GB", "CODE")[index]);

    /// <summary>
    /// Three groups are 33 wide: 32 is the last of group 0 and 33 the first of group 1. 99 / 33
    /// would give 3, but the remainder belongs to the last group, 2.
    /// </summary>
    [Theory]
    [InlineData(32, 3, 0)]
    [InlineData(33, 3, 1)]
    [InlineData(99, 3, 2)]
    [InlineData(99, 1, 0)]
    public void An_experiment_shares_players_out_evenly(int assignment, int groups, int group) =>
        Assert.Equal(group, GroupOf(assignment, groups));

    [Fact]
    public void A_players_totals_count_each_day_once_and_a_damaged_text_is_none()
    {
        var morning = new DateTime(2026, 3, 1, 8, 0, 0, DateTimeKind.Utc);
        // Three sessions with 0, 10.5 and 2 seconds make 12.5. The first two start at 8:00 and
        // 17:00 of one day, so they count as one day and the third as the second.
        var totals = SessionTotals.First(morning).Next(morning.AddHours(9), 10.5).Next(morning.AddDays(1), 2);

        Assert.Equal(new SessionTotals(3, 12.5, morning.AddDays(1), 2), SessionTotals.Parse(totals.ToString()));
        Assert.All(["", "1,1,0,0,1", "2,1,0,0", "2,1,0,-5,1"], text => Assert.Null(SessionTotals.Parse(text)));
    }

    /// <summary>
    /// Reads the journal anew at each call, so a list shows what was written up to then.
    /// </summary>
    static List<JsonElement> Reported(string name) =>
        [
            .. File.ReadLines(LocalAnalytics.Journal.File)
                .Select(line => JsonElement.Parse(line))
                .Where(line => line.GetProperty("name").ValueEquals(name)),
        ];

    static List<JsonElement> Properties(string name) =>
        Reported(name).ConvertAll(line => line.GetProperty("properties"));
}
