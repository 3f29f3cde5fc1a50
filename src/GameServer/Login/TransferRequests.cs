using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Moves a profile to another account, by a code that the player reads off his other device.</summary>
static class TransferRequests
{
    public const int MostWrongCodes = 30; // for one player in an hour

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
        request.Reply.Result(
            AccountRequests.PublicView(Owner(player, request.Arguments<TransferProfile>().Code, request), request)
        );

    /// <summary>The next login with this account then offers the profile.</summary>
    public static void TransferProfile(Player player, Request request)
    {
        var asked = request.Arguments<TransferProfile>();
        var owner = Owner(player, asked.Code, request);
        var account = LoginRequests.Account(asked.Account, asked.Provider);
        request.Store.Link(owner, account ?? throw new Refusal("There is no account to move it to"));
        request.Store.RemoveTransferCode(owner);
        request.Reply.Result(new MetaTransferCode { Code = asked.Code, ValidTill = new ServerTime(request.Now) });
    }

    static PlayerRecord Owner(Player player, string code, Request request)
    {
        var limit = request.Server.WrongCodes;
        if (limit.IsUsedUp(player.Record.Id, request.Now))
            throw Refusal.Graceful("TooManyCodes");
        if (request.Store.PlayerWithTransferCode(code, request.Now) is { } owner)
            return owner;
        limit.Count(player.Record.Id);
        throw Refusal.Graceful("UnknownCode");
    }
}
