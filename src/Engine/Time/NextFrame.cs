namespace Vaskel;

/// <summary>Runs an action at the beginning of the next frame, as the answer of an outside service would.</summary>
sealed class NextFrame(Action action) : EngineOperation
{
    public static void Run(Action action) => Engine.Current.Operations.Start(new NextFrame(action));

    protected internal override void OnFrame()
    {
        Finish();
        action();
    }
}
