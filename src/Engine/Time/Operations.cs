namespace Vaskel;

public enum LoadingPriority
{
    Normal,

    /// <summary>Frames wait for files that are being read, so that loading ends sooner.</summary>
    High,
}

/// <summary>The running operations, in the order in which they began.</summary>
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

    /// <summary>Operations that start during this wait for the next frame.</summary>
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
