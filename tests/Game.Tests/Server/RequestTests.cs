/*
 * Pins the wire form of the game's requests. The first test calls the request methods of
 * ProfileManager one after another, reads the messages back from the request queue of
 * ServerDataManager and compares them, as one text, with the Stored list, so calls and stored
 * lines must keep the same order. The second takes the server's side: it writes argument records
 * into lists of texts, numbers and ids with ArgumentLists and reads them back. A change in the
 * place of an argument, in its encoding, or between a null and an empty list shows up as a
 * difference in text.
 */
using Ulvar;
using static RequestArguments;

namespace Vaskel.Tests.Server;

public sealed class RequestTests
{
    /// <summary>As games have always sent them, behind what every request carries.</summary>
    const string Stored = """
        Connect {"s":["VERSION","DEVICE","COUNTRY"],"i":null,"u":null
        LogIn {"s":["VERSION","","DEVICE","COUNTRY","account","provider"],"i":[8,0],"u":[""]
        CreateProfile {"s":["VERSION","","DEVICE","COUNTRY","account","provider"],"i":[8,0],"u":null
        VerifyCode {"s":["code","account","provider"],"i":null,"u":null
        TransferProfile {"s":["code","account","provider"],"i":null,"u":null
        BanProfile {"s":[],"i":[1,7],"u":["her"]
        ShoutEveryone {"s":["=r=MO7$>>>","By->>","@ml`I]z)>>","AH<ZK3|t(OqTI1>"],"i":null,"u":null
        LevelUp {"s":[],"i":[1,3],"u":["card"]
        PurchaseRecord {"s":["product","transaction","receipt"],"i":null,"u":null
        StartMission {"s":["data","mission","stage"],"i":[2],"u":null
        ArenaSetScoreQ {"s":["mission","stage"],"i":[900,8,7],"u":null
        LBsQ {"s":["board","1700000000"],"i":[1,50,3],"u":null
        CreateCartel3 {"s":["wKRRM","EWa5MD$>>>"],"i":[12,1,300,4],"u":null
        ChangeCartelDetails3 {"s":["EWa5MD$>>>"],"i":[12,1,300,4],"u":null
        ChatGetAllQ {"s":[""],"i":[40],"u":["global"]
        ChatUpdateMutes {"s":["wKRRM"],"i":[1],"u":["her","him","them"]
        PrivateChatGetAllMsgQ {"s":[""],"i":[0,40],"u":["me","her"]
        PrivateChatPutMsg {"s":["t4Q2>","FfoLO"],"i":[0],"u":["me","her"]
        ChatSetMutes {"s":["name"],"i":[],"u":["her"]
        PrivateChatCreateGroup {"s":["wKRRM"],"i":null,"u":["her"]
        PrivateChatLeave {"s":[],"i":[0],"u":["me","her"]
        CartelDonate {"s":[],"i":null,"u":null
        LevelUpSpecific {"s":[],"i":[1],"u":["card"]
        DebugStoreProfileCloneData {"s":["name"],"i":[1],"u":[]
        DebugTestFunctionUber {"s":["one","two"],"i":[1],"u":null
        PvPFind {"s":["data","data2","data3"],"i":[1,6,2,1,1,5,3,0],"u":null
        PvPJoin {"s":["match 0","data","data2","data3"],"i":[1,3],"u":null
        PvPUpdate {"s":["match 0","data","data2","data3"],"i":[1,-1,-2,-3],"u":null
        PvPMatchUpdate {"s":["match 0","data","data2","1.5","-0.25","[{\"Time\":\"1700000000123\",\"Index\":1,\"Data\":262147,\"Type\":2}]","data3"],"i":null,"u":null
        PvPMatchUpdateQ {"s":["match 0","data","data2","1E-07","90","[]","data3"],"i":null,"u":null
        PvPMatchRespawn {"s":["match 0","data","data2","1.5","-0.25","data3"],"i":null,"u":null
        """;

    /// <summary>
    /// A stored line holds the request's type and then its texts (s), numbers (i) and ids (u).
    /// Distinct values are passed wherever possible, so that two swapped arguments can't cancel
    /// each other out.
    /// </summary>
    [Fact]
    public void Each_argument_travels_in_its_place()
    {
        using var engine = new Engine();
        var player = ProfileManager.Instance;
        // The 8 comes back as the first number of LogIn and CreateProfile, which take it from
        // these constants and not from a parameter.
        MetaConstsManager.metaConsts = new MetaConsts { tweakVersion = 8 };
        // The three requests about this room send both UIDs as their ids, in this order, and a 0
        // among their numbers.
        var room = new MetaPrivateChatRoom { RoomType = PrivateChatRoomType.Private, UIDs = ["me", "her"] };
        // Hit is written as Type 2, and the last two numbers share one field: 262147 is 4 * 65536
        // + 3.
        MetaPvPShotRequest[] shots = [new("1700000000123", 1, MetaPvPShotType.Hit, 3, 4)];
        player.RequestServerStatus();
        player.RequestLogIn2(GameCentreID: "account", provider: "provider");
        player.RequestCreateProfile2(GameCentreID: "account", provider: "provider");
        player.RequestVerifyCode(code: "code", GameCentreID: "account", provider: "provider");
        player.RequestTransferProfile(code: "code", GameCentreID: "account", provider: "provider");
        player.RequestBanProfile(uid: "her", banType: 1, duration: 7);
        // These texts travel encoded, in the order title, body, button, URL. The é makes sure that
        // a character outside ASCII is covered too.
        player.RequestShoutEveryone(titleText: "title", bodyText: "é", buttonText: "button", URLText: "https://a.b");
        // Flags travel as numbers and may change places with their neighbours: immediate comes
        // first as 1, then the 3 levels.
        player.RequestLevelUp(internalID: "card", numLevels: 3, immediate: true);
        player.RequestPurchaseRecord(IAP: "product", transactionID: "transaction", receipt: "receipt");
        player.RequestStartMission(missionHash: "mission", stageHash: "stage", JSONData: "data", energy: 2);
        player.RequestArenaSetScore(missionHash: "mission", stageHash: "stage", score: 900, kills: 8, deaths: 7);
        // The date goes among the texts, while ourRank becomes the leading 1 of the numbers.
        player.RequestLB(lbCode: "board", date: 1700000000, ourRank: true, topCount: 50, aroundUs: 3);
        player.RequestCreateCartel3(
            name: "name",
            motto: "motto",
            icon: 12,
            access: MetaCartel.Accessibility.InviteOnly,
            minTrophies: 300,
            location: 4
        );
        player.RequestChangeCartelDetails3(
            motto: "motto",
            icon: 12,
            access: MetaCartel.Accessibility.InviteOnly,
            minTrophies: 300,
            location: 4
        );
        player.RequestChatGetAll(chatRoom: "global", numMessages: 40);
        // The ids to mute and the ids to remove share one list, those to mute first. The number
        // sent along is 1, as many as there are ids to mute. The name is encoded here, whereas
        // RequestChatSetMutes below sends the same name as it is.
        player.RequestChatUpdateMutes(IDsToMute: ["her"], namesToMute: ["name"], IDsToRemove: ["him", "them"]);
        player.RequestPrivateChatGetAllMsg(room, numMessages: 40);
        player.RequestPrivateChatPutMsg(room, ["key", "text"]);
        player.RequestChatSetMutes(IDs: ["her"], names: ["name"]);
        player.RequestPrivateChatCreateGroup(groupName: "name", members: ["her"]);
        player.RequestPrivateChatLeave(room);
        // An empty list of fids leaves null for the numbers and not [], which the stored text
        // tells apart.
        player.RequestCartelDonate(fids: []);
        player.RequestLevelUpSpecific(internalID: "card", consumeIDs: [], immediate: true);
        player.DebugRequestStoreProfileCloneData(scope: 1, name: "name");
        player.DebugRequestTestFunctionUber(MetaDebugFunction.SetAmount, str1: "one", str2: "two");
        // The numbers are sent as type 1, map 6, teams 2, members 1, create 1, mode 5, energy 3,
        // locked 0, which isn't the order of the parameters: mode moves behind create, and locked
        // goes last.
        player.RequestPvPFind(
            MetaPvPType.TimedTeam,
            mode: 5,
            map: 6,
            numTeams: 2,
            numMembers: 1,
            create: true,
            locked: false,
            clientData: "data",
            clientData2: "data2",
            clientData3: "data3",
            energy: 3
        );
        // Sent as [1,3]: the bot flag goes ahead of the energy, the other way round than in this
        // call.
        player.RequestPvPJoin("match 0", "data", "data2", "data3", energy: 3, bot: true);
        player.RequestPvPUpdate(
            "match 0",
            "data",
            "data2",
            "data3",
            start: true,
            kickIndex: -1,
            team: -2,
            coverPoint: -3
        );
        // The two angles and the shots become texts of their own between data2 and data3, so data3
        // stays last. The angles need a decimal point whatever the culture of the machine.
        player.RequestPvPMatchUpdate("match 0", "data", "data2", "data3", rot: [1.5f, -0.25f], shots);
        // A tiny angle is written with an exponent, 1E-07, a whole one without decimals, and no
        // shots as [] and not as null.
        player.RequestPvPMatchUpdateQuick("match 0", "data", "data2", "data3", rot: [1e-7f, 90], []);
        player.RequestPvPMatchRespawn("match 0", "data", "data2", "data3", rot: [1.5f, -0.25f]);

        // Nothing has stepped the engine or awaited a request, so the queue still holds them in
        // the order of the calls. Each message is cut before its "n" field, which is why the
        // stored lines lack the closing brace. A message without that field would make IndexOf
        // return -1 and the range throw.
        var sent = ServerDataManager.Instance.requestQueue.Select(static request =>
            $"{request.type} {request.cardMessage[..request.cardMessage.IndexOf(",\"n\":", StringComparison.Ordinal)]}"
        );
        // Version, device and country depend on the build and the machine, so they are filled in
        // here. The raw string has the line breaks of this source file, so it equals the text
        // joined by \n only while the file is saved with LF.
        Assert.Equal(
            Stored
                .Replace("VERSION", ProfileManager.ClientVersion)
                .Replace("DEVICE", UlvarAnalyticsManager.GetDeviceModel())
                .Replace("COUNTRY", UlvarAnalyticsManager.GetCountry()),
            string.Join('\n', sent)
        );
    }

    [Fact]
    public void The_server_reads_what_the_game_has_written()
    {
        // With and without a secret, since a value that may be missing must come back as null and
        // not as an empty text.
        AssertReadAgain(new Introduction("1.0", "", "device", "GB", "account", "provider", 8, 9, Secret: null));
        AssertReadAgain(new Introduction("1.0", "", "device", "GB", "account", "provider", 8, 9, "secret"));
        AssertReadAgain(new CreateCartel(new("name"), new("é"), 12, 1, 300, 4));
        AssertReadAgain(new PvPFind("data", "data2", "data3", 1, 6, 2, 1, Create: true, 5, 3, Locked: false));
        // Numbers that weren't sent are read as null, but an id that is missing, as in the next
        // line, makes the whole request unreadable.
        Assert.Equal(new LevelUp(Immediate: null, Levels: null, "card"), ArgumentLists<LevelUp>.Read([], [], ["card"]));
        Assert.Throws<FormatException>(static () => ArgumentLists<LevelUp>.Read([], [1, 1], []));

        // Records compare by value, so one Equal covers all their fields.
        static void AssertReadAgain<T>(T record)
            where T : class
        {
            // Write may return null for a list, while Read is given empty ones instead. Ids are
            // written as objects and read as plain strings, hence the step through id.ID.
            var (texts, numbers, ids) = ArgumentLists<T>.Write(record);
            string[] names = [.. (ids ?? []).Select(static id => id.ID)];
            Assert.Equal(record, ArgumentLists<T>.Read(texts ?? [], numbers ?? [], names));
        }
    }
}
