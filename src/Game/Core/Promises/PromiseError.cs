namespace Ulvar;

/// <summary>Errors from the promises themselves. Callers reject promises with their own codes, above 0.</summary>
public enum PromiseError
{
    None = 0,
    ExceptionResolvingPromise = -1,
    ExceptionInvokingHandler = -2,
    ExceptionInvokingResolveHandler = -3,
    ExceptionInvokingRejectHandler = -4,
    ResolveNonPendingPromise = -5,
    RejectNonPendingPromise = -6,
}
