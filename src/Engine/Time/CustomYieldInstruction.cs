using System.Collections;

namespace Vaskel;

/// <summary>Something that a routine can wait for. It is asked once a frame whether to keep waiting.</summary>
public abstract class CustomYieldInstruction : IEnumerator
{
    public abstract bool keepWaiting { get; }

    public virtual object? Current => null;

    public virtual bool MoveNext() => keepWaiting;

    public virtual void Reset() { }
}
