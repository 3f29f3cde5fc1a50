using System.Collections;

public sealed partial class GameAssetManager
{
    /// <summary>Assets of one context that are loaded together. Can be waited for while they load or unload.</summary>
    public sealed class AssetFactoryLoader : UlvarYieldInstruction
    {
        readonly GameAssetManager manager;
        readonly string context;
        readonly List<string> assetList;

        /// <param name="previous">The context's previous loader, whose assets this one takes over.</param>
        /// <param name="merge">Keeps all previous assets, instead of only those that are also in the new list.</param>
        internal AssetFactoryLoader(
            GameAssetManager manager,
            string id,
            string context,
            IEnumerable<string> assets,
            AssetFactoryLoader? previous = null,
            bool merge = false
        )
            : base($"AssetFactoryLoader (CTX {context}) : {id}")
        {
            this.manager = manager;
            this.context = context;
            var had = previous?.assetList ?? [];
            assetList = [.. merge ? assets.Union(had, assetKeyComparer) : assets];
            manager.StartCoroutine(During(Load([.. had])));
        }

        /// <summary>The identifiers that the loader keeps loaded.</summary>
        public IReadOnlyList<string> AssetList => assetList;

        public AssetFactoryLoader UnloadAssets()
        {
            manager.StartCoroutine(During(UnloadAll()));
            return this;
        }

        IEnumerator Load(List<string> had)
        {
            var stays = had.ToLookup(id => assetList.Contains(id, assetKeyComparer));
            foreach (var wait in Unload(stays[false]))
                yield return wait;
            var loads = FactoriesOf(assetList).Select(static factory => factory.Load()).ToList();
            while (loads.Exists(static load => load.keepWaiting))
                yield return null;
            // Assets that stay have been loaded again, so releasing the old load last never unloads them.
            foreach (var wait in Unload(stays[true]))
                yield return wait;
        }

        IEnumerator UnloadAll()
        {
            var loaded = assetList.ToArray();
            assetList.Clear();
            foreach (var wait in Unload(loaded))
                yield return wait;
        }

        /// <summary>Unloads one after the other, and yields only while something has to be waited for.</summary>
        IEnumerable Unload(IEnumerable<string> ids)
        {
            foreach (var factory in FactoriesOf(ids))
            {
                var unloading = factory.Unload();
                while (unloading.keepWaiting)
                    yield return null;
            }
        }

        /// <summary>Leaves out identifiers of unknown kinds.</summary>
        List<IGameAssetFactory> FactoriesOf(IEnumerable<string> ids) =>
            [.. ids.Select(id => manager.GetAssetFactory(id, context)).OfType<IGameAssetFactory>()];
    }
}
