/*
 * Lets a seeded Monkey play for some minutes as one of three kinds of player. Nothing is asserted,
 * so a run fails only when playing or disposing throws.
 */
namespace Vaskel.Tests;

public class MonkeyTests(ITestOutputHelper output)
{
    /// <summary>
    /// Three players times the seeds 100 to 107 make 24 runs, which at five minutes each come to
    /// the two hours.
    /// </summary>
    public static MatrixTheoryData<string, int> ManyMonkeys { get; } =
        new(["new", "half-way", "finished"], [.. Enumerable.Range(100, 8)]);

    [Theory]
    [InlineData("new", 1)]
    [InlineData("half-way", 2)]
    [InlineData("finished", 3)]
    public void No_clicking_breaks_the_game(string player, int seed) => LetPlay(player, seed, minutes: 2);

    [Theory(Explicit = true)]
    [MemberData(nameof(ManyMonkeys))]
    public void No_clicking_breaks_the_game_in_two_hours(string player, int seed) => LetPlay(player, seed, minutes: 5);

    void LetPlay(string player, int seed, float minutes)
    {
        using var monkey = new Monkey(player, seed) { Tells = output.WriteLine };
        monkey.Play(minutes);
    }
}
