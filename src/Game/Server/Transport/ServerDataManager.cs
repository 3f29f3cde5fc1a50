using System.Collections;
using System.Security.Cryptography;
using System.Text.Json;

/// <summary>Sends the game's requests to its server, one at a time and in order, and handles the answers.</summary>
public sealed partial class ServerDataManager : MonoSingletonAuto<ServerDataManager>
{
    const int ShortestPost = 256; // encrypted bytes; shorter requests are sent in the address
    const int LargestReply = 32 << 20;

    /// <summary>Requests that are waiting to be sent, in order.</summary>
    public readonly List<MetaRequest> requestQueue = [];

    readonly List<WebRequest> transfers = [];
    bool inFlight; // from sending until the reply is handled, or the request is retried or given up
    int sndMsgNonce;
    int recMsgNonce;
    ServerResponseNetworkError? networkErrorDel;

    public delegate void ServerResponseDel(bool error);

    public delegate void ProfileResponseDel(CardMessageResponse dataLine);

    public delegate void ServerResponseNetworkError(ServerErrorType errorType);

    static int RequestTimeout => BootTweaks.BootTweakData.requestTimeout;

    public override void OnCreate()
    {
        Initialise();
        Engine.Current.IsUnfinished = () => RequestsInQueue() > 0 && !ServerErrorFatal();
    }

    /// <summary>Forgets all requests, including the current one, and every error.</summary>
    public void Initialise()
    {
        AbortTransfers();
        requestQueue.Clear();
        received = null;
        inFlight = IsReached = false;
        EndSilence();
        RetryConnectivity();
        ClearServerError();
    }

    /// <param name="del">Called once, when the request has been answered or has failed.</param>
    /// <param name="del2">Called before <paramref name="del"/>, with each result in the reply.</param>
    public void AddMessage(
        string type,
        CardMessageRequest cm,
        ServerResponseDel? del,
        ProfileResponseDel? del2 = null
    ) => requestQueue.Add(new MetaRequest(type, ToJson(cm), quick: false, del, del2));

    /// <summary>For a request that doesn't use up a number, so that the server may receive it twice.</summary>
    public void AddMessageQuick(
        string type,
        CardMessageRequest cm,
        ServerResponseDel? del,
        ProfileResponseDel? del2 = null
    ) => requestQueue.Add(new MetaRequest(type, ToJson(cm), quick: true, del, del2));

    public bool LastRequestCleared() => !inFlight;

    public bool SafeToSend() => !inFlight && !ServerErrorFatal() && metaConnectivity != MetaConnectivity.Undefined;

    /// <summary>Includes the current request.</summary>
    public int RequestsInQueue() => requestQueue.Count + (inFlight ? 1 : 0);

    public void SetMsgNonce(int value) => sndMsgNonce = recMsgNonce = value;

    /// <param name="del">Called for each failed exchange. Has to either retry or give up.</param>
    public void RegisterNetworkErrorDel(ServerResponseNetworkError del) => networkErrorDel = del;

    protected override void OnFrame()
    {
        if (Time.RealSinceStart >= nextTry)
            TryAgain();
        TestConnectivity();
        if (requestQueue.Count > 0 && SafeToSend())
            SendOrDecline(requestQueue.Pop(0));
        else if (requestQueue.Count > 0 && ServerErrorFatal())
            ErrorFlushRequestQueue();
        HandleReceivedMessages();
    }

    protected override void OnDestroyed()
    {
        AbortTransfers();
        base.OnDestroyed();
    }

    void SendOrDecline(MetaRequest request)
    {
        if (givenUp.Contains(request.type))
            Decline(request);
        else
            StartCoroutine(Exchange(request));
    }

    static string ToJson(CardMessageRequest cm) => UlvarJson.ToJson(cm, UlvarJson.JsonLib.MapperJson);

    IEnumerator Exchange(MetaRequest request)
    {
        inFlight = true;
        silentSince ??= Time.RealSinceStart;
        var text = PatchNonce(request);
        if (metaConnectivity != MetaConnectivity.OK)
        {
            var isPortal = metaConnectivity == MetaConnectivity.Wrong;
            ReportFailure(request, isPortal ? ServerErrorType.Portal : ServerErrorType.NoConnection);
            yield break;
        }
        var deadline = Time.RealSinceStart + RequestTimeout;
        var transfer = Start(TransferOf(request.type, Settings.Protocol.SealRequest(text)));
        foreach (var frame in UntilDone(transfer, deadline))
            yield return frame;
        if (transfer.Bytes.Length == 0 || !AddResponse(transfer.Bytes, request))
            ReportFailure(request, ServerErrorType.NetworkError);
    }

    string PatchNonce(MetaRequest request)
    {
        var tenths = (long)((ProfileManager.Instance.GetServerTime() - DateTime.UnixEpoch).TotalSeconds * 10);
        return request
            .cardMessage.Replace($"\"n\":{CardMessageRequest.Placeholder}", $"\"n\":{sndMsgNonce++}")
            .Replace($"\"r\":{CardMessageRequest.Placeholder}", $"\"r\":{request.retry}")
            .Replace($"\"t\":{CardMessageRequest.Placeholder}", $"\"t\":{tenths}");
    }

    static WebRequest TransferOf(string type, byte[] sealedRequest)
    {
        var encrypted = sealedRequest.AsSpan(Protocol.MacLength);
        if (encrypted.Length >= ShortestPost)
            return WebRequest.Post($"{ServerUrl}{type}/", "HB", sealedRequest, RequestTimeout);
        var mac = sealedRequest.AsSpan(0, Protocol.MacLength);
        return WebRequest.Get($"{ServerUrl}{type}/?Q={InQuery(encrypted)}&H={InQuery(mac)}", RequestTimeout);

        static string InQuery(ReadOnlySpan<byte> bytes) => Uri.EscapeDataString(Protocol.Base64Convert(bytes));
    }

    WebRequest Start(WebRequest transfer)
    {
        transfers.RemoveAll(static earlier => earlier.Done);
        transfers.Add(transfer);
        transfer.LargestAnswer = LargestReply;
        return transfer.Send();
    }

    /// <summary>Aborts the transfer at the deadline.</summary>
    static IEnumerable UntilDone(WebRequest transfer, double deadline)
    {
        while (!transfer.Done && Time.RealSinceStart <= deadline)
            yield return null;
        if (!transfer.Done)
            yield return null; // an alert may have blocked the game while the answer arrived
        transfer.Abort();
    }

    void AbortTransfers()
    {
        StopRoutines();
        transfers.ForEach(static transfer => transfer.Abort());
        transfers.Clear();
    }

    bool AddResponse(byte[] body, MetaRequest request)
    {
        try
        {
            var records = JsonSerializer.Deserialize<JsonElement[]>(Settings.Protocol.OpenReply(body));
            received = new MetaResponse(request, records ?? throw new JsonException("The reply is null"));
            EndSilence();
            return true;
        }
        catch (Exception error) when (error is CryptographicException or InvalidDataException or JsonException)
        {
            Log.Warning($"[SDATA] The reply to {request.type} is refused: {error.Message}");
            return false;
        }
    }

    /// <param name="cardMessage">The request as JSON.</param>
    public sealed record MetaRequest(
        string type,
        string cardMessage,
        bool quick,
        ServerResponseDel? handler,
        ProfileResponseDel? handler2,
        int retry = 0
    );
}
