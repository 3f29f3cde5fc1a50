namespace Ulvar;

/// <summary>The result of work that ends later: success, or failure with an error code.</summary>
public sealed class Promise()
    : PromiseBase(PromiseError.ExceptionInvokingResolveHandler, PromiseError.ExceptionInvokingRejectHandler)
{
    /// <param name="resolver">Starts the work. Gets one function to resolve the promise and one to reject it.</param>
    public Promise(Action<Action, Action<int>> resolver)
        : this() => RunResolver(() => resolver(Resolve, Reject));

    static Promise() => Engine.Ended += static () => UnhandledError = null;

    /// <summary>Raised when an error reaches the end of a chain that ends in <see cref="PromiseBase.Done"/>.</summary>
    public static event EventHandler<ErrorEventArgs>? UnhandledError;

    public static Promise Resolved()
    {
        var promise = new Promise();
        promise.Resolve();
        return promise;
    }

    public static Promise Rejected(int error)
    {
        var promise = new Promise();
        promise.Reject(error);
        return promise;
    }

    /// <summary>Resolves when all promises have, or rejects with the first error.</summary>
    public static Promise All(params IEnumerable<Promise> promises)
    {
        var inputs = promises.ToArray();
        if (inputs.Length == 0)
            return Resolved();
        var result = new Promise();
        var remainingCount = inputs.Length;
        foreach (var input in inputs)
        {
            input
                .Catch(result.RejectIfPending)
                .Then(() =>
                {
                    if (--remainingCount == 0)
                        result.Resolve();
                })
                .Done();
        }
        return result;
    }

    /// <summary>Calls each function when the previous function's promise has resolved.</summary>
    public static Promise Sequence(params IEnumerable<Func<Promise>> functions) =>
        functions.Aggregate(Resolved(), static (running, function) => running.Then(function));

    public void Resolve() => SettleResolved();

    public void Done(Action onResolved, Action<int>? onRejected = null) =>
        Then(onResolved, onRejected).Catch(error => PropagateUnhandledError(this, error));

    /// <summary>The new promise gets the result of the promise that the function returns.</summary>
    public Promise<T> Then<T>(Func<Promise<T>> onResolved, Action<int>? onRejected = null) =>
        Chain(new Promise<T>(), result => onResolved().PassTo(result), onRejected);

    /// <summary>The new promise gets the result of the promise that the function returns.</summary>
    public Promise Then(Func<Promise>? onResolved, Action<int>? onRejected = null) =>
        Chain(new Promise(), result => (onResolved == null ? Resolved() : onResolved()).PassTo(result), onRejected);

    public Promise Then(Action? onResolved, Action<int>? onRejected = null) =>
        Chain(
            new Promise(),
            result =>
            {
                onResolved?.Invoke();
                result.Resolve();
            },
            onRejected
        );

    public Promise ThenAll(Func<IEnumerable<Promise>> chain) => Then(() => All(chain()));

    public Promise<IReadOnlyList<T>> ThenAll<T>(Func<IEnumerable<Promise<T>>> chain) =>
        Then(() => Promise<T>.All(chain()));

    public Promise ThenSequence(Func<IEnumerable<Func<Promise>>> chain) => Then(() => Sequence(chain()));

    /// <summary>Handles an error, which the new promise passes on. A null handler counts as one that throws.</summary>
    public Promise Catch(Action<int> onRejected) =>
        Chain(new Promise(), static result => result.Resolve(), error => onRejected(error));

    internal static void PropagateUnhandledError(object sender, int error) =>
        UnhandledError?.Invoke(sender, new ErrorEventArgs(error));

    internal void PassTo(Promise result) => Attach(result, result.Resolve, result.Reject);

    /// <summary>The code of an error that nobody handled.</summary>
    public sealed class ErrorEventArgs(int error) : EventArgs
    {
        public int Error => error;
    }
}
