namespace Ulvar;

/// <summary>Why a promise rejects by itself. Those who reject one have codes of their own, above 0.</summary>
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
