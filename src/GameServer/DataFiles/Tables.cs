using System.Text.Json;

namespace Vaskel.GameServer;

/// <summary>The tables that the server serves, as its own rules read them. Nobody changes them once they are loaded.</summary>
sealed class Tables
{
    readonly Dictionary<string, CardDefinition> cards = [];

    public Tables(ServedFiles files)
    {
        Files = files;
        var reading = Task.Run(() => Required<AllTheCards>("AllTheCards2.JSON"));
        Consts = Required<MetaConsts>(ProfileManager.CreateTweakFileName());
        HotVersion = Required<MetaHotConsts>(ProfileManager.CreateHotTweakFileName()).tweakVersion;
        Campaign = new Campaign(this);
        Catalogue = Rows<CatalogueItem>("Purchase.JSON");
        var all = reading.GetAwaiter().GetResult();
        IEnumerable<CardDefinition?> definitions =
        [
            .. all.weaponCardDefinitions,
            .. all.wpartCardDefinitions,
            .. all.miscCardDefinitions,
            .. all.commodityCardDefinitions,
            .. all.perkCardDefinitions,
            .. all.gearCardDefinitions,
            .. all.boostCardDefinitions,
            .. all.heroCardDefinitions,
        ];
        foreach (var definition in definitions.OfType<CardDefinition>())
            cards.TryAdd(definition.friendlyID, definition);
    }

    public ServedFiles Files { get; }

    public MetaConsts Consts { get; }

    public int HotVersion { get; }

    public Campaign Campaign { get; }

    public List<CatalogueItem> Catalogue { get; }

    public IEnumerable<CardDefinition> Cards => cards.Values;

    public CardDefinition? Card(string? friendlyID) => friendlyID == null ? null : cards.GetValueOrDefault(friendlyID);

    /// <summary>What all ranks and levels of a perk or a piece of gear have in common; none for other cards.</summary>
    public EquippableBaseCardDefinition? FamilyOf(string? friendlyID) =>
        Card(friendlyID) is EquippableBaseCardDefinition card
            ? Card(card.baseID) as EquippableBaseCardDefinition ?? card
            : null;

    /// <summary>A table that isn't there has none.</summary>
    public List<T> Rows<T>(string name) => Files.Frame(name) == null ? [] : Required<List<T>>(name);

    T Required<T>(string name)
    {
        try
        {
            return CardMessageResponse.Parse<T>(
                Files.Text(name) ?? throw new ServerStartException($"There is no {name} to serve")
            );
        }
        catch (JsonException error)
        {
            throw new ServerStartException($"{name} can't be read: {error.Message}", error);
        }
    }
}
