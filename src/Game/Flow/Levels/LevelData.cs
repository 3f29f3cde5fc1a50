using Ulvar;

/// <summary>Knows which scenes make up each level, and keeps one scene collection for each requested level.</summary>
public sealed class LevelData : MonoSingletonAuto<LevelData>
{
    public const string FileName = "SceneAssets.JSON";
    public const string splashScreen = "Global_SplashScreen";
    public const string loadingScreen = "Global_LoadingScreen";

    public static readonly IReadOnlyDictionary<string, string[]> globalSceneCollectionDefs = new Dictionary<
        string,
        string[]
    >
    {
        [splashScreen] = ["Assets/Interface/Scenes/Global_SplashScreen.scene"],
        [loadingScreen] = ["Assets/Interface/Scenes/Global_LoadingScreen.scene"],
    };

    List<LevelDefinitionData> levelDefinitionData = [];

    public override void OnCreate()
    {
        foreach (var (groupID, scenePaths) in globalSceneCollectionDefs)
            Keep(groupID, scenePaths);
    }

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<LevelDefinitionData>(FileName, ReadTable);

    /// <summary>Levels that were created from an older table get their scenes from this one.</summary>
    public void ReadTable(List<LevelDefinitionData> rows)
    {
        levelDefinitionData = rows;
        foreach (var row in rows.DistinctBy(static row => row.groupID)) // the first of a name counts, as for new levels
            KnownCollection(row.groupID)?.ListScenes(row.groupScenePaths);
    }

    public LevelDefinitionData? LevelDefinition(string groupID) =>
        levelDefinitionData.Find(definition => definition.groupID == groupID);

    /// <summary>Always returns the same collection for a name; null if the name has no definition.</summary>
    public SceneCollection? GetSceneCollection(string? levelName) =>
        string.IsNullOrEmpty(levelName) ? null : KnownCollection(levelName) ?? CreateSceneCollection(levelName);

    public SceneCollection? CreateSceneCollection(string levelName) =>
        LevelDefinition(levelName) is { } definition ? Keep(levelName, definition.groupScenePaths) : null;

    static SceneCollection? KnownCollection(string levelName) =>
        SceneManager
            .FindInPartition(PartitionID.SceneGroups, SceneCollection.CollectionNameFromGroupID(levelName))
            ?.Get<SceneCollection>();

    static SceneCollection Keep(string groupID, string[] scenePaths)
    {
        var holder = SceneCollection.CreateFromSceneList(groupID, scenePaths);
        SceneManager.AddToPartition(holder, PartitionID.SceneGroups);
        return holder.Get<SceneCollection>()!;
    }
}
