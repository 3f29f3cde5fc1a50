using System.Collections.Concurrent;

/// <summary>
/// Has all processors search the meshes of one cast, each mesh by one of them. They wake up and begin while the main
/// thread still aims at the others.
/// </summary>
sealed class SharedWork : IThreadPoolWorkItem
{
    readonly ConcurrentQueue<DRCM> aimed = new();
    MeshCast cast;
    volatile bool isAiming;
    int undone; // meshes that are aimed at and not yet searched
    int called; // helpers that are queued and have not yet come

    /// <summary>Begins a cast at no more than this many meshes.</summary>
    public void Start(in MeshCast cast, int most)
    {
        this.cast = cast;
        isAiming = true;
        var helpers = Math.Min(Environment.ProcessorCount, most) - 1;
        // Those of earlier casts count, or they would pile up while the pool is busy with other things.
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

    /// <summary>A helper that comes too late finds nothing to do, or takes part in the next cast.</summary>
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
