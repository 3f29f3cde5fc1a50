/// <summary>Shares one step of a cast out among the processors, a mesh at a time.</summary>
sealed class SharedWork : IThreadPoolWorkItem
{
    readonly List<DRCM> meshes = [];
    readonly ManualResetEventSlim finished = new();
    Action<DRCM> step = static _ => { };

    // Meshes that nobody has taken yet, and those that aren't done. A helper that comes late finds none left, or
    // already takes part in the next cast.
    int untaken;
    int undone;

    /// <summary>Takes the step for every mesh that is still in the cast, and returns when all are done.</summary>
    public void Run(List<DRCM> candidates, Action<DRCM> step)
    {
        meshes.Clear();
        foreach (var mesh in candidates)
        {
            if (mesh.Alive() && mesh.ToProcess)
                meshes.Add(mesh);
        }
        if (meshes.Count == 0)
            return;
        this.step = step;
        finished.Reset();
        undone = meshes.Count;
        Volatile.Write(ref untaken, meshes.Count);
        var helpers = Math.Min(Environment.ProcessorCount, meshes.Count) - 1;
        for (var i = 0; i < helpers; i++)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        Execute();
        finished.Wait();
    }

    public void Execute()
    {
        int mesh;
        while ((mesh = Interlocked.Decrement(ref untaken)) >= 0)
        {
            Take(meshes[mesh]);
            if (Interlocked.Decrement(ref undone) == 0)
                finished.Set();
        }
    }

    void Take(DRCM mesh)
    {
        try
        {
            step(mesh);
        }
        catch (Exception error)
        {
            mesh.ToProcess = false;
            Log.Exception(error, mesh);
        }
    }
}
