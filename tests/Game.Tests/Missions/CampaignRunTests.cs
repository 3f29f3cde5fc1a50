/*
 * Lets a Campaigner play from a new profile, first along the tutorial to the first boss, and in
 * the explicit test on to the ending. The first test checks which lessons were taught on the way,
 * the second how long the player had to wait and how often to replay.
 */
namespace Vaskel.Tests;

/// <summary>A new player goes through the game, without developer requests, the store or adverts.</summary>
public class CampaignRunTests(ITestOutputHelper output)
{
    [Fact]
    public void What_is_pointed_at_leads_from_a_new_profile_past_the_first_boss()
    {
        using var game = WholeGame.InFirstMission();

        new Campaigner(game) { Tells = output.WriteLine }.FollowTutorial("playBoss1");

        string[] taught = ["upgradeWeapon", "slowMo", "armour", "supplyDrop", "equipGear", "buyWeapon"];
        // The id is passed again as the message, so a failure names the lesson that was left out.
        Assert.All(taught, static id => Assert.True(TutorialManager.Instance.IsComplete(id), id));
        Assert.Equal(1, ProfileManager.Instance.MaxUnlockedRegion);
    }

    [Fact(Explicit = true)]
    public void Who_buys_what_is_recommended_reaches_the_ending_in_one_sitting()
    {
        using var game = WholeGame.InFirstMission();
        var player = new Campaigner(game) { Tells = output.WriteLine };

        player.FollowTutorial("playBoss1");
        player.PlayTheRest();

        // These limits guard the balance of the campaign: a change to prices or rewards that
        // forces longer waits or more replays fails here.
        Assert.InRange(player.LongestWait, TimeSpan.Zero, TimeSpan.FromMinutes(2));
        Assert.InRange(player.Replays, 0, 6);
        // A finished campaign has to survive a restart and still let its first mission be played.
        game.Restart();
        player.Play(CampaignMission.All[0]);
    }
}
