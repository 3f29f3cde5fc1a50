// What the game does without, since the server has refused it again and again.
public partial class ServerDataManager
{
    /// <summary>The game asks for these by itself, most of them at each start, and can go on without an answer.</summary>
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

    /// <summary>The type of the request that the server has refused last.</summary>
    public string RefusedRequest { get; private set; } = "";

    /// <summary>From now on, requests like the refused one count as declined and aren't sent, if the game can do without.</summary>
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
