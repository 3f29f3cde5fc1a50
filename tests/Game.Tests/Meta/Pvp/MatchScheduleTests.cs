/*
 * Checks which match is on offer at a given moment. The first test asks a MatchSchedule built from
 * slots, which follow one another and then start over. The last goes through the managers, where a
 * developer's choice takes the place of a schedule, and moves the clock past its end. The test in
 * between covers the mask of rules by which players are brought together.
 */
namespace Vaskel.Tests.Meta;

public class MatchScheduleTests
{
    [Theory]
    [InlineData("2029-12-31 23:59:59", null, null)]
    [InlineData("2030-01-01 00:00:00", "A", "01:00:00")]
    [InlineData("2030-01-01 01:00:00", "A", "01:00:00")] // its very last moment
    [InlineData("2030-01-01 01:15:00", "B", "01:30:00")]
    [InlineData("2030-01-01 01:30:01", null, null)] // a slot without a definition
    [InlineData("2030-01-01 02:30:01", "A", "03:30:00")]
    [InlineData("2030-05-01 00:10:00", "A", "01:00:00")] // the later group never has its turn
    public void Matches_take_turns_from_the_first_start_on(string now, string? match, string? end)
    {
        using var log = new HeardLog();
        var schedule = new MatchSchedule();
        schedule.AddMatchDefinitions([
            new PVPMatchDefinition { friendlyID = "A" },
            new PVPMatchDefinition { friendlyID = "B" },
        ]);
        // The group that starts first runs A from 0:00 to 1:00, B to 1:30 and the undefined "?" to
        // 2:30, then begins again, so 02:30:01 falls to A until 3:30. By 1 May 120 days, or 2880
        // hours, have passed, which is exactly 1152 turns of 2.5 hours, so A starts at midnight
        // once more.
        schedule.AddMatchScheduleItems([
            Slot("B", "2030-2-1", hours: 9),
            Slot("A", "2030-1-1", hours: 1),
            Slot("B", "2030-1-1", minutes: 30),
            Slot("?", "2030-1-1", hours: 1),
            Slot("B", "soon", hours: 1),
        ]);

        var offered = schedule.ScheduledMatch(DateTime.Parse(now));

        Assert.Equal(match, offered?.friendlyID);
        Assert.Equal(end, offered?.ResolvedScheduleEndTime().Time.ToString("HH:mm:ss"));
        // One message is logged in each row, whatever the moment asked for, although two slots are
        // of no use: "?" has no definition and "soon" is no date.
        Assert.Single(log);
    }

    /// <summary>
    /// Headshot alone gives 2 and the three modes together 7, so each has a bit of its own, while
    /// Standard and BestOf3 add nothing.
    /// </summary>
    [Theory]
    [InlineData("Standard+BestOf3", 0)]
    [InlineData("Headshot+BestOf3", 2)]
    [InlineData("Armour+Headshot+Thermal", 7)]
    public void Players_are_brought_together_by_the_modes_that_change_the_rules(string modes, int mask) =>
        Assert.Equal(mask, new PVPMatchDefinition { matchModes = modes }.MatchModes);

    [Fact]
    public void What_a_developer_chooses_is_on_offer_for_an_hour_and_a_half()
    {
        using var engine = new Engine();
        using var clock = new MovableClock();
        var schedules = MatchScheduleManager.Instance;
        MatchDefinition[] matches =
        [
            new PVPMatchDefinition { friendlyID = "A" },
            new ArenaMatchDefinition { friendlyID = "B" },
        ];
        // Both contexts get both definitions, so the result can only differ through the choice
        // made for each.
        schedules.AddMatchDefinitions("PVP1v1", matches);
        schedules.AddMatchDefinitions("Arena", matches);

        PVPManager.Instance.SetScheduledMatchOverride1v1("A");
        ArenaManager.Instance.SetScheduledMatchOverride("B");

        Assert.All(
            matches,
            static match =>
                Assert.Equal(90, (match.ResolvedScheduleEndTime().Time - WallClock.UtcNow).TotalMinutes, 0.1)
        );
        Assert.Equal(["A", "B"], Offered());

        // One minute past the 90. No slots were added, so nothing takes the place of the choice
        // when it ends.
        clock.Advance(TimeSpan.FromMinutes(91));
        Assert.Equal([null, null], Offered());

        // Runs only when the assertion goes through it, and so reads the clock after it was moved.
        IEnumerable<string?> Offered() =>
            new[] { "PVP1v1", "Arena" }.Select(context =>
                schedules.GetMatchScheduleEntry(context)!.ScheduledMatch(WallClock.UtcNow)?.friendlyID
            );
    }

    static MatchScheduleItem Slot(string match, string start, int hours = 0, int minutes = 0) =>
        new()
        {
            matchFID = match,
            startDate = start,
            durationHours = hours,
            durationMinutes = minutes,
        };
}
