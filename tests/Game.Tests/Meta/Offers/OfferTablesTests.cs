/*
 * Checks how the tables behind chests, card packs and timed events are read, without starting a
 * whole game. Texts and rows go straight into CommodityItem.Build, GachaManager with PackContents,
 * and CardEventCalendar. Faulty rows stand among good ones: the good ones still have to count, and
 * the log has to hold exactly one entry.
 */
using static GachaManager;

namespace Vaskel.Tests.Meta;

public class OfferTablesTests
{
    /// <summary>
    /// A single amount gives two equal bounds and may be negative. A range needs two numbers,
    /// neither with a sign. Text that can't be read gives null and not an amount of zero.
    /// </summary>
    [Theory]
    [InlineData("commodityCash:250", "250 250")]
    [InlineData("commodityCash:[100-200]", "100 200")]
    [InlineData("commodityCash:-5", "-5 -5")]
    [InlineData("commodityCash:[-5-10]", null)]
    [InlineData("commodityCash:[5]", null)]
    [InlineData("commodityCash:[]", null)]
    [InlineData("commodityCash", null)]
    public void A_chests_commodity_is_an_amount_or_a_range(string text, string? bounds) =>
        Assert.Equal(bounds, GachaItem.CommodityItem.Build(text) is { } item ? $"{item.min} {item.max}" : null);

    [Fact]
    public void A_preview_adds_up_its_chests_and_a_repeated_table_is_left_out()
    {
        using var engine = new Engine();
        using var log = new HeardLog();
        GachaManager.Instance.Load([
            new()
            {
                name = "a",
                nFixed = [1, 0, 2],
                dups = [0, 1],
                nRandom = 3,
                commodities = ["commodityCash:[100-250]", "?"],
            },
            new() { name = "a", nRandom = 99 },
            new() { name = "b", nFixed = [0, 2] },
        ]);

        var contents = new PackContents(["a", "b", "commodityCash:50", "commodityHard:5", "nothing"]);

        // Table a gives 1, 0 and 2 fixed cards and b adds 2 at the second place, where a also has
        // one of its dups: 0 + 2 + 1 makes three Rare, and the third place two Epic.
        Assert.Equal([("Rare", "x3"), ("Epic", "x2")], contents.Rarities);
        // Cash adds 50 to both ends of 100 to 250. Cards are 3 fixed, 1 from dups and 3 random for
        // a, and 2 for b, which makes 9; the repeated a with its 99 would show here.
        Assert.Equal([("Cash", "150 - 300"), ("Hard", "5"), ("Cards", "9")], contents.Commodities);
        Assert.Single(log);
    }

    [Theory]
    [InlineData("2030-01-01 09:59", null, null)]
    [InlineData("2030-01-02 10:00", "A", "2030-01-02 10:00")] // its very last moment
    [InlineData("2030-01-02 11:00", "B", "2030-01-02 22:00")]
    [InlineData("2030-01-02 23:00", "A", "2030-01-03 22:00")]
    [InlineData("2030-02-01 00:10", "B", "2030-02-01 00:30")] // the later cycle, though it stands first
    [InlineData("2030-02-01 00:40", null, null)] // an event without a definition
    public void Events_take_turns_until_a_later_cycle_begins(string now, string? running, string? end)
    {
        using var log = new HeardLog();
        var calendar = new CardEventCalendar();
        calendar.Define([new() { friendlyID = "A" }, new() { friendlyID = "B" }]);
        // The January rows share a start and take turns: A from 10:00 for 24 hours, B for 12, then
        // A again until 22:00 on the 3rd. The February rows do the same in half hours, and C's
        // turn stays empty.
        calendar.Schedule([
            new()
            {
                friendlyID = "B",
                startDate = "2030-2-1",
                durationMinutes = 30,
            },
            new()
            {
                friendlyID = "C",
                startDate = "2030-2-1",
                durationMinutes = 30,
            },
            new()
            {
                friendlyID = "A",
                startDate = "2030-01-01",
                startTime = 10,
                durationHours = 24,
            },
            new()
            {
                friendlyID = "B",
                startDate = "2030-01-01",
                startTime = 10,
                durationHours = 12,
            },
            new()
            {
                friendlyID = "A",
                startDate = "2030-13-01",
                durationHours = 1,
            },
            new()
            {
                friendlyID = "A",
                startDate = "2030-01-01",
                groupName = "of no length",
            },
        ]);

        // SingleOrDefault throws if two events run at once, so this also checks that turns don't
        // overlap.
        var found = calendar.Running(DateTime.Parse(now, null)).SingleOrDefault();

        Assert.Equal((running, end), (found?.eventItem.friendlyID, found?.endTime.ToString("yyyy-MM-dd HH:mm", null)));
        Assert.Single(log);
    }
}
