// Requests that the game does without, because the server has repeatedly refused them.
public partial class ServerDataManager
{
    /// <summary>The game sends these by itself, most of them at each start, and can do without an answer.</summary>
    static readonly HashSet<string> dispensable =
    [
        RequestNames.AssignIIDs,
        RequestNames.CartelChatGetAllQ,
        RequestNames.CartelMemberUpdate,
        RequestNames.GlobalPostBoxQ,
        RequestNames.Offer,
        RequestNames.PostBox,
        RequestNames.PostBoxNumQ,
        RequestNames.PrivateChatGetRoomsQ,
        RequestNames.RegisterNotifications,
        RequestNames.SetClientData,
        RequestNames.SetClientData2,
        RequestNames.UpdateLootDrop,
    ];

    readonly HashSet<string> givenUp = [];

    /// <summary>The type of the request that the server last refused.</summary>
    public string RefusedRequest { get; private set; } = "";

    /// <summary>Stops sending requests like the refused one and counts them as declined, if dispensable.</summary>
    public void GiveUpRefusedRequest()
    {
        if (dispensable.Contains(RefusedRequest) && givenUp.Add(RefusedRequest))
            Log.Warning($"[SDATA] The game goes on without {RefusedRequest}, which the server refuses again and again");
    }

    void Decline(MetaRequest request)
    {
        SetServerError(ServerErrorType.GracefulFail, $"{request.type} was refused before");
        ClientDelegateResponse(request.handler, error: false);
        ClearServerError();
    }
}
