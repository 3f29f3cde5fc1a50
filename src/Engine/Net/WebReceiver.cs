namespace Vaskel;

/// <summary>Takes the body of an answer piece by piece while it arrives. The engine calls it on the main thread.</summary>
public abstract class WebReceiver
{
    /// <summary>How many bytes it can take now. What is more waits for the next frame, and holds up the sender.</summary>
    protected internal virtual int Room => int.MaxValue;

    /// <summary>False ends the request: no more is wanted.</summary>
    protected internal abstract bool Receive(ReadOnlySpan<byte> piece);

    /// <summary>The whole body has arrived.</summary>
    protected internal virtual void OnComplete() { }
}
