using static ProfileManager.ProfilePermutationEnum;

namespace Vaskel.GameServer;

/// <summary>Lets games in: to a new profile, or to one whose secret or account they know.</summary>
static class LoginRequests
{
    const int Recovered = 0;
    const int Created = 1;
    const int AccountInLogin = 4; // among the texts
    const int LongestName = 256;

    public static void Connect(Request request)
    {
        if (request.Store.MaintenanceEnd is { } end && (end.Length == 0 || new ServerTime(end).Time > request.Now))
            throw new Refusal(end, ServerErrorType.ServerMaintenance);
        if (request.Tables.Files.Frame(ProfileManager.CreateTweakFileName(request.Text(0))) == null)
            throw new Refusal(request.Consts.appUpdateURL, ServerErrorType.ForcedUpdate);
    }

    /// <summary>Sent again, it makes another one: nothing in it proves that it comes from the same player.</summary>
    public static void CreateProfile(Request request)
    {
        Connect(request);
        var account = Account(request, AccountInLogin);
        var known = account == null ? null : request.Store.PlayerWithAccount(account);
        var player = known ?? AddPlayer(request, account);
        request.Reply.Result(
            [player.Id, OpenSession(player, request), request.Store.AddSecret(player), player.PublicId],
            Session.FirstRequest,
            known == null ? Created : Recovered
        );
    }

    public static void LogIn(Request request)
    {
        Connect(request);
        var player = Authenticate(request);
        var account = Account(request, AccountInLogin);
        var link = SettleLink(player, account, request.Store);
        ServerErrorType? conflict = link switch
        {
            AuthAccountNotLinkedProfLinked => ServerErrorType.ProfileError4,
            AuthAccountLinkedProfNotLinked => ServerErrorType.ProfileError5,
            AuthAccountLinkedProfLinkedToOther => ServerErrorType.ProfileError7,
            _ => null,
        };
        if (conflict != null)
            throw new Refusal("", conflict.Value);
        request.Reply.Result([OpenSession(player, request), player.PublicId], Session.FirstRequest, (int)link);
    }

    /// <summary>The player has signed in to an account while playing.</summary>
    public static void QueryLink(Player player, Request request) =>
        request.Reply.Result([], (int)SettleLink(player.Record, Account(request, 0), request.Store));

    public static void RefuseIfBlocked(PlayerRecord player, DateTime now)
    {
        if (player.Notes.BlockedUntil?.Time is { } end && end > now)
            throw new Refusal($"{player.PublicId}:{ServerTime.TextOf(end)}", ServerErrorType.ProfileBlocked);
    }

    /// <summary>
    /// The account and its provider as one text; none if the player isn't signed in. Whoever names an account gets its
    /// profile, so one that could be guessed is refused.
    /// </summary>
    public static string? Account(Request request, int index)
    {
        const int Shortest = 32;
        const int FewestDifferentCharacters = 8;
        var account = request.Text(index, LongestName);
        if (account.Length == 0)
            return null;
        Refusal.Unless(
            account.Length >= Shortest && account.Distinct().Count() >= FewestDifferentCharacters,
            "The account is too easy to guess"
        );
        return $"{request.Text(index + 1, LongestName)}:{account}";
    }

    static PlayerRecord Authenticate(Request request)
    {
        // Nobody guesses 128 bits, and a limit would also keep out those who share the address of one who tries.
        var player =
            request.Store.PlayerWithId(request.Identity) ?? throw new Refusal("", ServerErrorType.ForceNewProfile);
        Refusal.Unless(request.Store.IsSecretOf(player, request.Id(0)), "Wrong secret");
        return player;
    }

    static PlayerRecord AddPlayer(Request request, string? account)
    {
        var limit = request.Server.NewProfiles;
        limit.RefuseIfUsedUp(request.Sender, request.Now);
        var player = NewPlayer.Create(request, country: request.Text(3, LongestName));
        if (account != null)
            request.Store.Link(player, account);
        limit.Count(request.Sender);
        return player;
    }

    /// <summary>Links an account and a profile that are both free.</summary>
    static ProfileManager.ProfilePermutationEnum SettleLink(PlayerRecord player, string? account, Store store)
    {
        if (account == null)
            return player.IsLinked ? NoAuthAccountProfLinked : NoAuthAccountProfNotLinked;
        if (store.PlayerWithAccount(account) is { } owner)
        {
            return owner.Id == player.Id ? AuthAccountLinkedToThisProf
                : player.IsLinked ? AuthAccountLinkedProfLinkedToOther
                : AuthAccountLinkedProfNotLinked;
        }
        if (player.IsLinked)
            return AuthAccountNotLinkedProfLinked;
        store.Link(player, account);
        return AuthAccountJustLinkedToThisProf;
    }

    static string OpenSession(PlayerRecord player, Request request)
    {
        RefuseIfBlocked(player, request.Now);
        if (request.Number(0) != request.Consts.tweakVersion)
            throw new Refusal("", ServerErrorType.DataUpdate);
        Refusal.Unless(request.BootMark.Length <= LongestName, "Not a request");
        return request.Store.OpenSession(
            player,
            request.BootMark,
            request.Tables.Files.Version,
            hotVersion: request.Number(1)
        );
    }
}
