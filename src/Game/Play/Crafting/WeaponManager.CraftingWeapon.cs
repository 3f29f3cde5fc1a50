public sealed partial class WeaponManager
{
    /// <summary>The parts that can be fitted to one weapon, those that are, and the resulting model.</summary>
    public sealed class CraftingWeapon
    {
        const string Body = nameof(CraftWeaponPartTypes.body);

        // The name that models use for each type of part.
        static readonly Dictionary<string, string> modelNames = new()
        {
            ["ammo"] = "AmmoBelt",
            ["barrel"] = "Barrel",
            ["grip"] = "Butt",
            ["magsize"] = "Magazine",
            ["muzzle"] = "Forend",
            ["sights"] = "Sights",
            ["thermal"] = "Scope",
            ["body"] = "Body",
            ["torch"] = "Spotlight",
        };

        public readonly Dictionary<string, List<CraftingPart>> partTypeToCraftingPartsMap = [];
        public readonly Dictionary<string, string> partTypeToCurrentPartMap = []; // a part's id, a colon and its level
        public MetaWeaponRoot? weaponRoot;

        readonly Dictionary<string, (Vector3 Position, Transform Transform)> pivots = [];

        public List<CraftingPart> PartsOf(string partType) =>
            partTypeToCraftingPartsMap.GetValueOrDefault(partType) ?? [];

        /// <summary>The fitted part of a type, at its first level.</summary>
        public CraftingPart? CurrentPart(string partType) => FindPart(partType, CurrentEntry(partType).ID, level: null);

        /// <summary>The fitted part of a type at its present level.</summary>
        public CraftingPart? FittedPart(string partType)
        {
            var (id, level) = CurrentEntry(partType);
            return FindPart(partType, id, level) ?? CurrentPart(partType);
        }

        /// <summary>Everything that is fitted, at its present level.</summary>
        public List<CraftingPart> FittedParts() =>
            [.. partTypeToCurrentPartMap.Keys.Select(FittedPart).OfType<CraftingPart>()];

        public CraftingPart? NextPart(string partType, string currentPart)
        {
            var parts = PartsOf(partType);
            return parts.Count == 0 ? null : parts[(IndexOf(parts, currentPart) + 1) % parts.Count];
        }

        public CraftingPart? PreviousPart(string partType, string currentPart)
        {
            var parts = PartsOf(partType);
            return IndexOf(parts, currentPart) is > 0 and var index ? parts[index - 1] : parts.LastOrDefault();
        }

        public string? GetNextPart(string partType, string currentPart) =>
            NextPart(partType, currentPart)?.FriendlyID();

        public string? GetPreviousPart(string partType, string currentPart) =>
            PreviousPart(partType, currentPart)?.FriendlyID();

        /// <summary>Where the armoury looks for a type of part: at the body if the model has no such part.</summary>
        public Vector3 GetPivotPos(string? partType) => PivotOrBody(partType).Position;

        public Transform? GetPivotTransform(string? partType) => PivotOrBody(partType).Transform;

        public bool HasPivotPos(string partType, out Vector3 pivotPos)
        {
            pivotPos = pivots.GetValueOrDefault(partType).Position;
            return pivots.ContainsKey(partType);
        }

        public void FindPivots()
        {
            pivots.Clear();
            if (!weaponRoot.Alive())
                return;
            foreach (var type in Enum.GetNames<CraftWeaponPartTypes>())
            {
                string[] others = modelNames.TryGetValue(type, out var model)
                    ? ["locator_MOD_" + model, "locator_MOD_" + type, "locator_" + model, model]
                    : [];
                var pivot = others
                    .Prepend("locator_Pivot_" + type)
                    .Select(name => Helper.FindInChildren(weaponRoot.Transform, name))
                    .FirstOrDefault(static found => found != null);
                if (pivot != null)
                    pivots[type] = (pivot.Position, pivot);
            }
        }

        /// <summary>Unloads the templates of parts that are no longer fitted.</summary>
        public void FlushUnusedPartAssets()
        {
            foreach (var (type, parts) in partTypeToCraftingPartsMap)
            {
                var fitted = FittedPart(type);
                foreach (var part in parts.Where(part => part.Loaded() && !part.IsDuplicateAsset(fitted)))
                    part.FreeAssetRef();
            }
        }

        /// <summary>
        /// Returns whether the part fits. There is nothing to send: the fitted parts follow from the player's cards.
        /// </summary>
        /// <param name="baseInternalID">The id of the weapon's card in the profile.</param>
        /// <param name="partExternalID">The part's friendly id.</param>
        /// <param name="del">Never called, because the server isn't asked.</param>
        public static bool CommitToProfile(string baseInternalID, string partExternalID, Action<bool>? del) =>
            ProfileManager.Instance.FindCard(new MetaID(baseInternalID)) is { } weapon
            && PartDefinition(partExternalID)?.baseWeaponID == weapon.FID;

        public void Show(bool state)
        {
            if (weaponRoot.Alive())
                weaponRoot.Show(state);
        }

        (string ID, int Level) CurrentEntry(string partType)
        {
            var pieces = partTypeToCurrentPartMap.GetValueOrDefault(partType, "").Split(':');
            return (pieces[0], int.TryParse(pieces.ElementAtOrDefault(1), out var level) ? level : 0);
        }

        CraftingPart? FindPart(string partType, string id, int? level) =>
            PartsOf(partType).Find(part => part.FriendlyID() == id && (level ?? part.level) == part.level);

        (Vector3 Position, Transform? Transform) PivotOrBody(string? partType) =>
            pivots.TryGetValue(partType ?? Body, out var pivot) ? pivot : pivots.GetValueOrDefault(Body);

        static int IndexOf(List<CraftingPart> parts, string id) => parts.FindIndex(part => part.FriendlyID() == id);
    }
}
