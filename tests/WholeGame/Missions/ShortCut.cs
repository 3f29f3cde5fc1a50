using System.Text.Json;
using System.Text.Json.Nodes;
using Vaskel.Content;

namespace Vaskel.Tests;

/// <summary>A copy of what the server hands out, in which a new player begins with one mission and all that it needs.</summary>
sealed class ShortCut(CampaignMission mission, string folder, string? weapon = null)
{
    static readonly string[] Rifles = ["weaponRifleR1", "weaponRifleR2", "weaponRifleR4"]; // by region

    string RegionID => mission.Region.regionID!;

    /// <summary>By default, the one that a player has in his hands by then.</summary>
    public string Weapon =>
        weapon
        ?? mission.WeaponType switch
        {
            MissionManager.automaticMissionType => "weaponAutomaticR1",
            MissionManager.pistolMissionType => "weaponPistolR1",
            MissionManager.shotgunMissionType => "weaponShotgunR1",
            _ => Rifles[mission.Region.region],
        };

    public void Write(string served)
    {
        Copy(served, folder);
        Change("constants.json", InstallEverything);
        Change($"files/{ProfileManager.CreateTweakFileName()}", Equip);
        Change("files/TutorialData.JSON", LeadThere);
        Change($"files/{RegionID}.JSON", Unlock);
    }

    public static void Copy(string served, string folder)
    {
        foreach (var file in Directory.EnumerateFiles(served, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(served, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    void Change(string file, Action<JsonNode> change)
    {
        var path = Path.Combine(folder, file);
        var table = JsonNode.Parse(File.ReadAllText(path))!;
        change(table);
        File.WriteAllText(path, table.ToJsonString());
    }

    static void InstallEverything(JsonNode constants) =>
        constants["bootContentPacks"] = JsonSerializer.SerializeToNode(
            Pack.All.Where(pack => !pack.ShipsWithProgram).Select(pack => pack.Package).Distinct()
        );

    void Equip(JsonNode constants)
    {
        constants["defaultRegion"] = RegionID;
        constants["showIntroHashes"] = new JsonArray();
        var cards = constants["profileStartingCards"]!.AsArray();
        if (mission.Region.region > 0)
            cards.Add($"commodityVaskelRgn:{mission.Region.region}");
        if (!cards.Any(card => (string?)card == Weapon))
            cards.Add(Weapon);
    }

    // The first tutorial names the mission that the game begins with. The others are over, so their buttons show.
    void LeadThere(JsonNode tutorials)
    {
        foreach (var tutorial in tutorials.AsArray().Skip(1))
        {
            tutorial!.AsObject().Remove("criteria");
            tutorial["skipCriteria"] = new JsonArray("1");
        }
        tutorials[0]!["data"] = new JsonArray(
            "skipMainMenu=1",
            $"region={RegionID}",
            $"mission={mission.Row.UID}:{mission.Row.missionID}",
            "allowAllButtons=1"
        );
    }

    // The stages before it become a mission of their own, and still hand down what later rows leave out.
    void Unlock(JsonNode rows)
    {
        var key = "";
        foreach (var row in rows.AsArray().Select(row => row!.AsObject()))
        {
            key = (string?)row["UID"] ?? key;
            var isWanted = (string?)row["missionID"] == mission.Row.missionID;
            row["UID"] = key == mission.Row.UID && !isWanted ? "Others" : key;
            row.Remove("showCriteria");
        }
    }
}
