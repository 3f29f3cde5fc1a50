/// <summary>A row of the ranking that shows during an arena match: a portrait and a score. The player's own flashes.</summary>
public sealed class XUIPanelArenaRankingEntryItem : RankedRow
{
    // With full blue, the material of sprites would take the colour for a request to grey them.
    static readonly Colour OwnBorder = UIPalette.cArenaPlr1Border with { B = 0.96f };

    public UITextBlock? uiTextBlockCaption;
    public UIElement[] uiColouredElements = [];

    bool isPlayer;
    int? lastScore;
    float flashTimer; // seconds; it flashes once in each

    public static XUIPanelArenaRankingEntryItem? Create(bool isPlayer)
    {
        var templates = MenuController.uiPrefabs;
        var template = isPlayer
            ? templates?.prefabPanelArenaRankingEntryItem
            : templates?.prefabPanelArenaRankingEntryItemEnemy;
        var row = template?.Copy().Get<XUIPanelArenaRankingEntryItem>();
        row?.isPlayer = isPlayer;
        return row;
    }

    public void Populate(MissionScorecardEntry scEntry)
    {
        Follow(scEntry);
        flashTimer = 0;
        UpdateScore();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateScore();
        if (!isPlayer)
            return;
        flashTimer = (flashTimer + Time.Delta) % 1;
        foreach (var element in uiColouredElements)
            element.SetColour(OwnBorder with { A = (MathF.Sin(flashTimer * MathF.Tau) + 1) / 2 });
    }

    void UpdateScore()
    {
        if (Entry == null || Entry.score == lastScore)
            return;
        lastScore = Entry.score;
        uiTextBlockCaption?.Text = MenuMode_Helpers.FormatNumber(Entry.score);
    }
}
