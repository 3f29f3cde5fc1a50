// A request without an answer waits at the head of the queue until it is sent again or given up.
public partial class ServerDataManager
{
    const double SecondsBetweenTries = 1;

    bool hasFailed; // applies to the request at the head of the queue
    double nextTry = double.PositiveInfinity;
    double? silentSince; // when the first unanswered request was sent

    /// <summary>How long the server hasn't answered, in seconds.</summary>
    public double SecondsOfSilence => silentSince is { } since ? Time.RealSinceStart - since : 0;

    /// <summary>Whether the server has answered a probe since the boot began.</summary>
    public bool IsReached { get; private set; }

    /// <summary>Whether the connection is up again, after it was down when a request failed or later.</summary>
    public bool IsBack { get; private set; }

    /// <summary>Whether the failed request can safely be sent twice.</summary>
    public bool MayComeTwice => hasFailed && requestQueue is [{ type: not RequestNames.CreateProfile }, ..];

    /// <summary>Sends the failed request again, with the same number, once the server answers a probe.</summary>
    public void RetryLastRequest()
    {
        if (!hasFailed)
            return; // a new boot has begun in the meantime
        silentSince = null; // restarts the count for the new attempt
        RetryConnectivity();
        SendAgain();
    }

    /// <summary>Tries again after a second, so as not to press a server in trouble.</summary>
    public void RetrySoon() => nextTry = Time.RealSinceStart + SecondsBetweenTries;

    /// <summary>Gives up the failed request, and all that are waiting behind it. False if there is none.</summary>
    public bool FailLastRequest()
    {
        EndSilence();
        if (requestQueue.Count == 0)
            return false;
        SetServerError(ServerErrorType.UserCancel, "");
        ClientDelegateResponse(requestQueue.Pop(0).handler, error: true);
        return true;
    }

    /// <summary>The request stays in flight, so nothing else is sent until it is retried or given up.</summary>
    void ReportFailure(MetaRequest request, ServerErrorType type)
    {
        requestQueue.Insert(0, request with { retry = request.retry + 1 });
        hasFailed = true;
        nextProbe = Math.Min(nextProbe, Time.RealSinceStart + SecondsBetweenTries);
        networkErrorDel?.Invoke(type);
    }

    /// <summary>Doesn't reset the clock, since an answer over a bad connection would make it less accurate.</summary>
    void TryAgain()
    {
        ProbeAgain();
        SendAgain();
    }

    void SendAgain()
    {
        hasFailed = inFlight = IsBack = false;
        nextTry = double.PositiveInfinity;
        sndMsgNonce--;
    }

    void EndSilence()
    {
        hasFailed = IsBack = false;
        nextTry = double.PositiveInfinity;
        silentSince = null;
    }
}
