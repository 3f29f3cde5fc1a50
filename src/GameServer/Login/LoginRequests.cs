/*
 * Decides whether a game may come in and gives it a session. Every request that names a version
 * first passes RefuseUnlessServed. CreateProfile then finds a profile by its account or makes one,
 * while LogIn demands the id and secret of an existing profile and settles its link to the
 * account. Both end in OpenSession, which can still refuse. Nothing is kept here between requests:
 * players, links and sessions are in the store, the limits in the server.
 */
using static ProfileManager.ProfilePermutationEnum;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Lets games in: to a new profile, or to one whose secret or account they know.</summary>
static class LoginRequests
{
    /// <summary>
    /// These tell the game, as the result's number, whether it got an existing profile back or a
    /// new one.
    /// </summary>
    const int Recovered = 0;
    const int Created = 1;
    const int LongestName = 256;

    public const int MostNewDevices = 30; // for one player in an hour

    public static void Connect(Request request) => RefuseUnlessServed(request.Arguments<Connect>().Version, request);

    /// <summary>Makes another profile if repeated: nothing proves that the request is from the same player.</summary>
    public static void CreateProfile(Request request)
    {
        var game = request.Arguments<Introduction>();
        RefuseUnlessServed(game.Version, request);
        var account = Account(game.Account, game.Provider);
        var known = account == null ? null : request.Store.PlayerWithAccount(account);
        // A new profile counts against the sender's address, a recovery against the profile, so
        // that attempts on one player add up whatever address they come from. This has to stay
        // ahead of AddPlayer, or a refused request would leave a profile behind.
        if (known == null)
            CountTowards(request.Server.NewProfiles, request.Sender, "The server takes no new players now", request);
        else
            CountTowards(request.Server.NewDevices, known.Id, "Too many attempts", request);
        var player = known ?? AddPlayer(request, game, account);
        // The secret is what this device has to show in LogIn from now on.
        request.Reply.Result(
            [player.Id, OpenSession(player, game, request), request.Store.AddSecret(player), player.PublicId],
            Session.FirstRequest,
            known == null ? Created : Recovered
        );
    }

    public static void LogIn(Request request)
    {
        var game = request.Arguments<Introduction>();
        RefuseUnlessServed(game.Version, request);
        var player = Authenticate(request, game.Secret);
        var account = Account(game.Account, game.Provider);
        var link = SettleLink(player, account, request.Store);
        // Only these three refuse the login. Every other outcome, being signed in to no account
        // included, lets the player in and reaches the game as the result's number.
        ServerErrorType? conflict = link switch
        {
            AuthAccountNotLinkedProfLinked => ServerErrorType.ProfileError4,
            AuthAccountLinkedProfNotLinked => ServerErrorType.ProfileError5,
            AuthAccountLinkedProfLinkedToOther => ServerErrorType.ProfileError7,
            _ => null,
        };
        if (conflict != null)
            throw new Refusal("", conflict.Value);
        // Acts only on a match that is already decided; one still undecided is left as it is.
        AbandonedMatches.SettleDecided(player, request);
        request.Reply.Result([OpenSession(player, game, request), player.PublicId], Session.FirstRequest, (int)link);
    }

    /// <summary>The player has signed in to an account while playing.</summary>
    public static void QueryLink(Player player, Request request)
    {
        var asked = request.Arguments<QueryGameCentre>();
        var account = Account(asked.Account, asked.Provider);
        // Unlike LogIn, this reports a conflict as a number and refuses nothing. It can also
        // create the link, if both sides are free.
        request.Reply.Result([], (int)SettleLink(player.Record, account, request.Store));
    }

    public static void RefuseIfBlocked(PlayerRecord player, DateTime now)
    {
        // Without an end, or from the very moment of the end, the player is let in.
        if (player.Notes.BlockedUntil?.Time is { } end && end > now)
            throw new Refusal($"{player.PublicId}:{ServerTime.TextOf(end)}", ServerErrorType.ProfileBlocked);
    }

    /// <summary>
    /// The account and its provider as one text; null if the player isn't signed in. Whoever names an account gets its
    /// profile, so an account that could be guessed is refused.
    /// </summary>
    public static string? Account(string? account, string? provider)
    {
        const int Shortest = 32;
        const int FewestDifferentCharacters = 8;
        account = Refusal.UnlessGiven(account, LongestName);
        if (account.Length == 0)
            return null;
        // Both conditions count: "abab" repeated to 32 characters is long enough but has only 2
        // different ones, so it is refused.
        Refusal.Unless(
            account.Length >= Shortest && account.Distinct().Count() >= FewestDifferentCharacters,
            "The account is too easy to guess"
        );
        // The provider in front keeps equal accounts of two providers apart.
        return $"{Refusal.UnlessGiven(provider, LongestName)}:{account}";
    }

    static void RefuseUnlessServed(string version, Request request)
    {
        if (request.Store.ClosedUntil(request.Now) is { } end)
            throw new Refusal(end, ServerErrorType.ServerMaintenance);
        // A version is served as long as there is a tweak file under its name, so removing that
        // file shuts its games out. Older games are told the update address if one is set; all
        // others get the current version.
        if (request.Tables.Files.Frame(ProfileManager.CreateTweakFileName(version)) == null)
            throw new Refusal(
                ProfileManager.IsOlder(version) && request.Consts.appUpdateURL is { Length: > 0 } address
                    ? address
                    : ProfileManager.ClientVersion,
                ServerErrorType.ForcedUpdate
            );
    }

    /// <summary>
    /// An unknown id and a missing or wrong secret give different errors, which the game can tell
    /// apart.
    /// </summary>
    static PlayerRecord Authenticate(Request request, MetaID? secret)
    {
        // Nobody guesses 128 bits, and a limit would also lock out others who share an address with somebody who tries.
        var player =
            request.Store.PlayerWithId(request.Identity) ?? throw new Refusal("", ServerErrorType.ForceNewProfile);
        return secret != null && request.Store.IsSecretOf(player, secret)
            ? player
            : throw new Refusal("", ServerErrorType.KeyChanged);
    }

    /// <param name="refusal">Is shown to the player.</param>
    static void CountTowards(RateLimit limit, string who, string refusal, Request request)
    {
        // The check has to come before the count, because IsUsedUp also clears the counts of a
        // past period. With a limit of 30, the 30th attempt passes and the 31st is refused, and
        // refused ones aren't counted.
        Refusal.Unless(!limit.IsUsedUp(who, request.Now), refusal);
        limit.Count(who);
    }

    static PlayerRecord AddPlayer(Request request, Introduction game, string? account)
    {
        var player = NewPlayer.Create(request, country: Refusal.UnlessGiven(game.Country, LongestName));
        // CreateProfile has just found that nobody owns this account, so no link is taken from
        // another player here.
        if (account != null)
            request.Store.Link(player, account);
        return player;
    }

    /// <summary>Links an account and a profile that are both free.</summary>
    static ProfileManager.ProfilePermutationEnum SettleLink(PlayerRecord player, string? account, Store store)
    {
        if (account == null)
            return player.IsLinked ? NoAuthAccountProfLinked : NoAuthAccountProfNotLinked;
        if (store.PlayerWithAccount(account) is { } owner)
        {
            // If account A belongs to player 1, then player 1 gets the first answer, player 2 with
            // account B the second, and player 3 without an account the third. None of them
            // changes a link.
            return owner.Id == player.Id ? AuthAccountLinkedToThisProf
                : player.IsLinked ? AuthAccountLinkedProfLinkedToOther
                : AuthAccountLinkedProfNotLinked;
        }
        // The account is free, but the profile keeps the one it has; it isn't moved to the new
        // one.
        if (player.IsLinked)
            return AuthAccountNotLinkedProfLinked;
        store.Link(player, account);
        return AuthAccountJustLinkedToThisProf;
    }

    static string OpenSession(PlayerRecord player, Introduction game, Request request)
    {
        RefuseIfBlocked(player, request.Now);
        // The checks stand ahead of the mission below, so that a game which must first fetch newer
        // data doesn't lose its player a mission.
        if (game.TweakVersion != request.Consts.tweakVersion)
            throw new Refusal("", ServerErrorType.DataUpdate);
        Refusal.Unless(request.BootMark.Length <= LongestName, "Not a request");
        if (player.Notes.Mission != null) // for a game that has ended since
        {
            MissionRequests.GiveUp(new Player(player, request), request);
            // Giving up changes the record, which therefore has to be saved.
            request.Store.SaveForLater(player);
        }
        return request.Store.OpenSession(player, request.BootMark, request.Tables.Files.Version, game.HotTweakVersion);
    }
}
