/*
 * Checks what a player may do with his cards: fill loadouts, raise the hero and use up power-ups,
 * and what he owns at the start. Each test creates a player with NewPlayer, sends a request, and
 * compares the answer's error and the cards and amounts that the client then holds.
 */
namespace Vaskel.GameServer.Tests;

public class CardTests : ServerTest
{
    [Theory]
    [InlineData("miscEquipWeapons", "weaponRifle weaponPistol", true)]
    [InlineData("miscEquipWeapons", "!!!!!!!!!! weaponPistol", true)]
    [InlineData("miscEquipWeapons", "weaponPistol", false)] // in the rifle's place
    [InlineData("miscEquipWeapons", "999", false)] // not his
    [InlineData("miscEquipStoryGear", "gearHeadA_1_1 gearVest_1_1", true)]
    [InlineData("miscEquipStoryGear", "gearHeadA_1_1 gearHeadB_1_1", false)]
    [InlineData("miscEquipStoryGear", "perkAim_1_1", false)]
    [InlineData("miscEquipStoryPerks", "perkAim_1_1 !!!!!!!!!!", true)]
    [InlineData("miscEquipStoryPerks", "perkAim_1_1 perkRun_1_1", false)] // one slot is open
    [InlineData("miscClientData", "weaponRifle", false)]
    public async Task A_loadout_takes_only_what_fits_it(string loadout, string names, bool fits)
    {
        var player = await NewPlayer(
            "",
            "weaponPistol",
            "gearHeadA_1_1",
            "gearHeadB_1_1",
            "perkAim_1_1",
            "perkRun_1_1"
        );
        // A name that begins with a letter becomes the id of that card; other text, such as 999,
        // is sent as it stands.
        var ids = Array.ConvertAll(names.Split(' '), name => char.IsLetter(name[0]) ? player.Card(name).IID!.ID : name);

        var answer = await player.Ask("AssignIIDs", u: [player.Card(loadout).IID!, .. ids]);

        Assert.Equal(fits, answer.Error == null);
        // The order counts, as each id stands for a slot. After a refusal the loadout must not
        // hold the ids asked for; a card without a list counts as empty.
        Assert.Equal(fits, (player.Card(loadout).AssignedIIDs ?? []).Select(static id => id.ID).SequenceEqual(ids));
    }

    [Fact]
    public async Task A_new_player_is_ready_for_a_mission()
    {
        var player = await NewPlayer();

        Assert.Equal(
            [player.Card("weaponRifle").IID!, MetaID.EmptySlot],
            player.Card("miscEquipWeapons").AssignedIIDs!
        );
        Assert.Equal(
            [player.Card("gearVest_1_1").IID!, MetaID.EmptySlot], // the rest stays bare
            player.Card("miscEquipStoryGear").AssignedIIDs!
        );
        // The times are equal only because the clock stands still between the player's creation
        // and this line.
        Assert.Equal(
            (10, WallClock.UtcNow),
            (player.Amount("commodityEnergy"), player.Card("commodityEnergy").CT?.Time)
        );
        Assert.All(player.Cards, static card => Assert.Null(card.LevelUpTime));
    }

    [Fact]
    public async Task The_hero_rises_only_as_far_as_his_experience_pays()
    {
        var player = await NewPlayer("", "commodityXP:299");

        await player.Ask("LevelUp", [], [0, 5], [player.Card("heroHero_1_1").IID!]);

        Assert.NotNull(player.Card("heroHero_1_2"));
        // Five levels are asked for and one is paid: it takes 100 of the 299, and the remaining
        // 199 fall one short of the 200 for the next.
        Assert.Equal((199, 1), (player.Amount("commodityXP"), player.Amount("commodityHard")));
    }

    [Fact]
    public async Task A_power_up_is_used_down_to_nothing_and_money_is_not_used_up()
    {
        var player = await NewPlayer();
        string slowMotion = player.Card("commoditySlowMo").IID!;

        // Taking away -5 would add five, so a negative count has to be refused.
        Assert.StartsWith(Refused, (await player.Ask("Consume", i: [-5], u: [slowMotion])).Error);
        Assert.StartsWith(
            Refused,
            (await player.Ask("Consume", i: [1], u: [player.Card("commodityEnergy").IID!])).Error
        );
        Assert.Null((await player.Ask("Consume", i: [3], u: [slowMotion])).Error);

        Assert.Equal(0, player.Amount("commoditySlowMo"));
    }
}
