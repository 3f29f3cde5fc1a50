using Ulvar;

public partial class CardDefinitionManager
{
    /// <summary>The number of files that the cards come in.</summary>
    public int EnumerateData() => 1;

    /// <summary>Forgets all cards, and asks for the table that brings them.</summary>
    public void LoadData()
    {
        cardDefinitionTypeToCardDefinitionMaps.Clear();
        cardDefinitionContainers.Clear();
        ServerDataManager.Instance.RequestDataFile("AllTheCards2.JSON", ReadTable);
    }

    public void RegisterCardDefinitions<T>(IEnumerable<T> defs)
        where T : CardDefinition
    {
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
        var cards = UlvarJson.ToObject<AllTheCards>(text, UlvarJson.JsonLib.EngineJson)!;
        RegisterCardDefinitions(cards.weaponCardDefinitions);
        RegisterCardDefinitions(cards.wpartCardDefinitions);
        RegisterCardDefinitions(cards.miscCardDefinitions);
        RegisterCardDefinitions(cards.commodityCardDefinitions);
        RegisterCardDefinitions(cards.perkCardDefinitions);
        RegisterCardDefinitions(cards.gearCardDefinitions);
        RegisterCardDefinitions(cards.boostCardDefinitions);
        RegisterCardDefinitions(cards.heroCardDefinitions);
        timer.Log();
    }
}
