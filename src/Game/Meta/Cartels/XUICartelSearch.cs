/// <summary>Finds cartels by name, or shows a selection.</summary>
public sealed class XUICartelSearch : XUIWidget
{
    /// <summary>How many cartels the server is asked for.</summary>
    public const int cartelsToShow = 20;

    public UITextBlock? uiTextBlockEmpty;
    public UIScrollViewer? uiScrollViewer;
    public UIStackPanel? uiStackPanel;
    public XUIButtonHelper? buttonEditText;
    public XUIButtonHelper? buttonDoSearch;

    /// <summary>
    /// The rows now in the list, in their order; the count is the place for the next one.
    /// </summary>
    readonly List<XUICartelPanel_Cartel> cartelPanels = [];

    // Made when first needed: the page may not have been shown yet.
    TypedLine SearchText =>
        field ??= new(
            buttonEditText,
            "TX_CARTEL_Search_EnterTextPrompt",
            static consts => consts.cartelMaxSearchLength,
            Search
        );

    public void Show() => SetPresence(true);

    public void Hide()
    {
        // Ends typing and empties the list while the page is still active.
        CleanUp();
        SetPresence(false);
    }

    public void AddButtonHandlers()
    {
        // Typing can also end in a search without the second button, as Return runs Search too.
        buttonEditText.OnClick(SearchText.Edit);
        buttonDoSearch.OnClick(Search);
    }

    public void RemoveButtonHandlers()
    {
        buttonEditText?.RemoveEventHandlers();
        buttonDoSearch?.RemoveEventHandlers();
    }

    /// <summary>Starts again with the cartels that were found last, or else with some that the server picks.</summary>
    public void Populate()
    {
        // Comes first, because both ways below read the text: when it is empty, Search asks for
        // random cartels.
        SearchText.Set("");
        ShowEmptyText("TX_CARTEL_Search_InstructionsPrompt");
        ClearList();
        // Null and an empty list both lead to a new request.
        if (ProfileManager.Instance.GetCartelOverviews() is { Count: > 0 })
            ListOverviews();
        else
            Search();
    }

    public void CleanUp()
    {
        SearchText.Stop();
        ClearList();
    }

    /// <summary>The first cartel of the list.</summary>
    public UIElement? GetCartelListButton() => cartelPanels.FirstOrDefault()?.GetUI();

    void SetPresence(bool shown)
    {
        SceneObject.Active = shown;
        GetUI().SetShown(shown);
    }

    void ShowEmptyText(string? key)
    {
        // A null key empties the text and hides it.
        uiTextBlockEmpty?.TextManagerMessage = key ?? "";
        uiTextBlockEmpty.SetShown(key != null);
    }

    void ClearList()
    {
        // The panels release their pictures before the list forgets them; afterwards they could no
        // longer be reached from here.
        cartelPanels.ForEach(static panel => panel.CleanUp());
        cartelPanels.Clear();
        CartelRows.Clear(uiStackPanel);
        uiScrollViewer?.SetFocusPosition(default);
    }

    void Search()
    {
        // Old results go at once and don't stand under a new search while the server is answering.
        ClearList();
        var (profile, name) = (ProfileManager.Instance, SearchText.Text.Trim());
        UIHelper.AskServer(
            done =>
                name.Length == 0
                    ? profile.RequestFindRandomCartels(cartelsToShow, done)
                    : profile.RequestSearchCartel(name, cartelsToShow, done),
            reply =>
            {
                // The reply is checked first, so a failure is dealt with even if the page is gone.
                // Rows are made only if the page still exists and is visible, as the player may
                // have left it meanwhile.
                if (!CartelHelpers.JoinClanGracefulFailed(reply) && this.Alive() && SceneObject.ActiveInHierarchy)
                    ListOverviews();
            }
        );
    }

    void ListOverviews()
    {
        ClearList();
        var name = SearchText.Text.Trim();
        // Drops repeated cartels, then puts those with exactly the typed name first, whatever the
        // case: "wolves" brings "Wolves" before "Wolves II". CartelHelpers.Compare orders the
        // rest.
        var found = (ProfileManager.Instance.GetCartelOverviews() ?? [])
            .DistinctBy(static cartel => cartel.InternalID)
            .OrderByDescending(cartel => name.Equals(cartel.Name, StringComparison.OrdinalIgnoreCase))
            .ThenBy(static cartel => cartel, Comparer<MetaCartel>.Create(CartelHelpers.Compare));
        foreach (var cartel in found)
        {
            // An empty pool ends the list early. As the best matches come first, the ones left out
            // are the last.
            if (uiStackPanel == null || XUICartelPanel_Cartel.Create(uiStackPanel, cartelPanels.Count) is not { } panel)
                break;
            panel.Populate(cartel);
            cartelPanels.Add(panel);
        }
        // Goes by the rows made: with none, the text depends on whether a name was typed.
        ShowEmptyText(
            cartelPanels.Count > 0 ? null
            : name.Length > 0 ? "TX_CARTEL_Search_Empty"
            : "TX_CARTEL_Search_NoCartels"
        );
    }
}
