/// <summary>What became of one request to the server. Whoever made it waits for it, and then acknowledges it.</summary>
public class RequestHandle : UlvarYieldInstruction
{
    readonly Action<RequestHandle>? responseAction;
    bool responseError;

    /// <param name="del">Called once the answer is there and the profile is up to date.</param>
    public RequestHandle(Action<RequestHandle>? del = null)
        : base("RH")
    {
        responseAction = del;
        SetWaiting();
    }

    public void ResponseHandler(bool error)
    {
        ClearWaiting();
        responseError = error;
        responseAction?.Invoke(this);
    }

    /// <summary>Answers whether the request failed.</summary>
    public bool AckResponse() => responseError;
}
