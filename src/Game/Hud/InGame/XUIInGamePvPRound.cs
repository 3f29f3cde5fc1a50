/*
 * Fills the banner of a duel and plays its timeline. Populate_1v1_BestOf3 takes the players and
 * the round from the match and passes them to PopulateGeneric, which writes the texts and colours
 * the markers; ShowIntro, ShowOutro and Hide then choose the timeline's range and the visibility.
 * The left player's points fill the markers from the left, the right player's from the right. The
 * points already flashed are remembered between calls, so showing the same score again flashes
 * nothing.
 */
using Ulvar;

/// <summary>The banner between the rounds of a duel: both players, and markers that fill as they score.</summary>
public sealed class XUIInGamePvPRound : XUIWidget
{
    public UIElement? uiElementPlayerInfo; // the match's first player, on the left
    public UIElement? uiElementOpponentInfo;
    public UITextBlock? uiTextBlockRoundType;
    public UITextBlock? uiTextBlockRoundNumber;
    public UITextBlock? uiTextBlockPrevRoundNumber;
    public UIImage[] uiImageScoreMarkers = []; // from the left
    public UITextBlock? uiTextBlockModeType;
    public UITextBlock? uiTextBlockWaitingForOpponent;
    public TimelineController? timelineScoreMarkers; // with a range for each marker
    public TimelineController? timelineRoundAnim;

    int previousKillsLeft;
    int previousKillsRight;

    /// <summary>
    /// If either team has no first member, nothing is written and the banner keeps its former
    /// content.
    /// </summary>
    public void Populate_1v1_BestOf3(PVPMatch match)
    {
        if (match.Profile(team: 0, member: 0) is { } left && match.Profile(team: 1, member: 0) is { } right)
            PopulateGeneric(left, right, match.UIMatchRound, match.FinalRound, match.GameModeInfoText());
    }

    public void PopulateGeneric(MetaPvPProfile left, MetaPvPProfile right, int round, bool isFinal, string modeText)
    {
        // Without this reset, the counts of an earlier match would keep the first points of a new
        // one from flashing.
        if (round == 1)
            previousKillsLeft = previousKillsRight = 0;
        ShowPlayer(uiElementPlayerInfo, left);
        ShowPlayer(uiElementOpponentInfo, right);
        uiTextBlockRoundType?.Text = TextManager.Msg("TX_PVP_RoundHeader");
        uiTextBlockRoundNumber?.Text = isFinal ? TextManager.Msg("TX_PVP_FinalRound") : NameOf(round);
        uiTextBlockPrevRoundNumber?.Text = round == 1 ? "" : NameOf(round - 1);
        uiTextBlockModeType?.Text = modeText;
        // Fill colours only the markers of scored points, so the others must be reset first.
        foreach (var marker in uiImageScoreMarkers)
            marker.VertexColour = UIPalette.cGyM;
        timelineScoreMarkers?.PlayRange("Default");
        // The markers count the rival's deaths, whereas the score text in ShowPlayer uses the
        // player's own kills.
        Fill(left, right.Deaths, fromLeft: true, ref previousKillsLeft);
        Fill(right, left.Deaths, fromLeft: false, ref previousKillsRight);
    }

    public void ShowIntro() => Play("Intro", shown: true);

    public void ShowOutro() => Play("Outro", shown: true);

    public void Hide() => Play("Default", shown: false);

    public void ShowWaitingForOpponent(bool show) => uiTextBlockWaitingForOpponent.SetShown(show);

    static string NameOf(int round) =>
        TextManager.Msg("TX_PVP_Round").Replace("<NUM>", MenuMode_Helpers.FormatNumber(round));

    static void ShowPlayer(UIElement? block, MetaPvPProfile profile)
    {
        var player = new XUICharacter();
        player.Bind(block);
        player.Populate(profile);
        MenuMode_Helpers.SetTextBlockText(
            block?.SceneObject,
            "TextBlock: Score",
            MenuMode_Helpers.FormatNumber(profile.Kills)
        );
    }

    /// <summary>Each new point makes its marker flash once.</summary>
    void Fill(MetaPvPProfile scorer, int points, bool fromLeft, ref int pointsBefore)
    {
        for (var i = 0; i < Math.Min(points, uiImageScoreMarkers.Length); i++)
        {
            // With three markers, the right player's first point takes marker 2 and the second
            // takes marker 1.
            var marker = fromLeft ? i : uiImageScoreMarkers.Length - 1 - i;
            uiImageScoreMarkers[marker].VertexColour = scorer.IsMe() ? UIPalette.cG : UIPalette.cR;
            // Only the latest point's marker plays its range, and only if the score has grown: on
            // a rise from 1 to 2, i = 0 is skipped and i = 1 plays. Storing the score then stops a
            // repeat.
            if (i < points - 1 || points <= pointsBefore)
                continue;
            timelineScoreMarkers?.PlayRange($"Range_{marker}");
            pointsBefore = points;
        }
    }

    void Play(string range, bool shown)
    {
        timelineRoundAnim?.PlayRange(range);
        GetUI().SetShown(shown);
    }
}
