/// <summary>
/// A competitor's row in a column. It keeps its place in the layout, and slides to the place of his current rank.
/// </summary>
public abstract class RankedRow : XUIWidget
{
    const float PanelMoveBlendRate = 0.1f; // of the way, in a sixtieth of a second

    public XUIProfileIcon? profileIconUI;

    protected MissionScorecardEntry? Entry { get; private set; }

    public void CleanUp() => profileIconUI?.CleanUp();

    /// <summary>The column's first place belongs to the best rank, whoever was put there.</summary>
    protected void Follow(MissionScorecardEntry entry)
    {
        Entry = entry;
        GetUI()?.ZIndex = entry.rank * 10;
        profileIconUI?.ShowBackground(true);
        profileIconUI?.ShowMirrorImage(true);
        profileIconUI?.SetBackgroundColour(entry.GetBackgroundColour());
        profileIconUI?.Show(entry.metaArenaScore.HeadPack, useCache: true);
    }

    protected override void OnFrame()
    {
        if (Entry == null || GetUI() is not { Parent.Children: var rows } own || Entry.rank >= rows.Length)
            return;
        var target = (rows[Entry.rank].FinalRect.Y - own.FinalRect.Y) / UIManager.DefinitionScalar;
        var share = 1 - MathF.Pow(1 - PanelMoveBlendRate, 60 * Time.Delta);
        var down = own.Offset.Y;
        own.Offset = new Vector2(0, MathF.Abs(target - down) < 0.001f ? target : Blend.Linear(down, target, share));
    }
}
