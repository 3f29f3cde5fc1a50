/// <summary>Runs the menus: which screen shows, and how one follows the other.</summary>
public sealed class MenuController : ResourceController<MenuController>
{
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
        // Scenarios have no enemies to spawn yet.
    }
}
