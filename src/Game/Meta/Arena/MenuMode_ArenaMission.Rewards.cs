/*
 * Shows what a match can pay before it is played and what it has paid afterwards. ShowRewards and
 * ShowResults both read the match's ArenaRewards and hand a set of Bonuses to ShowBonuses, which
 * fills two columns and returns the number of cells, from which the dropdown gets its height. The
 * first works with sample figures such as one headshot, the second with the counts of the mission
 * just played. The chosen stake and the open or closed state of the dropdowns are kept in the
 * ArenaManager. BindRewards has to run before the other methods, since it creates the helpers they
 * use.
 */
using static MissionManager;

// What the match pays for the chosen stake, and what it has paid.
public sealed partial class MenuMode_ArenaMission
{
    const float DropdownRow = 28;
    const float DropdownFrame = 8;

    static readonly Colour bannerColour = MenuMode_Helpers.FromBytes(12, 162, 255);

    DropdownHelper rewardsDropdown = null!;
    DropdownHelper resultsDropdown = null!;
    XUIEnergyCost rewardCost = null!;
    XUIEnergyCost resultCost = null!;
    XUIGlowText rankBanner = null!;
    RewardTally totals = null!;

    void BindRewards()
    {
        rewardsDropdown = new(elements.uiElementRewardsPanelDropdown, elements.uiImageRewardsPanelDropdownArrow);
        resultsDropdown = new(elements.uiElementResultsPanelDropdown, elements.uiImageResultsPanelDropdownArrow);
        elements.buttonRewardsPanelDropdown.OnClick(() =>
        {
            // Toggle changes IsOpen at once, before the slide ends, so the next line stores the
            // new state. ShowRewards reads it back the next time it opens the panel.
            rewardsDropdown.Toggle();
            Arenas.RewardsDropdownState = rewardsDropdown.IsOpen;
        });
        elements.buttonResultsPanelDropdown.OnClick(() =>
        {
            resultsDropdown.Toggle();
            Arenas.ResultsDropdownState = resultsDropdown.IsOpen;
        });
        rewardCost = new(elements.uiElementRewardCost, OnCostChosen);
        resultCost = new(elements.uiElementResultCost, OnCostChosen);
        rankBanner = new(elements.uiElementResultsRankHeader);
        totals = new(
            (elements.uiImageRewards_CashTotal, elements.uiTextBlockRewards_CashTotal),
            (elements.uiImageRewards_ClanPointsTotal, elements.uiTextBlockRewards_ClanPointsTotal)
        );
    }

    void EndRewards()
    {
        // The slides run for a short while after a click, so they are cancelled when the screen
        // ends.
        rewardsDropdown.Stop();
        resultsDropdown.Stop();
    }

    /// <summary>Results keep showing the stake that was played for.</summary>
    void OnCostChosen(int cost)
    {
        // The stake is stored first because ShowCost reads it back from the ArenaManager.
        Arenas.SetEnergyCost(cost);
        ShowCost(takesClicks: true);
        if (interfaceMode == InterfaceMode.Intro)
            ShowRewards();
    }

    void ShowCost(bool takesClicks) =>
        (interfaceMode == InterfaceMode.Results ? resultCost : rewardCost).Populate(
            Arenas.GetEnergyCost(),
            takesClicks
        );

    void ShowRewards()
    {
        var rewards = MissionInstance.ArenaRewardsOf(scheduledMatch, isStaked: true);
        var streak = (int)ProfileManager.Instance.ArenaWinStreak;
        var includesRank = rewards.Includes(arenaRewardRank);
        elements.uiStackRewardsRank.DestroyChildElements();
        // If the rewards don't include the rank, the condition fails at once and the stack stays
        // empty.
        for (var rank = 0; rank < ArenaRanks.Count && includesRank; rank++)
            AddRankRow(elements.uiStackRewardsRank, rank, rewards, streak);
        // A price per unit is shown here: one kill, one headshot, one pickup, and the perk cash
        // for the first place. Spree and LongestSpree together give the range from one kill to the
        // longest counted streak.
        var rows = ShowBonuses(
            elements.uiStackRewardsLeft,
            elements.uiStackRewardsRight,
            rewards,
            new Bonuses
            {
                ZeroDeaths = rewards.ZeroDeaths(),
                Spree = rewards.KillingSpree(1),
                LongestSpree = rewards.KillingSpree(MostKillsInARow()),
                WinStreak = rewards.WinStreak(streak),
                HeadShots = rewards.Headshots(1),
                Pickups = rewards.Pickups(1),
                Perks = rewards.Perk(0),
            }
        );
        // Show opens or closes the panel without a slide, so its height matches the new number of
        // rows at once.
        rewardsDropdown.Show(DropdownHeight(rows), Arenas.RewardsDropdownState);
        elements.buttonWinningStreak.SetText(MenuMode_Helpers.FormatNumber(streak));
        elements.buttonWinningStreak.GetUI().SetShown(true);
        elements.uiElementRewards.SetShown(true);
        ShowCost(takesClicks: true);
    }

    void HideRewards()
    {
        elements.uiElementRewards.SetShown(false);
        elements.buttonWinningStreak.GetUI().SetShown(false);
    }

    void ShowResults()
    {
        // Expects the mode to be Results with a mission that was started. ShowPlayers must have
        // run before, because it reads the ranks and scores used below.
        var mission = GetMissionInstance()!;
        var rewards = MissionInstance.ArenaRewardsOf(GetMatch(), isStaked: true);
        var (rank, streak) = (aciPlayer.rank, mission.rewardWinningStreak);
        var hasWon = rank == 0;
        characterUIPlayer.ShowScore(rank, aciPlayer.score);
        // Zip stops at the shorter list, so spare blocks get no score. The opponents are already
        // sorted by rank, in the order in which the blocks were filled.
        foreach (var (block, opponent) in characterUIOpponents.Zip(aciOpponents))
            block.ShowScore(opponent.rank, opponent.score);
        if (ArenaRanks.Name(rank) is { } place)
            rankBanner.Show(TextManager.Msg(place), bannerColour);

        // Worked out once, because the amount goes into the total as well as into the cell for
        // pickups.
        var pickups = rewards.Pickups(mission.numArenaCashPickups);
        // The extra cash and the headshot bonus are summed before they go through RoundedUp with
        // the energy multiplier. The pickups are added after that call, so its multiplier doesn't
        // touch them. UpdateResults then advances the tally frame by frame.
        totals.Begin(
            MissionRewards.RoundedUp(
                mission.extraCashBonus + mission.arenaHeadShotBonus,
                Arenas.GetEnergyCostMultiplier()
            ) + pickups,
            rewards.ClanPoints(rank, streak)
        );
        elements.uiStackResultsRank.DestroyChildElements();
        if (rewards.Includes(arenaRewardRank))
            AddRankRow(elements.uiStackResultsRank, rank, rewards, streak);
        // A bonus that was missed is passed as 0 and still gets its cell, as long as the rewards
        // include its kind. One death is enough to bring ZeroDeaths to 0, and any rank but 0 does
        // the same to WinStreak.
        var rows = ShowBonuses(
            elements.uiStackResultsLeft,
            elements.uiStackResultsRight,
            rewards,
            new Bonuses
            {
                ZeroDeaths = mission.numDeaths == 0 ? rewards.ZeroDeaths() : 0,
                Spree = rewards.KillingSpree(mission.bestKillingSpree),
                WinStreak = hasWon ? rewards.WinStreak(streak) : 0,
                HeadShots = rewards.Headshots(mission.numHeadShots),
                Pickups = pickups,
                Perks = rewards.Perk(rank),
            }
        );
        resultsDropdown.Show(DropdownHeight(rows), Arenas.ResultsDropdownState);
        elements.uiElementResults.SetShown(true);
        elements.timelineResults.PlayRange(hasWon ? "ShowWIN" : "ShowLose");
        ShowCost(takesClicks: true);
        Controller.PlayMainUIAudio(true);
        Audio.Post("Hud/MissionCompleteScreen");
        Audio.Post(hasWon ? "Music/MissionCompleteScreenSuccess" : "Music/MissionCompleteScreenFailure");
    }

    void HideResults()
    {
        characterUIPlayer.HideScore();
        Array.ForEach(characterUIOpponents, static block => block.HideScore());
        elements.uiElementResults.SetShown(false);
        elements.timelineResults.PlayRange("Default");
    }

    /// <summary>
    /// The killing spree at which the mission's weapon stops counting. If no weapon definition is
    /// found, int.MaxValue stands for no limit.
    /// </summary>
    int MostKillsInARow() =>
        WeaponManager
            .WeaponDefinition(
                WeaponManager.GetCraftingEditor().weaponTypeToBaseID.GetValueOrDefault(GetMissionWeaponType())
            )
            ?.maxKillingSpree
        ?? int.MaxValue;

    /// <summary>
    /// Two cells share a row, and ShowBonuses pads an odd count. Eight cells make 28 * 4 + 8 = 120,
    /// four make 28 * 2 + 8 = 64.
    /// </summary>
    static float DropdownHeight(int rows) => DropdownRow * (rows / 2) + DropdownFrame;

    static void AddRankRow(UIStackPanel stack, int rank, ArenaRewards rewards, int streak)
    {
        // A rank without a reward label, or a row that can't be created, is left out without a
        // gap.
        if (
            ArenaRanks.Reward(rank) is not { } label
            || XUIPanelArenaResultsEntryItem.Create(MenuController.uiPrefabs?.prefabPanelArenaRewardsRankEntryItem)
                is not { } row
        )
            return;
        row.PopulateReward2(
            label,
            Commodities.Cash,
            rewards.Rank(rank, includePerks: false),
            Commodities.CartelPoints,
            rewards.ClanPoints(rank, streak)
        );
        stack.AddChild(row.GetUI()!);
    }

    /// <summary>Fills the two columns in turn, and makes them equally long.</summary>
    /// <returns>The number of cells.</returns>
    static int ShowBonuses(UIStackPanel left, UIStackPanel right, ArenaRewards rewards, Bonuses bonuses)
    {
        // The columns are filled anew at each call, so the cells of the last call have to go
        // first.
        left.DestroyChildElements();
        right.DestroyChildElements();
        var count = 0;
        Add("ZeroDeaths", bonuses.ZeroDeaths, arenaRewardZeroDeaths);
        Add("KillStreak", bonuses.Spree, arenaRewardKillingSpree, bonuses.LongestSpree);
        Add("WinningStreak", bonuses.WinStreak, arenaRewardWinStreak);
        Add("HeadShot", bonuses.HeadShots, arenaRewardHeadShots);
        Add("Pickups", bonuses.Pickups, arenaRewardPickups);
        // The last three cells name no kind, so they appear whatever the rewards include.
        Add("Weapon", 0);
        Add("Gear", 0);
        Add("Perks", bonuses.Perks);
        // With seven cells the left column has four and the right one three; an empty eighth evens
        // them out.
        if (count % 2 != 0)
            NextCell()?.PopulateEmpty();
        return count;

        void Add(string name, int cash, string? kind = null, int? most = null)
        {
            // A kind that the rewards don't include takes no cell, and the following bonuses move
            // up.
            if (kind != null && !rewards.Includes(kind))
                return;
            var (least, highest) = (MenuMode_Helpers.FormatNumber(cash), MenuMode_Helpers.FormatNumber(most ?? cash));
            // The formatted texts are compared, so a range whose ends look alike is shown as one
            // number. Replacing <VALUE> first leaves <VALUE1> alone, because the closing bracket
            // is part of the search text.
            var amount =
                least == highest
                    ? least
                    : TextManager.Msg("TX_PVP_Lobby_Range").Replace("<VALUE>", least).Replace("<VALUE1>", highest);
            NextCell()?.PopulateReward($"TX_ARENA_Rewards_{name}", Commodities.Cash, amount);
        }

        XUIPanelArenaRewardsEntryItem? NextCell()
        {
            // Even counts go left and odd ones right. The count rises only after a cell was
            // created, so a failed one doesn't upset the turns.
            var isLeft = count % 2 == 0;
            var cell = XUIPanelArenaRewardsEntryItem.Create(isLeft);
            if (cell == null)
                return null;
            (isLeft ? left : right).AddChild(cell.GetUI()!);
            count++;
            return cell;
        }
    }

    /// <summary>The cash that comes on top of what the place pays.</summary>
    readonly record struct Bonuses
    {
        public int ZeroDeaths { get; init; }
        public int Spree { get; init; }
        /// <summary>
        /// Null means that there is no range, and the cell shows Spree alone.
        /// </summary>
        public int? LongestSpree { get; init; }
        public int WinStreak { get; init; }
        public int HeadShots { get; init; }
        public int Pickups { get; init; }
        public int Perks { get; init; }
    }
}
