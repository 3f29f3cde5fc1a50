// Characters that menus show, each under the name of the menu that shows it.
public sealed partial class GameAssetManager
{
    // A character is spawned as one of these enemies. Its skins come from the factories at the same index.
    static readonly string[] enemyProxyIDs = ["uiProxy0", "uiProxy1", "uiProxy2", "uiProxy3"];
    static readonly string[] enemyProxyFactoryPrefixes = ["SE0:", "SE1:", "SE2:", "SE3:"];

    readonly Dictionary<string, ManagedCharacterContext> managedCharacterContexts = [];
    readonly UlvarYieldInstruction emptyYieldInstruction = new("Empty");

    /// <summary>Loads a character, and releases any earlier one with the same name.</summary>
    /// <param name="weaponID">Empty for no weapon.</param>
    /// <param name="animID">The character's animation set; empty for the default.</param>
    /// <param name="isPlayer">Whether the weapon is the player's, with all that he has fitted to it.</param>
    public UlvarYieldInstruction LoadManagedCharacter(
        string ctxID,
        string[] skinParts,
        string weaponID,
        string animID,
        bool isPlayer = false
    )
    {
        var character = new ManagedCharacterContext(this, AllocateEnemyProxy(), skinParts, weaponID, animID, isPlayer);
        ReleaseManagedCharacter(ctxID);
        managedCharacterContexts.Add(ctxID, character);
        return character;
    }

    /// <summary>Shows a loaded character.</summary>
    /// <param name="offset">No effect: all characters stand at the same place in their viewers.</param>
    public void SpawnManagedCharacter(string ctxID, SpawnViewer sv, Vector3 offset) =>
        managedCharacterContexts[ctxID].Spawn(sv);

    public void ShowManagedCharacter(string ctxID, bool state) =>
        managedCharacterContexts.GetValueOrDefault(ctxID)?.Show(state);

    /// <summary>Removes a character and returns what to wait for. The name is free at once.</summary>
    public UlvarYieldInstruction ReleaseManagedCharacter(string ctxID) =>
        managedCharacterContexts.Remove(ctxID, out var character) ? character.Release() : emptyYieldInstruction;

    /// <summary>The first enemy that no character uses; the very first if all are in use.</summary>
    string AllocateEnemyProxy() =>
        enemyProxyIDs.Except(managedCharacterContexts.Values.Select(static c => c.EnemyProxy)).FirstOrDefault()
        ?? enemyProxyIDs[0];
}
