/*
 * Shows one member of a cartel as a row and lets the player change that member's rank or kick him
 * out. Create takes a row from the pool and ties it to its view; Populate then stores the member
 * and the player's rank, which the menu and its actions rely on. GetMenuOptions filters the
 * possible changes by the permits, and ShowMenu offers what is left. A choice, confirmed first
 * where it is weighty, ends in ChangeRank, which asks the server and then has the view refreshed.
 */
using static XUICartelPanel_Member.MenuOptions;

/// <summary>A member in the list of a cartel's members, with what the player may do to him.</summary>
public sealed class XUICartelPanel_Member : XUIWidget
{
    /// <summary>
    /// An absence of this many days or more is not shown in the menu's footer.
    /// </summary>
    const int LongestAbsenceInDays = 10000;

    static readonly Colour ownColour = UIPalette.cO;

    public UITextBlock? uiTextBlockPosition;
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockRank;
    public UIImage? uiImageLeague;
    public UITextBlock? uiTextBlockXP; // his level
    public UITextBlock? uiTextBlockTrophies;
    public UIImage? uiImagePoints;
    public UITextBlock? uiTextBlockPoints;
    public XUIButtonHelper? buttonRow; // the whole of it
    public XUIButtonHelper? buttonMenu;
    public XUIProfileIcon? profileIconUI;
    public UIElement[] uiColouredElements = [];

    /// <summary>
    /// Set by Create and refreshed after a change of rank.
    /// </summary>
    XUICartelView? parentObject;
    /// <summary>
    /// Starts as an empty member, so that it can be read before Populate without a test for null.
    /// </summary>
    MetaCartelMember memberData = new();
    MetaCartelRank playerRank = MetaCartelRank.Unknown;

    /// <summary>The points that the members are sorted by.</summary>
    public enum SortCriteria
    {
        ClanPoints = 0,
        WeaponPoints = 1,
        GearPoints = 2,
        PerkPoints = 3,
        /// <summary>
        /// The number of criteria above, not one of them. It must grow with them.
        /// </summary>
        _numberOf = 4,
    }

    /// <summary>
    /// Powers of two, so that several fit in one value. The names are also parts of text keys, such
    /// as TX_CARTEL_PopUpMenu_Kick, so renaming one needs new texts as well.
    /// </summary>
    [Flags]
    public enum MenuOptions
    {
        None = 0,
        DemoteToMember = 1,
        Kick = 2,
        PromoteToElder = 4,
        PromoteToLeader = 8,
        PromoteToCoLeader = 16,
        DemoteToElder = 32,
    }

    string MemberName => ChatHelpers.NameOrNone(memberData.Name);

    /// <summary>Null if the pool is empty.</summary>
    public static XUICartelPanel_Member? Create(XUICartelView parentObject, UIPanel uiParent, int insertIndex)
    {
        var template = MenuController.uiPrefabs?.prefabCartelPlayerItem;
        var row = CartelRows.Take<XUICartelPanel_Member>(template, uiParent, insertIndex);
        row?.parentObject = parentObject;
        return row;
    }

    /// <summary>The value that the member is sorted by.</summary>
    public static long PointsOf(MetaCartelMember member, SortCriteria sortCriteria) =>
        sortCriteria switch
        {
            SortCriteria.WeaponPoints => member.WeaponPoints,
            SortCriteria.GearPoints => member.GearPoints,
            SortCriteria.PerkPoints => member.PerkPoints,
            _ => member.CartelPoints,
        };

    /// <param name="playerRank">The player's own rank in this cartel; unknown if he isn't in it.</param>
    public void Populate(MetaCartelMember member, int position, SortCriteria sortCriteria, MetaCartelRank playerRank)
    {
        (memberData, this.playerRank) = (member, playerRank);
        var isPlayer = member.ProfileID == ProfileManager.Instance.GetAnalID();
        CartelRows.Tint(uiColouredElements, isPlayer);
        uiTextBlockName?.Text = MemberName;
        uiTextBlockName.SetColour(isPlayer ? ownColour : UIPalette.cW);
        uiTextBlockRank?.Text = MenuMode_Helpers.GetCartelRankAsText(member.Rank);
        uiTextBlockRank.SetColour(isPlayer ? ownColour : UIPalette.cGyL);
        profileIconUI?.Show(member.HeadPack, useCache: true);
        uiTextBlockXP?.Text = MenuMode_Helpers.FormatNumber(member.Level);
        uiTextBlockTrophies?.Text = MenuMode_Helpers.FormatNumber(member.Trophies);
        // Without a league the image is hidden, and its old sprite is left alone.
        var league = LeagueManager.Instance.GetAt(member.League);
        uiImageLeague.SetShown(league?.GetIsVisible() == true);
        if (league != null)
            uiImageLeague?.AtlasSprite = league.GetIconAtlasSprite();
        // The row and its button open the same menu, so both are active only if it would have an
        // entry.
        var hasMenu = GetMenuOptions() != None;
        buttonMenu?.SetActive(hasMenu);
        buttonRow?.SetActive(hasMenu);
        if (hasMenu)
        {
            buttonRow.OnClick(ShowMenu);
            buttonMenu.OnClick(ShowMenu);
        }
        PopulateForSortCriteria(position, sortCriteria);
    }

    /// <summary>
    /// Can be called by itself when the list is sorted anew, as it changes just the position and
    /// the points. It needs the member that Populate has stored.
    /// </summary>
    public void PopulateForSortCriteria(int position, SortCriteria sortCriteria)
    {
        uiTextBlockPosition?.Text = MenuMode_Helpers.FormatNumber(position);
        // A value without an arm of its own is treated as cartel points, as in PointsOf.
        var (sprite, colour) = sortCriteria switch
        {
            SortCriteria.WeaponPoints => ("Icon_Points_Weapon", UIPalette.cPntsW),
            SortCriteria.GearPoints => ("Icon_Points_Gear", UIPalette.cPntsG),
            SortCriteria.PerkPoints => ("Icon_Points_Perk", UIPalette.cPntsP),
            _ => ("Icon_Points_Clan", UIPalette.cPntsC),
        };
        uiImagePoints?.AtlasSprite = sprite;
        uiImagePoints.SetColour(colour);
        uiTextBlockPoints?.Text = MenuMode_Helpers.FormatNumber(PointsOf(memberData, sortCriteria));
    }

    /// <summary>What the player may do to this member. The server has the last word.</summary>
    public MenuOptions GetMenuOptions()
    {
        // The player gets no menu on his own row.
        if (memberData.ProfileID == ProfileManager.Instance.GetAnalID())
            return None;
        // A change stays if there is a permit for it, the permit belongs to this very option, and
        // the player's rank has it. The second test is needed because two options lead to Elder:
        // the permit, found from the member's present rank, tells promotion from demotion. The
        // rest are joined bit by bit: PromoteToElder (4) and Kick (2) give 6.
        return Changes()
            .Where(change =>
                CartelPermits.ForChange(memberData.Rank, change.Rank) is { } permit
                && change.Option == OptionFor(permit)
                && MetaConstsManager.metaConsts.Permits(playerRank, permit)
            )
            .Aggregate(None, static (all, change) => all | change.Option);
    }

    public void CleanUp() => profileIconUI?.CleanUp();

    /// <summary>In the order of the menu.</summary>
    (MenuOptions Option, MetaCartelRank Rank, Action Choose)[] Changes() =>
        [
            (DemoteToMember, MetaCartelRank.Member, () => ChangeRank(MetaCartelRank.Member)),
            (PromoteToElder, MetaCartelRank.Elder, () => ChangeRank(MetaCartelRank.Elder)),
            (
                PromoteToLeader,
                MetaCartelRank.Leader,
                () => Ask(PromoteToLeader, () => ChangeRank(MetaCartelRank.Leader))
            ),
            (
                PromoteToCoLeader,
                MetaCartelRank.CoLeader,
                () => Ask(PromoteToCoLeader, () => ChangeRank(MetaCartelRank.CoLeader))
            ),
            (DemoteToElder, MetaCartelRank.Elder, () => ChangeRank(MetaCartelRank.Elder)),
            (MenuOptions.Kick, MetaCartelRank.Banished, () => Ask(MenuOptions.Kick, Kick)),
        ];

    /// <summary>
    /// A permit without an arm counts as Kick, so a new one for a change of rank needs its own arm
    /// here.
    /// </summary>
    static MenuOptions OptionFor(MetaCartelPermitIndex permit) =>
        permit switch
        {
            MetaCartelPermitIndex.PromoteToLeader => PromoteToLeader,
            MetaCartelPermitIndex.PromoteToCoLeader => PromoteToCoLeader,
            MetaCartelPermitIndex.PromoteToElder => PromoteToElder,
            MetaCartelPermitIndex.DemoteToMember => DemoteToMember,
            MetaCartelPermitIndex.DemoteToElder => DemoteToElder,
            _ => MenuOptions.Kick,
        };

    void ShowMenu()
    {
        // Worked out again at the click, from the member and rank stored last.
        var options = GetMenuOptions();
        // Keeps the order of Changes. Options of 6, for example, give PromoteToElder and then
        // Kick.
        var list = Changes()
            .Where(change => options.HasFlag(change.Option))
            .Select(static change => (TextManager.Msg($"TX_CARTEL_PopUpMenu_{change.Option}"), change.Choose))
            .ToList();
        var away = memberData.LastActive?.AbsSpanFromServer; // the server's clock may be a little ahead
        // If the time is unknown, the comparison with null is false and the footer stays empty.
        var footer =
            away?.TotalDays < LongestAbsenceInDays
                ? MenuMode_Helpers.WithValue(
                    "TX_CARTEL_PopUpMenu_LastOnline",
                    MenuMode_Helpers.FormatTimeAgo(away.Value)
                )
                : "";
        // The menu opens at the centre of the menu button, even if the row was clicked, so that
        // button has to exist. With X at 100 and a width of 40, the centre is at 120.
        var button = UIUtility.CalculateRenderRect2(buttonMenu!.GetUI()!, uiSpace: false);
        ModalDialog_PopupMenu.Show(
            new Vector2(button.X + button.Width / 2, button.Y + button.Height / 2),
            UITextBlock.EscapeTags(MemberName),
            list,
            footer
        );
    }

    /// <summary>
    /// The option's name picks the texts for title, message and buttons. The member's name is
    /// escaped, so that tags in it are shown as plain text.
    /// </summary>
    void Ask(MenuOptions option, Action change) =>
        ModalDialog_GenericConfirmation.ShowTwoButton(
            $"TX_CARTEL_{option}_Title",
            TextManager.Msg($"TX_CARTEL_{option}_Message").Replace("<NAME>", UITextBlock.EscapeTags(MemberName)),
            $"TX_CARTEL_{option}_ButtonText",
            change,
            $"TX_CARTEL_{option}_ButtonText2",
            null
        );

    void Kick()
    {
        // The cartel and the time spent in it are taken before the request, as the reply may
        // change what is stored. An unknown date of joining counts as 0 seconds, and parts of a
        // second are dropped.
        var cartel = ProfileManager.Instance.GetProfile().CartelUID?.ID;
        var seconds = (long)(memberData.Joined?.AbsSpanFromServer.TotalSeconds ?? 0);
        ChangeRank(
            MetaCartelRank.Banished,
            () => AnalyticsDataManager.Instance.LogClanChange(cartel, null, "kick", memberData.InternalID?.ID, seconds)
        );
    }

    /// <summary>
    /// Promotion, demotion and kicking all go this way; a kick is a change to the rank Banished.
    /// </summary>
    void ChangeRank(MetaCartelRank rank, Action? onReply = null) =>
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestChangeCartelMemberRank(memberData.InternalID!, rank, done),
            reply =>
            {
                // Comes before the refresh, because a kick's log entry reads the member's ID only
                // now, and the row may stand for someone else afterwards.
                onReply?.Invoke();
                CartelHelpers.JoinClanGracefulFailed(reply);
                parentObject?.Refresh(); // also after a refusal, which means that the list was out of date
            },
            onReply
        );
}
