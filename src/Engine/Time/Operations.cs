namespace Vaskel;

public enum LoadingPriority
{
    Normal,

    /// <summary>Frames wait for the files that are being read, so that loading ends sooner.</summary>
    High,
}

/// <summary>The operations that are under way, in the order in which they began.</summary>
public sealed class Operations
{
    readonly List<EngineOperation> running = [];

    public LoadingPriority Priority { get; set; }

    public T Start<T>(T operation)
        where T : EngineOperation
    {
        running.Add(operation);
        return operation;
    }

    /// <summary>What starts meanwhile waits for the next frame.</summary>
    internal void RunFrame()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                running[i].OnFrame();
            }
            catch (Exception error)
            {
                Log.Exception(error);
                if (!running[i].Done)
                    running[i].Finish(error.Message);
            }
        }
        running.RemoveAll(static operation => operation.Done);
    }
}
