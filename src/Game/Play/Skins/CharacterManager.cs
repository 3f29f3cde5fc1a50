/// <summary>Knows what characters look like: their rigs, their skins and their colours.</summary>
public sealed partial class CharacterManager : MonoSingletonAuto<CharacterManager>
{
    const string FactoryPrefix = "SK:";
    const char Joint = '+'; // separates the skins of a compound

    /// <summary>Keyed by name. No table fills it; without a colour set, a skin keeps its original colours.</summary>
    public readonly Dictionary<string, CharacterSkinColoursDefinition> characterSkinColoursDefinitionMap = [];

    readonly Dictionary<string, CharacterArchetypeDefinition> characterArchetypeDefinitionMap = [];
    readonly Dictionary<string, CharacterSkinDefinition> characterSkinDefinitionMap = [];
    readonly OrderedDictionary<string, string> assetTokenMap = [];
    SceneObject? skinRootGo;

    public int EnumerateData() => 3;

    public void LoadData()
    {
        characterArchetypeDefinitionMap.Clear();
        characterSkinDefinitionMap.Clear(); // also removes compounds, which were made from the old skins
        assetTokenMap.Clear();
        DataTable.Request<CharacterArchetypeDefinition>("CharacterArchetypes.JSON", ReadArchetypes);
        DataTable.Request<CharacterSkinDefinition>("CharacterSkins.JSON", ReadSkins);
    }

    public void ReadArchetypes(List<CharacterArchetypeDefinition> archetypes) =>
        archetypes.ForEach(def => characterArchetypeDefinitionMap[def.friendlyID] = def);

    /// <summary>Adds the skins of a table. Each may use the tokens of all the others.</summary>
    public void ReadSkins(List<CharacterSkinDefinition> skins)
    {
        RegisterAssetTokens(skins.SelectMany(static skin => skin.AssetTokens()));
        skins.ForEach(Register);
    }

    /// <param name="addCompound">Whether to create a new skin for a name such as "a+b", which wears both.</param>
    public CharacterSkinDefinition? SkinDefinition(string friendlyID, bool addCompound) =>
        characterSkinDefinitionMap.GetValueOrDefault(friendlyID)
        ?? (addCompound && friendlyID.Contains(Joint) ? AddCompoundSkinDefinition(friendlyID) : null);

    /// <summary>Leaves out names without a skin; null if none is left.</summary>
    public CharacterSkinDefinition? AddCompoundSkinDefinition(string definitionKey)
    {
        var id = definitionKey.Replace(FactoryPrefix, "");
        if (characterSkinDefinitionMap.TryGetValue(id, out var known))
            return known;
        var skins = id.Split(Joint)
            .Select(name => SkinDefinition(name, false))
            .OfType<CharacterSkinDefinition>()
            .ToList();
        if (skins.Count == 0)
            return null;
        var compound = new CharacterSkinDefinition(id, skins);
        Register(compound);
        return compound;
    }

    public IReadOnlyCollection<CharacterSkinDefinition> SkinDefinitions() => characterSkinDefinitionMap.Values;

    public CharacterArchetypeDefinition? ArchetypeDefinition(string friendlyID) =>
        characterArchetypeDefinitionMap.GetValueOrDefault(friendlyID);

    public CharacterSkinColoursDefinition? SkinColourDefinition(string? friendlyID) =>
        characterSkinColoursDefinitionMap.GetValueOrDefault(friendlyID ?? "");

    public void RegisterAssetTokens(IEnumerable<KeyValuePair<string, string>> tokens)
    {
        foreach (var (key, text) in tokens.Where(static token => token.Key != ""))
            assetTokenMap[key] = text;
    }

    /// <summary>Replaces the tokens in a path, in the order in which they were registered.</summary>
    public string ResolveAssetTokens(string src) =>
        assetTokenMap.Aggregate(src, static (path, token) => path.Replace(token.Key, token.Value));

    /// <summary>Stores the character that others are copied from, where it is never seen and never wakes.</summary>
    public void AddSourceSkin(SceneObject go)
    {
        if (!skinRootGo.Alive())
        {
            skinRootGo = new SceneObject("Source Skins") { Active = false };
            skinRootGo.Transform.Parent = Transform;
        }
        go.Name = $"{go.Name} {go.InstanceId}";
        go.Transform.Parent = skinRootGo.Transform;
    }

    void Register(CharacterSkinDefinition skin)
    {
        characterSkinDefinitionMap[skin.friendlyID] = skin;
        skin.OnAllDefinitionsRegistered();
    }
}
