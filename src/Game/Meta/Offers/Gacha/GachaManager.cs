/// <summary>Knows what each kind of chest can hold, for previews; the server opens the chests.</summary>
public sealed partial class GachaManager : MonoSingletonAuto<GachaManager>
{
    readonly Dictionary<string, GachaItem> gachas = [];

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<SSGachaInfo>(DataFiles.Gacha, Load);

    public GachaItem? Get(string name) => gachas.GetValueOrDefault(name);

    public void Load(List<SSGachaInfo> rows)
    {
        gachas.Clear();
        foreach (var row in rows)
        {
            if (row.name == null || !gachas.TryAdd(row.name, new GachaItem(row)))
                Log.Error($"[GACHA] The table \"{row.name}\" has no name of its own and is left out");
        }
    }

    /// <summary>A row of the file. Lists by rarity begin with the common cards.</summary>
    public sealed class SSGachaInfo
    {
        public string? name;
        public string[]? commodities; // such as "commodityCash:250" or "commodityCash:[100-200]"
        public int[]? nFixed; // cards of each rarity
        public int nRandom; // further cards, of any rarity
        public float[]? random; // the weights of the rarities, for the random cards
        public int[]? dups; // further copies, of each rarity
    }
}
