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
    int undone;

    /// <summary>Begins a cast at no more than this many meshes.</summary>
    public void Start(in MeshCast cast, int most)
    {
        this.cast = cast;
        isAiming = true;
        var helpers = Math.Min(Environment.ProcessorCount, most) - 1;
        for (var i = 0; i < helpers; i++)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    public void Add(DRCM mesh)
    {
        Try(mesh, static (mesh, cast) => cast.Aim(mesh));
        if (!mesh.ToProcess)
            return;
        Interlocked.Increment(ref undone);
        aimed.Enqueue(mesh);
    }

    /// <summary>Returns when all meshes have been searched.</summary>
    public void Finish()
    {
        isAiming = false;
        Execute();
        for (var wait = new SpinWait(); Volatile.Read(ref undone) > 0; )
            wait.SpinOnce(sleep1Threshold: -1);
    }

    /// <summary>A helper that comes too late finds nothing to do, or takes part in the next cast.</summary>
    public void Execute()
    {
        for (var wait = new SpinWait(); ; )
        {
            if (aimed.TryDequeue(out var mesh))
            {
                Try(mesh, static (mesh, cast) => cast.Search(mesh));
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

    void Try(DRCM mesh, Action<DRCM, MeshCast> step)
    {
        try
        {
            step(mesh, cast);
        }
        catch (Exception error)
        {
            mesh.ToProcess = false;
            Log.Exception(error, mesh);
        }
    }
}
