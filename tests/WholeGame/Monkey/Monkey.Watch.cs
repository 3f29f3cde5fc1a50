using Microsoft.Data.Sqlite;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

// What a player must never meet, whatever he does.
sealed partial class Monkey
{
    /// <summary>Seconds without an answer to any click: several time-outs in a row, and a level that loads.</summary>
    const double LongestWait = 120;

    const int MostDeedsOnAScreen = 400;

    /// <summary>What the log may say of a bad line, and of a download that the player gave up.</summary>
    static readonly string[] FaultsOfTheLine =
    [
        "NetworkError",
        "NoConnection",
        "UserCancel",
        "The connection was lost",
        "No answer within",
        " : True", // a request that failed with the line; a refused one is an error of its own
        "Dnld",
        "AbortException",
    ];

    double restedAt;
    string screen = "";
    int deedsOnScreen;

    void ForgetWaits() => (restedAt, screen, deedsOnScreen) = (0, "", 0);

    void Watch()
    {
        if (game.Faults() is [_, ..])
            throw Failure("The log has faults");
        if (IsAtRest || SystemAlert.Open != null)
            restedAt = Time.PreciseUnscaledNow;
        else if (Time.PreciseUnscaledNow - restedAt > LongestWait)
            throw Failure($"Nothing has taken a click for {LongestWait} s");
        var now = $"{CurrentScreen}";
        (screen, deedsOnScreen) = (now, now == screen ? deedsOnScreen + 1 : 0);
        if (deedsOnScreen > MostDeedsOnAScreen)
            throw Failure($"Nothing leads out of {screen}");
    }

    /// <summary>Once the line is good and all requests are answered, the game and its server have to agree on every card.</summary>
    void CompareBalances()
    {
        line.Mend();
        for (var quiet = 0f; quiet < 3; quiet = IsQuiet ? quiet + 0.5f : 0)
        {
            if (SystemAlert.Open is { } alert)
                alert.Press(alert.Buttons[0]);
            game.Wait(0.5f);
            Watch();
        }
        var (shown, stored) = (Describe(ProfileManager.Instance.GetCards()), Describe(StoredCards()));
        if (!shown.SetEquals(stored))
            throw Failure(
                $"The game shows {string.Join(", ", shown.Except(stored))} where the server has {string.Join(", ", stored.Except(shown))}"
            );
    }

    static bool IsQuiet =>
        SystemAlert.Open == null && ProfileManager.ProfileValid() && ServerDataManager.Instance.RequestsInQueue() == 0;

    static HashSet<string> Describe(IEnumerable<MetaCard> cards) =>
        [.. cards.Select(static card => $"{card.FID} {card.IID}: {card.Value}")];

    static IEnumerable<MetaCard> StoredCards()
    {
        ServerDataManager.LoadUID(out var player, out _);
        using var players = new SqliteConnection(
            $"Data Source={Folders.Persistent}/Server/players.db;Mode=ReadOnly;Pooling=False"
        );
        players.Open();
        using var question = players.CreateCommand();
        question.CommandText = "SELECT cards FROM players WHERE id = $id";
        question.Parameters.AddWithValue("$id", player.ID);
        return ((string)question.ExecuteScalar()!)
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(CardMessageResponse.Parse<MetaCard>);
    }

    InvalidOperationException Failure(string what) =>
        game.Failure($"{name}: {what}\nIt did this last:\n{string.Join('\n', deeds.TakeLast(DeedsInAFailure))}\n");
}
