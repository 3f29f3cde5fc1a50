namespace Vaskel.Tests;

/// <summary>
/// A player who has won the campaign, and goes on: mission after mission, with a few more screens between them each time.
/// </summary>
sealed class LongEvening(WholeGame game)
{
    const int MissionsInATour = 5;

    readonly TourStop[][] walks =
    [
        .. Tour
            .All.Index()
            .GroupBy(
                static stop => stop.Index % MissionsInATour,
                static stop => stop.Item,
                static (_, stops) => stops.ToArray()
            ),
    ];
    readonly CampaignMission[] missions =
    [
        .. CampaignMission.All.Where(static mission =>
            mission.WeaponType == MissionManager.rifleMissionType && mission.Name != "DAM/sr4" // his rifle sees no warmth
        ),
    ];
    int played;

    /// <summary>Plays on until he has played so many missions, and counts what the game holds then.</summary>
    public Footprint PlayUntil(int count)
    {
        for (; played < count; played++)
        {
            Play(missions[played % missions.Length]);
            foreach (var stop in walks[played % MissionsInATour])
            {
                Tour.Walk(game, [stop]);
                game.PutAwayDialogs(); // an offer may follow
            }
        }
        return Footprint.Take();
    }

    void Play(CampaignMission mission)
    {
        game.GrantTogether("commodityEnergy:12", "commoditySlowMo:5", "commodityArmorPierce:5");
        Tour.ToGlobe(game);
        var row = MissionManager.Instance.MissionData(
            mission.Region.regionID!,
            mission.Row.UID!,
            mission.Row.missionID
        )!;
        var demands = (row.MinimumWeaponSpec, row.RecommendedWeaponSpec);
        row.MinimumWeaponSpec = row.RecommendedWeaponSpec = new(["Type:rifle", "Damage:0"]);
        game.StartMission(mission);
        (row.MinimumWeaponSpec, row.RecommendedWeaponSpec) = demands;
        game.WaitForControl();
        WholeGame.Weapon.GetWeaponStats()!.shotDamage *= 20;
        new Marksman(game).Win();
        Tour.LeaveResults(game);
        game.WaitFor(MenuController.MenuModes.mainMenu);
    }
}
