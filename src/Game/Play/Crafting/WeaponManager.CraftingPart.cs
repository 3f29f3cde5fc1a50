using System.Collections;

public sealed partial class WeaponManager
{
    /// <summary>One part of a weapon at one level, with the templates that it has loaded.</summary>
    /// <param name="friendlyID">The id of the part's card; for body and bolt, that of the weapon's card.</param>
    public sealed class CraftingPart(string friendlyID, int level, string partType)
    {
        public readonly int level = level;

        readonly WeaponPartCardDefinition? cardDefinition = PartDefinition(friendlyID);
        readonly List<AssetRef> assetRefs = []; // in the order of <see cref="GetPrefabPaths"/>

        public string FriendlyID() => friendlyID;

        public WeaponPartCardDefinition? CardDef() => cardDefinition;

        /// <summary>Always empty, because a part is as rare as its weapon.</summary>
        public string RarityName() => "";

        public string PartTypeName() => cardDefinition?.wpart ?? partType;

        public AssetRef? GetAssetRef() => assetRefs.FirstOrDefault();

        /// <summary>Empty if the part has no model.</summary>
        public string GetPrefabPath() =>
            cardDefinition?.GetPrefabPath(level)
            ?? (partType, WeaponDefinition(friendlyID)?.prefabs) switch
            {
                (nameof(CraftWeaponPartTypes.body), [var body, ..]) => body,
                (nameof(CraftWeaponPartTypes.bolt), [_, var bolt, ..]) => bolt,
                _ => "",
            };

        /// <summary>The path of the part's model, then that of its scope overlay.</summary>
        public List<string> GetPrefabPaths() =>
            cardDefinition?.GetPrefabPaths(level) ?? (GetPrefabPath() is { Length: > 0 } path ? [path] : []);

        /// <summary>Empty if the part is never swapped.</summary>
        public string TransitionPath() =>
            cardDefinition is { wpart: not "skin" } ? CraftPartTransitionAssetName(cardDefinition.wpart) : "";

        public bool AssetExists() => GetPrefabPath() is { Length: > 0 } path && AssetManager.AssetExists(path);

        public bool IsDuplicateAsset(CraftingPart? otherPart) =>
            otherPart != null && GetPrefabPaths().SequenceEqual(otherPart.GetPrefabPaths());

        public bool Loaded() =>
            assetRefs.Count == GetPrefabPaths().Count && assetRefs.TrueForAll(static asset => asset.Loaded);

        public IEnumerator LoadPartAsync()
        {
            foreach (var path in GetPrefabPaths().Skip(assetRefs.Count))
                assetRefs.Add(AssetManager.LoadAsset(path, asyncLoad: true));
            foreach (var asset in assetRefs.Where(static asset => !asset.Loaded).ToArray())
                yield return asset;
        }

        /// <summary>Releases the assets that the part has loaded itself.</summary>
        public void FreeAssetRef()
        {
            foreach (var asset in assetRefs)
                asset.UnloadAsset();
            assetRefs.Clear();
        }
    }
}
