/*
 * Shows the boards of one category, the ranking of the chosen board, and a panel with a character
 * for one entry. Begin and the category button go through PopulateBoards, which labels the board
 * buttons and calls Select. Select hides the old rows and starts Populate, which waits for the
 * present and the last period, fills the rows and ends with ShowLastWinner. That method and a
 * click on a row both lead to Show, which relies on activeCategory, leaderboard and
 * showsLastWinner being set beforehand. Update selects the board again when its season turns, and
 * leaving drops the errands before the rows are destroyed.
 */
using System.Collections;
using static LeaderboardManager;
using static MenuMode_Helpers;
using Category = LeaderboardManager.LeaderboardItem.Category;
using MenuModes = MenuController.MenuModes;

/// <summary>The best players and cartels of this season, and who won the last one.</summary>
public sealed class MenuMode_Leaderboard : MenuMode<UIElementCollection_Leaderboard>
{
    /// <summary>
    /// Loading, spawning and releasing must all use this same key, or the old character would not
    /// be the one released.
    /// </summary>
    const string CharacterContext = "LeaderBoard";

    readonly Errands errands = new();
    /// <summary>
    /// Rows are reused from board to board and merely hidden in between, so this list can hold more
    /// rows than the current board shows.
    /// </summary>
    readonly List<XUIPanelLeaderboardEntryItem> entryPanels = [];
    Category activeCategory = Category.Personal;
    LeaderboardItem? leaderboard;
    /// <summary>
    /// Set before Show runs, as Describe reads it. It also makes a repeated click on the open board
    /// do nothing while the winner is already shown.
    /// </summary>
    bool showsLastWinner;
    (LeaderboardItem? Board, long Second) shownTime;
    /// <summary>
    /// Server time of the last Select, which Update compares with the present season.
    /// </summary>
    DateTime selected;

    static LeaderboardManager Boards => LeaderboardManager.Instance;

    public override ScreenTraits Traits => ScreenTraits.Menu | ScreenTraits.Strips | ScreenTraits.TakesPurchases;

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.buttonToggleCategory.OnClick(ToggleCategory);
        // The code is read at the time of the click, because PopulateBoards gives the same buttons
        // other boards when the category changes.
        foreach (var button in elements.buttonBoards)
            button.GetButton().OnClick(() => OnClickBoard(button.GetUserDataString(0)));
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"));
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Smoke_BGOnly);
        elements.uiElementPlayerInfo.SetShown(false);
        PopulateBoards();
    }

    public override void Update(MenuController controller)
    {
        var second = WallClock.UtcNow.Ticks / TimeSpan.TicksPerSecond;
        // Lets the rest run once a second, or at once when another board is chosen.
        if (shownTime == (leaderboard, second))
            return;
        shownTime = (leaderboard, second);
        // Select renews the selected time, so this fires once per turn: a daily board opened at
        // 23:59:50 is reloaded at midnight and then left alone.
        if (leaderboard?.ResetSchedule.GetIsDifferentSeason(selected) == true)
            Select(leaderboard);
        elements.uiTextBlockEntriesFooterPrompt.ShowText(leaderboard?.GetTimeRemainingAsText() ?? "");
    }

    public override void ProcessExit_Async(Action del)
    {
        StartCoroutine(Leave());

        IEnumerator Leave()
        {
            yield return ReleaseCharacter();
            del();
        }
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        // Comes first, since a running Populate would go on filling rows that are destroyed below.
        errands.Drop();
        entryPanels.Clear();
        elements.uiStackPanelEntries.DestroyChildElements();
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => ["MenuScene_Leaderboard"];

    protected override void OnBeginTransitionOut() => errands.Drop();

    static UlvarYieldInstruction ReleaseCharacter() =>
        GameAssetManager.Instance.ReleaseManagedCharacter(CharacterContext);

    void ToggleCategory()
    {
        activeCategory = activeCategory == Category.Cartel ? Category.Personal : Category.Cartel;
        PopulateBoards();
    }

    void OnClickBoard(string code)
    {
        // Another board's button opens that board; the open board's button leads back from a
        // clicked row to the last winner.
        if (code != leaderboard?.GetCode())
            Select(Boards.GetLeaderboard(code));
        else if (!showsLastWinner)
            errands.Start(errands.Blocking(ShowLastWinner()));
    }

    /// <summary>Offers the boards of the chosen kind, and opens the first.</summary>
    void PopulateBoards()
    {
        // Keeps the order of the configured list, and OfType drops the codes for which no board
        // was loaded.
        var boards = MetaConstsManager
            .metaConsts.leaderboardsIDs_List.Select(Boards.GetLeaderboard)
            .OfType<LeaderboardItem>()
            .Where(board => board.GetCategory() == activeCategory)
            .ToList();
        foreach (var (index, button) in elements.buttonBoards.Index())
        {
            // With three boards and five buttons the last two are hidden; boards beyond the number
            // of buttons get none.
            button.GetUI().SetPresent(index < boards.Count);
            if (index >= boards.Count)
                continue;
            button.SetUserDataString(boards[index].GetCode(), 0);
            button.SetIcon(GetCommodityAtlasSprite(boards[index].GetTrackedCommodity(), ensureGreyscale: true));
            button.SetTitle(boards[index].GetTitle());
            button.SetValue(TextManager.Msg($"TX_LEADERBOARD_Schedule_{boards[index].ResetSchedule.period}"));
        }
        elements.buttonToggleCategory.SetManagedText(
            activeCategory == Category.Cartel
                ? "TX_LEADERBOARD_ButtonText_ViewPlayer"
                : "TX_LEADERBOARD_ButtonText_ViewCartel"
        );
        Select(boards.FirstOrDefault());
    }

    void Select(LeaderboardItem? board)
    {
        (leaderboard, selected) = (board, ProfileManager.Instance.GetServerTime());
        foreach (var button in elements.buttonBoards)
            button.ShowHighlighted(board != null && button.GetUserDataString(0) == board.GetCode());
        elements.uiTextBlockHeaderTitle.Text =
            board == null ? "" : TextManager.Msg($"TX_LEADERBOARD_{board.GetCode()}_HeaderName");
        ShowPrompt(board == null ? "EmptyBoard" : "Fetching");
        entryPanels.ForEach(static row => row.GetUI().SetPresent(false));
        if (board != null)
            errands.Start(errands.Blocking(Populate(board)));
    }

    /// <param name="name">Empty for none.</param>
    void ShowPrompt(string name) =>
        elements.uiTextBlockBoardPrompt.Text = name == "" ? "" : TextManager.Msg($"TX_LEADERBOARD_{name}");

    IEnumerator Populate(LeaderboardItem board)
    {
        // Both waits end on failure too, so the lists read below may be null or from an earlier
        // fetch.
        yield return Fetch(board, historyIndex: 0, entriesToFetch: -1);
        yield return Fetch(board, historyIndex: 1, entriesToFetch: 1);
        var best = board.GetTopN(0) ?? [];
        foreach (var (index, entry) in best.Index())
            FillRow(index, index + 1, entry, addSpacer: false);
        // The rank counts from 0 and the shown position from 1. With 50 entries, rank 49 is
        // already the last row, while rank 73 adds a row at index 50 with position 74. A rank of
        // -1 adds none.
        var rank = board.GetPlayerRank();
        if (rank >= best.Count && board.GetAroundUs(0)?.Find(entry => GetIsPlayer(entry, activeCategory)) is { } own)
            FillRow(best.Count, rank + 1, own, addSpacer: true);
        elements.uiScrollViewerEntries.ResetVelocity();
        elements.uiScrollViewerEntries.SetTargetPosition(Vector3.Zero, immediate: true);
        ShowPrompt(
            best.Count == 0 ? "EmptyBoard"
            : best.Count == 1 && GetIsPlayer(best[0], activeCategory) ? "OnlyPlayer"
            : ""
        );
        yield return ShowLastWinner();
    }

    static IEnumerator Fetch(LeaderboardItem board, int historyIndex, int entriesToFetch)
    {
        var isThere = false;
        // The callback may run inside this call when the entries are known, and then the loop
        // doesn't wait for even one frame.
        board.RequestTopN(historyIndex, entriesToFetch, () => isThere = true);
        while (!isThere)
            yield return null;
    }

    void FillRow(int index, int position, MetaLBSlot entry, bool addSpacer)
    {
        // A new row is made only when the index is one past the last. After a board of 50, a board
        // of 10 fills the first ten again and the rest stay hidden.
        if (index == entryPanels.Count)
        {
            var template = MenuController.uiPrefabs?.prefabPanelLeaderboardEntryItem;
            if (template?.Copy().Get<XUIPanelLeaderboardEntryItem>() is not { } made)
                return;
            elements.uiStackPanelEntries.AddChild(made.GetUI()!);
            entryPanels.Add(made);
        }
        var row = entryPanels[index];
        row.Populate(activeCategory, position, entry, leaderboard!.GetTrackedCommodity(), addSpacer, OnClickEntryPanel);
        row.GetUI().SetPresent(true);
    }

    void OnClickEntryPanel(XUIPanelLeaderboardEntryItem row) => errands.Start(errands.Blocking(ShowRow(row)));

    /// <summary>
    /// Has no yield of its own, so the selection and the flag change as soon as it is called, and
    /// only the returned Show runs step by step. ShowLastWinner works the same way.
    /// </summary>
    IEnumerator ShowRow(XUIPanelLeaderboardEntryItem row)
    {
        entryPanels.ForEach(other => other.SetSelected(other == row));
        showsLastWinner = false;
        return Show(row.SlotData, WithValue("TX_LEADERBOARD_ThisSeasonEntry", row.Position));
    }

    /// <summary>In a board's first season it is the player's own row that shows, or else the best.</summary>
    IEnumerator ShowLastWinner()
    {
        var winner = leaderboard?.GetTopN(1)?.FirstOrDefault();
        // Hidden rows are left out, because they still hold entries of a board shown earlier.
        var rows = entryPanels.FindAll(static row => row.GetVisibility() == UIElement.VisibilityType.Visible);
        if (winner == null && (rows.Find(IsOwn) ?? rows.FirstOrDefault()) is { } best)
            return ShowRow(best);
        showsLastWinner = true;
        entryPanels.ForEach(static row => row.SetSelected(false));
        return Show(winner, TextManager.Msg("TX_LEADERBOARD_LastSeasonWinner"));

        bool IsOwn(XUIPanelLeaderboardEntryItem row) => row.SlotData is { } entry && GetIsPlayer(entry, activeCategory);
    }

    /// <summary>Shows who somebody is, and what he looks like.</summary>
    IEnumerator Show(MetaLBSlot? entry, string prompt)
    {
        elements.uiElementPlayerInfo.SetShown(entry != null);
        if (entry != null)
            Describe(entry, prompt);
        // Done before the early exit, so the previous character also goes when there is no entry
        // or a cartel is shown, neither of which loads a new one.
        yield return ReleaseCharacter();
        if (entry == null || activeCategory == Category.Cartel)
            yield break;
        var (assets, parts) = (
            GameAssetManager.Instance,
            ProfileIconManager.BuildSkinPartListArray(entry.HeadPack, true)
        );
        yield return assets.LoadManagedCharacter(CharacterContext, [.. parts], entry.Weapon ?? "", "");
        assets.SpawnManagedCharacter(CharacterContext, elements.spawnViewer, Vector3.Zero);
    }

    void Describe(MetaLBSlot entry, string prompt)
    {
        var isCartel = activeCategory == Category.Cartel;
        // True only for a text of at least one character, so a missing name and an empty one are
        // treated alike.
        var hasCartel = entry.CartelName is { text: [_, ..] };
        var commodity = leaderboard!.GetTrackedCommodity();
        elements.uiTextBlockPlayerInfoPrompt.Text = prompt;
        elements.uiTextBlockPlayerInfoName.Text = XUIPanelLeaderboardEntryItem.NameOf(entry, activeCategory);
        elements.uiTextBlockPlayerInfoCartel.ShowText(
            isCartel ? ""
            : hasCartel ? entry.CartelName
            : TextManager.Msg("TX_GENERIC_NOCARTEL")
        );
        elements.uiTextBlockPlayerInfoCartel.SetColour(hasCartel ? UIPalette.cO : UIPalette.cGyM);
        elements.playerInfoCartelIcon.Show(hasCartel ? entry.CartelIcon : XUICartelIcon.emptyIconCodex);
        // Only a cartel shown as last season's winner puts this at 0; a player, or a cartel picked
        // from the rows, puts it at its end.
        elements.tcCartelInfo.Time = isCartel && showsLastWinner ? 0 : elements.tcCartelInfo.endTime;
        elements.uiImagePlayerInfoLeague.AtlasSprite = XUICharacter.ShieldOf(
            LeagueManager.Instance.GetAt(entry.League)
        );
        elements.uiImagePlayerInfoLeague.SetPresent(!isCartel);
        elements.uiTextBlockPlayerInfoCommodity.Text = FormatNumber(entry.Value);
        elements.uiImagePlayerInfoCommodity.AtlasSprite = GetCommodityAtlasSprite(commodity, ensureGreyscale: false);
        elements.uiImagePlayerInfoCommodity.SetColour(GetCommodityImageColour(commodity, usePointsColouring: true));
    }
}
