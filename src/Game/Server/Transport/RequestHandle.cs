using static ServerDataManager;

/// <summary>The outcome of one request to the server. The caller waits for it, and then acknowledges it.</summary>
public class RequestHandle : UlvarYieldInstruction
{
    readonly Action<RequestHandle>? responseAction;

    /// <param name="del">Called once the answer has arrived and the profile is up to date.</param>
    public RequestHandle(string id, Action<RequestHandle>? del = null)
        : this(id, setWaiting: true, isComplete: false) => responseAction = del;

    public RequestHandle(string id, bool setWaiting, bool isComplete)
        : base("RH")
    {
        RequestID = id;
        ResponseComplete = isComplete;
        if (setWaiting)
            SetWaiting();
    }

    public enum ResponseStatus
    {
        unknown = 0,
        success = 1,
        error = 2,

        /// <summary>An expected refusal; the game carries on.</summary>
        graceful = 3,

        /// <summary>Never sent, since an earlier request has failed.</summary>
        flush = 4,
    }

    public string RequestID { get; }

    public bool ResponseComplete { get; private set; }

    public bool ResponseAcked { get; private set; }

    public ResponseStatus ResponseState { get; private set; }

    public bool ResponseError { get; private set; }

    /// <summary>Whether the server has refused in a way that the game expects, which is no error.</summary>
    public bool ResponseFail { get; private set; }

    public ServerErrorType ErrorType { get; private set; }

    public string ResponseErrorString { get; private set; } = "";

    public DateTime ResponseTime { get; private set; }

    /// <summary>The text of the requested data file.</summary>
    public string ResponseData { get; private set; } = "";

    public static implicit operator string(RequestHandle handle) => handle.RequestID;

    public static implicit operator ServerResponseDel(RequestHandle handle) => handle.ResponseHandler;

    public static ResponseStatus ResolveResponseState(bool error, bool fail, ServerErrorType errorType) =>
        fail ? ResponseStatus.graceful
        : !error ? ResponseStatus.success
        : errorType == ServerErrorType.Flush ? ResponseStatus.flush
        : ResponseStatus.error;

    public ServerResponseDel ServerResponseDelegate() => ResponseHandler;

    public ServerResponseDataFile ServerResponseDelegateDataFile() => ResponseHandlerDataFile;

    public void ResponseHandler(bool error)
    {
        ResponseError = error;
        ErrorType = ServerDataManager.Instance.GetErrorType();
        ResponseErrorString = ServerDataManager.Instance.GetErrorString();
        ResponseFail = ErrorType == ServerErrorType.GracefulFail;
        ResponseState = ResolveResponseState(error, ResponseFail, ErrorType);
        Complete();
    }

    public void ResponseHandlerDataFile(string data)
    {
        ResponseError = ResponseFail = false;
        ResponseData = data;
        Complete();
    }

    /// <summary>Tells the player if the request has failed, and returns whether it has.</summary>
    public bool AckResponse()
    {
        if (!ResponseComplete)
            Log.Error($"[SDATA] {RequestID} has no answer yet, and is acknowledged all the same");
        ResponseAcked = true;
        if (ResponseState == ResponseStatus.error)
            ErrorManager.Instance.OnAckResponse(this);
        return ResponseError;
    }

    public override string ToString() => $"RH : {RequestID} : ACK :{ResponseAcked}";

    void Complete()
    {
        ClearWaiting();
        ResponseComplete = true;
        ResponseTime = WallClock.UtcNow;
        responseAction?.Invoke(this);
    }
}
