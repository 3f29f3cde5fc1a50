public sealed partial class EnemyManager : IGameFlow
{
    readonly Dictionary<string, EnemyDefinition> enemyNameToDefinitionMap = [];
    readonly Dictionary<string, EnemyDeckSet> enemyDeckSetMap = [];
    /// <summary>
    /// Ordered, because TokenizeAssetInfo applies the tokens one after another to the same text:
    /// with a to b before b to c, "a" ends as "c"; the other way round, as "b".
    /// </summary>
    readonly OrderedDictionary<string, string> assetTokens = [];
    /// <summary>
    /// The order matters: for an unknown id, EnemyDefinition falls back to the first entry.
    /// </summary>
    List<EnemyDefinition> enemyDefinitions = [];
    List<FactionData> factionData = [];

    public int EnumerateData() => 1;

    public void LoadData()
    {
        DataTable.Request<EnemyDefinition>("EnemyDefsNew.JSON", SetDefinitions);
        DataTable.Request<EnemyDeckSet>("EnemyDecks.JSON", SetDeckSets);
        DataTable.Request<FactionData>("Faction.JSON", factions => factionData = factions);
    }

    /// <summary>Replaces all definitions. If two have the same id, the later one counts.</summary>
    public void SetDefinitions(List<EnemyDefinition> definitions)
    {
        enemyDefinitions = definitions;
        enemyNameToDefinitionMap.Clear();
        assetTokens.Clear();
        // Token entries may come after definitions that use them, because ResolvedAssetInfo
        // replaces tokens only when assets are asked for.
        foreach (var definition in definitions)
        {
            enemyNameToDefinitionMap[definition.friendlyID] = definition;
            if (definition.friendlyID.Contains("TOKENS"))
                RegisterTokens(definition.baseAssetInfo);
        }
    }

    public void SetDeckSets(List<EnemyDeckSet> sets)
    {
        enemyDeckSetMap.Clear();
        foreach (var set in sets)
            enemyDeckSetMap[set.deckSetID] = set;
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount) => Forget();

    public UlvarYieldInstruction? OnBootRetry(int attempt) => Forget();

    UlvarYieldInstruction? Forget()
    {
        SetDefinitions([]);
        SetDeckSets([]);
        return null;
    }

    // Entries have the form "label:token:replacement".
    void RegisterTokens(List<string> entries)
    {
        foreach (var entry in entries)
        {
            // Skips entries that don't have exactly three parts, and those with an empty token, on
            // which string.Replace would throw. For a repeated token the first replacement stays,
            // whereas for a repeated definition the last one counts.
            if (entry.Split(':') is [_, not "" and var token, var replacement])
                assetTokens.TryAdd(token, replacement);
        }
    }
}
