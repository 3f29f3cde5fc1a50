namespace Vaskel.Tests;

// Other players on the game's server, who have no game: they do what a test has them ask for.
sealed partial class WholeGame
{
    /// <param name="belongings">Such as "commodityTrophy:100".</param>
    public static RawClient Neighbour(string name, params string[] belongings)
    {
        var neighbour = new RawClient(static () => ServerDataManager.ServerUrl!);
        Do(neighbour.CreateProfile());
        Do(neighbour.Ask("ProfileRename", [MetaUTF8String.Encode(name)]));
        if (belongings.Length > 0)
            Do(neighbour.Ask("DebugAddReward", belongings));
        return neighbour;
    }

    /// <summary>Has it done before anything else happens. A refusal is a fault of the test.</summary>
    public static void Do(Task<RawClient.Answer> request)
    {
        if (request.GetAwaiter().GetResult().Error is { } error)
            throw new InvalidOperationException($"The server answers: {error}");
    }
}
