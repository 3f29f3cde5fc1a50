/*
 * Takes the reply that AddResponse has left in the received field and turns it into changes to the
 * profile and calls to the request's callbacks. OnFrame calls HandleReceivedMessages last in each
 * frame. It applies the reply's records in order, then reports the outcome, and then corrects the
 * message numbers. After a fatal error, OnFrame calls ErrorFlushRequestQueue instead of sending.
 */
using System.Text.Json;

public partial class ServerDataManager
{
    MetaResponse? received;

    /// <summary>Counts a reply, and returns whether it is the expected one.</summary>
    public bool CheckRecMsgNonce(int msgNonce) => ++recMsgNonce == msgNonce;

    void HandleReceivedMessages()
    {
        if (received is not { } response)
            return;
        received = null;
        HandleAMessage(response);
        // Cleared only now, so callbacks still see this request in RequestsInQueue.
        inFlight = false;
    }

    void HandleAMessage(MetaResponse response)
    {
        var error = ApplyRecords(response);
        if (error)
            RefusedRequest = response.Request.type;
        ClientDelegateResponse(response.Request.handler, error);
        // The error stays set, so the next frames flush the queue.
        if (error)
            return;
        if (serverErrorType == ServerErrorType.GracefulFail)
        {
            // PatchNonce has raised the number; taking it back lets the next request reuse it, so
            // after 7 is refused, 7 is sent again.
            sndMsgNonce--;
            ClearServerError();
        }
        else if (response.Request.quick)
        {
            sndMsgNonce--;
            recMsgNonce--;
        }
    }

    /// <summary>Returns whether the request has failed.</summary>
    bool ApplyRecords(MetaResponse response)
    {
        var failed = false;
        try
        {
            foreach (var line in response.Records)
                failed |= ApplyRecord(new CardMessageResponse(line), response.Request);
            return failed;
        }
        catch (Exception error)
        {
            // Records before the one that threw stay applied; the rest are skipped.
            SetServerError(ServerErrorType.MalformedData, error.Message);
            return true;
        }
    }

    bool ApplyRecord(CardMessageResponse record, MetaRequest request)
    {
        switch (record.CID)
        {
            case MetaMessageResponseID.ResponseError:
                return HandleResponseError(record.Required<MetaUTF8String>("Str"));
            case MetaMessageResponseID.ResponseGeneric:
                request.handler2?.Invoke(record);
                return false;
            default:
                ProfileManager.Instance.HandleMessages(record);
                return false;
        }
    }

    void ErrorFlushRequestQueue()
    {
        var error = serverErrorType;
        // Handlers read the type through GetErrorType, so it is Flush during the call; restoring
        // the fatal one keeps the flush going, one request a frame.
        serverErrorType = ServerErrorType.Flush;
        ClientDelegateResponse(requestQueue.Pop(0).handler, error: true);
        serverErrorType = error;
    }

    /// <summary>If a callback throws, the others are still called, and the queue continues.</summary>
    static void ClientDelegateResponse(ServerResponseDel? del, bool error)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(del))
        {
            try
            {
                callback(error);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    sealed record MetaResponse(MetaRequest Request, JsonElement[] Records);
}
