/*
 * Tests the requests for developers: keeping and applying copies of a profile, setting amounts,
 * forcing errors, lifting the limit on new profiles and filling chats. A copy is stored by one
 * player under a name and a scope, and the scope decides who else may list and apply it. The tests
 * compare what players hold before and after, and check that refused requests change nothing.
 */
namespace Vaskel.GameServer.Tests;

public class DeveloperTests : ServerTest
{
    const int Own = (int)MetaProfileCloneScope.Own;
    const int Everybody = (int)MetaProfileCloneScope.Everybody;

    [Fact]
    public async Task A_copy_brings_back_all_progress_and_nothing_else()
    {
        var (player, other) = (await NewPlayer("", "commodityCash:500", "weaponPistol"), await NewPlayer());
        await Play(player, "Rifle");
        // Taken before the copy is stored, so that it describes just what the copy holds. The
        // steps after it add a mission, a card and a name and take the pistol away, so applying
        // has to both restore and remove.
        var then = Progress(player);
        await Granted(Keep("before", Everybody));
        await Play(player, "Rifle", "2");
        await Granted(player.Ask("DebugRemoveCard", u: [player.Card("weaponPistol").IID!]));
        await Granted(player.Ask("DebugAddReward", ["perkAim_1_1"]));
        await Granted(player.Ask("ProfileRename", [MetaUTF8String.Encode("Heron")]));

        var answer = await Granted(Apply(player, "before", Everybody));

        Assert.Equal("CAMSD", answer.Only(MetaMessageResponseID.ResponseCommand).D); // or missions since then would stay
        Assert.Equal(then, Progress(player));
        Assert.Equal("Heron", player.Profile.Name);
        // Read before the copy is applied, since afterwards it could no longer be told whether the
        // role came from the other profile.
        var role = other.Profile.AdminID;
        await Granted(Apply(other, "before", Everybody));
        Assert.Equal(then, Progress(other));
        Assert.Equal(role, other.Profile.AdminID);
        await Granted(other.Ask("DebugAddReward", ["perkAim_1_1"])); // gets a number of its own
        // The counts are equal only if no FID occurs twice. The copied cards bring their numbers
        // along, and the card added after them must not reuse one.
        Assert.Equal(other.Cards.Count(), other.Cards.Select(static card => card.FID).Distinct().Count());

        Task<RawClient.Answer> Keep(string name, int scope) =>
            player.Ask("DebugStoreProfileCloneData", [name], [scope], []);
    }

    [Fact]
    public async Task Copies_are_listed_replaced_by_name_and_deleted_by_their_owner()
    {
        var (player, other) = (await NewPlayer(), await NewPlayer());
        foreach (var (name, scope) in new[] { ("mine", Own), ("ours", Everybody), ("mine", Own) })
            await Granted(player.Ask("DebugStoreProfileCloneData", [name], [scope], []));
        // Neither a copy without a name nor an unknown scope may be stored. The whole list is
        // compared below, so a copy left behind by a refusal would show.
        await IsRefused(player.Ask("DebugStoreProfileCloneData", [""], [Own], []));
        await IsRefused(player.Ask("DebugStoreProfileCloneData", ["mine"], [2], []));

        var copies = await List(player);

        // Storing "mine" a second time replaces the first and raises its version to 2, so three
        // requests leave two copies.
        Assert.Equal(
            [("mine", 2, Own), ("ours", 1, Everybody)],
            copies.Select(static copy => (copy.Name!.text, copy.Version, copy.Scope))
        );
        Assert.Equal("ours", Assert.Single(await List(other)).Name!.text);
        await IsRefused(Apply(other, "mine", Own));
        // Knowing the ID does not help a stranger: the scope is checked for an ID just as for a
        // name.
        await IsRefused(Apply(other, "", Own, copies[0].InternalID!));
        await IsRefused(other.Ask("DebugDeleteProfileCloneData", [], [Own], [copies[0].InternalID!]));
        await Granted(Apply(player, "", Own, copies[0].InternalID!));
        await Granted(player.Ask("DebugDeleteProfileCloneData", [], [Own], [copies[0].InternalID!]));
        Assert.Equal("ours", Assert.Single(await List(player)).Name!.text);

        static async Task<List<MetaProfileClonePeek>> List(RawClient player) =>
            (await player.Ask("DebugGetProfileCloneList", [""])).Result.Payload<List<MetaProfileClonePeek>>();
    }

    [Fact]
    public async Task Functions_set_amounts_show_errors_and_lift_the_limit_on_new_profiles()
    {
        // Has to be set before NewPlayer, whose profile uses up the one allowed. The attempt to
        // create another further down then fails.
        Server.Options.Limits.NewProfiles = 1;
        var player = await NewPlayer("", "commodityCash:500");
        Task<RawClient.Answer> Try(MetaDebugFunction function, string one, string other) =>
            player.Ask("DebugTestFunctionUber", [one, other], [(int)function]);

        await Granted(Try(MetaDebugFunction.SetAmount, "commodityCash", "20"));
        await IsRefused(Try(MetaDebugFunction.SetAmount, "weaponRifle", "20"));
        await IsRefused(Try(MetaDebugFunction.SetAmount, "commodityCash", "-1"));
        // Also shows that the refused -1 has left the amount alone.
        Assert.Equal(20, player.Amount("commodityCash"));
        Assert.Equal(
            "Device unsupported:why",
            (await Try(MetaDebugFunction.Refuse, "Device unsupported", "why")).Error
        );

        Assert.NotNull((await NewClient().CreateProfile()).Error);
        await IsRefused(player.Ask("DebugTestFunction2", ["nowhere"]));
        // The address is the loopback one, from which the test's clients come. An address that
        // cannot be read is refused, and the limit is gone only after these two requests.
        await Granted(player.Ask("DebugTestFunction", ["127.0.0.1"]));
        await Granted(player.Ask("DebugTestFunction2", ["127.0.0.1"]));
        Assert.Null((await NewClient().CreateProfile()).Error);
    }

    [Fact]
    public async Task Chats_are_filled_with_each_text_in_turn()
    {
        var player = await NewPlayer("", "commodityCash:500");
        string[] texts = [MetaUTF8String.Encode("one"), MetaUTF8String.Encode("two")];
        await IsDeclined(player.Ask("DebugSpamChatRoom", texts, [3, 1], ["global"])); // is in no cartel
        await Granted(
            player.Ask("CreateCartel3", [MetaUTF8String.Encode("Herons"), MetaUTF8String.Encode("Motto")], [0, 0, 0, 0])
        );

        // The two numbers are how many lines go to the global chat and to the cartel's. The texts
        // are taken in a circle, which begins again for each chat: one, two, one and then one.
        await Granted(player.Ask("DebugSpamChatRoom", texts, [3, 1], ["global"]));

        // Up to 50 lines are asked for and exactly three come back, so the request declined
        // earlier wrote none.
        Assert.Equal(["one", "two", "one"], await Lines("ChatGetAllQ"));
        Assert.Equal(["one"], await Lines("CartelChatGetAllQ"));

        async Task<IEnumerable<string>> Lines(string type) =>
            (await player.Ask(type, [""], [50]))
                .Result.Payload<MetaChatMessageAll>()
                .Messages.Select(static line => line.Slot(1));
    }

    /// <summary>
    /// Finds the copy by name or, with an empty name, by its ID.
    /// </summary>
    static Task<RawClient.Answer> Apply(RawClient player, string name, int scope, string id = "") =>
        player.Ask("DebugApplyProfileCloneData", [name], [scope], [id]);

    /// <summary>
    /// Writes cards and missions as text that can be compared between two players. The cards are
    /// sorted because their order may differ. IIDs are left out, so only FID and value have to
    /// match. The missions are added after the sorting and keep their own order.
    /// </summary>
    static string Progress(RawClient player) =>
        string.Join(
            '\n',
            player
                .Cards.Where(static card => card.LastCollectTime == null) // energy grows meanwhile
                .Select(static card => $"{card.FID} {card.Value}")
                .Order()
                .Concat(player.Missions.Values.Select(Wire.Write))
        );
}
