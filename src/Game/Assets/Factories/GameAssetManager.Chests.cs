/*
 * Maps chest type names to prefab paths and loads chests in coroutines. LoadAndInstantiateChest
 * returns an instruction at once, while LoadChest, run under that same instruction, waits for the
 * template, copies it and has PutChest place the copy. The asset reference is kept in
 * loadedChestMap, through which ReleaseChest unloads the template.
 */
using System.Collections;
using Ulvar;

public sealed partial class GameAssetManager
{
    /// <summary>
    /// Ends with the start of the file name, not with a slash: "Standard" leads to
    /// PrefabsNew/PF_CON_ChestCommon.prefab.
    /// </summary>
    const string ChestFolder = "Assets/Content/Base/Interface/Chests/PrefabsNew/PF_CON_";
    const string UsualChest = "Standard";

    static readonly Dictionary<string, string> chestTypeToAssetPath = new()
    {
        [UsualChest] = $"{ChestFolder}ChestCommon.prefab",
        ["Premium4"] = $"{ChestFolder}PremiumChest04.prefab",
        ["Premium4a"] = $"{ChestFolder}PremiumChest04a.prefab",
        ["PvP_1"] = $"{ChestFolder}PVP_1.prefab",
        ["SupplyDrop1"] = $"{ChestFolder}SupplyDrop01.prefab",
        ["SupplyDrop2"] = $"{ChestFolder}SupplyDrop02.prefab",
        ["LevelUpChest1"] = $"{ChestFolder}LevelUp01.prefab",
        ["LevelUpChest2"] = $"{ChestFolder}LevelUp02.prefab",
        ["BronzeChest"] = $"{ChestFolder}BronzeChest.prefab",
        ["SilverChest"] = $"{ChestFolder}SilverChest.prefab",
        ["PVPLarge"] = $"{ChestFolder}PVPLarge.prefab",
        ["GoldChest"] = $"{ChestFolder}GoldChest.prefab",
        ["NeonChest"] = $"{ChestFolder}NeonChest.prefab",
        ["GemChest"] = $"{ChestFolder}GemChest.prefab",
        ["GiftWrappedChest"] = $"{ChestFolder}GemChestWrapped.prefab",
        ["Empty"] = $"{ChestFolder}Empty.prefab",
    };

    readonly Dictionary<string, AssetRef> loadedChestMap = [];

    /// <summary>
    /// Throws for an unknown type, because the fallback to the usual chest is made in LoadChest,
    /// not in the table.
    /// </summary>
    public static string ChestPath(string chestType) => chestTypeToAssetPath[chestType];

    /// <summary>Puts a chest below an object. The result has the chest once it is loaded; null if that fails.</summary>
    /// <param name="chestType">An unknown type gives the default chest.</param>
    public UlvarYieldInstruction<SceneObject?> LoadAndInstantiateChest(
        string chestType,
        SceneObject rootNode,
        int layer
    )
    {
        var loading = new UlvarYieldInstruction<SceneObject?>($"LoadChest : {chestType}");
        StartCoroutine(loading.During(LoadChest(chestType, rootNode, layer, loading)));
        return loading;
    }

    /// <summary>Releases the chest's template. The chest itself belongs to the caller.</summary>
    public void ReleaseChest(string chestType) => loadedChestMap.GetValueOrDefault(chestType)?.UnloadAsset();

    IEnumerator LoadChest(
        string chestType,
        SceneObject rootNode,
        int layer,
        UlvarYieldInstruction<SceneObject?> loading
    )
    {
        if (!chestTypeToAssetPath.ContainsKey(chestType))
            chestType = UsualChest;
        var asset = AssetManager.LoadAsset(chestTypeToAssetPath[chestType], asyncLoad: true);
        // Stored before the wait, so that ReleaseChest can reach the asset while it is still
        // loading.
        loadedChestMap[chestType] = asset;
        while (asset.keepWaiting)
            yield return null;
        // The root may have been destroyed during the wait, so it is checked only now. If either
        // is missing, SetParam isn't called and the caller's result stays null.
        if (asset.GetAsset<SceneObject>() is { } template && rootNode.Alive())
            loading.SetParam(PutChest(template.Copy(), rootNode, layer));
        else if (asset.AssetRefCount > 0) // otherwise the caller has released it already
            Log.Error($"[ASSETS] The chest {chestType} can't be shown: its template or its place is missing");
    }

    static SceneObject PutChest(SceneObject chest, SceneObject rootNode, int layer)
    {
        // Collected before the chest is attached. Afterwards the search below the root would also
        // find proxies inside the chest and bind them to the chest itself.
        var proxies = rootNode.GetAllBelow<TimelineTransformProxy>(includeInactive: true);
        chest.Transform.Parent = rootNode.Transform;
        Helper.SetLayer(chest, layer, recursive: true);
        foreach (var proxy in proxies)
            proxy.BindTarget(chest);
        return chest;
    }
}
