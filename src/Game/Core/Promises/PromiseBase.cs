namespace Ulvar;

/// <summary>
/// The common base of promises with and without a value. A promise settles once, and calls all waiting handlers before
/// the settling call returns. Handlers added later are called at once. Settling a promise again makes it rejected.
/// </summary>
/// <param name="resolveFailure">The error code if a result handler throws.</param>
/// <param name="rejectFailure">The error code if an error handler throws.</param>
public abstract class PromiseBase(PromiseError resolveFailure, PromiseError rejectFailure)
{
    List<Handler>? handlers;
    int rejectError;

    protected PromiseState State { get; private set; }

    public void Reject(int error) =>
        Settle(
            PromiseState.Rejected,
            State == PromiseState.Pending ? error : (int)PromiseError.RejectNonPendingPromise
        );

    /// <summary>Reports any error that reaches the end of the chain.</summary>
    public void Done() =>
        Attach(new Promise(), static () => { }, error => Promise.PropagateUnhandledError(this, error));

    /// <summary>Continues after success and failure alike. Errors aren't passed on.</summary>
    public Promise Finally(Action onComplete) => Settled().Then(onComplete);

    public Promise Finally(Func<Promise> onComplete) => Settled().Then(onComplete);

    public Promise<T> Finally<T>(Func<Promise<T>> onComplete) => Settled().Then(onComplete);

    internal void RejectIfPending(int error)
    {
        if (State == PromiseState.Pending)
            Reject(error);
    }

    protected void SettleResolved()
    {
        if (State == PromiseState.Pending)
            Settle(PromiseState.Resolved, 0);
        else
            Settle(PromiseState.Rejected, (int)PromiseError.ResolveNonPendingPromise);
    }

    protected void RunResolver(Action resolver)
    {
        try
        {
            resolver();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Reject((int)PromiseError.ExceptionResolvingPromise);
        }
    }

    /// <summary>Adds a promise that settles after this one: as the step decides, or with the same error.</summary>
    protected TResult Chain<TResult>(TResult result, Action<TResult> onResolved, Action<int>? onRejected)
        where TResult : PromiseBase
    {
        Attach(
            result,
            () => onResolved(result),
            error =>
            {
                onRejected?.Invoke(error);
                result.Reject(error);
            }
        );
        return result;
    }

    /// <param name="result">Rejected if a handler throws.</param>
    protected void Attach(PromiseBase result, Action onResolved, Action<int> onRejected)
    {
        var handler = new Handler(result, onResolved, onRejected);
        if (State == PromiseState.Pending)
            (handlers ??= []).Add(handler);
        else
            Run(handler);
    }

    Promise Settled()
    {
        var settled = new Promise();
        Attach(settled, settled.Resolve, _ => settled.Resolve());
        return settled;
    }

    void Settle(PromiseState outcome, int error)
    {
        State = outcome;
        rejectError = error;
        var waiting = handlers;
        handlers = null;
        foreach (var handler in waiting ?? [])
            Run(handler);
    }

    void Run(in Handler handler)
    {
        var resolved = State == PromiseState.Resolved;
        try
        {
            if (resolved)
                handler.OnResolved();
            else
                handler.OnRejected(rejectError);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            handler.Result.Reject((int)(resolved ? resolveFailure : rejectFailure));
        }
    }

    readonly record struct Handler(PromiseBase Result, Action OnResolved, Action<int> OnRejected);
}
