/*
 * Sends 700 seeded requests for one player, sound and unsound mixed, and holds each against its
 * row in Requests. A refused request must leave the player's state as it was; a granted one may
 * change cash and gold only as its row allows, and must give the same answer when it is repeated
 * under the same number. A bystander's state is compared at the end. A separate test covers the
 * upper limit of a balance.
 */
namespace Vaskel.GameServer.Tests;

/// <summary>Seeded sequences of sound and unsound requests, each held against what the tables allow it to change.</summary>
public class CheatingTests : ServerTest
{
    /// <summary>
    /// The order matters: Balances keeps it, so index 0 is cash and 1 is gold, as MayChange
    /// expects.
    /// </summary>
    static readonly string[] Money = ["commodityCash", "commodityHard"];

    static readonly string[] Words =
    [
        .. "A Dear Late Pack Gold MuchGold Cash Gun Help Lost IAP_Small IAP_Large T1 T2 T3".Split(' '),
        .. "wpartScope_0 wpartScope_3 wpartGrip_0 commodityEnergy commodityCash DoublePlayerLevelUp".Split(' '),
        "",
    ];

    /// <summary>
    /// The repeated 0 and 1 make up half of the draws, so that enough requests succeed; the two
    /// extremes try for an overflow.
    /// </summary>
    static readonly int[] Numbers = [0, 0, 1, 1, 1, -1, 2, 10, int.MaxValue, int.MinValue];

    /// <summary>For each request: a few sound sets of texts, and the changes of cash and gold that it may make.</summary>
    static readonly (string Type, string[] Sound, Func<long, long, bool> MayChange)[] Requests =
    [
        (
            "StartLevelUp",
            ["wpartScope_0", "wpartGrip_0"],
            static (cash, gold) => (cash, gold) is (-100 or -10, 0) or (0, -1)
        ),
        (
            "LevelUp",
            [""],
            static (cash, gold) =>
                (cash, gold)
                    is
                        (-125 or -156 or -50, 0)
                        or
                        (0, 0 or -50 or -12 or -22 or -2 or -4 or 1 or 2 or 3 or 4 or 10 or 14)
        ),
        ("FinishLevelUp", [""], static (cash, gold) => cash == 0 && gold is <= 0 and >= -50),
        ("CollectRewards", [""], Nothing),
        ("SellCards", [""], Nothing),
        ("Consume", [""], Nothing),
        ("PurchaseItem", ["A", "Dear", "Pack"], static (cash, gold) => (cash, gold) is (0, 0 or -9) or (-30, 0)),
        (
            "PurchaseItemMultiple",
            ["A", "Pack"],
            static (cash, gold) => (cash, gold) is (0, 0 or -9) or (-30 or -60 or -300, 0)
        ),
        ("PurchaseEnergy", ["commodityEnergy"], static (cash, gold) => (cash, gold) is (0, -2 or -4 or -20)),
        ("Offer", ["Lost", "Lost Gun"], Nothing),
        ("OfferBuy", ["Cash", "Gun", "Help"], static (cash, gold) => (cash, gold) is (200, -3) or (0, -4 or -1)),
        ("PurchaseIntent", ["IAP_Small Gold", "IAP_Small MuchGold"], Nothing),
        ("PurchaseRecord", ["IAP_Small T1", "IAP_Small T2", "IAP_Large T3"], Nothing),
        ("PurchaseApply", ["T1", "T2", "T3"], static (cash, gold) => (cash, gold) is (0, 0 or 10)),
        ("PurchaseCancel", [""], Nothing),
        ("UpdateLootDrop", [""], Nothing),
        ("Advert", ["Gold", "DoublePlayerLevelUp"], static (cash, gold) => (cash, gold) is (0, 0 or 2)),
    ];

    [Theory]
    [InlineData(1, 600, 30)]
    [InlineData(2, 100000, 5000)]
    [InlineData(3, 0, 0)]
    public async Task No_sequence_of_requests_gets_more_than_the_tables_allow(int seed, int cash, int gold)
    {
        var chance = new Random(seed);
        var player = await NewPlayer("", $"commodityCash:{cash}", $"commodityHard:{gold}", "miscChest_0_0");
        var bystander = await NewPlayer("", "commodityCash:500", "weaponPistol");
        var untouched = await StateOf(bystander);
        Dictionary<string, int> paid = [];

        for (var step = 0; step < 700; step++)
        {
            var (type, sound, mayChange) = Any(Requests);
            // Three times in four the texts are sound; otherwise none to three words are drawn,
            // which may belong to quite another request.
            var texts = chance.Next(4) > 0 ? Any(sound).Split(' ') : chance.GetItems(Words, chance.Next(4));
            var numbers = chance.GetItems(Numbers, 2);
            // One or two ids, possibly the same one twice, from his own cards or the 99 added to
            // them.
            var ids = chance.GetItems([.. player.Cards.Select(static card => card.IID!.ID), "99"], chance.Next(1, 3));
            var (before, state, number) = (Balances(player), await StateOf(player), player.Next);

            var answer = await player.Ask(type, texts, numbers, ids);

            var change = Balances(player).Zip(before, static (now, then) => now - then).ToArray();
            var what =
                $"step {step}: {type} {string.Join(',', texts)} changes cash by {change[0]}, gold by {change[1]}";
            Assert.All(player.Cards, static card => Assert.InRange(card.Value, 0, int.MaxValue));
            if (answer.Error != null)
            {
                Assert.Equal(state, await StateOf(player));
                // This also skips the repetition and the step of the clock.
                continue;
            }
            Assert.True(mayChange(change[0], change[1]), what);
            // && binds before ||: a purchase counts once it has brought gold, an offer as soon as
            // it is granted. The Cash offer is left out and may be bought repeatedly.
            if (type == "PurchaseApply" && change[1] > 0 || type == "OfferBuy" && texts[0] != "Cash")
                Assert.True(paid.TryAdd(texts[0], step), $"{what}, for the second time");
            // With the old number the same request goes out again, as from a client that missed
            // the answer.
            player.Next = number;
            Assert.Equal(answer.Text, (await player.Ask(type, texts, numbers, ids)).Text);
            Clock.Advance(TimeSpan.FromSeconds(Any([0, 1, 90, 90, 700, 30000])));
        }

        // Without a single payment, the check against a second one would have proved nothing.
        Assert.NotEmpty(paid);
        Assert.Equal(untouched, await StateOf(bystander));

        T Any<T>(T[] choice) => choice[chance.Next(choice.Length)];
    }

    [Fact]
    public async Task A_balance_stops_at_the_most_that_the_game_can_show()
    {
        var player = await NewPlayer("", $"commodityCash:{int.MaxValue - 1}", "commodityHard:3");

        await Granted(player.Ask("OfferBuy", ["Cash"]));

        // 200 more would go past the largest int by 199, so the balance stops there, while the
        // full price of 3 gold is still taken.
        Assert.Equal([int.MaxValue, 0], Balances(player));
    }

    static bool Nothing(long cash, long gold) => (cash, gold) == (0, 0);

    static long[] Balances(RawClient player) => Array.ConvertAll(Money, player.Amount);
}
