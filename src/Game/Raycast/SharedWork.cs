using System.Collections.Concurrent;

/// <summary>
/// Spreads the search of a cast's meshes over all processors, one mesh each. They start while the main thread is still
/// aiming at the other meshes.
/// </summary>
sealed class SharedWork : IThreadPoolWorkItem
{
    readonly ConcurrentQueue<DRCM> aimed = new();
    MeshCast cast;
    volatile bool isAiming;
    int undone; // meshes aimed at but not yet searched
    int called; // helpers queued but not yet started

    /// <summary>Begins a cast at up to this many meshes.</summary>
    public void Start(in MeshCast cast, int most)
    {
        this.cast = cast;
        isAiming = true;
        var helpers = Math.Min(Environment.ProcessorCount, most) - 1;
        // Counts helpers of earlier casts, which would otherwise pile up while the thread pool is busy.
        for (var i = Volatile.Read(ref called); i < helpers; i++)
        {
            Interlocked.Increment(ref called);
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }
    }

    public void Add(DRCM mesh)
    {
        mesh.Try(static (mesh, cast) => cast.Aim(mesh), cast);
        if (!mesh.ToProcess)
            return;
        Interlocked.Increment(ref undone);
        aimed.Enqueue(mesh);
    }

    /// <summary>Returns when all meshes have been searched.</summary>
    public void Finish()
    {
        isAiming = false;
        SearchAimed();
        for (var wait = new SpinWait(); Volatile.Read(ref undone) > 0; )
            wait.SpinOnce(sleep1Threshold: -1);
    }

    /// <summary>A helper that starts too late finds nothing to do, or joins the next cast.</summary>
    public void Execute()
    {
        Interlocked.Decrement(ref called);
        SearchAimed();
    }

    void SearchAimed()
    {
        for (var wait = new SpinWait(); ; )
        {
            if (aimed.TryDequeue(out var mesh))
            {
                mesh.Try(static (mesh, cast) => cast.Search(mesh), cast);
                Interlocked.Decrement(ref undone);
            }
            else if (isAiming)
            {
                wait.SpinOnce(sleep1Threshold: -1);
            }
            else
            {
                return;
            }
        }
    }
}
