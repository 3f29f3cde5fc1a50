// Characters that menus show, each under the name of whoever shows it.
public sealed partial class GameAssetManager
{
    // A character is spawned as one of these enemies, whose skins come from the factories of the same place.
    static readonly string[] enemyProxyIDs = ["uiProxy0", "uiProxy1", "uiProxy2", "uiProxy3"];
    static readonly string[] enemyProxyFactoryPrefixes = ["SE0:", "SE1:", "SE2:", "SE3:"];

    readonly Dictionary<string, ManagedCharacterContext> managedCharacterContexts = [];
    readonly UlvarYieldInstruction emptyYieldInstruction = new("Empty");

    /// <summary>Loads a character. One that still has the name is released.</summary>
    /// <param name="weaponID">Empty for none.</param>
    /// <param name="animID">The set of its animations; empty for the usual one.</param>
    public UlvarYieldInstruction LoadManagedCharacter(string ctxID, string[] skinParts, string weaponID, string animID)
    {
        var character = new ManagedCharacterContext(this, AllocateEnemyProxy(), skinParts, weaponID, animID);
        ReleaseManagedCharacter(ctxID);
        managedCharacterContexts.Add(ctxID, character);
        return character;
    }

    /// <summary>Shows a loaded character.</summary>
    /// <param name="offset">Without effect: all characters stand at the same place of their viewers.</param>
    public void SpawnManagedCharacter(string ctxID, SpawnViewer sv, Vector3 offset) =>
        managedCharacterContexts[ctxID].Spawn(sv);

    public void ShowManagedCharacter(string ctxID, bool state) =>
        managedCharacterContexts.GetValueOrDefault(ctxID)?.Show(state);

    /// <summary>Takes a character away, and answers what to wait for. The name is free at once.</summary>
    public UlvarYieldInstruction ReleaseManagedCharacter(string ctxID) =>
        managedCharacterContexts.Remove(ctxID, out var character) ? character.Release() : emptyYieldInstruction;

    /// <summary>The first enemy that no character uses; the first of all if there is none.</summary>
    string AllocateEnemyProxy() =>
        enemyProxyIDs.Except(managedCharacterContexts.Values.Select(static c => c.EnemyProxy)).FirstOrDefault()
        ?? enemyProxyIDs[0];
}
