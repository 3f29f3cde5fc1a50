/*
 * Builds a small game for the data tests: an engine, the constants, and card and buff tables
 * written as JSON. LoadCards and LoadBuffs make a manager queue a file request, and Deliver
 * answers it from the text at hand. Own puts cards into the player's list; the code under test
 * then queues requests for the server, and Answer settles them one at a time, oldest first. The
 * managers are reached through static instances, so a test creates one CardGame, works through
 * them and disposes it at the end.
 */
using System.Text.Json;
using Ulvar;

namespace Vaskel.Tests.Data;

/// <summary>A running game with its tables loaded, and a player who owns cards.</summary>
sealed class CardGame : IDisposable
{
    // A vest of two ranks, a second one, a perk of two values, a boost, and what holds the loadouts.
    const string Cards = """
        {
          "weaponCardDefinitions": [
            { "friendlyID": "weaponRifle", "cardType": "weapon", "weaponType": "rifle", "rarity": "Rare",
              "buffs": ["buffReload:-1.5", "buffTrophy"] }
          ],
          "wpartCardDefinitions": [{ "friendlyID": "partScope", "cardType": "wpart", "level": 1, "zoom": 4 }],
          "miscCardDefinitions": [{ "friendlyID": "miscEquipPrimPerks", "cardType": "misc" }],
          "commodityCardDefinitions": [
            { "friendlyID": "commodityCash", "cardType": "commodity" },
            { "friendlyID": "commodityEnergy", "cardType": "commodity",
              "produceFID": "commodityEnergy", "produceRate": 24, "produceCap": 10 },
            { "friendlyID": "commodityMine", "cardType": "commodity",
              "produceFID": "commodityCash", "produceRate": 100, "produceCap": 50 }
          ],
          "perkCardDefinitions": [
            { "friendlyID": "perkAim", "cardType": "perk", "rarity": "EPIC", "buffs": ["buffReload", "buffTrophy"],
              "statType": "Seconds", "minRegion": 5, "missionTypes": ["rifle"] },
            { "friendlyID": "perkAim_1_1", "baseID": "perkAim", "cardType": "perk", "rank": 1, "level": 1,
              "levelUpID": "perkAim_1_3", "buffValues": [10, 5], "perkPoints": 10 },
            { "friendlyID": "perkAim_1_3", "baseID": "perkAim", "cardType": "perk", "rank": 1, "level": 3,
              "levelUpID": "perkAim_2_1", "levelUpCost": ["commodityCash:100"],
              "levelUpReward": ["commodityXP:20", "commodityXP:5"] },
            { "friendlyID": "perkAim_2_1", "baseID": "perkAim", "cardType": "perk", "rank": 2, "level": 1,
              "buffValues": [12.37, 5], "perkPoints": 25 }
          ],
          "gearCardDefinitions": [
            { "friendlyID": "gearVest", "cardType": "gear", "gearSlot": "vest", "skinPart": "skVest",
              "buffs": ["buffGear1", "buffGear2"], "rarity": "rare" },
            { "friendlyID": "gearVest_1_1", "baseID": "gearVest", "cardType": "gear", "rank": 1, "level": 1,
              "levelUpID": "gearVest_1_5", "buffValues": [0, 3], "gearPoints": 10 },
            { "friendlyID": "gearVest_1_5", "baseID": "gearVest", "cardType": "gear", "rank": 1, "level": 5,
              "levelUpID": "gearVest_2_1", "levelUpCost": ["commodityCash:10"] },
            { "friendlyID": "gearVest_2_1", "baseID": "gearVest", "cardType": "gear", "rank": 2, "level": 1,
              "buffValues": [4, 6], "gearPoints": 25 },
            { "friendlyID": "gearHelmet", "cardType": "gear", "gearSlot": "helmet", "skinPart": "skHelmet",
              "buffs": ["buffGear2"] },
            { "friendlyID": "gearHelmet_1_1", "baseID": "gearHelmet", "cardType": "gear", "rank": 1, "level": 1,
              "buffValues": [7] },
            { "friendlyID": "gearHead", "cardType": "gear", "gearSlot": "head", "skinPart": "skHead" },
            { "friendlyID": "gearHead_1_1", "baseID": "gearHead", "cardType": "gear", "rank": 1, "level": 1 }
          ],
          "boostCardDefinitions": [
            { "friendlyID": "boostPerk0", "cardType": "boost", "slotNumber": 0 },
            { "friendlyID": "boostPerk0_1", "baseID": "boostPerk0", "cardType": "boost", "slotNumber": 9, "level": 1,
              "bonus": 10, "levelUpID": "boostPerk0_5", "levelUpCost": ["commodityCash:100"] },
            { "friendlyID": "boostPerk0_5", "baseID": "boostPerk0", "cardType": "boost", "level": 5, "bonus": 30,
              "levelUpCost": ["commodityCash:300"] }
          ],
          "heroCardDefinitions": [
            { "friendlyID": "heroHero_1_1", "cardType": "hero", "level": 1, "levelColour": "ff8000" }
          ]
        }
        """;

    /// <summary>
    /// A card's own numbers take the place of defaultValues, one for each of its buffs in order:
    /// perkAim_1_1 with [10, 5] gives buffReload 10 and buffTrophy 5. The gear buffs default to 0.
    /// </summary>
    const string Buffs = """
        [
          { "friendlyID": "buffReload", "modifyStats": ["PlyReloadTime"], "defaultValues": [1], "effects": ["+[0]%"] },
          { "friendlyID": "buffTrophy", "modifyStats": ["PVPTrophy"], "defaultValues": [2], "effects": ["[0]"] },
          { "friendlyID": "buffGear1", "modifyStats": ["MissionReward"], "defaultValues": [0], "effects": ["+[0]%"] },
          { "friendlyID": "buffGear2", "modifyStats": ["PlyDamage"], "defaultValues": [0], "effects": ["-[0]%"] }
        ]
        """;

    readonly Engine engine = new();

    public CardGame()
    {
        // Region 9 lies above the 5 that perkAim asks for, so this limit doesn't lock it until a
        // test lowers the number.
        MetaConstsManager.metaConsts = new MetaConsts { uiMissionMaxPlayableRegion = 9 };
        LoadCards(Cards);
        LoadBuffs(Buffs);
    }

    /// <summary>
    /// Initialisers run before the constructor's body, so warnings from loading the tables are
    /// heard too.
    /// </summary>
    public HeardLog Errors { get; } = new(LogKind.Warning);

    public static CardDefinitionManager Table => CardDefinitionManager.Instance;

    /// <summary>
    /// The manager's own list, which Own adds to directly. A test that changes it by hand must set
    /// CardsDirty as Own does.
    /// </summary>
    public static List<MetaCard> Owned => ProfileManager.Instance.GetCards();

    static ServerDataManager Server => ServerDataManager.Instance;

    public void Dispose()
    {
        // The log is closed last, so it still hears what the engine reports while it ends.
        engine.Dispose();
        Errors.Dispose();
    }

    public void Step(float seconds) => engine.Step(seconds);

    public static void LoadCards(string json)
    {
        // LoadData comes first, since it drops the old definitions and queues the request that
        // Deliver takes. A table passed in by a test therefore replaces the built-in one as a
        // whole.
        Table.LoadData();
        Deliver("AllTheCards2.JSON", json);
    }

    public static void LoadBuffs(string json)
    {
        BuffManager.Instance.LoadData();
        Deliver("BuffDefinitions.JSON", json);
    }

    /// <param name="json">A list of <see cref="WeaponPrefabSet"/>.</param>
    public static void LoadWeaponLooks(string json)
    {
        WeaponManager.Instance.LoadData();
        Deliver("VaskelPrefabSets.JSON", json);
        // Deliver takes the oldest request, so others still waiting here would reach the next load
        // and fail its check of the file name.
        Server.dataFileQueue.Clear();
    }

    /// <summary>
    /// The id is the number of cards so far plus one. Arguments are evaluated first, so attached
    /// cards made in the same call get lower ids: the perk 1, the loadout around it 2. Add cards
    /// before removing one, or an id comes up twice.
    /// </summary>
    public static MetaCard Own(string friendlyID, long value = 0, params MetaCard[] attached)
    {
        var card = new MetaCard
        {
            FID = friendlyID,
            IID = $"{Owned.Count + 1}",
            Value = value,
            AssignedIIDs = [.. attached.Select(card => card.IID!)],
        };
        Owned.Add(card);
        ProfileManager.Instance.CardsDirty = true;
        return card;
    }

    /// <summary>Does what the server would with the oldest request, and answers its type and the cards that it names.</summary>
    public static string? Answer(bool error = false)
    {
        if (Server.requestQueue.Count == 0)
            return null;
        // The request leaves the queue before its handler runs, so whatever the handler queues
        // waits for the next call. This method writes no ids to the loadout; a test that needs
        // them there sets AssignedIIDs itself.
        var request = Server.requestQueue.Pop(0);
        request.handler?.Invoke(error);
        // The message must have an array u, or GetProperty throws. With 3, 1 and 2 in it the
        // answer reads "AssignIIDs 3 1 2".
        var ids = JsonElement.Parse(request.cardMessage).GetProperty("u").EnumerateArray();
        return $"{request.type} {string.Join(' ', ids)}";
    }

    static void Deliver(string file, string text)
    {
        var request = Server.dataFileQueue.Pop(0);
        Assert.Equal(file, request.fileName);
        request.delText(text);
    }
}
