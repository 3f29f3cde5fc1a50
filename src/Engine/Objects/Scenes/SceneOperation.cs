namespace Vaskel;

/// <summary>The loading or unloading of a scene.</summary>
public sealed class SceneOperation : EngineOperation
{
    readonly Func<Scene?> work;
    readonly Action<Scene?> announce;

    internal SceneOperation(Func<Scene?> work, Action<Scene?> announce)
    {
        this.work = work;
        this.announce = announce;
    }

    /// <summary>None until it is done, and if it failed.</summary>
    public Scene? Scene { get; private set; }

    protected internal override void OnFrame()
    {
        Scene = work();
        Finish(Scene == null ? "There is no such scene, or it can't be read" : null);
        announce(Scene);
    }
}
