// The characters that stand in menus. They are made from the spawns of the session's scenario.
public sealed partial class MenuController
{
    const string PlayerPreset = "player_ui_viewer";
    const string EnemyPreset = "enemy_ui_viewer";

    public List<SpawnViewer> characterViewers0 = [];
    public List<SpawnViewer> characterViewers1 = [];
    public List<SpawnViewer> characterViewers2 = [];

    readonly bool[] characterViewersBusy = new bool[3];

    static ScenarioInstance? ActiveScenario => GameSessionController.Instance.ActiveSession?.ScenarioInstance;

    public List<SpawnViewer>? SpawnViewerCollection(int idx) =>
        idx switch
        {
            0 => characterViewers0,
            1 => characterViewers1,
            2 => characterViewers2,
            _ => null,
        };

    /// <returns>-1 if all are in use.</returns>
    public int AllocateSpawnViewerCollection()
    {
        var free = Array.IndexOf(characterViewersBusy, false);
        if (free >= 0)
            characterViewersBusy[free] = true;
        return free;
    }

    public void ReleaseSpawnViewerCollection(int idx)
    {
        if (SpawnViewerCollection(idx) is not { } viewers)
            return;
        foreach (var viewer in viewers)
        {
            viewer.ReleaseItem();
            viewer.SceneObject.GetBelow<Camera>(includeInactive: true)?.SceneObject.Active = false;
        }
        characterViewersBusy[idx] = false;
    }

    /// <summary>Shows the character that the scenario has for a place in the menus.</summary>
    public void SpawnUICharacter(SpawnViewer spawnViewer, string modeID)
    {
        if (ActiveScenario is not { } scenario || scenario.ScenarioUIData() is not { } data)
            return;
        var spawn = scenario.FindSpawnByMarkupID(data.GetSpawnerForMode(modeID), false, true);
        spawnViewer.SpawnItem(spawn, data.GetOffsetForMode(modeID), data.GetAIOverrideForMode(modeID), "", "");
    }

    /// <summary>Puts a character into a viewer, made like an enemy of the present scenario.</summary>
    /// <param name="aiPreset">How it behaves.</param>
    /// <param name="aiSupplement">Changes to that.</param>
    /// <param name="enemyIDOverride">The enemy definition to take.</param>
    public void SpawnUICharacterExplicit(
        SpawnViewer spawnViewer,
        string aiPreset,
        string aiSupplement,
        string enemyIDOverride,
        Vector3 offset
    )
    {
        var spawn = ActiveScenario?.FindSpawnByMarkupID("", true, true);
        spawnViewer.SpawnItem(spawn, offset, aiPreset, aiSupplement, enemyIDOverride);
    }

    public void SpawnUIPlayer(SpawnViewer spawnViewer, List<string>? overrideIDs) =>
        spawnViewer.SpawnItem(ActiveScenario?.FirstPlayerSpawn(), Vector3.Zero, PlayerPreset, 1, overrideIDs);

    /// <summary>Shows an opponent: the player of another session.</summary>
    public void SpawnUIPlayer(SpawnViewer spawnViewer, GameSession gs, List<string>? overrideIDs) =>
        spawnViewer.SpawnItem(gs.ScenarioInstance?.FirstPlayerSpawn(), Vector3.Zero, EnemyPreset, 1, overrideIDs);

    public void SpawnUIPlayerEditor(SpawnViewer spawnViewer) => SpawnUIPlayer(spawnViewer, ["playerEditor"]);

    public void ReleaseUICharacter(SpawnViewer? spawnViewer) => spawnViewer?.ReleaseItem();
}
