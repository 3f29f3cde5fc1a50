namespace Vaskel.Tests;

/// <summary>The scripted marksman plays the missions of the campaign, each by its region's playbook.</summary>
public class EveryMissionTests
{
    public static TheoryData<string> Missions => [.. CampaignMission.All.Select(mission => mission.Name)];

    [Theory(Explicit = true)]
    [MemberData(nameof(Missions))]
    public void It_can_be_won_with_each_star_and_lost(string name)
    {
        var won = Attempt(name, marksman => marksman.Win());
        var other = Playbook.For(name).WinOtherwise == null ? won : Attempt(name, marksman => marksman.WinOtherwise()!);
        Assert.True(won.Stars[0] && won.Stars[1] && other.Stars[2], $"{won}; {other}");

        Assert.False(Attempt(name, marksman => marksman.Lose()).Won);
    }

    static Outcome Attempt(string name, Func<Marksman, Outcome> play)
    {
        using var game = WholeGame.In(CampaignMission.Named(name));
        return play(new Marksman(game));
    }
}
