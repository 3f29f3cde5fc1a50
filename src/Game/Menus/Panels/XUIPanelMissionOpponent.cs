/// <summary>A row with an opponent's name and score.</summary>
public sealed class XUIPanelMissionOpponent : XUIWidget
{
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockScore;

    /// <summary>
    /// Gives null if the prefabs or this one among them are missing, so callers have to check.
    /// </summary>
    public static XUIPanelMissionOpponent? Create() =>
        MenuController.uiPrefabs?.prefabPanelMissionOpponentEntryItem?.Copy().Get<XUIPanelMissionOpponent>();

    public void Populate(string? titleStr, string? scoreStr, Colour colour, bool useTeleTyper)
    {
        Write(uiTextBlockTitle, titleStr);
        Write(uiTextBlockScore, scoreStr);

        void Write(UITextBlock? block, string? text)
        {
            // Comes before the return so that a reused row hides a name or score that it no longer
            // has. The old text stays in the hidden block until the next one that isn't empty.
            block.SetShown(!string.IsNullOrEmpty(text));
            if (block == null || string.IsNullOrEmpty(text))
                return;
            (block.Text, block.FontColour) = (text, colour);
            UITextTyper.UseTyper(block, useTeleTyper, true);
        }
    }
}
