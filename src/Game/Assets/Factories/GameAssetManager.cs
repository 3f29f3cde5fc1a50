/// <summary>
/// Creates the game's assets: characters, chests and other objects come from factories, which are kept for each context
/// that uses them. Also keeps the underlying content up to date.
/// </summary>
public sealed partial class GameAssetManager : MonoSingletonAuto<GameAssetManager>, IGameFlow
{
    /// <summary>The context of everything that a game session loads.</summary>
    public const string assetContextGameSessionAll = "GameSessionALL";

    /// <summary>The context of cards without their own.</summary>
    public const string assetContextCardCommon = "Card0";

    /// <summary>The context of the card that the player has just got.</summary>
    public const string assetContextCardNewItem = "CardNewItem";

    static readonly GameAssetKeyComparer assetKeyComparer = new();

    readonly UlvarYieldInstruction advanceYieldInstruction = new("Advance"); // for when there is nothing to wait for
    readonly Dictionary<string, Func<string, IGameAssetFactory>> assetFactoryCreators = [];
    readonly Dictionary<string, Dictionary<string, IGameAssetFactory>> assetFactoryCaches = [];
    readonly Dictionary<string, AssetFactoryLoader> assetFactoryLoaders = [];
    readonly HashSet<string> contextIDs = [];
    readonly Dictionary<string, SceneCollection> registeredSceneCollections = [];

    /// <summary>Whether the device should get by with few assets.</summary>
    public static bool UseLoMemAssets => DeviceSettings.UseSmallMemoryModel;

    public override void OnCreate()
    {
        RegisterAssetFactory("PF", static path => new PrefabFactory(path));
        RegisterAssetFactory("SK", static skin => new CharacterSkinFactory(skin));
        foreach (var editor in (ReadOnlySpan<string>)["SE", "SE0", "SE1", "SE2", "SE3"])
            RegisterAssetFactory(editor, static skin => new CharacterSkinEditor(skin));
    }

    /// <summary>Adds a kind of asset.</summary>
    /// <param name="key">The part of its identifiers before the colon.</param>
    /// <param name="creator">Creates a factory from the part after the colon.</param>
    public void RegisterAssetFactory(string key, Func<string, IGameAssetFactory> creator) =>
        assetFactoryCreators.Add(key, creator);

    /// <summary>The context's factory for an identifier; null if its kind is unknown.</summary>
    public IGameAssetFactory? GetAssetFactory(string keyID, string context)
    {
        if (!assetFactoryCaches.TryGetValue(context, out var cache))
            assetFactoryCaches[context] = cache = [];
        if (cache.TryGetValue(keyID, out var factory))
            return factory;
        return keyID.Split(':') is [var kind, var data, ..] && assetFactoryCreators.TryGetValue(kind, out var create)
            ? cache[keyID] = create(data)
            : null;
    }

    public T? GetAssetFactory<T>(string keyID, string context)
        where T : class => GetAssetFactory(keyID, context) as T;

    /// <summary>Loads the assets for the identifiers. Keep the loader, since it is needed to release them.</summary>
    /// <param name="id">Names the loader in log lines.</param>
    public AssetFactoryLoader LoadFactoryAssets(string id, string assetContext, IEnumerable<string> assets) =>
        new(this, id, assetContext, assets);

    /// <summary>Replaces what the context has loaded, without unloading what stays the same.</summary>
    /// <param name="merge">Also keeps everything that the context had.</param>
    public UlvarYieldInstruction DeltaLoadFactoryAssets(
        string id,
        string context,
        bool merge,
        IEnumerable<string> assets
    ) =>
        assetFactoryLoaders[context] = new AssetFactoryLoader(
            this,
            id,
            context,
            assets,
            assetFactoryLoaders.GetValueOrDefault(context),
            merge
        );

    /// <summary>Releases what the context has loaded, and returns what to wait for.</summary>
    public UlvarYieldInstruction ReleaseFactoryAssets(string context) =>
        assetFactoryLoaders.TryGetValue(context, out var loader) ? loader.UnloadAssets() : advanceYieldInstruction;

    /// <summary>An unused context name: the prefix with the smallest free number.</summary>
    public string GetFreeContextID(string prefix)
    {
        for (var number = 0; ; number++)
        {
            if (contextIDs.Add($"{prefix}{number}"))
                return $"{prefix}{number}";
        }
    }

    /// <summary>Frees a context name. Its factories stay for the next user of the name.</summary>
    public void FreeGearCardID(string strid) => contextIDs.Remove(strid);

    public void RegisterSceneCollection(string ctx, SceneCollection sc) => registeredSceneCollections[ctx] = sc;

    public SceneCollection? RegisteredSceneCollection(string ctx) => registeredSceneCollections.GetValueOrDefault(ctx);
}
