using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

// Who lives on the tour's server, so that lists are long, names are odd, and somebody has written.
static partial class Tour
{
    const string FullCartel = "Night Watch";
    const string ClosedCartel = "Wwwwwwwwwwwwwwww";
    const string LongestText =
        "One who writes much, and about everything that he has seen on his long way through the valley, over the pass, "
        + "and down to the harbour where the ships lie, sends you his very best regards, old.";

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

    static void SettleNeighbours(WholeGame game)
    {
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
        var leaders = cartels.Select(Found).ToList();
        var (leader, cartel) = (leaders[0], $"{leaders[0].Profile.CartelUID}");
        var members = Enumerable.Range(0, MetaConstsManager.metaConsts.cartelMaxMembers - 2).Select(Join).ToList();
        foreach (var (member, line) in members.Zip(lines))
        {
            Write(member, "ChatPut2", line, "global");
            Write(member, "CartelChatPut2", line);
            Write(member, "PrivateChatDirectPM", line, ProfileManager.Instance.GetAnalID());
        }
        Do(leader.Ask("CartelInviteMember", u: [ProfileManager.Instance.GetAnalID()]));

        RawClient Join(int index)
        {
            var name = names[index % names.Length];
            var member = Neighbour(name, $"commodityTrophy:{3 << index % 10}", $"commodityXP:{70 * index}");
            Do(member.Ask("JoinCartel", u: [cartel]));
            return member;
        }

        void Write(RawClient writer, string request, string line, params string[] receiver)
        {
            game.MoveClock(TimeSpan.FromSeconds(1)); // or the server would find him too fast
            Do(writer.Ask(request, [.. ChatHelpers.LineOf(line).Select(MetaUTF8String.Encode)], u: receiver));
        }
    }

    static RawClient Found(string cartel, int index)
    {
        var founder = Neighbour(names[index % names.Length], "commodityCash:1000", $"commodityTrophy:{2900 >> index}");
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
