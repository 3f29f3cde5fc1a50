// The rows for an arena's competitors: small ones at the side during the match, and full ones on the scorecard.
public sealed partial class MenuMode_InGame
{
    /// <summary>
    /// The player's own row is chosen when it is created, whereas a scorecard row learns whose it
    /// is in Populate.
    /// </summary>
    void CreateArenaModeRankingPanelEntries(MissionInstance mission) =>
        FillWithRows(
            elements.uiStackPanelArenaRanking,
            mission,
            static (entry, isPlayer) =>
            {
                var row = XUIPanelArenaRankingEntryItem.Create(isPlayer);
                row?.Populate(entry);
                return row;
            }
        );

    void CreateMissionScorecardPanelEntries(MissionInstance mission)
    {
        // Brings the entries up to date first, because FillWithRows only reads the list it is
        // given.
        mission.UpdateMissionScorecard();
        FillWithRows(
            elements.uiStackPanelScorecard,
            mission,
            static (entry, isPlayer) =>
            {
                var row = XUIPanelScorecardEntryItem.Create();
                row?.Populate(entry, isPlayer);
                return row;
            }
        );
    }

    /// <summary>
    /// Called from End, so that no rows are left over for the next mission.
    /// </summary>
    void DestroyRankedRows()
    {
        elements.uiStackPanelArenaRanking.DestroyChildElements();
        elements.uiStackPanelScorecard.DestroyChildElements();
    }

    static void FillWithRows(
        UIStackPanel column,
        MissionInstance mission,
        Func<MissionScorecardEntry, bool, RankedRow?> make
    )
    {
        // Clears the old rows, so filling a column twice doesn't list each competitor twice.
        column.DestroyChildElements();
        foreach (var (index, entry) in mission.GetMissionScorecard().Index())
        {
            // A row that couldn't be created is left out, and the remaining competitors still get
            // theirs.
            if (make(entry, index == mission.GetPlayerScorecardIndex()) is not { } row)
                continue;
            // The row and its children take the layer of the column they join.
            Helper.SetLayer(row.SceneObject, column.SceneObject.Layer, recursive: true);
            column.AddChild(row.GetUI());
        }
    }
}
