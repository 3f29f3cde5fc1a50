/*
 * Keeps one account in a file and notes whatever is posted in a journal. Having at least one
 * permission is what counts as being logged in. LogIn, LogOut and PostScore change the account
 * through Store, while posts, photos, requests and invitations go through Note, which refuses them
 * without a login. LogIn answers from the button of an alert; the other calls answer before they
 * return.
 */
using System.Globalization;
using System.Security.Cryptography;

namespace Vaskel;

/// <summary>Stands in for a social network, with the player as its only member. His posts go into a file.</summary>
/// <param name="question">What the player is asked before the game may use his account.</param>
public sealed class LocalSocialNetwork(Func<ServiceQuestion> question) : ISocialNetwork
{
    const string Name = "Local player";

    readonly AccountFile<Account> file = new("social-network");

    public static Journal Journal { get; } = new("social");

    /// <summary>
    /// The pattern needs one permission or more, so LogOut only has to empty the list. The id and
    /// score survive it, and the next login continues the same account.
    /// </summary>
    public SocialLogin? Login =>
        file.Account is { Permissions: [_, ..] } account
            ? new SocialLogin(account.Id.ToString(CultureInfo.InvariantCulture), account.Permissions)
            : null;

    public bool HasApp => false;

    public void ReportActivation()
    {
        if (Login != null)
            Journal.Write(new { time = WallClock.UtcNow, kind = "activation" });
    }

    public void Refresh(Action<bool> answer) => answer(Login != null);

    /// <summary>
    /// New permissions join those already given, without duplicates: "a" stored and "a", "b"
    /// requested gives "a", "b".
    /// </summary>
    public void LogIn(IReadOnlyList<string> permissions, Action<SocialOutcome> answer)
    {
        var asked = question();
        SystemAlert.Show(
            asked.Title,
            asked.Text,
            [asked.Yes, asked.No],
            button =>
                answer(
                    button == 0
                        ? Store(account => account.Permissions = [.. account.Permissions.Union(permissions)])
                        : new SocialOutcome(Cancelled: true)
                )
        );
    }

    public void LogOut() => Store(static account => account.Permissions = []);

    public void GetProfile(Action<SocialProfile?> answer) =>
        answer(Login == null ? null : new SocialProfile(Name, CultureInfo.CurrentUICulture.Name, Friends: 0));

    /// <summary>Nobody has a picture here.</summary>
    public void GetPicture(string user, int width, int height, Action<Texture?> answer) => answer(null);

    public void Share(SocialPost post, Action<SocialOutcome> answer) => answer(Note("post", post));

    public void PostPhoto(byte[] png, Action<SocialOutcome> answer)
    {
        var file = $"{Folders.Logs}/photo-{WallClock.UtcNow:yyyyMMdd-HHmmss-fff}.png";
        // Noted first, so that no picture is written unless somebody is logged in. If writing then
        // fails, the journal still names the file, but the answer carries the error.
        var outcome = Note("photo", new { file });
        try
        {
            if (outcome.Succeeded)
                File.WriteAllBytes(file, png);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            outcome = new SocialOutcome(Error: error.Message);
        }
        answer(outcome);
    }

    public void AskFriends(string title, string message, Action<SocialOutcome> answer) =>
        answer(Note("request", new { title, message }));

    public void Invite(string link, string? picture, Action<SocialOutcome> answer) =>
        answer(Note("invitation", new { link, picture }));

    public void PostScore(int score, Action<SocialOutcome> answer) => answer(Store(account => account.Score = score));

    /// <summary>
    /// Without a score, or with a limit of 0, the list is empty rather than null, which would mean
    /// that scores aren't available.
    /// </summary>
    public void GetScores(int limit, Action<SocialScore[]?> answer) =>
        answer(file.Account.Score is { } score && limit > 0 ? [new SocialScore(Name, file.Account.Id, score)] : []);

    /// <summary>
    /// After a failed write the account is read from the file again, so Login doesn't show
    /// permissions that weren't stored.
    /// </summary>
    SocialOutcome Store(Action<Account> change) => new(Error: file.Change(change) ? null : "It can't be stored");

    SocialOutcome Note(string kind, object content)
    {
        if (Login == null)
            return new SocialOutcome(Error: "Nobody is logged in");
        Journal.Write(
            new
            {
                time = WallClock.UtcNow,
                kind,
                content,
            }
        );
        return new SocialOutcome();
    }

    sealed class Account
    {
        /// <summary>
        /// Drawn from 1 to int.MaxValue - 1 for a new account. It lasts beyond this run only once
        /// some change has been stored; from then on, the file's value replaces it.
        /// </summary>
        public long Id { get; init; } = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        public string[] Permissions { get; set; } = [];
        public int? Score { get; set; }
    }
}
