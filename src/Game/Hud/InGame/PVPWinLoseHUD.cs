using Ulvar;

/// <summary>The banner that announces who has won a round of a duel.</summary>
public sealed class PVPWinLoseHUD : ScriptComponent
{
    public Colour colourWin = new(0, 1, 0, 1);
    public Colour colourLose = new(1, 0, 0, 1);
    public TimelineController? timelineWinLose; // with the ranges "Play", "Default" and "Hide"
    public UITextBlock? textBlockGlow;
    public UITextBlock?[] textBlockAllWinLose = [];
    public UITextBlock?[] textBlockAllWinLoseInfo = [];
    public UIImage?[] imageAll = [];

    /// <param name="infoText">How the player has won; not shown after a loss.</param>
    public void Show(bool win, string infoText)
    {
        var colour = win ? colourWin : colourLose;
        foreach (var text in textBlockAllWinLose)
            text?.Text = TextManager.Msg(win ? "TX_INGAME_PVP_Win" : "TX_INGAME_PVP_Lose");
        foreach (var text in textBlockAllWinLoseInfo)
            text?.Text = win ? infoText : "";
        foreach (var image in imageAll)
            image?.VertexColour = colour with { A = image.VertexColour.A }; // the banner fades the alpha
        textBlockGlow?.FontTertiaryColour = colour;
        timelineWinLose?.PlayRange("Play");
    }

    public void PlayDefault() => timelineWinLose?.PlayRange("Default");

    public void Hide() => timelineWinLose?.PlayRange("Hide");
}
