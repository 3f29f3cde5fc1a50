/// <summary>A row of an arena's scorecard: who it is, with score, kills and deaths.</summary>
public sealed class XUIPanelScorecardEntryItem : RankedRow
{
    public UIImage? uiImageLeague;
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockCartel;
    public UITextBlock? uiTextBlockScore;
    public UITextBlock? uiTextBlockKills;
    public UITextBlock? uiTextBlockDeaths;
    public UIElement? uiElementGlow; // marks the player's own

    (int Score, int Kills, int Deaths)? shown;

    public static XUIPanelScorecardEntryItem? Create() =>
        MenuController.uiPrefabs?.prefabPanelScorecardEntryItem?.Copy().Get<XUIPanelScorecardEntryItem>();

    public void Populate(MissionScorecardEntry scEntry, bool isPlayer)
    {
        // Follow stores the entry that OnFrame goes on reading, so later changes to its score or
        // rank show without another Populate. It must precede UpdateInfo, which does nothing while
        // there is no entry.
        Follow(scEntry);
        uiImageLeague?.AtlasSprite = XUICharacter.ShieldOf(LeagueManager.Instance.GetAt(scEntry.metaArenaScore.League));
        uiTextBlockName?.Text = scEntry.name.Trim();
        uiTextBlockCartel?.Text = (string?)scEntry.metaArenaScore.CartelName ?? "";
        SafeUI.SetActive(uiElementGlow, isPlayer);
        UpdateInfo();
    }

    protected override void OnFrame()
    {
        // The base method slides the row to its rank; without this call it would stay in its
        // place.
        base.OnFrame();
        UpdateInfo();
    }

    void UpdateInfo()
    {
        // Texts are written only when one of the three numbers changes. At first shown is null,
        // which differs even from (0, 0, 0), so a fresh row gets its zeros too.
        if (Entry == null || shown == (Entry.score, Entry.kills, Entry.deaths))
            return;
        shown = (Entry.score, Entry.kills, Entry.deaths);
        uiTextBlockScore?.Text = MenuMode_Helpers.FormatNumber(Entry.score);
        uiTextBlockKills?.Text = MenuMode_Helpers.FormatNumber(Entry.kills);
        uiTextBlockDeaths?.Text = MenuMode_Helpers.FormatNumber(Entry.deaths);
    }
}
