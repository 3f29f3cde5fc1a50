namespace Vaskel;

/// <summary>
/// Something that the graphics device holds for us. It is freed at the next frame after it is disposed of, or after
/// nobody refers to it any more.
/// </summary>
abstract class GpuResource(GraphicsDevice device) : IDisposable
{
    ~GpuResource() => device.Discard(this);

    public GraphicsDevice Device => device;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        device.Discard(this);
    }

    /// <summary>Called once, on the thread that draws.</summary>
    public abstract void Free();
}
