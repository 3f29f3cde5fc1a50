/// <summary>Has all processors search the meshes of one cast, each mesh by one of them.</summary>
sealed class SharedWork : IThreadPoolWorkItem
{
    readonly List<DRCM> meshes = [];
    readonly ManualResetEventSlim finished = new();
    MeshCast cast;

    // Meshes that nobody has taken yet, and those that aren't done. A helper that comes too late finds none left, or
    // takes part in the next cast.
    int untaken;
    int undone;

    /// <summary>Searches those meshes that are still in the cast, and returns when all are done.</summary>
    public void Run(in MeshCast cast, List<DRCM> candidates)
    {
        this.cast = cast;
        meshes.Clear();
        foreach (var mesh in candidates)
        {
            if (mesh.Alive() && mesh.ToProcess)
                meshes.Add(mesh);
        }
        if (meshes.Count == 0)
            return;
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
            Search(meshes[mesh]);
            if (Interlocked.Decrement(ref undone) == 0)
                finished.Set();
        }
    }

    void Search(DRCM mesh)
    {
        try
        {
            cast.Search(mesh);
        }
        catch (Exception error)
        {
            mesh.ToProcess = false;
            Log.Exception(error, mesh);
        }
    }
}
