/*
 * Rebuilds, for each region of the campaign table, the text keys and picture paths that the
 * screens will ask for, and reports those that the texts or packs lack. Check reads the region's
 * own table, named by its id, and hands the same rows to TextsOf and PicturesOf. Those two only
 * list names; Check does the lookups. The name patterns here must stay in step with the ones that
 * the game uses.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Content.Tests;

/// <summary>The globe and the story board put together the names of their texts and pictures, and show a gap for one that is missing.</summary>
sealed class TheGlobeResolves : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        foreach (var region in DataTable.Read<MetaCampaignData>(content.Text(MissionManager.CampaignFile)))
        {
            var id = region.regionID;
            // Comparing with true also catches a region that has no site, where the result is
            // null. The coordinates must be equal number for number, and a missing uiGPS counts as
            // an empty list.
            if (
                World.Sites.FirstOrDefault(site => site.RegionID == id)?.Coordinates.SequenceEqual(region.uiGPS ?? [])
                != true
            )
                yield return $"{id}: uiGPS doesn't lead to its landmark";
            // Arena and PvP rows drop out here, so neither their texts nor their pictures are
            // asked for.
            var rows = new RegionSheet(DataTable.Read<MetaMissionData>(content.Text($"{id}.JSON")), region, "costs")
                .Rows.Where(row =>
                    row.MissionType is not (MissionManager.arenaMissionType or MissionManager.pvpMissionType)
                )
                .ToList();
            foreach (var key in TextsOf(id, rows, content).Where(key => !content.Texts.ContainsKey(key)))
                yield return $"{id}: the text {key} doesn't exist";
            foreach (var path in PicturesOf(region, rows).Where(path => !content.AssetPaths.Contains(path)))
                yield return $"{id}: no pack holds {path}";
        }
    }

    static IEnumerable<string> TextsOf(string region, List<MetaMissionData> rows, ShippedContent content)
    {
        yield return $"TX_MISSION_{region}_Location";
        foreach (var part in (string[])["TaskName", "Name", "Line1", "Line2", "Line3"])
            yield return $"TX_CUTSCENE_{region}_{part}";
        foreach (var row in rows)
        {
            yield return $"TX_MISSION_Mode_{row.MissionType}";
            yield return $"TX_MISSION_LockedType_{row.MissionType}_Title";
            yield return $"TX_MISSION_{region}_{row.UID}_{row.missionID}_Title";
            yield return $"TX_MISSION_{region}_{row.UID}_{row.missionID}_Info";
            // In storyWin the choices are parted by '|', and the key is what follows a choice's
            // last colon: "a:X|b:Y" gives X and Y. A choice without a colon is the key itself.
            string?[] stories =
            [
                row.storyIntro,
                .. row.storyWin?.Split('|').Select(static choice => choice.Split(':')[^1]) ?? [],
                row.storyFail,
                row.storyUnlock,
                row.orders,
            ];
            foreach (var story in stories.OfType<string>().Where(key => key != ""))
            {
                yield return story;
                // A story without a text is read as an empty one, so the lookup doesn't throw and
                // Check can report the story's own key. Names and ranks on the pages are text keys
                // as well.
                var pages = StoryPage.AllOf(content.Texts.GetValueOrDefault(story, ""));
                foreach (var key in pages.SelectMany(page => (string[])[page.Name, page.Rank]).Where(key => key != ""))
                    yield return key;
            }
        }
    }

    static IEnumerable<string> PicturesOf(MetaCampaignData region, List<MetaMissionData> rows)
    {
        // The id "RegionNorth" gives the code "North", and so the picture name "Map_North_Zoom1".
        var (id, code) = (region.regionID, region.regionID.Replace("Region", ""));
        yield return $"{region.cardIcon}.mat";
        yield return $"{region.cardIconCampaign}";
        foreach (var name in (string[])[$"Map_{code}_Zoom1", $"Map_{code}_Zoom2", $"Logo_{code}"])
            yield return MenuMode_CutsceneNewRegion.MaterialPath(id, name);
        foreach (var row in rows)
        {
            // These paths are held without their extension, which is added below; null and empty
            // ones are passed over.
            string?[] pictures =
            [
                MissionCard.ViewPath(id, row.MissionScenario),
                row.storyBossImage,
                row.storyBossImageRound,
            ];
            foreach (var picture in pictures.Where(path => path is { Length: > 0 }))
                yield return $"{picture}.mat";
        }
    }
}
