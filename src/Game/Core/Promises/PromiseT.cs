namespace Ulvar;

/// <summary>A value that arrives later, or an error code instead.</summary>
public sealed class Promise<T>()
    : PromiseBase(PromiseError.ExceptionInvokingHandler, PromiseError.ExceptionInvokingHandler)
{
    T resolveValue = default!;

    /// <param name="resolver">Starts the work. Gets one function to resolve the promise and one to reject it.</param>
    public Promise(Action<Action<T>, Action<int>> resolver)
        : this() => RunResolver(() => resolver(Resolve, Reject));

    public static Promise<T> Resolved(T value)
    {
        var promise = new Promise<T>();
        promise.Resolve(value);
        return promise;
    }

    public static Promise<T> Rejected(int error)
    {
        var promise = new Promise<T>();
        promise.Reject(error);
        return promise;
    }

    /// <summary>Resolves with all values, in the promises' order, or rejects with the first error.</summary>
    public static Promise<IReadOnlyList<T>> All(params IEnumerable<Promise<T>> promises)
    {
        var inputs = promises.ToArray();
        var results = new T[inputs.Length];
        if (inputs.Length == 0)
            return Promise<IReadOnlyList<T>>.Resolved(results);
        var result = new Promise<IReadOnlyList<T>>();
        var remainingCount = inputs.Length;
        for (var i = 0; i < inputs.Length; i++)
        {
            var slot = i;
            inputs[i]
                .Catch(result.RejectIfPending)
                .Then(value =>
                {
                    results[slot] = value;
                    if (--remainingCount == 0)
                        result.Resolve(results);
                })
                .Done();
        }
        return result;
    }

    public void Resolve(T value)
    {
        if (State == PromiseState.Pending)
            resolveValue = value;
        SettleResolved();
    }

    public void Done(Action<T> onResolved, Action<int>? onRejected = null) =>
        Then(onResolved, onRejected).Catch(error => Promise.PropagateUnhandledError(this, error));

    /// <summary>The new promise gets the result of the promise that the function returns.</summary>
    public Promise<U> Then<U>(Func<T, Promise<U>> onResolved, Action<int>? onRejected = null) =>
        Chain(new Promise<U>(), result => onResolved(resolveValue).PassTo(result), onRejected);

    /// <summary>The new promise gets the result of the promise that the function returns.</summary>
    public Promise Then(Func<T, Promise>? onResolved, Action<int>? onRejected = null) =>
        Chain(
            new Promise(),
            result => (onResolved == null ? Promise.Resolved() : onResolved(resolveValue)).PassTo(result),
            onRejected
        );

    /// <summary>The new promise resolves with the same value.</summary>
    public Promise<T> Then(Action<T>? onResolved, Action<int>? onRejected = null) =>
        Chain(
            new Promise<T>(),
            result =>
            {
                onResolved?.Invoke(resolveValue);
                result.Resolve(resolveValue);
            },
            onRejected
        );

    /// <summary>The new promise resolves with the function's result for the value.</summary>
    public Promise<U> Then<U>(Func<T, U> transform, Action<int>? onRejected = null) =>
        Chain(new Promise<U>(), result => result.Resolve(transform(resolveValue)), onRejected);

    public Promise<IReadOnlyList<U>> ThenAll<U>(Func<T, IEnumerable<Promise<U>>> chain) =>
        Then(value => Promise<U>.All(chain(value)));

    public Promise ThenAll(Func<T, IEnumerable<Promise>> chain) => Then(value => Promise.All(chain(value)));

    /// <summary>Handles an error, which the new promise passes on. A null handler counts as one that throws.</summary>
    public Promise<T> Catch(Action<int> onRejected) =>
        Chain(new Promise<T>(), result => result.Resolve(resolveValue), error => onRejected(error));

    internal void PassTo(Promise<T> result) => Attach(result, () => result.Resolve(resolveValue), result.Reject);
}
