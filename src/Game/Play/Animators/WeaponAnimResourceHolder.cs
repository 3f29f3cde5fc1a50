/// <summary>A movement of a weapon's parts under a name, such as "STND_SA_BOLTACTION".</summary>
public sealed class WeaponAnimKeyValuePair
{
    public string key = "";
    public WeaponAnimRoot? value;
}

/// <summary>Holds the movements of weapon parts, by name.</summary>
public sealed class WeaponAnimResourceHolder : MonoSingleton<WeaponAnimResourceHolder>
{
    public List<WeaponAnimKeyValuePair> weaponAnimRootData = [];

    /// <summary>Keyed by name in upper case.</summary>
    public Dictionary<string, WeaponAnimRoot> WeaponAnimRootMap => field ??= BuildMap();

    /// <param name="key">In upper case.</param>
    public WeaponAnimRoot? WeaponAnimRoot(string key) => WeaponAnimRootMap.GetValueOrDefault(key);

    Dictionary<string, WeaponAnimRoot> BuildMap()
    {
        var map = new Dictionary<string, WeaponAnimRoot>();
        foreach (var entry in weaponAnimRootData)
        {
            if (entry.value != null)
                map[entry.key.ToUpperInvariant()] = entry.value;
        }
        return map;
    }
}
