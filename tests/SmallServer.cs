/*
 * Writes small tables into a temporary folder and runs a game server on them, which a test reaches
 * by its address. The constructor only writes files; the server starts when Address is read and
 * runs until Stop or Dispose. New tables or Options count from the next start, so a test sets them
 * before it asks for Address, or calls Stop in between. The tables name each other's rows by id,
 * so a change in one may need a change in another.
 */
using Vaskel.GameServer;

namespace Vaskel.Tests;

/// <summary>A real game server in a folder of its own, with tables that are just large enough for each of its rules.</summary>
sealed class SmallServer : IDisposable
{
    /// <summary>
    /// The sections refer to each other by friendlyID, and so do the prizes and prices in the other
    /// tables, so a card is renamed everywhere or nowhere. A levelUpID leads to the next card, and
    /// the chain ends at a card without one: heroHero_1_1, heroHero_1_2, heroHero_1_3. Levels may
    /// jump, as from gearVest_1_1 to gearVest_1_3 or from wpartScope_0 to wpartScope_3, so the next
    /// id can't be had by counting up. Cards with a baseID, such as perkRun_1_1, leave fields like
    /// rarity and minRegion to the base card.
    /// </summary>
    const string Cards = """
        {
          "weaponCardDefinitions": [
            { "friendlyID": "weaponRifle", "cardType": "weapon", "weaponType": "rifle", "initialParts": ["wpartScope_0"],
              "deliveryTimes": [0, 600, 1200] },
            { "friendlyID": "weaponPistol", "cardType": "weapon", "weaponType": "pistol", "initialParts": ["wpartGrip_0"] }
          ],
          "wpartCardDefinitions": [
            { "friendlyID": "wpartScope_0", "cardType": "wpart", "baseWeaponID": "weaponRifle", "levelUpID": "wpartScope_3", "zoom": 2,
              "levelUpCost": ["commodityCash:100"], "costIncrement": 25, "levelUpReward": ["commodityXP:5"] },
            { "friendlyID": "wpartScope_3", "cardType": "wpart", "baseWeaponID": "weaponRifle", "level": 3, "zoom": 8, "weaponPoints": 9 },
            { "friendlyID": "wpartGrip_0", "cardType": "wpart", "baseWeaponID": "weaponPistol", "levelUpID": "wpartGrip_1",
              "levelUpCost": ["commodityCash:10"] },
            { "friendlyID": "wpartGrip_1", "cardType": "wpart", "baseWeaponID": "weaponPistol", "level": 1 }
          ],
          "boostCardDefinitions": [
            { "friendlyID": "boost_0", "cardType": "boost", "levelUpID": "boost_2", "levelUpCost": ["commodityHard:2"] },
            { "friendlyID": "boost_2", "cardType": "boost", "baseID": "boost_0", "level": 2, "levelUpCost": ["commodityHard:6"] }
          ],
          "miscCardDefinitions": [
            { "friendlyID": "miscClientData", "cardType": "misc" }, { "friendlyID": "miscStarBar", "cardType": "misc" },
            { "friendlyID": "miscEquipWeapons", "cardType": "misc" }, { "friendlyID": "miscEquipStoryGear", "cardType": "misc" },
            { "friendlyID": "miscEquipStoryPerks", "cardType": "misc" }, { "friendlyID": "miscEquipPVPPerks", "cardType": "misc" },
            { "friendlyID": "miscEquipPrimPerks", "cardType": "misc" },
            { "friendlyID": "miscChest_0_0", "cardType": "misc", "levelUpID": "miscChest_0_1", "levelUpTime": 3000 },
            { "friendlyID": "miscChest_0_1", "cardType": "misc" },
            { "friendlyID": "miscChest_1_0", "cardType": "misc", "levelUpID": "miscChest_0_1", "levelUpTime": 3000 },
            { "friendlyID": "miscChest_2_0", "cardType": "misc", "levelUpID": "miscChest_0_1", "levelUpTime": 3000 },
            { "friendlyID": "miscChest_3_0", "cardType": "misc", "levelUpID": "miscChest_0_1", "levelUpTime": 3000 },
            { "friendlyID": "miscLeagueLevel", "cardType": "misc" }
          ],
          "commodityCardDefinitions": [
            { "friendlyID": "commodityCash", "cardType": "commodity" }, { "friendlyID": "commodityHard", "cardType": "commodity" },
            { "friendlyID": "commodityXP", "cardType": "commodity" }, { "friendlyID": "commoditySlowMo", "cardType": "commodity" },
            { "friendlyID": "commodityTrophy", "cardType": "commodity" }, { "friendlyID": "commodityWinPvP", "cardType": "commodity" },
            { "friendlyID": "commodityClanPoints", "cardType": "commodity" }, { "friendlyID": "commodityCPGiven", "cardType": "commodity" },
            { "friendlyID": "commodityTHard", "cardType": "commodity", "produceFID": "commodityTHard", "produceRate": 24, "produceCap": 2 },
            { "friendlyID": "commodityT2XLvlUpRwd", "cardType": "commodity", "produceFID": "commodityT2XLvlUpRwd", "produceCap": 1 },
            { "friendlyID": "commodityEnergy", "cardType": "commodity", "produceFID": "commodityEnergy", "produceRate": 24, "produceCap": 10 },
            { "friendlyID": "commodityPvPEnergy", "cardType": "commodity", "produceFID": "commodityPvPEnergy", "produceCap": 8 },
            { "friendlyID": "commodityArenaStreak", "cardType": "commodity" },
            { "friendlyID": "commodityWinArena", "cardType": "commodity" }, { "friendlyID": "commodityLoseArena", "cardType": "commodity" },
            { "friendlyID": "commodityPvPStreak", "cardType": "commodity" }, { "friendlyID": "commodityLosePvP", "cardType": "commodity" },
            { "friendlyID": "commodityDrawPvP", "cardType": "commodity" }
          ],
          "perkCardDefinitions": [
            { "friendlyID": "perkAim", "cardType": "perk", "rarity": "rare" }, { "friendlyID": "perkAim_1_1", "baseID": "perkAim", "cardType": "perk" },
            { "friendlyID": "perkStakes", "cardType": "perk", "buffs": ["stakes"] },
            { "friendlyID": "perkStakes_1_1", "baseID": "perkStakes", "cardType": "perk", "buffValues": [10, 20] },
            { "friendlyID": "perkRun", "cardType": "perk", "rarity": "rare", "minRegion": 1 },
            { "friendlyID": "perkRun_1_1", "baseID": "perkRun", "cardType": "perk" }
          ],
          "gearCardDefinitions": [
            { "friendlyID": "gearVest", "cardType": "gear", "gearSlot": "vest", "skinPart": "skVest", "rarity": "common" },
            { "friendlyID": "gearVest_1_1", "baseID": "gearVest", "cardType": "gear", "rank": 1, "level": 1, "levelUpID": "gearVest_1_3" },
            { "friendlyID": "gearVest_1_3", "baseID": "gearVest", "cardType": "gear", "rank": 1, "level": 3, "levelUpID": "gearVest_2_1",
              "levelUpCost": ["commodityCash:50"], "levelUpReward": ["commodityXP:7"] },
            { "friendlyID": "gearVest_2_1", "baseID": "gearVest", "cardType": "gear", "rank": 2, "level": 1, "gearPoints": 100 },
            { "friendlyID": "gearHeadA", "cardType": "gear", "gearSlot": "head", "rarity": "common" },
            { "friendlyID": "gearHeadA_1_1", "baseID": "gearHeadA", "cardType": "gear" },
            { "friendlyID": "gearHeadB", "cardType": "gear", "gearSlot": "head" },
            { "friendlyID": "gearHeadB_1_1", "baseID": "gearHeadB", "cardType": "gear" }
          ],
          "heroCardDefinitions": [
            { "friendlyID": "heroHero_1_1", "cardType": "hero", "level": 1, "levelUpID": "heroHero_1_2",
              "levelUpCost": ["commodityXP:100"], "levelUpReward": ["commodityHard:1"], "levelUpReward2": ["commodityHard:10"] },
            { "friendlyID": "heroHero_1_2", "cardType": "hero", "level": 2, "levelUpID": "heroHero_1_3",
              "levelUpCost": ["commodityXP:200"], "levelUpReward": ["commodityHard:2"] },
            { "friendlyID": "heroHero_1_3", "cardType": "hero", "level": 3 }
          ]
        }
        """;

    /// <summary>
    /// Costs and rewards are written as a card's id, a colon and an amount; a starting card may
    /// leave the amount out, as weaponRifle does. The limits on names and messages are only 8 and
    /// 10, so that a short text is enough to go beyond them. Some values meet others elsewhere: the
    /// 100 in perkSlotUnlockGearRatings is the gearPoints of gearVest_2_1, and the offerTypes lists
    /// hold the kinds that Offers.JSON uses.
    /// </summary>
    const string Constants = """
        {
          "tweakVersion": 1, "bootTweakVersion": 1, "appUpdateURL": "https://example.org/update", "cdnRootURLArray": ["cdn/"],
          "exp01Data": "costs",
          "uiMissionMaxPlayableRegion": 5, "uiMissionGridVisibleTypes": ["rifle", "pistol"],
          "uiMissionTypesSortedForDisplayONLY": ["rifle", "boss"], "failMissionRewardPercent": 0.25,
          "cartelMaxMembers": 9, "cartelCostToCreate2": "commodityCash:100", "cartelMaxNameLength": 8, "cartelMaxMottoLength": 8,
          "cartelMaxSearchLength": 8, "cartelCreateMaxPlayerTrophy": 1000, "cartelIconColours": ["000000", "FFFFFF"],
          "cartelIconBackgroundCount": 1, "cartelIconForegroundCount": 1,
          "cartelLeaderPermit": [true, true, true, true, true, true, true, true, true, true, true, true, true],
          "cartelCoLeaderPermit": [true, true, true, true, true, true, true, true, true, true, false, true],
          "cartelElderPermit": [false, false, false, false, false, false, false, true],
          "playerMaxNameLength": 8, "leagueTrophyResetValue": 200, "nameBlackListCodes": ["3C,3E"], "perkSlotUnlockGearRatings": [0, 100],
          "profileStartingCards": ["weaponRifle", "gearVest_1_1", "commoditySlowMo:2"],
          "permit0": [false], "permit5082": [true, true, false, true], "permit6739": [false, false, true],
          "facebookLikeReward": ["commodityHard:5"], "rewardForRedeem": ["commodityHard:7"],
          "timeToHard": [0, 0, 6000, 100], "cashToHard": [0, 0, 1000, 10], "energyCost": ["commodityHard:2"], "lootDropTime": 100,
          "chatMaxMessageLength": 10, "chatPMMaxMessageLength": 10, "chatMaxMuteUsers": 2, "chatPMMaxRoomCount": 20,
          "offerTypes_MET_Hard": ["Gold", "MuchGold"], "offerTypes_MET_Cash": ["Cash"], "dynamicOfferAvailabilityHours": 1,
          "pvpEnabled": true, "pvpMatchUpdateFrequency": 200, "pvpBaseWinTrophies": 30, "pvpBaseLoseTrophies": 25,
          "pvpStaminaWinMultipliers": [1, 1.5, 2.25], "pvpStaminaLoseMultipliers": [1, 1.5, 2], "pvpWinStreakTrophies2": [0, 2, 4],
          "arenaStaminaWinMultipliers": [1, 2, 3], "arenaRankRewards": ["commodityCash:100", "commodityCash:60"],
          "arenaRankClanRewardBase": ["commodityClanPoints:10", "commodityClanPoints:4"],
          "arenaFirstPlaceReward": ["commodityClanPoints:1", "commodityClanPoints:3"],
          "arenaModeScoreBonusHeadshot": 50, "arenaModeScoreBonusFastKill": 20, "arenaModeScoreBonusLongDistanceKill": 20,
          "arenaMultiKillBonuses": [0, 0, 10, 100], "arenaHeadShotReward": "commodityCash:5", "arenaPickupReward": "commodityCash:20"
        }
        """;

    /// <summary>
    /// A row without a UID belongs to the one above it, so the order matters: the second row is
    /// stage 2 of Rifle, and the last is stage 2 of Pit, which the arena match Night asks for. Duel
    /// and Pit are named by the campaign and by the arena matches, which is why WriteMissions adds
    /// them again when it replaces this table.
    /// </summary>
    const string Valley = """
        [
          { "UID": "Rifle", "missionID": "1", "costs": ["commodityEnergy:4"],
            "headShotReward": "commodityCash:10", "multiKillReward": "commodityCash:30",
            "reward1": ["commodityCash:101", "commodityClanPoints:5"], "reward2": ["commodityCash:50"], "reward3": ["commodityHard:1"] },
          { "missionID": "2", "reward1": ["commodityCash:200"] },
          { "UID": "Boss", "missionID": "1", "costs": [], "showCriteria": "missionRifle_Total>=2" },
          { "UID": "Drill", "missionID": "1", "reward1": ["commodityCash:40"] },
          { "UID": "Duel", "missionID": "1" },
          { "UID": "Pit", "missionID": "1", "costs": [] }, { "missionID": "2" }
        ]
        """;

    /// <summary>
    /// Each instance gets a new folder, so servers side by side share neither tables nor data. As a
    /// field initialiser it runs before the constructor, which builds its paths from it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("vaskel-server").FullName;
    /// <summary>
    /// Null while no server runs: Address fills it and Stop empties it.
    /// </summary>
    GameServerHost? host;

    public SmallServer()
    {
        // Comes before the first Write, which takes the served folder from Options. Both paths lie
        // in the temporary folder and go with it in Dispose; a folder elsewhere, given through new
        // Options, would stay.
        Options = new ServerOptions($"{folder}/Served", $"{folder}/Data") { Developer = true };
        Write("files/AllTheCards2.JSON", Cards);
        // The names of this table and the next come from ProfileManager, so they follow the game's
        // own if those change.
        Write($"files/{ProfileManager.CreateTweakFileName()}", Constants);
        Write($"files/{ProfileManager.CreateHotTweakFileName()}", """{ "tweakVersion": 1, "testVar1": "1?2?3" }""");
        Write("files/BootTweak.JSON", """{ "version": 1, "requestTimeout": 2 }""");
        Write("files/Experiments.JSON", "[]");
        Write(
            "files/BuffDefinitions.JSON",
            """[{ "friendlyID": "stakes", "modifyStats": ["PVPTrophy", "PVPTrophyLoss"], "defaultValues": [0, 0], "effects": ["+[0]%", "+[1]%"] }]"""
        );
        // Each regionID is also the name of a mission table, so Valley needs Valley.JSON and Port
        // needs Port.JSON. The missions listed here are UIDs in that table: LastBoss, for one, is
        // the single row of Port. Other tables use the region's number instead, such as StarBar
        // with its region 0.
        Write(
            "files/Campaign.JSON",
            """
            [{ "region": 0, "regionID": "Valley", "rifleMissions": "Rifle", "bossMissions": "Boss", "pvpMission": "Duel", "arenaMissions": "Pit",
               "arenaCashRewardMultiplier": 1.5 },
             { "region": 1, "regionID": "Port", "bossMissions": "LastBoss" }]
            """
        );
        Write("files/Valley.JSON", Valley);
        Write("files/Port.JSON", """[{ "UID": "LastBoss", "missionID": "1" }]""");
        // One match for each region of the campaign, with different modes, so that a test can tell
        // by the mode or the id which of them it was given.
        Write(
            "files/PVPMatchDefs1v1.JSON",
            """
            [{ "friendlyID": "Roofs", "missionRegion": "Valley", "matchModes": "Standard+BestOf3", "roundTime": 60 },
             { "friendlyID": "Quays", "missionRegion": "Port", "matchModes": "Headshot", "roundTime": 60 }]
            """
        );
        // Region, UID and stage together point at one mission row. Both matches use Pit in the
        // valley and differ in the stage and in includeRewards: Day counts rank, headshots and
        // pickups, Night the rank alone.
        Write(
            "files/ArenaMatchDefs.JSON",
            """
            [{ "friendlyID": "Day", "missionRegion": "Valley", "missionUID": "Pit", "missionStage": "1", "includeRewards": "RANK+HEADSHOTS+PICKUPS" },
             { "friendlyID": "Night", "missionRegion": "Valley", "missionUID": "Pit", "missionStage": "2", "includeRewards": "RANK" }]
            """
        );
        // Each matchFID has to be the friendlyID of an arena match above. The two last 12 hours
        // each, which makes 24 together.
        Write(
            "files/ArenaMatchSchedule.JSON",
            """
            [{ "matchFID": "Night", "startDate": "2026-01-01", "durationHours": 12 },
             { "matchFID": "Day", "startDate": "2026-01-01", "durationHours": 12 }]
            """
        );
        Write(
            "files/EnemyScoring.JSON",
            """[{ "deckName": "Guard", "killScore": 50 }, { "deckName": "Officer", "killScore": 100 }]"""
        );
        Write(
            "files/ArenaKillingSpree.JSON",
            """[{ "kills": 3, "scoreMultiplier": 1.5 }, { "kills": 5, "scoreMultiplier": 2 }]"""
        );
        // The reward is a levelled perk card with an amount, here one perkAim_1_1, and not the
        // base card perkAim.
        Write("files/StarBar.JSON", """[{ "region": 0, "index": 3, "stars": 2, "rewards": ["perkAim_1_1:1"] }]""");
        // The rows differ in what they ask: A has a price of 0, B has no price at all, and Dear
        // costs 9 commodityHard. Late sells perkRun_1_1, whose base card has a minRegion of 1. The
        // item of Pack is no card but the name of a row in Gacha.JSON.
        Write(
            "files/Purchase.JSON",
            """
            [{ "id": "A", "items": ["gearHeadA_1_1"], "costs": ["commodityCash:0"] }, { "id": "B", "items": ["gearHeadB_1_1"] },
             { "id": "Dear", "items": ["weaponPistol"], "costs": ["commodityHard:9"] },
             { "id": "Late", "items": ["perkRun_1_1"], "costs": ["commodityCash:1"] },
             { "id": "Pack", "items": ["pack"], "costs": ["commodityCash:30"] }]
            """
        );
        // Rows are found by name, and pack is the one that the purchase Pack refers to. The four
        // duel chests hold different sums, 70 to 73, so the cash received tells which of them was
        // opened.
        Write(
            "files/Gacha.JSON",
            """
            [{ "name": "pack", "commodities": ["commodityXP:[3-5]"], "nFixed": [1, 1], "dups": [2], "nRandom": 1, "random": [0, 1] },
             { "name": "supplyDrop", "commodities": ["commodityXP:1"] }, { "name": "supplyDropEpic", "commodities": ["commodityXP:100"] },
             { "name": "duelChest0", "commodities": ["commodityCash:70"] }, { "name": "duelChest1", "commodities": ["commodityCash:71"] },
             { "name": "duelChest2", "commodities": ["commodityCash:72"] }, { "name": "duelChest3", "commodities": ["commodityCash:73"] }]
            """
        );
        // Gold, MuchGold and Cash are kinds that the offerTypes lists in the constants name; Lost,
        // the kind of Gun and Help, is in neither list. The first two cost an IAP id, the others
        // an amount of commodityHard.
        Write(
            "files/Offers.JSON",
            """
            [{ "id": "Gold", "kinds": ["Gold"], "cost": "IAP_Small", "rewards": ["commodityHard:10"] },
             { "id": "MuchGold", "kinds": ["MuchGold"], "cost": "IAP_Large", "rewards": ["commodityHard:500"] },
             { "id": "Cash", "kinds": ["Cash"], "cost": "commodityHard:3", "rewards": ["commodityCash:200"] },
             { "id": "Gun", "kinds": ["Lost"], "cost": "commodityHard:4", "rewards": ["weaponPistol"], "meta": "av:2" },
             { "id": "Help", "kinds": ["Lost"], "cost": "commodityHard:1", "rewards": ["commoditySlowMo:5"] }]
            """
        );
        // RewardTable is a Name in LBRewards.JSON, and the first two boards share Best. Both
        // follow commodityTrophy, one for persons and one for cartels, while Money follows cash
        // gained and has no reward fields.
        Write(
            "files/LeaderBoards.JSON",
            """
            [{ "Code": "Trophies", "FID": "commodityTrophy", "Cat": "Personal", "From": "Any", "Tracking": "Value",
               "ResetSched": "Monthly", "RewardSched": "Monthly", "RewardType": "TopN", "RewardTable": "Best" },
             { "Code": "Cartels", "FID": "commodityTrophy", "Cat": "Cartel", "From": "Any", "Tracking": "Value", "ResetSched": "Monthly",
               "RewardSched": "Monthly", "RewardType": "TopN", "RewardTable": "Best" },
             { "Code": "Money", "FID": "commodityCash", "Cat": "Personal", "From": "Story", "Tracking": "Gained", "ResetSched": "Weekly" }]
            """
        );
        // The second row has no Name and continues Best: place 1 gets 30 commodityHard, places 2
        // and 3 get 10.
        Write(
            "files/LBRewards.JSON",
            """
            [{ "Name": "Best", "Places": [1], "Rewards": ["commodityHard:30"] }, { "Places": [2, 3], "Rewards": ["commodityHard:10"] }]
            """
        );
        // The bounds of neighbouring leagues meet without a gap, 99 and 100, then 299 and 300. The
        // last league has a promotion of -1, as none follows it. Whoever moves one bound has to
        // move its neighbour too.
        Write(
            "files/Leagues.JSON",
            """
            [{ "promotion": 99 }, { "demotion": 100, "promotion": 299, "Rewards": ["commodityCash:500"] },
             { "demotion": 300, "promotion": -1, "Rewards": ["commodityHard:70"] }]
            """
        );
        Write("files/LocalisedText_en.JSON", """{ "TX_CARTELMESSAGE_Brag_PvP": "Look!", "TX_GENERIC_OK": "OK" }""");
        // The path begins with the cdn/ of cdnRootURLArray, and the file bears the name of the
        // pack that constants.json lists, common.
        Write("cdn/sets/common.bin", "a patch set");
        Write("constants.json", """{ "bootContentPacks": ["common"] }""");
    }

    /// <summary>For the next start.</summary>
    public ServerOptions Options { get; set; }

    /// <summary>Ends with a slash. Asking starts the server, if it isn't running.</summary>
    public string Address => (host ??= Start()).Address + "/";

    /// <summary>Is served from the next start on.</summary>
    public void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Puts one text for another wherever a file has it, from the next start on.</summary>
    public void Change(string name, string before, string after)
    {
        // Reads the file as it is on disk, so changes add up, and one can also follow a Write of
        // the same table.
        var text = File.ReadAllText($"{Options.ServedFolder}/{name}");
        // Without this check a text that no longer occurs would leave the table as it was, and the
        // test would run on the wrong rules unnoticed. Case and spaces count.
        if (!text.Contains(before))
            throw new ArgumentException($"{name} has no {before}");
        // Every occurrence changes, also inside longer words. To put commodityCash:20 for
        // commodityCash:10 in the valley's table turns the commodityCash:101 of Rifle into
        // commodityCash:201 as well; with the closing quote in both texts, only the head shot's
        // reward changes.
        Write(name, text.Replace(before, after));
    }

    /// <summary>Serves other missions in the valley, beside those that duels and arenas need.</summary>
    public void WriteMissions(string rows) =>
        Write(
            "files/Valley.JSON",
            $$"""[{{rows}}, { "UID": "Duel", "missionID": "1" }, { "UID": "Pit", "missionID": "1" }, { "missionID": "2" }]"""
        );

    /// <summary>
    /// Both kinds of Write end here. An existing file is replaced as a whole, not added to.
    /// </summary>
    public void Write(string name, byte[] content)
    {
        var file = new FileInfo($"{Options.ServedFolder}/{name}");
        // Writing a file doesn't make its folders, and names such as cdn/sets/common.bin have
        // some. Create does nothing if the folder is there.
        file.Directory!.Create();
        File.WriteAllBytes(file.FullName, content);
    }

    /// <summary>
    /// Leaves the folder alone, so the next start finds the same tables and whatever is in the data
    /// folder. It may be called when nothing runs.
    /// </summary>
    public void Stop()
    {
        host?.Dispose();
        // Otherwise Address would go on giving the address of the ended server instead of starting
        // a new one.
        host = null;
    }

    /// <summary>Has the next start take the tables as they are. They lack much that only a game needs.</summary>
    public static void Trust(string servedFolder) => new ServedTables(servedFolder).MarkAsChecked();

    GameServerHost Start()
    {
        // Done at each start rather than once in the constructor, so that it comes after whatever
        // a test has written since.
        Trust(Options.ServedFolder);
        // Blocks, because a property can't await. GetResult throws the start's own exception, not
        // one wrapped in an AggregateException; host then stays null, and the next reading of
        // Address tries again.
        return GameServerHost.StartAsync(Options).GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        // The server has to end first, as its tables and data lie in the folder that is deleted
        // next.
        Stop();
        Directory.Delete(folder, recursive: true);
    }
}
