/*
 * Plays the first mission in the real program and takes start times, loading time, frame times and
 * memory from the lines that it prints. Play drives the game in a fixed order, from the hip
 * through the scope to the bullet's ride, then restarts it for a second start. Its figures go into
 * one Played record, which the public measures compare with fixed targets. Frames turns a printed
 * report into numbers in seconds and bytes.
 */
using System.Text.RegularExpressions;
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>The program in a window of the software renderer, through its first mission. One game serves all measures.</summary>
public static class Playing
{
    const double SlowestPace = 1 / 30.0;
    const int ReportsForAPace = 6;

    /// <summary>
    /// Repeated calls of the measures cost no further game. A failure is kept as well, so each
    /// measure then reports the same exception.
    /// </summary>
    static readonly Lazy<Played> played = new(Play);

    public static Result The_very_first_start() => new(played.Value.FirstStart, 20, 1);

    public static Result A_later_start() => new(played.Value.LaterStart, 5, 1);

    public static Result Loading_a_mission() => new(played.Value.Loading, 3, 1);

    public static Result A_frame_from_the_hip() => new(Pace(played.Value.Hip), SlowestPace, 1);

    public static Result A_frame_through_the_scope() => new(Pace(played.Value.Scope), SlowestPace, 1);

    public static Result A_frame_in_the_bullet_camera() => new(Pace(played.Value.Ride), SlowestPace, 1);

    public static Result The_longest_frame_of_the_mission() =>
        new(played.Value.Mission.Max(report => report.Longest), 0.1, 1);

    public static Result Memory() => new(played.Value.Mission.Max(report => report.Bytes), 1.5e9, 1, Unit.Bytes);

    /// <summary>
    /// Total time over total frames, so reports weigh by their frames: 30 in one second and 10 in
    /// another give 2 / 40 = 0.05 s.
    /// </summary>
    static double Pace(List<Frames> reports) =>
        reports.Sum(report => report.Seconds) / reports.Sum(report => report.Count);

    static Played Play()
    {
        using var game = new PlayedGame();
        var firstStart = Number(game.Expect(@"Aims after (\S+) s"), 1);
        // Both times count from the start of the program. Aiming after 12 s and a last session
        // load after 9.5 s make 2.5 s of loading.
        var loading = firstStart - Number(Regex.Match(game.Lines.FindLast(IsLoading)!, @"after (\S+) s"), 1);
        // Has to come before the clicks below, while the view is still from the hip.
        var hip = Watch(game);
        game.AimAt("collector", within: 10);
        game.Click(3);
        // Waits for the scope's view, so that the reports watched next belong to it.
        game.Expect(@"Looks at \d\.");
        var scope = Watch(game);
        game.AimAt("collector", within: 2);
        game.Click();
        game.Expect("Screen missionComplete");
        // Picked from the printed lines once the mission is complete. The ride is a part of the
        // mission, so its reports count in both.
        var (ride, mission) = (Between(game, "Rides the bullet", "Watches"), Between(game, "Aims", "Watches"));

        game.Restart();
        // Either screen ends a later start.
        var laterStart = Number(game.Expect(@"Screen (?:mainMenu|storyBoard) after (\S+) s"), 1);
        return new Played(firstStart, laterStart, loading, hip, scope, ride, mission);
    }

    static bool IsLoading(string line) => line.Contains("Loads a session");

    static List<Frames> Watch(PlayedGame game) =>
        [.. Enumerable.Range(0, ReportsForAPace).Select(_ => Frames.Read(game.Expect(Frames.Pattern)))];

    /// <summary>Without the first report, which began earlier.</summary>
    static List<Frames> Between(PlayedGame game, string from, string to) =>
        [
            .. game
                .Lines.SkipWhile(line => !line.Contains(from))
                .TakeWhile(line => !line.Contains(to))
                .Select(line => Regex.Match(line, Frames.Pattern))
                .Where(match => match.Success)
                .Skip(1)
                .Select(Frames.Read),
        ];

    static double Number(Match match, int group) => double.Parse(match.Groups[group].Value);

    sealed record Frames(double Count, double Seconds, double Longest, double Bytes)
    {
        public const string Pattern = @"Frames: (\d+) in (\S+) s, the longest (\d+) ms.* (\d+) MB";

        /// <summary>
        /// Milliseconds become seconds and megabytes bytes: "Frames: 120 in 2.0 s, the longest 25
        /// ms, 800 MB" gives 120, 2, 0.025 and 838,860,800.
        /// </summary>
        public static Frames Read(Match report) =>
            new(Number(report, 1), Number(report, 2), Number(report, 3) / 1000, Number(report, 4) * (1 << 20));
    }

    sealed record Played(
        double FirstStart,
        double LaterStart,
        double Loading,
        List<Frames> Hip,
        List<Frames> Scope,
        List<Frames> Ride,
        List<Frames> Mission
    );
}
