/*
 * Loads, spawns and unloads one menu character that borrows an enemy definition. The constructor
 * starts Load, which fetches the skin, then the weapon, and finally gives the skin parts to the
 * enemy. Spawn puts the character into a viewer, which Show and Unload use afterwards. Release
 * waits for Load before it unloads, and both run under this instruction, so callers can wait for
 * either through the same object.
 */
using System.Collections;

public sealed partial class GameAssetManager
{
    /// <summary>One character of a menu. Can be waited for while it loads and unloads.</summary>
    public sealed class ManagedCharacterContext : UlvarYieldInstruction
    {
        static readonly Vector3 place = new(0.12f, 0, 0);

        readonly GameAssetManager manager;
        readonly string weaponID;
        readonly string animID;
        readonly bool isPlayer;
        AssetFactoryLoader? skinFactory;
        AssetFactoryLoader? weaponFactory;
        SpawnViewer? spawnViewer;

        internal ManagedCharacterContext(
            GameAssetManager manager,
            string enemyProxy,
            string[] skinParts,
            string weaponID,
            string animID,
            bool isPlayer
        )
            : base("ManagedCharacterContext")
        {
            this.manager = manager;
            this.weaponID = weaponID;
            this.animID = animID;
            this.isPlayer = isPlayer;
            EnemyProxy = enemyProxy;
            // Started last, because Load reads the fields and EnemyProxy.
            manager.StartCoroutine(During(Load(skinParts)));
        }

        /// <summary>The enemy definition that the character is spawned as.</summary>
        public string EnemyProxy { get; }

        /// <summary>
        /// Wait for this instruction first: the enemy gets its skin parts only at the end of Load.
        /// </summary>
        internal void Spawn(SpawnViewer viewer)
        {
            // The same viewer may be used again, which replaces its item. A second viewer is
            // refused, since only one is remembered and Unload could clear only that one.
            if (spawnViewer != null && spawnViewer != viewer)
                throw new InvalidOperationException("The character stands in another viewer already");
            viewer.ReleaseItem();
            spawnViewer = viewer;
            MenuController.Instance?.SpawnUICharacterExplicit(
                viewer,
                "enemy_ui_viewer",
                Supplement(),
                EnemyProxy,
                place
            );
        }

        /// <summary>
        /// Does nothing before Spawn or after Unload, when there is no viewer.
        /// </summary>
        internal void Show(bool state) => spawnViewer?.Show(state);

        internal ManagedCharacterContext Release()
        {
            manager.StartCoroutine(UnloadWhenLoaded());
            return this;
        }

        IEnumerator Load(string[] skinParts)
        {
            // The two arrays run in parallel: "uiProxy2" has index 2 and gives "SE2:", so the
            // parts "a" and "b" become "SE2:a+b". Each enemy's own prefix keeps equal skins apart
            // in the factory cache.
            var prefix = enemyProxyFactoryPrefixes[Array.IndexOf(enemyProxyIDs, EnemyProxy)];
            var skin = prefix + string.Join('+', skinParts);
            var weapon = WeaponManager.Instance.GetWeaponAssets(weaponID, isPlayer);
            skinFactory = manager.LoadFactoryAssets(skin, assetContextGameSessionAll, [skin]);
            while (skinFactory.keepWaiting)
                yield return null;
            weaponFactory = manager.LoadFactoryAssets(weaponID, assetContextGameSessionAll, weapon);
            while (weaponFactory.keepWaiting)
                yield return null;
            EnemyManager.Instance.SetEnemySkinParts(EnemyProxy, prefix, skinParts);
        }

        IEnumerator UnloadWhenLoaded()
        {
            // Load may still be about to create a loader, which Unload would miss if it ran now.
            while (keepWaiting)
                yield return null;
            // Makes this instruction wait again, now for the unloading.
            yield return During(Unload());
        }

        IEnumerator Unload()
        {
            // The viewer lets go of the character before the assets that it is made of are
            // unloaded.
            spawnViewer?.ReleaseItem();
            spawnViewer = null;
            foreach (var loader in (AssetFactoryLoader?[])[skinFactory, weaponFactory])
            {
                // A loader is null if Load never got as far as creating it.
                loader?.UnloadAssets();
                while (loader is { keepWaiting: true })
                    yield return null;
            }
            (skinFactory, weaponFactory) = (null, null);
        }

        /// <summary>Changes to the behaviour that all such characters share.</summary>
        string Supplement() =>
            (weaponID, animID) switch
            {
                ("", "") => "",
                (_, "") => $"+brain:weaponID={weaponID}:weaponIsPlayers={isPlayer}",
                ("", _) => $"+brain:animSet={animID}",
                _ => $"+brain:weaponID={weaponID}:animSet={animID}",
            };
    }
}
