/*
 * Checks how rows of mission data are read into a region, and some rules that build on them. Load
 * gives rows to MissionManager under the name "region", and Row fetches one back by its key and
 * stage. Other tests merge weapon demands, look for the next boss, or work out which bucket a
 * scenario file is served from.
 */
using Stat = WeaponManager.WeaponStatID;

namespace Vaskel.Tests;

public sealed class RegionTests : IDisposable
{
    readonly MissionTables tables = new();

    public void Dispose() => tables.Dispose();

    [Fact]
    public void A_row_takes_over_what_it_leaves_out_until_the_weapon_changes()
    {
        // The second row has no UID and so belongs to "a" as well. The third changes the weapon
        // type from rifle to pistol, which ends the inheritance of weapon demands but not that of
        // scene and costs.
        Load(
            """
            { "UID": "a", "missionID": "1", "missionScene": "Valley", "costs": ["commodityEnergy:1"], "missionAudioEventMap": ["Start:One", "Alert:Two"],
              "minWeaponSpecSL3": ["Type:rifle", "Zoom:4"], "recWeaponSpecSL3": ["Type:rifle", "Damage:87.9"] },
            { "missionID": "2", "missionAudioEventMap": ["Alert:Three"], "minWeaponSpecSL3": ["Recoil:45"] },
            { "UID": "b", "missionID": "1", "minWeaponSpecSL3": ["Type:pistol"], "missionVars": ["enemyHealth:120"] }
            """
        );
        var (second, pistol) = (Row("a", "2"), Row("b", "1"));

        Assert.Equal(("Valley", "commodityEnergy:1"), (pistol.missionScene, pistol.costs![0]));
        // Events merge one by one: "Start" is inherited and "Alert" replaced. The next assertion
        // makes sure that the first row's own map was not changed by this.
        Assert.Equal(["One", "Three"], second.ResolvedAudioEventMap.Values);
        Assert.Equal("Two", Row("a", "1").ResolvedAudioEventMap["Alert"]);
        Assert.Equal(
            (4, 0),
            (second.MinimumWeaponSpec!.GetStat(Stat.Zoom), pistol.MinimumWeaponSpec!.GetStat(Stat.Zoom))
        );
        // The 87 comes from the inherited recommended damage of 87.9, cut and not rounded. The
        // pistol's 120 is set by its own missionVars.
        Assert.Equal(
            [87, 120],
            ((MetaMissionData[])[second, pistol]).Select(row => row.ResolvedMissionVars!.Var("enemyHealth"))
        );
    }

    /// <summary>
    /// In the first case the row without a UID takes over "a", so stage 2 of it exists twice. In
    /// the second, an audio event lacks the part after the colon.
    /// </summary>
    [Theory]
    [InlineData("""{ "UID": "a", "missionID": "2" }, { "missionID": "2" }""")]
    [InlineData("""{ "UID": "a", "missionID": "2", "missionAudioEventMap": ["Start"] }""")]
    public void A_file_that_contradicts_itself_leaves_the_region_as_it_was(string rows)
    {
        Load("""{ "UID": "a", "missionID": "1" }""");

        Assert.Throws<InvalidDataException>(() => Load(rows));
        // Stage 1 is still there and stage 2 is not, so a load must have checked its rows before
        // it replaces anything.
        Assert.Equal(["1"], MissionManager.Instance.MissionIDs("region", "a"));
    }

    [Fact]
    public void Of_two_demands_the_harder_counts_and_less_recoil_is_harder()
    {
        var recommended = new MissionWeaponSpec(["Damage:100", "Recoil:40", "Zoom:8"]);

        // Each stat is merged by itself: damage takes the larger 150, recoil the smaller 30, and
        // zoom keeps its own 8.
        recommended.MergeWithRequiredSpec(new MissionWeaponSpec(["Damage:150", "Recoil:30", "Zoom:4"]));

        Assert.Equal([150, 30, 8], ((Stat[])[Stat.Damage, Stat.Recoil, Stat.Zoom]).Select(recommended.GetStat));
        // The limit itself is good enough, so a recoil of 30 passes and 31 does not.
        Assert.Equal(
            (true, false),
            (recommended.CompareStat(Stat.Recoil, 30), recommended.CompareStat(Stat.Recoil, 31))
        );
    }

    [Fact]
    public void The_next_boss_says_how_many_missions_stand_before_him()
    {
        TextManager.Load(new Dictionary<string, string> { ["TX_Boss"] = "The harbour master" });
        Load(
            """
            { "UID": "a", "missionID": "1" },
            { "UID": "a", "missionID": "2" },
            { "UID": "a", "missionID": "3" },
            { "UID": "b", "missionID": "1", "storyBossName": "TX_Boss", "showCriteria": "missiona_3" }
            """
        );
        // The loaded rows name no type, so the boss is marked as one here, before the search.
        Row("b", "1").MissionType = MissionManager.bossMissionType;
        ProfileManager.Instance.AddMissionStats(
            new()
            {
                Hash = "a",
                StageData = new() { ["1"] = new() { o = 1 } },
            }
        );
        ProfileManager.Instance.CardsDirty = true; // as the reward does that comes with it

        // He appears after stage 3 of "a". Stage 1 has its star, so stages 2 and 3 remain, which
        // makes 2.
        var boss = MissionCriteria.FindNextBoss("region", useRoundImage: false);

        Assert.Equal(("The harbour master", 2), (boss?.Name, boss?.UnlockMissionCount));
    }

    /// <summary>
    /// Digits are gathered from the whole name and the other characters kept: "s2c_7" gives 27 and
    /// "sc_", hence "sc__26_30". A bucket runs from one above a multiple of five to the next
    /// multiple, so 5 still falls in 1 to 5 and 6 begins the next.
    /// </summary>
    [Theory]
    [InlineData("sc_sn1.json", "sc_sn_1_5")]
    [InlineData("sc_sn5.json", "sc_sn_1_5")]
    [InlineData("nav_sc6.bytes", "nav_sc_6_10")]
    [InlineData("s2c_7.json", "sc__26_30")]
    [InlineData("sc_sn100.json", "sc_sn_96_100")]
    public void Scenarios_are_served_in_fives(string file, string bucket) =>
        Assert.Equal($"MissionWAD/0/Region/{bucket}.wad", ScenarioFiles.BucketName("Region", file));

    /// <summary>
    /// Adds the brackets of the JSON array, so callers pass bare rows separated by commas.
    /// </summary>
    static void Load(string rows) =>
        MissionManager.Instance.OnRegionDataLoaded("region", DataTable.Read<MetaMissionData>($"[{rows}]"));

    static MetaMissionData Row(string key, string stage) => MissionManager.Instance.MissionData("region", key, stage)!;
}
