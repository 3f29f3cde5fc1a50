namespace Vaskel.GameServer;

/// <summary>Moves a profile to another account, by a code that its player reads off one device and types into the other.</summary>
static class TransferRequests
{
    public const int MostWrongCodes = 30; // of one player in an hour

    const int CodeLength = 12;

    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(10);

    public static void GenerateCode(Player player, Request request)
    {
        var code = new MetaTransferCode
        {
            Code = Store.NewCode(CodeLength),
            ValidTill = new ServerTime(request.Now + Lifetime),
        };
        request.Store.SetTransferCode(player.Record, code.Code, code.ValidTill.Time);
        request.Reply.Result(code);
    }

    /// <summary>Shows whose profile it is, before the player decides.</summary>
    public static void VerifyCode(Player player, Request request) =>
        request.Reply.Result(AccountRequests.PublicView(Owner(player, request), request));

    /// <summary>The next login with that account then offers the profile.</summary>
    public static void TransferProfile(Player player, Request request)
    {
        var owner = Owner(player, request);
        request.Store.Link(
            owner,
            LoginRequests.Account(request, 1) ?? throw new Refusal("There is no account to move it to")
        );
        request.Store.RemoveTransferCode(owner);
        request.Reply.Result(new MetaTransferCode { Code = request.Text(0), ValidTill = new ServerTime(request.Now) });
    }

    static PlayerRecord Owner(Player player, Request request)
    {
        var limit = request.Server.WrongCodes;
        limit.RefuseIfUsedUp(player.Record.Id, request.Now);
        if (request.Store.PlayerWithTransferCode(request.Text(0), request.Now) is { } owner)
            return owner;
        limit.Count(player.Record.Id);
        throw Refusal.Graceful("UnknownCode");
    }
}
