namespace Vaskel;

/// <summary>
/// Something that the graphics device holds for us. It is freed in the frame after it is disposed of, or after the last
/// reference to it is gone.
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
