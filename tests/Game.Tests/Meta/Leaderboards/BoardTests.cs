/*
 * Checks the leaderboards on two levels. The larger tests run a whole game: Neighbour puts rivals
 * with their trophies in place, the test then opens the board or asks it for its list, and some
 * move the clock on until a season has ended. The smaller ones work out season texts and dates on
 * a LeaderboardItem or a ScheduleData, without menus. Rows reads the list back from the panels on
 * the screen, so places and values are compared and not their texts.
 */
using Vaskel.Content;
using static LeaderboardManager;
using static LeaderboardManager.LeaderboardItem;
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Meta;

public class BoardTests
{
    [Fact]
    public void A_player_below_the_top_list_has_a_row_of_his_own_and_is_paid_when_the_season_ends()
    {
        using var game = InMainMenu(guided: false);
        foreach (var trophies in (int[])[90, 80, 70])
            Neighbour($"Rival {trophies}", $"commodityTrophy:{trophies}");
        game.GrantTogether("commodityTrophy:60", "commodityWinPvP:1");
        LeaderboardManager.Instance.LoadRewards([new() { Name = "Monthly", Places = [1, 2] }]); // the list shows as many as are paid

        game.Press("Leaderboards");
        game.WaitFor(MenuModes.leaderboard);
        game.WaitUntil(() => Rows().Count == 3);
        // Three rivals are ahead with 90, 80 and 70, but two places are paid, so the list stops
        // after 80. The player with 60 keeps his true place, 4, and no row stands for place 3.
        Assert.Equal([(1, 90), (2, 80), (4, 60)], Rows());
        // GetPlayerRank counts from zero, hence the one added to get the place in his row.
        Assert.Equal(4, LeaderboardManager.Instance.GetLeaderboard("Trophies")!.GetPlayerRank() + 1);

        game.MoveClock(TimeSpan.FromDays(26)); // while he looks at it
        game.WaitForText("Last season's winner");
        Assert.True(Shows("Rival 90"));
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);
        game.Press("Your league");
        game.TakeRewards();
        game.WaitForText("Recruits");
        Assert.False(LeagueManager.GetHasLeagueRewardsToCollect());
        // The messages come with a later answer, so the test asks for them and then polls until
        // both rewards are there.
        InboxManager.Instance.RequestUpdate();
        game.WaitUntil(() => ProfileManager.Instance.GetMessages(MetaMessage.InBoxGroup.Rewards).Count == 2);
    }

    [Fact]
    public void The_emblem_of_the_cartel_that_has_won_comes_in_large()
    {
        using var game = InMainMenu(guided: false);
        var leader = Neighbour("Rival", "commodityCash:1000");
        Do(
            leader.Ask("CreateCartel3", [.. new[] { "Herons", "One shot" }.Select(MetaUTF8String.Encode)], [0, 0, 0, 0])
        );
        Do(leader.Ask("DebugAddReward", ["commodityTrophy:90", "commodityClanPoints:90"]));
        game.Press("Leaderboards");
        game.WaitFor(MenuModes.leaderboard);
        game.Press("Cartels");
        game.WaitForText("Herons");
        var view = Find.Active<MenuMode_ElementCollection_Leaderboard>()!.elements;

        game.MoveClock(TimeSpan.FromDays(26));
        game.WaitForText("Last season's winner");
        Assert.True(Shows("Herons"));
        // The emblem has to be seen enlarged first. It rests at a scale of 1, so waiting for that
        // alone could succeed before the animation had begun.
        game.WaitUntil(() => Size() > 1.1f);
        game.WaitUntil(() => Size() == 1);

        float Size() => view.playerInfoCartelIcon.GetUI()!.Scale.X;
    }

    [Fact]
    public void Whoever_asks_for_a_board_while_another_answer_is_due_gets_it_all_the_same()
    {
        using var game = InMainMenu(guided: false);
        Neighbour("Rival", "commodityTrophy:90");
        var board = LeaderboardManager.Instance.GetLeaderboard("Trophies")!;
        List<string?> best = [];

        // The rank itself is dropped; the call is there so that an answer is still due when the
        // two lists are asked for. Each callback has to run, and has to find the list filled when
        // it does.
        board.GetPlayerRank();
        board.RequestTopN(0, -1, () => best.Add(board.GetTopN(0)?[0].Name));
        board.RequestTopN(0, -1, () => best.Add(board.GetTopN(0)?[0].Name));

        game.WaitUntil(() => best.Count == 2);
        Assert.Equal(["Rival", "Rival"], best);
    }

    /// <summary>
    /// Seasons count back from the present one, which is 0. A Fixed board has no earlier seasons,
    /// so even season 3 is called Now.
    /// </summary>
    [Theory]
    [InlineData("Daily", 0, "Now")]
    [InlineData("Daily", 1, "Yesterday")]
    [InlineData("Weekly", 1, "Last week")]
    [InlineData("Monthly", 3, "3 months ago")]
    [InlineData("Fixed", 3, "Now")]
    public void A_past_season_is_called_by_how_long_ago_it_was(string schedule, int season, string text)
    {
        using var engine = new Engine();
        TextManager.LocalisedMessages = new(TableFiles.TextsIn("en"));

        Assert.Equal(text, new LeaderboardItem(new() { RewardSched = schedule }).GetHistoryText(season));
    }

    /// <summary>
    /// The Sunday is itself the first day of its week, so the weekly period starts on that same
    /// day. The name is matched with its capital: weekly in small letters gets the same dates as
    /// Fixed.
    /// </summary>
    [Theory]
    [InlineData("Daily", "2024-03-10", "2024-03-09")] // on 10 March 2024, a Sunday: when the period and the one before it began
    [InlineData("Weekly", "2024-03-10", "2024-03-03")]
    [InlineData("Monthly", "2024-03-01", "2024-02-01")]
    [InlineData("Fixed", "1970-01-01", "1970-01-01")]
    [InlineData("weekly", "1970-01-01", "1970-01-01")]
    public void Periods_begin_at_midnight_and_weeks_on_Sunday(string name, string start, string before)
    {
        var schedule = new ScheduleData(name);

        var present = schedule.GetStartTime(new DateTime(2024, 3, 10, 15, 0, 0));

        Assert.Equal(DateTime.Parse(start), present);
        Assert.Equal(DateTime.Parse(before), schedule.AdjustDateForHistory(1, present));
        // 23 hours after its start, even the shortest period, the day, is still the same one; 24
        // hours would reach the next.
        Assert.Equal(present, schedule.GetStartTime(present.AddHours(23)));
    }

    [Fact]
    public void A_season_is_the_servers_whatever_the_computers_clock_says()
    {
        using var engine = new Engine();
        var board = new LeaderboardItem(
            new()
            {
                Code = "Trophies",
                ResetSched = "Monthly",
                RewardSched = "Monthly",
            }
        );

        // A year far from the computer's own, so that a season taken from the wrong clock can't
        // match by chance: 17 May 2031 has to give 1 May 2031.
        ProfileManager.Instance.SetServerTime(new DateTime(2031, 5, 17, 0, 0, 0, DateTimeKind.Utc));

        Assert.Equal(GetDateTimeAsLong(new DateTime(2031, 5, 1, 0, 0, 0, DateTimeKind.Utc)), board.GetLBFetchDate(0));
    }

    /// <summary>
    /// Takes the place and the value of each row that can be seen; panels that are active but
    /// hidden are left out. Sorting makes the result independent of the order in which the panels
    /// are found.
    /// </summary>
    static List<(int, long)> Rows() =>
        [
            .. Find.AllActive<XUIPanelLeaderboardEntryItem>()
                .Where(static row => row.GetUI()!.GetIsVisibleInHierarchy())
                .Select(static row => (row.Position, row.SlotData!.Value))
                .Order(),
        ];

    [Fact]
    public void In_its_first_season_a_board_opens_on_the_player()
    {
        using var game = InMainMenu(guided: false);
        Neighbour("Rival", "commodityTrophy:90");
        game.GrantTogether("commodityTrophy:60", "commodityWinPvP:1");

        game.Press("Leaderboards");

        // The rival's 90 trophies are ahead of the player's 60, so his place is the second.
        game.WaitForText("Place 2");
    }
}
