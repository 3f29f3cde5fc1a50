// Puts a weapon's model together from its parts.
public sealed partial class WeaponManager
{
    /// <summary>Whom <see cref="BindWeaponPackage"/> prepares a model for, not who fires the weapon.</summary>
    public enum OwnerType
    {
        Unknown,
        Enemy,
        PlayerHuman,
        PlayerAI,
    }

    /// <summary>The effect that plays when a part of this type is swapped.</summary>
    public static string CraftPartTransitionAssetName(string partType) =>
        $"Assets/Weapons_Tarvo/Prefabs/Transitions_AR/PF_WEP_TRANS_AR_{partType}.prefab";

    /// <summary>For every weapon in the card table: the parts that can be fitted, and those that are.</summary>
    /// <param name="typeToBaseIDdict">The first weapon of each type.</param>
    public Dictionary<string, CraftingWeapon> BuildCraftingMaps(out Dictionary<string, string> typeToBaseIDdict)
    {
        Dictionary<string, CraftingWeapon> weapons = [];
        typeToBaseIDdict = [];
        foreach (var card in CardDefinitionManager.Instance.CardDefinitions<WeaponCardDefinition>() ?? [])
        {
            typeToBaseIDdict.TryAdd(card.weaponType, card.friendlyID);
            var weapon = weapons[card.friendlyID] = new CraftingWeapon();
            foreach (var type in Enum.GetNames<CraftWeaponPartTypes>())
                weapon.partTypeToCraftingPartsMap[type] = EnumerateCraftingParts(card.friendlyID, type);
            NoteFittedParts(card.friendlyID, weapon);
        }
        return weapons;
    }

    /// <summary>One part for each card and level whose model exists.</summary>
    public List<CraftingPart> EnumerateCraftingParts(string weaponID, string partType)
    {
        var candidates = partType is nameof(CraftWeaponPartTypes.body) or nameof(CraftWeaponPartTypes.bolt)
            ? [new CraftingPart(weaponID, 0, partType)]
            : MetaWeaponManager.EnumerateWeaponPartFriendlyIDs(weaponID, partType).SelectMany(AllLevels);
        return [.. candidates.Where(static part => part.AssetExists())];

        IEnumerable<CraftingPart> AllLevels(string partID)
        {
            var part = PartDefinition(partID)!;
            var steps = Math.Max(0, (part.Next() ?? part).level - part.level);
            return Enumerable.Range(part.level, steps + 1).Select(level => new CraftingPart(partID, level, partType));
        }
    }

    /// <summary>Builds a weapon without upgrades from templates that are already loaded.</summary>
    public MetaWeaponRoot ComposeEnemyWeapon(string newName, string weaponID) =>
        ComposeMetaWeaponAndTransitions(newName, null, PlainParts(weaponID));

    /// <summary>Builds a weapon as the player has fitted it, from templates that are already loaded.</summary>
    public MetaWeaponRoot ComposeFittedWeapon(string newName, string weaponID) =>
        ComposeMetaWeaponAndTransitions(newName, null, FittedParts(weaponID));

    /// <summary>Moves an enemy's weapon to the layer that the world's camera draws.</summary>
    public static void BindWeaponPackage(SceneObject? newObject, OwnerType ownerType)
    {
        if (ownerType != OwnerType.Enemy || !newObject.Alive())
            return;
        foreach (var child in newObject.Transform.Children.Where(static child => child.Get<Renderer>() != null))
            child.SceneObject.Layer = Layers.Find("Default");
    }

    /// <param name="currentWeapon">Null for a new model with that name.</param>
    public static MetaWeaponRoot ComposeMetaWeaponAndTransitions(
        string newName,
        MetaWeaponRoot? currentWeapon,
        IEnumerable<CraftingPart> craftingParts
    )
    {
        var parts = craftingParts.ToList();
        return ComposeMetaWeaponAndTransitions(
            newName,
            currentWeapon,
            Loaded(parts.Select(static part => part.GetPrefabPath())),
            Loaded(parts.Select(static part => part.TransitionPath()))
        );

        static List<SceneObject> Loaded(IEnumerable<string> paths) =>
            [.. paths.Select(LoadedTemplate).OfType<SceneObject>()];
    }

    public static MetaWeaponRoot ComposeMetaWeaponAndTransitions(
        string newName,
        MetaWeaponRoot? currentWeapon,
        List<SceneObject> weaponPrefabs,
        List<SceneObject> transitionPrefabs
    ) => Compose(newName, currentWeapon, root => root.ComposeWeaponAndTransitions(weaponPrefabs, transitionPrefabs));

    public static MetaWeaponRoot ComposeMetaWeapon(
        string newName,
        MetaWeaponRoot? currentWeapon,
        List<SceneObject> weaponPrefabs
    ) => Compose(newName, currentWeapon, root => root.ComposeWeapon(weaponPrefabs));

    static string ModelName(string weaponID) => "weaponTest " + weaponID;

    static MetaWeaponRoot Compose(string name, MetaWeaponRoot? root, Action<MetaWeaponRoot> compose)
    {
        if (!root.Alive())
        {
            var model = new SceneObject(name);
            model.Add<WeaponController>();
            root = model.Add<MetaWeaponRoot>();
        }
        compose(root);
        foreach (var stray in root.SceneObject.GetAllBelow<WeaponController>(includeInactive: true).Skip(1))
            stray.DestroyNow();
        if (root.Get<WeaponController>() is { weaponTipLocator: null } weapon)
        {
            Log.Warning($"[WEAPON] {name} lacks the part with its muzzle; it fires from its grip");
            weapon.weaponTipLocator = root.Transform;
        }
        return root;
    }

    /// <summary>Reads the present level of each of a weapon's parts from the profile.</summary>
    void NoteFittedParts(string weaponID, CraftingWeapon weapon)
    {
        var card = new MetaCard { FID = weaponID };
        foreach (var (type, parts) in weapon.partTypeToCraftingPartsMap)
        {
            GetWeaponPartCard(card, type, out var level, out var basePart);
            var id = basePart?.friendlyID ?? parts.FirstOrDefault()?.FriendlyID();
            weapon.partTypeToCurrentPartMap[type] = id == null ? "" : $"{id}:{level}";
        }
    }
}
