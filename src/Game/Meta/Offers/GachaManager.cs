// UNFINISHED: its table is not read yet, so it knows no chest.
/// <summary>Knows what each kind of chest can hold.</summary>
public sealed class GachaManager : MonoSingletonAuto<GachaManager>
{
    public readonly Dictionary<string, GachaItem> items = [];

    public int EnumerateData() => 0;

    public void LoadData() { }

    public GachaItem? Get(string name) => items.GetValueOrDefault(name);

    public sealed class GachaItem
    {
        public List<CommodityItem> commodities = [];
        public Dictionary<CardRarity, int> cardRarities = [];
        public int totalCards;

        public sealed record CommodityItem(string type, long min, long max);
    }
}
