namespace Vaskel;

/// <summary>Receives an answer's body piece by piece as it arrives. The engine calls it on the main thread.</summary>
public abstract class WebReceiver
{
    /// <summary>How many bytes it can take now. The rest waits for the next frame, and slows the sender.</summary>
    protected internal virtual int Room => int.MaxValue;

    /// <summary>Return false to end the request because no more is wanted.</summary>
    protected internal abstract bool Receive(ReadOnlySpan<byte> piece);

    /// <summary>The whole body has arrived.</summary>
    protected internal virtual void OnComplete() { }
}
