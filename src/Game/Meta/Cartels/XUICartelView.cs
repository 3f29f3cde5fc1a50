/*
 * Fetches one cartel through the cache and draws it, with its member rows sorted by one kind of
 * points and a button to join or leave. Populate remembers the wanted ID, empties the view and
 * asks the cache; the reply goes to the private Show, which drops it unless it still fits, then
 * draws the details, sets the buttons and starts a coroutine that adds the rows. The fetched data
 * stays null until then, and the joining code does nothing without it. The view must be active
 * when the reply arrives, so one that was hidden at that moment needs another Populate. Details
 * fade in frame by frame, while a change of sorting reorders the existing rows without a fetch.
 */
using System.Collections;
using static XUICartelPanel_Member;

/// <summary>One cartel: its description, its members, and the way to join or leave it.</summary>
public sealed partial class XUICartelView : XUIWidget
{
    const string playerPrefSortCriteria = "UI_Cartel_SortCriteria";
    const float FadeInSeconds = 0.3f;

    /// <summary>The player's own cartel changes while he watches: somebody he has just accepted joins.</summary>
    static readonly TimeSpan ownCartelStaysFresh = TimeSpan.FromSeconds(2);

    public XUICartelIcon? cartelIcon;
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockMotto;
    public UIImage? uiImageType;
    public UITextBlock? uiTextBlockType;
    public UIImage? uiImageMinTrophies;
    public UITextBlock? uiTextBlockMinTrophies;
    public UITextBlock? uiTextBlockMembers;
    public UITextBlock? uiTextBlockPoints; // the heading of the column by which the members are sorted
    public XUIButtonHelper? buttonMenu; // sorts
    public XUIButtonHelper? buttonAction; // joins, or asks to
    public XUIButtonHelper? buttonLeave; // takes its place in the player's own cartel
    public UIStackPanel? uiStackPanel;

    /// <summary>
    /// Kept in the order of the panel's children, since SortByNext uses positions in this list as
    /// child indexes.
    /// </summary>
    readonly List<(MetaCartelMember Member, XUICartelPanel_Member Row)> memberPanels = [];
    /// <summary>
    /// The cartel last asked for; replies for any other are dropped.
    /// </summary>
    MetaID? cartelIID;
    CartelDataManager.CartelData? cartelData;
    SortCriteria sortCriteria;
    /// <summary>
    /// Set while rows are being added, which blocks sorting and lets CleanUp stop the work.
    /// </summary>
    Routine? filling;
    /// <summary>
    /// Runs from 0 to 1; at 1 OnFrame has nothing to do.
    /// </summary>
    float fadeIn = 1;

    /// <summary>Runs whenever a cartel, and so the player's rights in it, has been fetched.</summary>
    public Action? OnFetched { get; set; }

    IEnumerable<UIElement?> Details =>
        [
            uiTextBlockName,
            uiTextBlockMotto,
            uiImageType,
            uiTextBlockType,
            uiImageMinTrophies,
            uiTextBlockMinTrophies,
            uiTextBlockMembers,
        ];

    public void Populate(MetaID? cartelIID, bool forceRefresh = false)
    {
        this.cartelIID = cartelIID;
        CleanUp();
        var (cartels, profile) = (CartelDataManager.Instance, ProfileManager.Instance);
        // A cached copy of the player's own cartel is used for two seconds: at 1.5 seconds it
        // still serves, at 3 it is fetched anew. With no cached copy the age is null, the
        // comparison is false and nothing is forced here.
        forceRefresh |=
            cartelIID == profile.GetProfile().CartelUID
            && profile.GetServerTime() - cartels.GetCachedCartel(cartelIID)?.Timestamp > ownCartelStaysFresh;
        // The lambda captures the parameter, not the field, so Show can tell whether another
        // cartel has been asked for since.
        cartels.CacheCartel(cartelIID, errorOccurred => Show(cartelIID, errorOccurred), forceRefresh);
    }

    /// <summary>Fetches the shown cartel again, together with the player's membership in his own.</summary>
    public void Refresh()
    {
        Populate(cartelIID, forceRefresh: true);
        if (CartelHelpers.GetIsPlayerCartelValid())
            ProfileManager.Instance.RequestCartelMember(static handle => handle.AckResponse());
    }

    public void Show() => SetPresence(true);

    public void Hide() => SetPresence(false);

    public void CleanUp()
    {
        cartelData = null;
        buttonAction?.SetActive(false);
        buttonLeave?.SetActive(false);
        ShowDetails(0);
        // Marks the fade as finished, or OnFrame would bring the details of the old cartel back
        // into sight.
        fadeIn = 1;
        // Must stop before the rows are cleared, or the coroutine would go on adding members of
        // the old cartel.
        filling?.Stop();
        filling = null;
        memberPanels.ForEach(static slot => slot.Row.CleanUp());
        memberPanels.Clear();
        CartelRows.Clear(uiStackPanel);
    }

    public UIElement? GetActionButton() => buttonAction?.GetUI();

    protected override void OnWake()
    {
        base.OnWake();
        buttonMenu.OnClick(SortByNext);
        buttonAction.OnClick(TryToJoin);
        buttonLeave.OnClick(AskAndLeave);
        // If the saved text names no criterion, TryParse leaves the enum's zero value, so the
        // sorting always starts from something.
        _ = Enum.TryParse(Preferences.GetText(playerPrefSortCriteria, ""), out sortCriteria);
    }

    protected override void OnFrame()
    {
        if (fadeIn >= 1)
            return;
        // A frame of 0.03 seconds adds 0.1, so the fade takes about ten such frames. Unscaled time
        // keeps it going when the game's time is slowed or paused.
        fadeIn = MathF.Min(1, fadeIn + Time.UnscaledDelta / FadeInSeconds);
        ShowDetails(fadeIn);
    }

    void SetPresence(bool shown)
    {
        SceneObject.Active = shown;
        GetUI().SetShown(shown);
    }

    void ShowDetails(float alpha)
    {
        cartelIcon?.SetAlpha(alpha);
        foreach (var detail in Details)
            detail.SetAlpha(alpha);
    }

    void Show(MetaID? fetched, bool errorOccurred)
    {
        // After an error the view stays as CleanUp left it, blank and without buttons.
        if (errorOccurred || !this.Alive() || fetched != cartelIID || !SceneObject.ActiveInHierarchy)
            return;
        CleanUp(); // it may have been fetched twice
        cartelData = CartelDataManager.Instance.GetCachedCartel(cartelIID);
        uiTextBlockPoints?.TextManagerMessage = $"TX_CARTEL_Legend_{sortCriteria}";
        // Runs before the null check, so listeners also hear of a cartel that no longer exists.
        OnFetched?.Invoke();
        if (cartelData == null)
        {
            uiTextBlockMotto?.Text = TextManager.Msg("TX_CARTEL_Error_CartelGone_Message");
            // CleanUp has made all details transparent; only the motto's block is shown again, to
            // carry the error.
            uiTextBlockMotto.SetAlpha(1);
            return;
        }
        ShowCartel(cartelData);
        ShowAction(cartelData);
        filling = StartCoroutine(FillMembers(cartelData));
    }

    void ShowCartel(CartelDataManager.CartelData cartel)
    {
        cartelIcon?.Show(cartel.Icon);
        uiTextBlockName?.Text = cartel.Name;
        uiTextBlockMotto?.Text = cartel.Motto;
        CartelRows.ShowAccess(cartel.Access, uiImageType, uiTextBlockType);
        uiTextBlockMinTrophies?.Text = MenuMode_Helpers.WithValue("TX_CARTEL_Info_MinTrophies", cartel.MinTrophies);
        // A minimum of 0 means no condition, so both text and icon go.
        uiTextBlockMinTrophies.SetPresent(cartel.MinTrophies > 0);
        uiImageMinTrophies.SetPresent(cartel.MinTrophies > 0);
        uiTextBlockMembers?.Text = CartelRows.MembersText(cartel.NumMembers, isOwn: false);
        // Resets the field and hides the details in one step, which starts the fade in OnFrame.
        ShowDetails(fadeIn = 0);
    }

    /// <summary>Adds one row a frame, so that no frame takes long.</summary>
    IEnumerator FillMembers(CartelDataManager.CartelData cartel)
    {
        var rank = cartel.GetPlayerData()?.Rank ?? MetaCartelRank.Unknown;
        // The sort reads the whole list at the first step, so the order stays fixed over the
        // frames that follow.
        foreach (var member in cartel.MemberList.OrderByDescending(Points))
        {
            if (uiStackPanel == null || Create(this, uiStackPanel, memberPanels.Count) is not { } row)
                break;
            memberPanels.Add((member, row));
            // The count already includes this row, so places start at 1, whereas Create above was
            // given the index from 0.
            row.Populate(member, memberPanels.Count, sortCriteria, rank);
            yield return Wait.EndOfFrame;
        }
        filling = null;
    }

    /// <summary>Of himself the player knows the latest points.</summary>
    long Points(MetaCartelMember member)
    {
        var profile = ProfileManager.Instance;
        // The member list may be older than the profile, so the player's own row takes its points
        // from there for these three criteria.
        return (member.ProfileID == profile.GetAnalID(), sortCriteria) switch
        {
            (true, SortCriteria.WeaponPoints) => profile.WeaponPoints,
            (true, SortCriteria.GearPoints) => profile.GearPoints,
            (true, SortCriteria.PerkPoints) => profile.PerkPoints,
            _ => PointsOf(member, sortCriteria),
        };
    }

    void SortByNext()
    {
        // With rows still missing, the coroutine would append the rest in the old order.
        if (filling != null)
            return;
        // The remainder wraps round after the last criterion: if _numberOf were 4, 3 would be
        // followed by 0.
        sortCriteria = (SortCriteria)(((int)sortCriteria + 1) % (int)SortCriteria._numberOf);
        Preferences.SetText(playerPrefSortCriteria, sortCriteria.ToString());
        uiTextBlockPoints?.TextManagerMessage = $"TX_CARTEL_Legend_{sortCriteria}";
        // Pairs each row with its present position before sorting. Points of 10, 30 and 20 give
        // the indexes 1, 2, 0; equal points keep their order. ToList is needed because the source
        // list is cleared below, before the result is read.
        var order = memberPanels.Index().OrderByDescending(slot => Points(slot.Item.Member)).ToList();
        uiStackPanel?.ReOrderChildren(order.ConvertAll(static slot => slot.Index));
        memberPanels.Clear();
        memberPanels.AddRange(order.Select(static slot => slot.Item));
        foreach (var (index, slot) in memberPanels.Index())
            slot.Row.PopulateForSortCriteria(index + 1, sortCriteria);
    }
}
