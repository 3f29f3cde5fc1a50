using System.Collections;

// Templates with a singleton: each is loaded and copied once, and the copy stays with the other singletons.
public sealed partial class GameAssetManager
{
    const string AnimatorsPath = "Assets/GameData/GameResource/Prefabs/AnimResources.prefab";

    readonly Dictionary<Type, UlvarYieldInstruction> singletonAssets = [];

    /// <summary>Creates the singleton of a type from its template. Later calls return the same instruction.</summary>
    /// <param name="iEnabled">Whether its object is active from the start.</param>
    public UlvarYieldInstruction LoadSingletonAsset<T>(string path, bool iEnabled)
        where T : MonoSingletonBase
    {
        if (singletonAssets.TryGetValue(typeof(T), out var loading))
            return loading;
        loading = new UlvarYieldInstruction($"LoadSingletonAsset : {typeof(T).Name}");
        singletonAssets[typeof(T)] = loading;
        StartCoroutine(loading.During(LoadSingleton(path, iEnabled, typeof(T))));
        return loading;
    }

    public bool ValidSingletonAssetRef<T>()
        where T : MonoSingletonBase => singletonAssets.ContainsKey(typeof(T));

    public UlvarYieldInstruction LoadAnimators() => LoadSingletonAsset<AnimResourceHolder>(AnimatorsPath, true);

    public static bool AnimatorsLoaded() => AnimResourceHolder.ValidInstance(canCreate: false);

    public static AnimatorController? AnimController(string key) => AnimResourceHolder.Instance?.AnimController(key);

    IEnumerator LoadSingleton(string path, bool iEnabled, Type type)
    {
        var asset = AssetManager.LoadAsset(path, asyncLoad: true);
        while (asset.keepWaiting)
            yield return null;
        if (asset.GetAsset<SceneObject>() is { } template)
        {
            var copy = iEnabled ? template.Copy() : Helper.InstantiateDisabled(template);
            if (copy != null)
                SingletonGlobals.ManualAddSingleton(copy);
        }
        else
        {
            Log.Error($"[ASSETS] {path} can't be loaded; there is no {type.Name} until somebody asks again");
            singletonAssets.Remove(type);
            asset.UnloadAsset();
        }
    }
}
