/*
 * Fills the card table from a data file. LoadData empties the map and the list, then requests the
 * file; ReadTable receives its text, parses it into one list per kind and registers each. Text
 * that cannot be parsed registers nothing, so the table stays empty.
 */
using System.Text.Json;
using Ulvar;

public partial class CardDefinitionManager
{
    /// <summary>The number of files that contain the cards.</summary>
    public int EnumerateData() => 1;

    /// <summary>Forgets all cards, and requests their table.</summary>
    public void LoadData()
    {
        cardDefinitionTypeToCardDefinitionMaps.Clear();
        cardDefinitionContainers.Clear();
        ServerDataManager.Instance.RequestDataFile(DataFiles.Cards, ReadTable);
    }

    public void RegisterCardDefinitions<T>(IEnumerable<T> defs)
        where T : CardDefinition
    {
        // Map and list share one container per T; a second call for T reuses it and keeps its
        // place in searches.
        var container = CardDefinitionsContainer<T>();
        if (container == null)
        {
            container = new CardDefinitionContainer();
            cardDefinitionTypeToCardDefinitionMaps.Add(typeof(T), container);
            cardDefinitionContainers.Add(container);
        }
        container.AddDefinitions(defs);
    }

    void ReadTable(string text)
    {
        var timer = new Utils.DebugTimeSpan("[SDATA] AllTheCards");
        AllTheCards cards;
        try
        {
            cards = UlvarJson.ToObject<AllTheCards>(text, UlvarJson.JsonLib.EngineJson)!;
        }
        catch (JsonException error)
        {
            Log.Error($"[CARDS] The card table cannot be read, so there are no cards: {error.Message}");
            return;
        }
        // Call order sets the search order of untyped look-ups: an id under both weapons and perks
        // gives the weapon.
        Register(cards.weaponCardDefinitions, "weapon");
        Register(cards.wpartCardDefinitions, "wpart");
        Register(cards.miscCardDefinitions, cardType: null);
        Register(cards.commodityCardDefinitions, "commodity");
        Register(cards.perkCardDefinitions, ProfileManager.PerkCardType);
        Register(cards.gearCardDefinitions, ProfileManager.GearCardType);
        Register(cards.boostCardDefinitions, "boost");
        Register(cards.heroCardDefinitions, "hero");
        // Has to come last: a level-up to a kind not yet registered would be reported as no card.
        EndChains();
        timer.Log();
    }
}
