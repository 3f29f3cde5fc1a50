using System.Security.Cryptography;

namespace Vaskel;

/// <summary>Stands in for a games service: the account is a file on this machine, and stays signed in.</summary>
/// <param name="question">
/// What the player is asked, given the account's file. Without it, only <see cref="SignInAs"/> signs in.
/// </param>
public sealed class LocalGamesService(Func<string, ServiceQuestion>? question = null) : IGamesService
{
    const int IdLength = 48; // long, since a server gives a linked profile to anyone who names the account
    const double Complete = 100;

    readonly AccountFile<Account> file = new("games-service");

    public bool HasApp => false;

    public string? UserId => file.Account.SignedIn ? file.Account.Id : null;

    /// <summary>Signs in without asking.</summary>
    public bool SignInAs(string id) => file.Change(account => (account.Id, account.SignedIn) = (id, id.Length > 0));

    public void Authenticate(bool silently, Action<bool> answer)
    {
        if (silently || UserId != null || question == null)
        {
            answer(UserId != null);
            return;
        }
        var asked = question(file.Path);
        SystemAlert.Show(
            asked.Title,
            asked.Text,
            [asked.Yes, asked.No],
            button => answer(button == 0 && SignInAs(file.Account.Id ?? RandomNumberGenerator.GetHexString(IdLength)))
        );
    }

    public void SignOut() => file.Change(static account => account.SignedIn = false);

    public void ShowLeaderboard(string id) =>
        Show(
            "Your best scores",
            file.Account.Scores.Where(board => id == "" || board.Key == id)
                .Select(static board => $"{board.Key}: {board.Value}")
        );

    public void ReportScore(long score, string leaderboard, Action<bool> answer) =>
        answer(
            file.Change(account =>
                account.Scores[leaderboard] = Math.Max(score, account.Scores.GetValueOrDefault(leaderboard, score))
            )
        );

    public void ShowAchievements() =>
        Show("Your achievements", file.Account.Progress.Select(static one => $"{one.Key}: {one.Value:0} %"));

    public void ReportProgress(string achievement, double percent, Action<bool> answer) =>
        answer(file.Change(account => account.Progress[achievement] = Math.Max(percent, ProgressOf(achievement))));

    /// <summary>Every achievement has a hundred steps here.</summary>
    public void Increment(string achievement, int steps, Action<bool> answer) =>
        ReportProgress(achievement, Math.Min(ProgressOf(achievement) + steps, Complete), answer);

    public void LoadAchievements(Action<Achievement[]> answer) =>
        answer([.. file.Account.Progress.Select(static one => new Achievement(one.Key, one.Value >= Complete))]);

    double ProgressOf(string achievement) => file.Account.Progress.GetValueOrDefault(achievement);

    static void Show(string title, IEnumerable<string> lines) =>
        SystemAlert.Show(title, string.Join('\n', lines.DefaultIfEmpty("None yet.")), ["Close"], static _ => { });

    sealed class Account
    {
        public string? Id { get; set; }
        public bool SignedIn { get; set; }
        public Dictionary<string, long> Scores { get; init; } = [];
        public Dictionary<string, double> Progress { get; init; } = [];
    }
}
