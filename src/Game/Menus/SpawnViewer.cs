/// <summary>Shows characters inside a menu screen.</summary>
public sealed class SpawnViewer : ScriptComponent
{
    readonly List<IGameAssetInstance> spawned = [];

    public void Show(bool state)
    {
        foreach (var instance in spawned)
            instance.GameObject.Active = state;
    }

    /// <summary>Takes away every character that the viewer shows.</summary>
    public void ReleaseItem()
    {
        foreach (var instance in spawned)
            instance.GameObject.Destroy();
        spawned.Clear();
    }
}
