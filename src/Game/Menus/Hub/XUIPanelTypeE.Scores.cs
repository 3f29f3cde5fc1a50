// Every few seconds the tile's lines make way for the leader of an arena or of a leaderboard.
public sealed partial class XUIPanelTypeE
{
    const float ScoreFadeSeconds = 0.5f;
    /// <summary>
    /// Lies one before the first index, so that adding one to it starts the cycle at entry 0.
    /// </summary>
    const int NoScore = -1;

    public UIOpacity? contentDefault;
    public UIOpacity? contentScore;
    public UITextBlock? uiTextBlockScorePrompt;
    public UIImage? uiImageScoreValue;
    public UITextBlock? uiTextBlockScoreValue;
    public UITextBlock? uiTextBlockScoreName;
    public XUICartelIcon? scoreCartelIcon;
    public UITextBlock? uiTextBlockScoreCartel;
    public UIImage? uiImageScoreLeague;
    public XUIButtonHelper? buttonScoreBrag;

    /// <summary>
    /// StartCycle sets this together with scoreLeaderboardIDs: with a match the list is empty, and
    /// with a list the match is null.
    /// </summary>
    ArenaMatchDefinition? scoreArenaMatchDef;
    string[] scoreLeaderboardIDs = [];
    float scoreStateTimer;
    int scoreVisibleIndex = NoScore;
    /// <summary>
    /// Holds the state that the last fade heads for, so it is already true while the score is still
    /// fading in.
    /// </summary>
    bool scoreIsShown;
    Tween? scoreFade;
    (string ID, BragTimer Timer)? brag;

    /// <summary>Does nothing if the match is still the same.</summary>
    public void ShowScores(ArenaMatchDefinition? matchDef)
    {
        // Lets a caller ask again and again without setting the timer back. Null equals the stored
        // match while leaderboards take their turns, so it leaves them running.
        if (matchDef != scoreArenaMatchDef)
            StartCycle(matchDef, []);
    }

    /// <summary>
    /// Restarts the cycle even if the IDs are the same, so calls that come faster than the timer
    /// runs out would keep the next entry from appearing.
    /// </summary>
    public void ShowScores(string[] leaderboardIDs) => StartCycle(null, leaderboardIDs);

    /// <summary>
    /// Leaves index and timer alone, so CycleScores carries on from where it was.
    /// </summary>
    public void HideScore(bool immediate) => FadeScore(shown: false, immediate);

    /// <summary>Shows a player who leads.</summary>
    /// <param name="commodity">What is counted; null for points.</param>
    /// <param name="bragID">What the player may tell his cartel, if he is the leader.</param>
    public void ShowLeader(MetaLBSlot leader, string? commodity, string bragID)
    {
        // The list pattern asks for at least one character, so a missing name and an empty one
        // both count as no cartel.
        var hasCartel = leader.CartelName is { text: [_, ..] };
        var name = XUIPanelLeaderboardEntryItem.NameOf(leader, LeaderboardManager.LeaderboardItem.Category.Personal);
        // Has to come before the brag is set below, because ShowEntry clears the last entry's brag
        // and hides its button.
        ShowEntry(commodity == null ? "TopScore" : "TopPlayer", name, leader.Value, commodity);
        scoreCartelIcon?.Show(hasCartel ? leader.CartelIcon : XUICartelIcon.emptyIconCodex);
        ShowCartelLine(
            hasCartel ? leader.CartelName : TextManager.Msg("TX_GENERIC_NOCARTEL"),
            hasCartel ? UIPalette.cO : UIPalette.cGyM
        );
        uiImageScoreLeague?.AtlasSprite = XUICharacter.ShieldOf(LeagueManager.Instance.GetAt(leader.League));
        uiImageScoreLeague.SetPresent(true);
        var profile = ProfileManager.Instance;
        // A brag is offered if the player himself leads and has a cartel to tell. Otherwise the
        // button stays hidden, as ShowEntry left it.
        if (leader.ProfileID != profile.GetAnalID() || profile.GetProfile().CartelUID is not { Valid: true })
            return;
        brag = (bragID, new BragTimer($"UILeaderboardLastBrag_{bragID}"));
        buttonScoreBrag?.GetUI().SetPresent(true);
    }

    public void ShowLeadingCartel(MetaLBSlot leader, string commodity)
    {
        ShowEntry("TopCartel", leader.CartelName, leader.Value, commodity);
        scoreCartelIcon?.Show(leader.CartelIcon);
        ShowCartelLine(
            MenuMode_Helpers
                .WithValue("TX_MAINMENU_ScorePanel_CartelMemberCount", leader.NumMembers)
                .Replace("<MAX>", MenuMode_Helpers.FormatNumber(MetaConstsManager.metaConsts.cartelMaxMembers)),
            UIPalette.cW
        );
        uiImageScoreLeague.SetPresent(false);
    }

    /// <summary>
    /// Doesn't touch what is on show. A score that is still visible stays until the timer runs out,
    /// and then gives way to entry 0 or, with nothing to show, to the tile's lines.
    /// </summary>
    void StartCycle(ArenaMatchDefinition? match, string[] boards)
    {
        (scoreArenaMatchDef, scoreLeaderboardIDs, scoreVisibleIndex, brag) = (match, boards, NoScore, null);
        scoreStateTimer = MetaConstsManager.metaConsts.uiMainMenuPanelTimer_Default;
    }

    void CycleScores()
    {
        // Stands before the early return, so the button is kept up to date in each frame and not
        // just when the entry changes.
        brag?.Timer.Show(buttonScoreBrag, "TX_DIALOG_CardReward_Brag_ButtonText", offered: true);
        var count = scoreArenaMatchDef != null ? 1 : scoreLeaderboardIDs.Length;
        // The order matters: the timer is counted down in the last operand, so it stands still
        // while there is nothing to do or the game is waiting. With no entries but a score still
        // shown, it runs on so that the score can be hidden.
        if (
            (count == 0 && !scoreIsShown)
            || WaitUIManager.Instance.GetIsWaiting()
            || (scoreStateTimer -= Time.UnscaledDelta) > 0
        )
            return;
        // With two leaderboards the index goes -1, 0, 1 and back to -1, which is the turn of the
        // tile's own lines. With a count of 0 it stays at -1.
        scoreVisibleIndex = scoreVisibleIndex + 1 < count ? scoreVisibleIndex + 1 : NoScore;
        var consts = MetaConstsManager.metaConsts;
        scoreStateTimer =
            scoreVisibleIndex == NoScore ? consts.uiMainMenuPanelTimer_Default : consts.uiMainMenuPanelTimer_Score;
        if (scoreVisibleIndex == NoScore)
            HideScore(immediate: false);
        else if (scoreArenaMatchDef is { } match)
            ShowScore_Arena(match);
        else
            ShowScore_Leaderboard(scoreLeaderboardIDs[scoreVisibleIndex]);
    }

    void ShowScore_Arena(ArenaMatchDefinition match)
    {
        // Without a high score nothing changes on the tile, and the timer runs its full time
        // before the next step.
        if (LeaderboardManager.Instance.GetHighscore_Arena(match) is { } leader)
            ShowLeader(leader, commodity: null, $"Arena_{match.missionUID}:{match.missionStage}");
    }

    void ShowScore_Leaderboard(string code)
    {
        var boards = LeaderboardManager.Instance;
        // If either the leader or the board is missing, the tile keeps what it showed before for
        // this turn.
        if (boards.GetHighscore_Leaderboard(code) is not { } leader || boards.GetLeaderboard(code) is not { } board)
            return;
        if (board.GetCategory() == LeaderboardManager.LeaderboardItem.Category.Cartel)
            ShowLeadingCartel(leader, board.GetTrackedCommodity());
        else
            ShowLeader(leader, board.GetTrackedCommodity(), "PvP_Player");
    }

    void ShowEntry(string heading, string name, long value, string? commodity)
    {
        // A brag belongs to one entry, so it is dropped here and ShowLeader sets a new one
        // afterwards if it applies.
        brag = null;
        buttonScoreBrag?.GetUI().SetPresent(false);
        uiTextBlockScorePrompt?.Text = TextManager.Msg($"TX_MAINMENU_ScorePanel_Title_{heading}");
        uiTextBlockScoreName?.Text = name;
        uiTextBlockScoreValue?.Text = MenuMode_Helpers.FormatNumber(value);
        uiImageScoreValue.SetPresent(commodity != null);
        if (commodity != null)
        {
            uiImageScoreValue?.AtlasSprite = MenuMode_Helpers.GetCommodityAtlasSprite(
                commodity,
                ensureGreyscale: false
            );
            uiImageScoreValue.SetColour(MenuMode_Helpers.GetCommodityImageColour(commodity, usePointsColouring: true));
        }
        FadeScore(shown: true, immediate: false);
    }

    void ShowCartelLine(string text, Colour colour)
    {
        uiTextBlockScoreCartel?.Text = text;
        uiTextBlockScoreCartel.SetColour(colour);
    }

    void FadeScore(bool shown, bool immediate)
    {
        // From one leader to the next the state stays the same, so the texts change without a
        // fade. An immediate call goes on regardless, which lets it cut short a fade that is still
        // running.
        if (shown == scoreIsShown && !immediate)
            return;
        scoreIsShown = shown;
        scoreFade?.Cancel();
        if (immediate)
            Mix(shown ? 1 : 0);
        else
            scoreFade = Tween.Value(SceneObject, shown ? 0 : 1, shown ? 1 : 0, ScoreFadeSeconds, Mix);
    }

    /// <summary>
    /// Takes the score's share from 0 to 1 and gives the lines the rest: 0.25 means 0.25 and 0.75.
    /// Both are shown on the way, and at either end the invisible one is hidden.
    /// </summary>
    void Mix(float scoreShare)
    {
        contentScore?.Opacity = scoreShare;
        contentScore?.Get<UIElement>().SetShown(scoreShare > 0);
        contentDefault?.Opacity = 1 - scoreShare;
        contentDefault?.Get<UIElement>().SetShown(scoreShare < 1);
    }

    /// <summary>
    /// Does nothing without a brag, so a click that comes after the entry has changed posts no
    /// message.
    /// </summary>
    void Brag() => brag?.Timer.Post([$"TX_CARTELMESSAGE_Brag_TopLeaderboard_{brag?.ID}"], onPosted: null);
}
