/*
 * Fills the server with founders, members and messages through raw clients, each of which acts for
 * one other player. SettleNeighbours runs once, from Prepare: it founds the cartels, fills the
 * first of them, and has its members write to everybody, to the cartel and to the player. It keeps
 * the first founder in leader, through whom BecomeDeputy later has the player promoted at each
 * stop that needs it. The order of the lists counts, since names, lines and a cartel's settings go
 * by index.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

// Who lives on the tour's server, so that lists are long, names are odd, and somebody has written.
static partial class Tour
{
    /// <summary>
    /// Has to stay first in the list of cartels, whose first founder becomes leader.
    /// </summary>
    const string FullCartel = "Night Watch";
    /// <summary>
    /// Has to stay second in that list, since Found closes the cartel with index 1.
    /// </summary>
    const string ClosedCartel = "Wwwwwwwwwwwwwwww";
    /// <summary>
    /// Must keep at least 120 characters, or the slice in Found throws.
    /// </summary>
    const string LongestText =
        "One who writes much, and about everything that he has seen on his long way through the valley, over the pass, "
        + "and down to the harbour where the ships lie, sends you his very best regards, old.";

    /// <summary>
    /// Used in rotation, so index 10 is "Heron" again. The tour presses "Crow" and "Old Fisherman"
    /// by name.
    /// </summary>
    static readonly string[] names =
    [
        "Heron",
        "Wwwwwwwwwwwwwwww",
        "Jörg Müller-Lüd.",
        "鷹の目",
        "محمد علي",
        "xX_Marksman_Xx",
        "Магда",
        "Crow",
        "Old Fisherman",
        "i",
    ];

    /// <summary>
    /// Member 0 writes the first line, member 1 the second, and so on. The tour looks for "gg" in
    /// the chat.
    /// </summary>
    static readonly string[] lines =
    [
        "Who shot the clock in the square?",
        "It was an hour slow.",
        LongestText,
        "橋の上で、正午に。",
        "الجسر عند الظهر",
        "<C:RL>red</C> <b>literally</b> <RawText:0>",
        "gg",
        "Anybody for a duel?",
        ":)",
        "Wwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwww",
    ];

    /// <summary>
    /// Null until SettleNeighbours has run; FullCartelID and BecomeDeputy fail before that.
    /// </summary>
    static RawClient leader = null!; // of the full cartel

    static MetaID FullCartelID => leader.Profile.CartelUID!;

    static void SettleNeighbours(WholeGame game)
    {
        var player = ProfileManager.Instance;
        game.Await(player.RequestProfileRename("Wwwwwwwwwwwwwwww"));
        game.GrantTogether("commodityTrophy:130", "commodityWinPvP:1");
        string[] cartels =
        [
            FullCartel,
            ClosedCartel,
            "The Magpies",
            "夜の鷺",
            "Harbour Rats",
            "<b>Bold",
            "iii",
            "Last Light",
            "Fog",
            "Saltpans",
            "Crossbills",
        ];
        // ToList founds all the cartels before the first is taken; First on the lazy sequence
        // would found only one.
        leader = cartels.Select(Found).ToList()[0];
        // Leaves two places, one for the leader and one for the player, who joins later. ToList
        // keeps Join from running again whenever members is read.
        var members = Enumerable.Range(0, MetaConstsManager.metaConsts.cartelMaxMembers - 2).Select(Join).ToList();
        // Zip ends with the shorter list, so at most ten members write, one line each.
        foreach (var (member, line) in members.Zip(lines))
        {
            Write(member, "ChatPut2", line, "global");
            Write(member, "CartelChatPut2", line);
            // The player begins, since the server lets few strangers write to him in a day.
            game.Await(player.RequestPrivateChatDirectPM(member.PublicId, ChatHelpers.LineOf("Who is there?")));
            Write(member, "PrivateChatDirectPM", line, player.GetAnalID());
        }
        // The requests below don't go through Write, which moves the clock itself.
        game.MoveClock(TimeSpan.FromSeconds(1));
        string[] group = [player.GetAnalID(), members[0].PublicId, members[2].PublicId];
        Do(members[4].Ask("PrivateChatCreateGroup", [MetaUTF8String.Encode("Night shift")], u: group));
        Do(leader.Ask("CartelInviteMember", u: [player.GetAnalID()]));

        // Needs leader, for the cartel's ID. The remainder is taken before the shift: trophies run
        // 3, 6, 12 up to 1536 for index 9, and index 10 starts at 3 again.
        RawClient Join(int index)
        {
            var name = names[index % names.Length];
            var member = Neighbour(
                name,
                $"commodityTrophy:{3 << index % 10}",
                $"commodityXP:{70 * index}",
                $"commodityClanPoints:{1 << index % 20}",
                $"commodityCPGiven:{1 << index % 20}"
            );
            Do(member.Ask("JoinCartel", u: [FullCartelID]));
            return member;
        }

        void Write(RawClient writer, string request, string line, params string[] receiver)
        {
            game.MoveClock(TimeSpan.FromSeconds(1)); // or the server would find him too fast
            Do(writer.Ask(request, [.. ChatHelpers.LineOf(line).Select(MetaUTF8String.Encode)], u: receiver));
        }
    }

    /// <summary>Has the player join the full cartel, and its leader promote him.</summary>
    static void BecomeDeputy(WholeGame game)
    {
        var player = ProfileManager.Instance;
        game.Await(player.RequestJoinCartel(FullCartelID));
        // A change of rank names the member by his InternalID in the cartel, not by his profile,
        // so the list is fetched after he has joined.
        var members = leader.Ask("CartelMembers", u: [FullCartelID]).GetAwaiter().GetResult();
        string place = members
            .Only(MetaMessageResponseID.ResponseCartelMembers)
            .Required<MetaCartelMember[]>("Members")
            .Single(member => member.ProfileID == player.GetAnalID())
            .InternalID!;
        // Promotes him in two requests, to Elder and then to CoLeader.
        foreach (var rank in (MetaCartelRank[])[MetaCartelRank.Elder, MetaCartelRank.CoLeader])
            Do(leader.Ask("ChangeCartelMemberRank", i: [(int)rank], u: [place]));
    }

    static RawClient Found(string cartel, int index)
    {
        // Each founder gets half the trophies of the one before, rounded down: 2900, 1450, 725,
        // and 2 for index 10. That spreads the cartels over the boards.
        var founder = Neighbour(names[index % names.Length], "commodityCash:1000", $"commodityTrophy:{2900 >> index}");
        // The first four values wrap below 8, so index 6 gives 6, 1, 3 and 7; the last two grow
        // with the index.
        var emblem = new CartelEmblem(index % 8, (index + 3) % 8, (index + 5) % 8, (index + 1) % 8, index, 2 * index);
        var access = (int)(index == 1 ? MetaCartel.Accessibility.InviteOnly : MetaCartel.Accessibility.AnyoneCanJoin);
        string[] about =
        [
            MetaUTF8String.Encode(cartel),
            MetaUTF8String.Encode(index == 1 ? LongestText[..120] : "One shot"),
        ];
        Do(founder.Ask("CreateCartel3", about, [emblem.Code, access, index == 1 ? 3000 : 0, 0]));
        return founder;
    }
}
