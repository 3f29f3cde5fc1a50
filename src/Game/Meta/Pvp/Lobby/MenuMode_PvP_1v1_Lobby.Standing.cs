/*
 * Writes the texts for stakes, standings and result, and keeps the values from before the duel to
 * compare with afterwards. ShowBonus stores the bonuses it shows for the chosen stake, and
 * ShowStanding_Player stores the trophies and the time while searching and when matched. In
 * Results, TrophiesBefore and ShowStanding_Opponent work from these. They are static, so they
 * outlast a menu object until ForgetStakes clears them. TrophyBonuses does the arithmetic, from
 * the stake, the buffs and the winning streak.
 */
using static EquippedBuff;
using static MenuMode_Helpers;
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;

// What is at stake, how both stand, and how it ended. What was shown before a match is remembered for the comparison after it.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    const string Texts = "TX_PVP_Lobby_";
    /// <summary>
    /// Zero is a possible number of trophies, so it can't mean that nothing was recorded.
    /// </summary>
    const long NotRecorded = -1;

    static long preMatchTrophiesPlayer = NotRecorded;
    static DateTime preMatchTime;
    /// <summary>
    /// Set only while the bonus panel is shown. ShowBonus(false) leaves it alone, so it survives
    /// the search and the match.
    /// </summary>
    static TrophyBonuses? preMatchBonuses;

    (PVPMatchDefinition? Match, long Seconds) infoShown;

    enum Outcome
    {
        Won,
        Lost,
        Drawn,
    }

    /// <summary>
    /// No match in the session counts as a draw. A match that is neither drawn nor won by the
    /// player counts as lost, even if it names no winner.
    /// </summary>
    static Outcome OutcomeOfMatch =>
        Duels.SessionMatch() is not { MatchDrawn: false } match ? Outcome.Drawn
        : match.MatchWinner?.IsMe() == true ? Outcome.Won
        : Outcome.Lost;

    static long Trophies => LeagueManager.GetPlayerLeagueTrophyCount();

    /// <summary>Without what the league season's end has taken since, which isn't part of the match.</summary>
    static long TrophiesBefore
    {
        get
        {
            if (preMatchTrophiesPlayer == NotRecorded)
                return Trophies;
            // Say 1000 trophies were recorded last month and the reset value is 800. With 820 now,
            // the count is nearer to 800 than to 1000, so the season's cut has happened and the
            // match brought 820 - 800 = 20. With 1020 now, the cut is still to come and the match
            // brought 1020 - 1000 = 20.
            var (before, limit) = (preMatchTrophiesPlayer, LeagueManager.GetTrophyResetValue());
            // A server that doesn't trust its clock yet ends the season later.
            var isCut =
                (Now.Year, Now.Month) != (preMatchTime.Year, preMatchTime.Month)
                && Math.Abs(Trophies - limit) < Math.Abs(Trophies - before);
            // The cut never raises anybody: with 790 before and a limit of 800, 790 stays the
            // starting point.
            return isCut ? Math.Min(before, limit) : before;
        }
    }

    /// <summary>
    /// Null without a session, or while the player is the only one in the lobby.
    /// </summary>
    static MetaPvPProfile? OpponentProfile() =>
        Duels.SessionMatch()?.pvpSearch.Profiles.FirstOrDefault(static profile => !profile.IsMe());

    static void ForgetStakes() =>
        (preMatchTrophiesPlayer, preMatchTime, preMatchBonuses, costStamina) = (
            NotRecorded,
            default,
            null,
            PVPManager.costStaminaMin
        );

    /// <summary>
    /// The sign chooses the text, so the number goes in without it: a change of -12 takes the
    /// _DeltaNegative text and puts in 12. No change takes the plain text.
    /// </summary>
    static string TrophyText(long count, long change) =>
        UIPalette.Expand(
            WithValue(
                    $"{Texts}TrophyCount{(change > 0 ? "_DeltaPositive" : change < 0 ? "_DeltaNegative" : "")}",
                    count
                )
                .Replace("<DELTA>", FormatNumber(Math.Abs(change)))
        );

    void PopulateInfo(PVPMatchDefinition? match)
    {
        if (match == null)
            return;
        var hasSchedule = !inTutorialPVP;
        // A schedule that has run out stops at 0, so -1 can only mean that there is no schedule.
        var left = hasSchedule ? Math.Max(0, (long)match.ResolvedScheduleEndTime().SpanToServer.TotalSeconds) : -1;
        // Repeated calls within the same second for the same match write nothing.
        if (infoShown == (match, left))
            return;
        infoShown = (match, left);
        elements.uiTextBlockInfoMapName.Text = match.ResolvedMapTitle();
        elements.uiTextBlockInfoModeName.Text = match.ResolvedModeName();
        elements.uiGridNextMapTime.SetShown(hasSchedule);
        if (hasSchedule)
            elements.uiTextBlockInfoMapTime.Text = FormatTimeShort(TimeSpan.FromSeconds(left));
    }

    void ShowStats(bool shown)
    {
        elements.uiElementStats.SetShown(shown);
        elements.uiElementStats.SceneObject.Active = shown;
        if (!shown)
            return;
        elements.buttonWinningStreak.SetText(FormatNumber(ProfileManager.Instance.PvPWinStreak));
        elements.buttonTrophies.SetText(FormatNumber(Trophies));
        var board = LeaderboardManager.Instance.GetLeaderboard(
            MetaConstsManager.metaConsts.leaderboardsID_PlayerTrophies
        );
        // Shows the rank known at once, or "-" without a board or a rank, and again when the fetch
        // calls back. Ranks count from zero, so 0 is shown as 1.
        ShowRank(board?.GetPlayerRank(Fetched) ?? -1);

        void Fetched()
        {
            // The answer can come after the player has gone to another menu, whose screen this
            // must not touch.
            if (Shown == this)
                ShowRank(board!.GetPlayerRank());
        }

        void ShowRank(int rank) => elements.buttonStanding.SetText(rank < 0 ? "-" : FormatNumber(rank + 1));
    }

    void ShowBonus(bool shown)
    {
        elements.uiElementBonus.SetPresent(shown);
        if (!shown)
            return;
        var bonus = TrophyBonuses.For(costStamina);
        // Kept for ShowStanding_Opponent, which estimates the opponent's gain or loss from the
        // bonuses shown last.
        preMatchBonuses = bonus;
        elements.uiTextBlockBonusWinTotal.Text = Total("WinTotal", bonus.WinLow, bonus.WinHigh);
        elements.uiTextBlockBonusWin.Text = FormatNumber(bonus.win);
        elements.uiTextBlockBonusWinWeapon.Text = FormatNumber(bonus.winWeapon);
        elements.uiTextBlockBonusWinPerk.Text = Part(bonus.winPerkLow, bonus.winPerkHigh);
        elements.uiTextBlockBonusWinGear.Text = Part(bonus.winGearLow, bonus.winGearHigh);
        elements.uiTextBlockBonusWinStreak.Text = FormatNumber(bonus.winStreak);
        // Losses are held as positive numbers and negated only for display: 5 and 8 become a range
        // from -5 to -8.
        elements.uiTextBlockBonusLoseTotal.Text = Total("LoseTotal", -bonus.LoseLow, -bonus.LoseHigh);
        elements.uiTextBlockBonusLose.Text = FormatNumber(-bonus.lose);
        elements.uiTextBlockBonusLoseWeapon.Text = FormatNumber(-bonus.loseWeapon);
        elements.uiTextBlockBonusLosePerk.Text = Part(-bonus.losePerkL, -bonus.losePerkH);

        static string Total(string key, int low, int high) =>
            low == high ? WithValue(Texts + key, high) : Range($"{Texts}{key}Range", low, high);

        static string Part(int low, int high) => low == high ? FormatNumber(high) : Range($"{Texts}Range", low, high);

        // The text holds two numbers: WithValue puts in the low one, and the high one replaces
        // <VALUE1>.
        static string Range(string key, int low, int high) =>
            WithValue(key, low).Replace("<VALUE1>", FormatNumber(high));
    }

    void ShowStandings()
    {
        elements.uiElementStanding.SetPresent(interfaceMode is Searching or Matched or Results);
        elements.uiElementStandingOpponent.SetShown(interfaceMode is Matched or Results);
        if (interfaceMode is Searching or Matched or Results)
            ShowStanding_Player(postMatch: interfaceMode == Results);
        if (interfaceMode is Matched or Results && OpponentProfile() is { } opponent)
            ShowStanding_Opponent(opponent, postMatch: interfaceMode == Results);
    }

    void ShowStanding_Player(bool postMatch)
    {
        // Before the match each call renews the record, so it holds the latest count. Afterwards
        // it must stay, or the change would always be zero; only if nothing was recorded is the
        // present count taken, which shows no change.
        if (!postMatch || preMatchTrophiesPlayer == NotRecorded)
            (preMatchTrophiesPlayer, preMatchTime) = (Trophies, Now);
        elements.uiTextBlockStandingPlayerWinStreak.Text = FormatNumber(ProfileManager.Instance.PvPWinStreak);
        elements.uiTextBlockStandingPlayerTrophies.Text = TrophyText(Trophies, Trophies - TrophiesBefore);
    }

    /// <summary>The opponent's standing after the match is estimated from what the player could win and lose.</summary>
    void ShowStanding_Opponent(MetaPvPProfile opponent, bool postMatch)
    {
        // Before the match the outcome is passed as a draw, which leaves the opponent's trophies
        // and streak as they are.
        var outcome = postMatch ? OutcomeOfMatch : Outcome.Drawn;
        // A beaten opponent can't fall below zero: if the loss is 12 and he has 7, he loses 7, and
        // his streak ends. A winning one gets the player's low bonus with his own streak counted
        // instead, and his streak grows by one. Without remembered bonuses the change is 0.
        var (change, streak) = outcome switch
        {
            Outcome.Won => (-Math.Min(preMatchBonuses?.LoseLow ?? 0, opponent.Trophy), 0),
            Outcome.Lost => (preMatchBonuses?.WinAfter(opponent.Streaks) ?? 0, opponent.Streaks + 1),
            _ => (0, opponent.Streaks),
        };
        elements.uiTextBlockStandingOpponentWinStreak.Text = FormatNumber(streak);
        elements.uiTextBlockStandingOpponentTrophies.Text = TrophyText(opponent.Trophy + change, change);
    }

    void ShowResult()
    {
        var outcome = OutcomeOfMatch;
        elements.uiTextBlockResult.Text = TextManager.Msg(
            outcome switch
            {
                Outcome.Won => $"{Texts}Result_Win",
                Outcome.Lost => $"{Texts}Result_Lose",
                _ => $"{Texts}Result_Draw",
            }
        );
        // Shows the signed difference, with the season's cut already taken out by TrophiesBefore.
        elements.uiTextBlockResultTrophies.Text = FormatNumber(Trophies - TrophiesBefore);
        Controller.PlayMainUIAudio(true);
        Audio.Post("Hud/MissionCompleteScreen");
        // A draw gets the same music as a defeat.
        Audio.Post(
            outcome == Outcome.Won ? "Music/MissionCompleteScreenSuccess" : "Music/MissionCompleteScreenFailure"
        );
    }

    /// <summary>The trophies that a duel can bring and cost. Buffs that depend on luck make it a range.</summary>
    readonly record struct TrophyBonuses(
        int win,
        int winWeapon,
        int winPerkHigh,
        int winPerkLow,
        int winGearHigh,
        int winGearLow,
        int winStreak,
        int lose,
        int loseWeapon,
        int losePerkH,
        int losePerkL
    )
    {
        /// <summary>
        /// The sum when no perk or gear buff that depends on luck takes effect; WinHigh is the sum
        /// when they all do.
        /// </summary>
        public int WinLow => win + winWeapon + winPerkLow + winGearLow + winStreak;

        /// <summary>What somebody with this winning streak would win.</summary>
        public int WinAfter(int streak) => WinLow - winStreak + ForStreak(streak);

        public int WinHigh => win + winWeapon + winPerkHigh + winGearHigh + winStreak;

        public int LoseLow => lose + loseWeapon + losePerkL;

        public int LoseHigh => lose + loseWeapon + losePerkH;

        public static TrophyBonuses For(int energy)
        {
            var consts = MetaConstsManager.metaConsts;
            var (win, lose) = (consts.pvpBaseWinTrophies, consts.pvpBaseLoseTrophies);
            // Only the base amounts are scaled by the energy staked. The buffs' shares are taken
            // from the unscaled base, and the streak's share comes from its own table. Perks and
            // gear are asked twice, with luck forced on and off, to get both ends of the range;
            // the weapon is asked once and gives a single number.
            return new TrophyBonuses(
                win: DuelStakes.Trophies(win, consts.pvpStaminaWinMultipliers, energy),
                winWeapon: More(win, BuffManager.PVPTrophyHash, SourceType.weapon, RandomType.random),
                winPerkHigh: More(win, BuffManager.PVPTrophyHash, SourceType.perk, RandomType.forceTrue),
                winPerkLow: More(win, BuffManager.PVPTrophyHash, SourceType.perk, RandomType.forceFalse),
                winGearHigh: More(win, BuffManager.PVPTrophyHash, SourceType.gear, RandomType.forceTrue),
                winGearLow: More(win, BuffManager.PVPTrophyHash, SourceType.gear, RandomType.forceFalse),
                winStreak: ForStreak((int)ProfileManager.Instance.PvPWinStreak),
                lose: DuelStakes.Trophies(lose, consts.pvpStaminaLoseMultipliers, energy),
                loseWeapon: More(lose, BuffManager.PVPTrophyLossHash, SourceType.weapon, RandomType.random),
                losePerkH: More(lose, BuffManager.PVPTrophyLossHash, SourceType.perk, RandomType.forceTrue),
                losePerkL: More(lose, BuffManager.PVPTrophyLossHash, SourceType.perk, RandomType.forceFalse)
            );
        }

        /// <summary>
        /// The streak is the index into the table, and one beyond its end brings 0.
        /// </summary>
        static int ForStreak(int streak) =>
            MetaConstsManager.metaConsts.pvpWinStreakTrophies2.ElementAtOrDefault(streak);

        /// <summary>
        /// Gives only what the buff adds, rounded down before the base is taken off: 20 raised to
        /// 23.7 gives 3. A buff that lowers the value gives a negative share.
        /// </summary>
        static int More(int basis, int statistic, SourceType source, RandomType luck) =>
            (int)MathF.Floor(BuffManager.Instance.ModifyStat(basis, statistic, source, randType: luck)) - basis;
    }
}
