/*
 * Tracks what the player looks at and equips in the armoury, and keeps the models that screens
 * show. Init must come first, as it fills the dictionaries that the other methods look up or
 * change. Selecting changes only the weapon on show, while equipping changes both dictionaries
 * keyed by type. RefreshCraftWeapon_Async loads missing parts and leaves the rest to Rebuild,
 * which puts the finished model under a shared inactive holder, where GetWeaponRoot finds it.
 */
using System.Collections;

public sealed partial class WeaponManager
{
    /// <summary>The armoury's state: which weapon of each type is shown, which is equipped, and their models.</summary>
    public sealed class CraftingEditor
    {
        public Dictionary<string, string> weaponTypeToBaseID = [];
        public Dictionary<string, string> weaponTypeEquippedToBaseID = [];
        public Dictionary<string, CraftingWeapon> weaponBaseIDToCraftWeaponMap = [];
        public string editingWeaponType = "";
        public string editingPartType = "";

        readonly Dictionary<string, LoadoutSaver> savers = []; // keyed by the card that holds the loadout
        Transform? sourceWeaponRoot;

        /// <summary>Starts again from the card table and the profile.</summary>
        public void Init()
        {
            // The models are reached through the old map, so they must go before it is replaced,
            // and so must its parts' assets.
            DestroyWeaponObjects();
            savers.Clear(); // answers to the previous game's requests no longer arrive
            foreach (
                var part in weaponBaseIDToCraftWeaponMap
                    .Values.SelectMany(static weapon => weapon.partTypeToCraftingPartsMap.Values)
                    .SelectMany(static parts => parts)
            )
                part.FreeAssetRef();
            weaponBaseIDToCraftWeaponMap = Instance.BuildCraftingMaps(out weaponTypeToBaseID);
            // A dictionary of its own, so that browsing doesn't change what is equipped. A type is
            // in it if the profile has the card of its initial weapon; the story loadout restored
            // below then takes precedence.
            weaponTypeEquippedToBaseID = new(
                weaponTypeToBaseID.Where(static first => ProfileManager.Instance.FindCard(first.Value) != null)
            );
            if (editingWeaponType.Length == 0)
                editingWeaponType = weaponTypeEquippedToBaseID.Keys.FirstOrDefault("");
            editingPartType = nameof(CraftWeaponPartTypes.barrel);
            RestoreEquippedCards(MissionManager.storyMissionType);
        }

        /// <summary>Equips the weapons that the profile has equipped for a kind of mission.</summary>
        public void RestoreEquippedCards(string missType)
        {
            foreach (var id in Instance.GetEquipWeaponCard(missType)?.AssignedIIDs ?? [])
            {
                // Ids that are null, invalid or without a known card and definition are skipped,
                // which leaves their type as it was. If two weapons share a type, the later one
                // wins.
                if (id is { Valid: true } && WeaponDefinition(ProfileManager.Instance.FindCard(id)?.FID) is { } weapon)
                    EquipWeapon(weapon.weaponType, weapon.friendlyID);
            }
        }

        /// <summary>Sends the equipped weapons for a kind of mission to the server.</summary>
        internal LoadoutSaver SaverOf(string missionType, Action<string, MetaID[], Action, Action> send)
        {
            var card = GetEquipWeaponCardName(missionType);
            // Kinds of mission that share a card share one saver, which keeps the mission type and
            // callback of the first call; those of later calls aren't used.
            if (!savers.TryGetValue(card, out var saver))
                savers[card] = saver = new LoadoutSaver(
                    (weapons, onSaved, onRefused) => send(missionType, weapons, onSaved, onRefused)
                );
            return saver;
        }

        /// <summary>
        /// Keeps the rule that a newly equipped weapon is also the one on show. It neither checks
        /// the id nor broadcasts, unlike the overload that takes only an id.
        /// </summary>
        public void EquipWeapon(string wtype, string baseID) =>
            weaponTypeEquippedToBaseID[wtype] = weaponTypeToBaseID[wtype] = baseID;

        /// <summary>Equips a weapon, and tells all listeners.</summary>
        public void EquipWeapon(string weaponBaseID)
        {
            if (WeaponDefinition(weaponBaseID) is not { } weapon)
                return;
            EquipWeapon(weapon.weaponType, weaponBaseID);
            EventManager.BroadcastEvent("WeaponManager_NewWeaponEquipped");
        }

        public void EquipCurrentWeapon()
        {
            if (EditingBaseWeapon() is { } weapon)
                EquipWeapon(editingWeaponType, weapon);
        }

        /// <summary>Shows the equipped weapons again, whichever ones the player was looking at.</summary>
        public void SelectEquippedWeapons()
        {
            // Giving existing keys new values doesn't upset the enumeration, but adding a key
            // would. A type with nothing equipped gets its FirstWeapon.
            foreach (var type in weaponTypeToBaseID.Keys)
                weaponTypeToBaseID[type] = GetEquippedWeapon(type) ?? FirstWeapon(type)!;
        }

        /// <summary>
        /// Shows a weapon without equipping it. It is filed under editingWeaponType, whatever its
        /// own type, so that must match beforehand. An unknown id changes nothing and gives false.
        /// </summary>
        public bool SelectWeapon(string baseid)
        {
            if (HasWeapon(baseid))
                weaponTypeToBaseID[editingWeaponType] = baseid;
            return HasWeapon(baseid);
        }

        /// <param name="wepType">Null for the type that is being edited.</param>
        public string? GetEquippedWeapon(string? wepType = null) =>
            weaponTypeEquippedToBaseID.GetValueOrDefault(wepType ?? editingWeaponType);

        /// <summary>
        /// The pattern excludes null; otherwise a type with no weapon shown or equipped would give
        /// true.
        /// </summary>
        public bool IsCurrentWeaponEquipped() => GetEquippedWeapon() is { } equipped && equipped == EditingBaseWeapon();

        public bool IsWeaponEquipped(WeaponCardDefinition wepDef) =>
            GetEquippedWeapon(wepDef.weaponType) == wepDef.friendlyID;

        public string? EditingBaseWeapon() => weaponTypeToBaseID.GetValueOrDefault(editingWeaponType);

        public CraftingWeapon? EditingWeapon() => Weapon(EditingBaseWeapon());

        public bool HasWeapon(string baseid) => Weapon(baseid) != null;

        /// <summary>Null until the weapon has been refreshed.</summary>
        public SceneObject? GetWeaponRoot(string? baseWeapon) =>
            Weapon(baseWeapon)?.weaponRoot is { } root && root.Alive() ? root.SceneObject : null;

        /// <summary>The inactive parent of all models. They only show where a screen moves or copies them.</summary>
        public Transform GetSourceWeaponRoot()
        {
            if (sourceWeaponRoot.Alive())
                return sourceWeaponRoot;
            var holder = new SceneObject("SourceWeapons") { Active = false };
            Ulvar.SceneManager.AddToPartition(holder, PartitionID.CraftWeapons);
            return sourceWeaponRoot = holder.Transform;
        }

        /// <summary>
        /// Skips weapons without a living model. Rebuild moves a model back to the holder's origin,
        /// so the position lasts only until the next refresh.
        /// </summary>
        public void SetAllWeaponRootPositions(Vector3 pos)
        {
            foreach (var id in weaponBaseIDToCraftWeaponMap.Keys)
                GetWeaponRoot(id)?.Transform.Position = pos;
        }

        public void DestroyWeaponObjects()
        {
            foreach (var (id, weapon) in weaponBaseIDToCraftWeaponMap)
            {
                GetWeaponRoot(id)?.Destroy();
                // Lets the next Rebuild start without a root instead of passing on a destroyed
                // one.
                weapon.weaponRoot = null;
            }
        }

        /// <summary>Loads the weapon's present parts, and rebuilds its model from them.</summary>
        public IEnumerator RefreshCraftWeapon_Async(string baseWeapon, Func<bool>? del)
        {
            if (Weapon(baseWeapon) is { } weapon)
            {
                Instance.NoteFittedParts(baseWeapon, weapon);
                var parts = weapon.FittedParts();
                // Lazy, so each part is asked only when its turn comes, and one that was loaded
                // during an earlier wait isn't loaded again.
                foreach (var part in parts.Where(static part => !part.Loaded()))
                    yield return Instance.StartCoroutine(part.LoadPartAsync());
                Rebuild(baseWeapon, weapon, parts);
            }
            // Also runs for an unknown weapon, so that the caller hears back; its result isn't
            // used.
            del?.Invoke();
        }

        CraftingWeapon? Weapon(string? baseID) =>
            baseID == null ? null : weaponBaseIDToCraftWeaponMap.GetValueOrDefault(baseID);

        void Rebuild(string baseID, CraftingWeapon weapon, List<CraftingPart> parts)
        {
            // With the map emptied, composing copies each part anew, and the previous ones count
            // as left over, for HideInactiveParts to destroy.
            weapon.weaponRoot?.FlushWeaponPartMap();
            var root = weapon.weaponRoot = ComposeMetaWeaponAndTransitions(ModelName(baseID), weapon.weaponRoot, parts);
            root.HideInactiveParts();
            root.Transform.SetParent(GetSourceWeaponRoot(), keepWorldPose: false);
            root.Transform.LocalPosition = Vector3.Zero;
            // Repeated at each rebuild, because layers and lights belong to parts that have just
            // been copied.
            Helper.SetLayer(root.SceneObject, Layers.Find("Weapon"), recursive: true);
            foreach (var light in root.SceneObject.GetAllBelow<Light>(includeInactive: true))
                light.Enabled = false;
            weapon.FlushUnusedPartAssets();
            weapon.FindPivots();
        }
    }
}
