using System.Collections;

namespace Vaskel;

/// <summary>Something that a routine can wait for: it is asked once a frame whether the wait goes on.</summary>
public abstract class CustomYieldInstruction : IEnumerator
{
    public abstract bool keepWaiting { get; }

    public virtual object? Current => null;

    public virtual bool MoveNext() => keepWaiting;

    public virtual void Reset() { }
}
