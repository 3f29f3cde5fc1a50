/*
 * Drives the developer's typed commands against a connected game. Write sends a line through
 * WrittenRequests and insists on success, so the tests only look at the profile afterwards; lines
 * that can't be understood throw before there is a response to await.
 */
using static Vaskel.Tests.Server.ConnectedGame;

namespace Vaskel.Tests.Server;

public sealed class WrittenRequestTests : IDisposable
{
    readonly ConnectedGame game = new();

    public WrittenRequestTests() => game.Boot();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_developer_tries_something_and_goes_back_to_where_he_was()
    {
        Write("AddReward commodityCash:500,weaponPistol");
        // Stored after the reward but before the mission, so the 500 cash and the pistol belong to
        // the copy and what follows doesn't. The quotes keep the name with its spaces one
        // argument.
        Write("StoreProfileCloneData 0 \"before the raid\"");
        Win("Rifle");
        Write("TestFunctionUber setAmount commodityCash 7");
        Write($"DeleteCard {Player.FindCard("weaponPistol")!.IID}");
        Write("AddReward perkAim_1_1");
        // Proves that the profile really has moved away from the copy; otherwise the checks after
        // restoring would say little.
        Assert.Equal((7, 1), (Player.Cash, Player.MissionStats.Count));

        Write("ApplyProfileCloneData \"before the raid\" 0 \"\"");

        Assert.Equal((500, 0), (Player.Cash, Player.MissionStats.Count));
        Assert.True(Player.HasCard("weaponPistol"));
        Assert.False(Player.HasCard("perkAim_1_1"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The answer spells out the right form with its parameters, both for a missing argument and
    /// for one that doesn't convert. The line breaks around DeleteCard show that help lists one
    /// command per line.
    /// </summary>
    [Theory]
    [InlineData("AddPost 1 title", "AddPost card title body urlOrFriendly extras autoAction")]
    [InlineData("StoreProfileCloneData mine mine", "StoreProfileCloneData scope name")]
    [InlineData("help", "\nDeleteCard internalID\n")]
    public void A_mistake_is_answered_with_how_it_is_written(string line, string answer) =>
        Assert.Contains(answer, Assert.Throws<ArgumentException>(() => WrittenRequests.Send(line)).Message);

    void Write(string line) => Assert.Equal("success", $"{game.Await(WrittenRequests.Send(line)).ResponseState}");

    /// <summary>
    /// Starts and ends a mission with one of three objectives met, which adds the entry to
    /// MissionStats that the restored copy must lack.
    /// </summary>
    void Win(string mission)
    {
        game.Await(Player.RequestStartMission(mission, "1", "", 0));
        game.Await(Player.RequestEndMission(new MetaEndMissionData { w = true, o = [true, false, false] }, ""));
    }
}
