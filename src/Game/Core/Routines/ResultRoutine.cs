using System.Collections;
using System.Runtime.ExceptionServices;

/// <summary>A routine that ends with a result: the first value of exactly this type that it yields.</summary>
public sealed class ResultRoutine<T>
{
    /// <summary>Wait for this, then read <see cref="Value"/>.</summary>
    public Routine? coroutine;

    T returnVal = default!;
    ExceptionDispatchInfo? e;

    /// <summary>Set to end the routine at its next step.</summary>
    public bool Cancel { get; set; }

    /// <summary>Throws the routine's exception if it failed.</summary>
    public T Value
    {
        get
        {
            e?.Throw();
            return returnVal;
        }
    }

    public IEnumerator InternalRoutine(IEnumerator coroutine)
    {
        using var cleanUp = coroutine as IDisposable;
        while (!Cancel && Advance(coroutine))
        {
            if (coroutine.Current?.GetType() == typeof(T))
            {
                returnVal = (T)coroutine.Current;
                yield break;
            }
            yield return coroutine.Current;
        }
    }

    bool Advance(IEnumerator coroutine)
    {
        try
        {
            return coroutine.MoveNext();
        }
        catch (Exception error)
        {
            e = ExceptionDispatchInfo.Capture(error);
            return false;
        }
    }
}
