namespace Vaskel;

/// <summary>Engine work that ends in a later frame. A routine that yields it continues when it is done.</summary>
public abstract class EngineOperation : CustomYieldInstruction
{
    public bool Done { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; protected set; }

    /// <summary>Why it failed; null if it hasn't.</summary>
    public string? Error { get; private set; }

    public override bool keepWaiting => !Done;

    /// <summary>Called at the beginning of each frame after the one that started it, until it is done.</summary>
    protected internal abstract void OnFrame();

    protected internal void Finish(string? error = null)
    {
        Error = error;
        Progress = 1;
        Done = true;
    }

    /// <summary>
    /// Whether background work has ended. An engine that is stepped without a clock waits for it instead, so that every
    /// run takes the same frames.
    /// </summary>
    protected static bool IsDue(Task work)
    {
        if (Time.RealClock == null || Engine.Current.Operations.Priority == LoadingPriority.High)
            Task.WaitAny(work); // unlike Wait, leaves exceptions to whoever asks for the result
        return work.IsCompleted;
    }
}
