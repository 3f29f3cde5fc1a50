namespace Vaskel;

/// <summary>Loads or unloads a scene.</summary>
public sealed class SceneOperation : EngineOperation
{
    readonly Func<Scene?> work;
    readonly Action<Scene?> announce;

    internal SceneOperation(Func<Scene?> work, Action<Scene?> announce)
    {
        this.work = work;
        this.announce = announce;
    }

    /// <summary>Null until the operation is done, and if it failed.</summary>
    public Scene? Scene { get; private set; }

    protected internal override void OnFrame()
    {
        Scene = work();
        Finish(Scene == null ? "There is no such scene, or it can't be read" : null);
        announce(Scene);
    }
}
