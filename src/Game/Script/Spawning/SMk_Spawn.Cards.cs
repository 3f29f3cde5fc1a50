// Whom a spawn creates, and their equipment.
public partial class SMk_Spawn
{
    List<EnemyCard>? resolvedEnemyCards;

    /// <summary>Empty if there is no such deck.</summary>
    public List<EnemyCard> ResolvedEnemyCards() =>
        resolvedEnemyCards ??=
            EnemyManager
                .Instance.GetTokenizedImportEnemyDeck(spawnDeckID, "enemy", 0)
                ?.GetValueOrDefault(spawnCardID)
                ?.ConvertAll(line => new EnemyCard(line))
            ?? [];

    public List<string> GetEnemyIDs() => ResolvedEnemyCards().ConvertAll(card => card.name);

    /// <summary>The enemy to spawn, which is the first in the deck.</summary>
    public string GetEnemyID() => ResolvedEnemyCards().FirstOrDefault()?.name ?? "";

    public List<string> GetEnemyWeaponList() =>
        [.. ResolvedEnemyCards().SelectMany(card => card.weaponIDs).Concat(GetAIOverrideWeaponList()).Distinct()];

    public List<string> GetEnemyEquipmentList() =>
        [.. ResolvedEnemyCards().Select(card => card.equipment).Where(equipment => equipment != "").Distinct()];

    public List<string> GetAIOverrideWeaponList() =>
        GetSpawnPointBrainProperties() is { weaponID: not "" and var weapon } ? [weapon] : [];

    /// <summary>The brain's properties in the behaviour override; null if there are none.</summary>
    public AIAction_SetBrainProperties? GetSpawnPointBrainProperties()
    {
        var properties = new AIAction_SetBrainProperties();
        var terms = aiOverride.Replace("+", "").Split(' ', '#', '\n', '\r');
        if (Array.Find(terms, term => term.Split(':')[0] == properties.ActionTokenName()) is not { } own)
            return null;
        AIBrainManager.Instance.GetCachedActionParameters(own, addToCache: true)![0].SetInstanceParameters(properties);
        return properties;
    }

    /// <summary>The override's line for a kind of enemy, or else that enemy's own behaviour.</summary>
    public string BehaviourFor(string enemyID)
    {
        var label = enemyID + ":";
        return
            Array.Find(
                aiOverride.Split('\n', StringSplitOptions.TrimEntries),
                line => line.StartsWith(label, StringComparison.Ordinal)
            )
                is { } own
            ? own[label.Length..].Trim()
            : AIBrain.AsPreset(EnemyManager.Instance.EnemyDefinition(enemyID)?.aiString ?? "");
    }
}
