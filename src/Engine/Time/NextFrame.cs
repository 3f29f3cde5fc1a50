namespace Vaskel;

/// <summary>Runs an action at the beginning of the next frame, when an outside service would answer.</summary>
sealed class NextFrame(Action action) : EngineOperation
{
    public static void Run(Action action) => Engine.Current.Operations.Start(new NextFrame(action));

    protected internal override void OnFrame()
    {
        Finish();
        action();
    }
}
