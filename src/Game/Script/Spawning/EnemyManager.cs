/// <summary>Knows every kind of enemy that missions can use, and creates their bodies.</summary>
public sealed partial class EnemyManager : MonoSingletonAuto<EnemyManager>, IGameSession
{
    const int BodyLayer = 15;

    /// <summary>An unknown id gives the first definition.</summary>
    public EnemyDefinition? EnemyDefinition(string friendlyID) =>
        enemyNameToDefinitionMap.GetValueOrDefault(friendlyID) ?? enemyDefinitions.FirstOrDefault();

    /// <summary>An unknown id gives the first faction.</summary>
    public FactionData? GetFaction(string factionID) =>
        factionData.Find(faction => faction.factionID == factionID) ?? factionData.FirstOrDefault();

    public string RandomEnemyAsset(string id) => EnemyDefinition(id)?.NextAssetInfo() ?? "";

    public List<string> AllEnemyAssets(string id, int maxAssets) =>
        EnemyDefinition(id)?.ResolvedAssetInfo(maxAssets) ?? [];

    public string TokenizeAssetInfo(string info) =>
        assetTokens.Aggregate(info, (text, token) => text.Replace(token.Key, token.Value));

    public string[]? GetImportEnemyDeck(string deckID) => enemyDeckSetMap.GetValueOrDefault(deckID)?.decks;

    /// <summary>Null if there is no such set.</summary>
    public Dictionary<string, List<string>>? GetTokenizedImportEnemyDeck(string deckID, string pattern, int level) =>
        GetImportEnemyDeck(deckID) is { } lines ? TokenizeEnemyDeck(lines, pattern, level) : null;

    /// <summary>Sorts the lines of a set into its decks, and adds deck and level to each line.</summary>
    /// <param name="pattern">The text before a colon that identifies a card's line.</param>
    public static Dictionary<string, List<string>> TokenizeEnemyDeck(string[] decks, string pattern, int level)
    {
        Dictionary<string, List<string>> sorted = [];
        string? deck = null;
        foreach (var line in decks.OfType<string>())
        {
            if (line.Contains("deck:") && line.Split(':') is [_, var name])
                sorted[deck = name] = [];
            if (deck != null && line.Contains(pattern + ":"))
                sorted[deck].Add($"{line}|DFDK:{deck}|LVL:{level}");
        }
        return sorted;
    }

    public void SetEnemySkinParts(string fid, IEnumerable<string> parts) => SetEnemySkinParts(fid, "SK:", parts);

    /// <summary>Gives a definition another skin.</summary>
    /// <param name="factoryPrefix">The kind of asset that the parts form, including its colon.</param>
    public void SetEnemySkinParts(string fid, string factoryPrefix, IEnumerable<string> parts)
    {
        if (enemyNameToDefinitionMap.TryGetValue(fid, out var definition))
            definition.SetAssetInfo([factoryPrefix + string.Join('+', parts)]);
        else
            Log.Warning($"[ENEMY] There is no definition \"{fid}\" to give a skin to; nothing changes");
    }

    /// <summary>The factory for the next asset in turn; null if the id is unknown.</summary>
    public IGameAssetFactory? GetEnemyAssetFactory(string name) =>
        enemyNameToDefinitionMap.TryGetValue(name, out var definition)
            ? GameAssetManager.Instance.GetAssetFactory(
                definition.NextAssetInfo(),
                GameAssetManager.assetContextGameSessionAll
            )
            : null;

    /// <summary>Creates a body without a brain; null if its asset isn't loaded.</summary>
    public IGameAssetInstance? InstantiateEnemy(string id, Vector3 position, Quaternion rotation)
    {
        if (GetEnemyAssetFactory(id)?.Instantiate() is not { GameObject: var body } instance)
            return null;
        body.Transform.SetPose(position, rotation);
        body.Name = $"{id} {body.InstanceId}";
        if (body.GetBelow<RagdollPuppet_Game>(includeInactive: true) is { } puppet)
        {
            Helper.SetLayer(puppet.SceneObject, BodyLayer, recursive: true);
            puppet.targetRoot?.SceneObject.Layer = BodyLayer;
            puppet.ActivatePuppet(true);
        }
        return instance;
    }

    public void OnSessionStart(GameSession session) =>
        enemyDefinitions.ForEach(definition => definition.ResetAssetIndex());
}
