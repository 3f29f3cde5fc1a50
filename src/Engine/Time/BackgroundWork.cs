namespace Vaskel;

/// <summary>Work on another thread that a routine can wait for, such as writing large files.</summary>
public sealed class BackgroundWork : EngineOperation
{
    readonly Task work;

    BackgroundWork(Action work) => this.work = Task.Run(work);

    /// <summary>The exception that ended the work; null if there was none.</summary>
    public Exception? Failure => work.Exception?.InnerException;

    public static BackgroundWork Start(Action work) => Engine.Current.Operations.Start(new BackgroundWork(work));

    protected internal override void OnFrame()
    {
        if (IsDue(work))
            Finish(Failure?.Message);
    }
}
