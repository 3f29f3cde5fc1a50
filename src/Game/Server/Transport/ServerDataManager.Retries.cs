// A request without an answer waits at the head of the queue until it is sent again or given up.
public partial class ServerDataManager
{
    const double SecondsBetweenTries = 1;

    bool hasFailed; // the request at the head of the queue
    double nextTry = double.PositiveInfinity;
    double? silentSince; // when the first request was sent that has no answer yet

    /// <summary>How long the server has left the game without an answer.</summary>
    public double SecondsOfSilence => silentSince is { } since ? Time.RealSinceStart - since : 0;

    /// <summary>The server has answered a probe since the boot began.</summary>
    public bool IsReached { get; private set; }

    /// <summary>The line was down when a request failed, or afterwards, and is up again.</summary>
    public bool IsBack { get; private set; }

    /// <summary>Whether the server notices that the failed request comes twice, or doesn't mind.</summary>
    public bool MayComeTwice => hasFailed && requestQueue is [{ type: not RequestNames.CreateProfile }, ..];

    /// <summary>Sends the failed request again, under the same number, once the server answers a probe.</summary>
    public void RetryLastRequest()
    {
        if (!hasFailed)
            return; // a boot has begun since
        silentSince = null; // whoever has asked for another try gets a whole one
        RetryConnectivity();
        SendAgain();
    }

    /// <summary>The same in a second, so that a server in trouble isn't asked at once.</summary>
    public void RetrySoon() => nextTry = Time.RealSinceStart + SecondsBetweenTries;

    /// <summary>Gives up the failed request, and with it all behind it. False if there is none.</summary>
    public bool FailLastRequest()
    {
        EndSilence();
        if (requestQueue.Count == 0)
            return false;
        SetServerError(ServerErrorType.UserCancel, "");
        ClientDelegateResponse(requestQueue.Pop(0).handler, error: true);
        return true;
    }

    /// <summary>The request stays in flight, so nothing else is sent until it has been decided what becomes of it.</summary>
    void ReportFailure(MetaRequest request, ServerErrorType type)
    {
        requestQueue.Insert(0, request with { retry = request.retry + 1 });
        hasFailed = true;
        nextProbe = Math.Min(nextProbe, Time.RealSinceStart + SecondsBetweenTries);
        networkErrorDel?.Invoke(type);
    }

    /// <summary>The clock stays as it is: an answer over a bad line would set it worse.</summary>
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
