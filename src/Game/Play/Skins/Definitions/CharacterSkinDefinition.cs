/// <summary>What a rig wears to become a particular character.</summary>
public sealed class CharacterSkinDefinition : CardDefinition
{
    public const string tokenIdentifier = "Token";

    public string archetypeID = "";

    /// <summary>
    /// "Head:path" adds a part, "Head|1:path" replaces the material of one of its slots, and "Token:key:text" replaces
    /// the key with the text in the paths of all skins.
    /// </summary>
    public List<string> bodyPartAssetMapNew = [];

    OrderedDictionary<string, string> resolvedBodyPartAssetMap = [];

    public CharacterSkinDefinition() { }

    /// <summary>Several skins worn together on the first one's rig. For the same part, the later one wins.</summary>
    public CharacterSkinDefinition(string newID, IReadOnlyList<CharacterSkinDefinition> addDefs)
    {
        friendlyID = newID;
        archetypeID = addDefs[0].archetypeID;
        bodyPartAssetMapNew = [.. addDefs.SelectMany(static def => def.bodyPartAssetMapNew)];
    }

    /// <summary>The asset path of each part and material.</summary>
    public IReadOnlyDictionary<string, string> BodyPartAssetMap() => resolvedBodyPartAssetMap;

    public List<string> BodyPartIDs() => [.. resolvedBodyPartAssetMap.Keys];

    public IEnumerable<KeyValuePair<string, string>> AssetTokens()
    {
        foreach (var entry in bodyPartAssetMapNew)
        {
            if (entry.Split(':') is [tokenIdentifier, var key, var text])
                yield return new(key, text);
        }
    }

    /// <summary>Resolves its paths, once the tokens of all skins are known.</summary>
    public void OnAllDefinitionsRegistered() => resolvedBodyPartAssetMap = ResolveBodyPartAssetMap(bodyPartAssetMapNew);

    /// <summary>The path of each named part, with its tokens replaced. The last entry for a part wins.</summary>
    public static OrderedDictionary<string, string> ResolveBodyPartAssetMap(IEnumerable<string> parts)
    {
        var paths = new OrderedDictionary<string, string>();
        foreach (var entry in parts)
        {
            if (entry.Split(':') is [not tokenIdentifier and var part, var path, ..])
                paths[part] = CharacterManager.Instance.ResolveAssetTokens(path);
        }
        return paths;
    }
}
