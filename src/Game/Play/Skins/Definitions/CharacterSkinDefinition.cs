/// <summary>What is put on a rig to make one character of it.</summary>
public sealed class CharacterSkinDefinition : CardDefinition
{
    public const string tokenIdentifier = "Token";

    public string archetypeID = "";

    /// <summary>
    /// "Head:path" puts on a part, "Head|1:path" gives one of its slots another material, and "Token:key:text" lets the
    /// key stand for the text in the paths of all skins.
    /// </summary>
    public List<string> bodyPartAssetMapNew = [];

    OrderedDictionary<string, string> resolvedBodyPartAssetMap = [];

    public CharacterSkinDefinition() { }

    /// <summary>Several skins worn together, on the rig of the first. Of two for the same part, the later shows.</summary>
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

    /// <summary>Works out its paths, once the tokens of all skins are known.</summary>
    public void OnAllDefinitionsRegistered() => resolvedBodyPartAssetMap = ResolveBodyPartAssetMap(bodyPartAssetMapNew);

    /// <summary>The path of each part that the entries name, with its tokens replaced. The last entry for a part counts.</summary>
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
