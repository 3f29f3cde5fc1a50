/*
 * Writes a player's data into the parts of a block that Bind has looked up; a part that was not
 * found is passed over. The Populate overload that takes a profile unpacks it for the longer one,
 * which does the writing. PopulateForPlayerWeapon reaches that same overload with the player's own
 * data, but only from the callback of the cartel request. Bind must come before the rest, because
 * until then there is no block to search or fill. The weapon's parts and the timeline are not kept
 * in fields but searched for at each use.
 */
using Ulvar;

/// <summary>Fills a block with who a player is: name, league, cartel and weapon. It finds the block's parts by their names.</summary>
public class XUICharacter
{
    protected UIElement? uiThis;
    protected XUICartelIcon? cartelIcon;
    protected UITextBlock? uiTextBlockName;
    protected UITextBlock? uiTextBlockCartel;
    protected UIImage? uiImageLeague;

    /// <summary>A league that is hidden from the players has the plain shield.</summary>
    public static string ShieldOf(LeagueManager.LeagueItem? league) =>
        league?.GetIsVisible() == true ? league.GetIconAtlasSprite() : "League_Shield_0";

    public virtual void Bind(UIElement? ui)
    {
        uiThis = ui;
        cartelIcon = ui?.SceneObject.GetBelow<XUICartelIcon>(includeInactive: true);
        uiTextBlockName = Part<UITextBlock>("TextBlock: Name");
        uiTextBlockCartel = Part<UITextBlock>("TextBlock: Cartel");
        uiImageLeague = Part<UIImage>("Image: League");
    }

    public void Populate(MetaPvPProfile profile) =>
        Populate(
            profile.ShownName(),
            LeagueManager.Instance.GetFromTrophyCount(profile.Trophy),
            profile.CartelName(),
            profile.CartelIcon,
            profile.ClientWeaponID()
        );

    public void Populate(
        string name,
        LeagueManager.LeagueItem? league,
        string? cartelName,
        int emblem,
        string? weaponID
    )
    {
        uiTextBlockName?.Text = name;
        uiImageLeague?.AtlasSprite = ShieldOf(league);
        uiImageLeague.SetShown(true);
        // A null or empty cartel name means no cartel, and then the emblem is ignored: "" with
        // emblem 7 shows the empty icon, not 7.
        var alone = string.IsNullOrEmpty(cartelName);
        uiTextBlockCartel?.Text = alone ? TextManager.Msg("TX_GENERIC_NOCARTEL") : cartelName!;
        uiTextBlockCartel?.FontColour = alone ? UIPalette.cGyD : UIPalette.cO;
        cartelIcon?.Show(alone ? XUICartelIcon.emptyIconCodex : emblem);
        cartelIcon?.GetUI().SetShown(true);
        ShowWeapon(weaponID ?? "");
    }

    /// <summary>The block changes once the player's cartel is known.</summary>
    public void PopulateForPlayerWeapon(string? weaponID)
    {
        var cartels = CartelDataManager.Instance;
        // Read before the request, so that a failed one can fall back on the cartel known until
        // then.
        var before = cartels.GetCachedPlayerCartel();
        cartels.CachePlayerCartel(
            failed =>
            {
                var cartel = failed ? before : cartels.GetCachedPlayerCartel();
                var league = LeagueManager.Instance.GetPlayerLeague();
                // The answer may come after the block is gone, hence the check. A null cartel
                // gives a null name, which Populate shows as having none.
                if (uiThis.Alive())
                    Populate(ProfileManager.Instance.GetName(), league, cartel?.Name, cartel?.Icon ?? 0, weaponID);
            },
            forceRefresh: false
        );
    }

    public virtual void Show() => uiThis.SetShown(true);

    /// <summary>
    /// Show brings back only the block itself. The league shield and the cartel icon stay hidden,
    /// and the two texts empty, until the next Populate.
    /// </summary>
    public virtual void Hide()
    {
        uiThis.SetShown(false);
        uiTextBlockName?.Text = "";
        uiTextBlockCartel?.Text = "";
        uiImageLeague.SetShown(false);
        cartelIcon?.GetUI().SetShown(false);
    }

    public void TransitionIn() => Part<TimelineController>("Timeline: PlayerInfo")?.PlayRange("Show");

    protected T? Part<T>(string name)
        where T : Component => Helper.FindInChildren<T>(uiThis?.SceneObject, name);

    /// <summary>
    /// An empty id stands for no weapon: its three texts are blanked without asking the manager. An
    /// id without a definition counts as not premium.
    /// </summary>
    void ShowWeapon(string id)
    {
        var (weapons, premium) = (
            WeaponManager.Instance,
            WeaponManager.WeaponDefinition(id)?.GetIsPremiumWeapon() == true
        );
        Part<UIBorder>("Border: Weapon Region")?.AtlasSprite = premium ? "Block_Yellow" : "Block_Grey";
        var region = Part<UITextBlock>("TextBlock: Weapon Region");
        region?.FontColour = premium ? UIPalette.cBk : UIPalette.cW;
        region?.Text = id == "" ? "" : weapons.GetResolvedWeaponRegionText(id);
        Part<UITextBlock>("TextBlock: Weapon Name")?.Text = id == "" ? "" : weapons.GetResolvedWeaponNameText(id);
        Part<UITextBlock>("TextBlock: Weapon Type")?.Text = id == "" ? "" : weapons.GetResolvedWeaponTypeText(id);
    }
}
