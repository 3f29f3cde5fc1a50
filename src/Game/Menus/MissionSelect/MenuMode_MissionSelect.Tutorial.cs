/*
 * Connects the tutorial system to the mission screen. The public methods give the tutorial overlay
 * an element to point at, and set by reference where the message goes and what shape the focus
 * takes; a null result means there is nothing to point at now. The private ones hide or show the
 * loadout and continue buttons by the active tutorial's keys, name the context in which tutorials
 * are processed, and complete a tutorial when the player goes on. Apart from the loading button in
 * GetMissionElement, the lookups go through Choosing, so they find no element of this screen
 * unless its missions page is open.
 */
using static MenuOverlay_Tutorial;

// What a tutorial hides on the screen, and what it can point at.
public sealed partial class MenuMode_MissionSelect
{
    /// <summary>
    /// Null when another screen is current or this one is on its loading page, so callers need a
    /// null check and no page check.
    /// </summary>
    static MenuMode_MissionSelect? Choosing => Shown is { page: Page.Missions } screen ? screen : null;

    /// <summary>Whether the tutorial is about a mission of another set than the chosen one.</summary>
    static bool IsTaughtElsewhere(bool needsStage)
    {
        // AsSpan turns a missing key into an empty span, which the test below treats as not taught
        // elsewhere.
        var mission = Tutorial.GetActiveTutorialKey("mission").AsSpan();
        var colon = mission.IndexOf(':');
        // The key is a set, optionally followed by a colon and a stage. With set "B" chosen, "A:3"
        // gives true and "B:3" false. "A" gives true too, unless needsStage asks for exactly one
        // colon.
        return !mission.IsEmpty
            && (!needsStage || mission.Count(':') == 1)
            && !mission[..(colon < 0 ? mission.Length : colon)].SequenceEqual(MissionSelection.SetID);
    }

    /// <summary>
    /// Gives nothing while the missing energy dialog exists, so the focus doesn't point at a button
    /// behind it.
    /// </summary>
    public static UIElement? GetContinueButton() =>
        ModalDialog_MissingEnergy.GetInstance() == null ? Choosing?.elements.buttonContinue.GetUI() : null;

    /// <summary>
    /// When the loadout button is inactive, for instance because FollowTutorialButtons has switched
    /// it off, the player is led to the missions of the weapon on sale instead.
    /// </summary>
    public static UIElement? GetLoadoutButton(ref FocusOrientation side, ref FocusShape shape) =>
        Choosing?.elements.buttonLoadOut is { } button && button.GetIsActive()
            ? button.GetUI()
            : WayToWeaponOnSale(ref side, ref shape);

    public static UIElement? GetBuyWeaponButton(ref FocusOrientation side, ref FocusShape shape)
    {
        // Without a visible continue button the focus falls back to the mission type that belongs
        // to the weapon.
        if (
            Choosing?.elements.buttonContinue is not { } button
            || button.GetVisibility() != UIElement.VisibilityType.Visible
        )
            return WayToWeaponOnSale(ref side, ref shape);
        side = FocusOrientation.TopLeft;
        return button.GetUI();
    }

    /// <summary>The type's button, or the continue button if the type is already chosen.</summary>
    /// <param name="hideContinueMessage">True hides the continue button's message, false the type button's.</param>
    public static UIElement? GetMissionModeElement(
        string missionType,
        ref FocusOrientation side,
        ref FocusShape shape,
        bool hideContinueMessage
    )
    {
        if (Choosing is not { carousel.Chosen: { } chosen } screen)
            return null;
        var isThere = chosen.MissionType == missionType;
        shape = isThere ? FocusShape.Button : FocusShape.Rectangle;
        // The message is hidden if both are true or both are false: at the continue button when
        // hideContinueMessage is true, at the type button when it is false. Otherwise the caller's
        // side stays as it was.
        if (isThere == hideContinueMessage)
            side = FocusOrientation.HideMessage;
        // ButtonOfType gives null for a type that isn't open, though shape has been set by then.
        // Callers must look at the result first.
        return isThere ? screen.elements.buttonContinue.GetUI() : screen.ButtonOfType(missionType);
    }

    /// <summary>The card that a message about one of the buttons below it mustn't hide.</summary>
    public static UIElement? CardBeside(UIElement target) =>
        Choosing is { carousel.Chosen: not null } screen
        && (screen.elements.buttonContinue.GetUI() == target || screen.elements.buttonLoadOut.GetUI() == target)
            ? screen.carousel.ChosenCard.GetUI()
            : null;

    /// <summary>The next thing to click on the way into a mission.</summary>
    public static UIElement? GetMissionElement(
        string set,
        string stage,
        ref FocusOrientation side,
        ref FocusShape shape
    )
    {
        // Has to come before the test of Choosing, which is null on the loading page and would end
        // the search.
        if (Shown is { page: Page.Loading } loading)
        {
            shape = FocusShape.Button;
            return loading.elements.loadingMissionPanel.buttonAction.GetUI();
        }
        if (Choosing is not { carousel.Chosen: { } chosen } screen)
            return null;
        // In the right set there is no need to change type. The continue button is offered if the
        // stage matches as well; on another stage nothing is highlighted.
        if (chosen.UID == set)
        {
            (side, shape) = (FocusOrientation.TopLeft, FocusShape.Button);
            return chosen.missionID == stage ? screen.elements.buttonContinue.GetUI() : null;
        }
        // The region has the mission but another set is chosen, so the way leads through the
        // button of the mission's type. That is null while the type is locked.
        if (MissionManager.Instance.MissionData(MissionSelection.RegionID, set, stage) is { } mission)
        {
            (side, shape) = (FocusOrientation.BottomLeft, FocusShape.Rectangle);
            return screen.ButtonOfType(mission.MissionType);
        }
        (side, shape) = (FocusOrientation.BottomRight, FocusShape.BackButton);
        // The chosen region doesn't have this mission, so the player is sent back.
        return MenuOverlay_TopStrip.GetBackButton();
    }

    /// <summary>
    /// Looks up the weapon named by the buyWeapon key and points to the missions of its type. An
    /// unknown weapon gives null and leaves side and shape alone.
    /// </summary>
    static UIElement? WayToWeaponOnSale(ref FocusOrientation side, ref FocusShape shape)
    {
        if (WeaponManager.WeaponDefinition(Tutorial.GetActiveTutorialKey("buyWeapon")) is not { } weapon)
            return null;
        var element = GetMissionModeElement(weapon.weaponType, ref side, ref shape, hideContinueMessage: true);
        // Replaces whatever side the call has picked, so the message is hidden at the type button
        // as well as at the continue button.
        side = FocusOrientation.HideMessage;
        return element;
    }

    /// <summary>
    /// The first match wins. The side strip and the weapon dialog can be open above the missions
    /// page, so they are asked before the page is.
    /// </summary>
    string TutorialContext() =>
        MenuOverlay_RightStrip.IsOpen() ? "sideTab"
        : ModalDialog_NewWeaponRequired.IsActive() ? "newWeapon"
        : page == Page.Missions ? "missionDetails"
        : "missionLoading";

    /// <summary>
    /// Runs when a page opens and after a tutorial is completed, so that no popup of the previous
    /// state stays up and the buttons match the keys at once.
    /// </summary>
    void ResetTutorialOnModeChange()
    {
        ResetPopupTimer();
        Dismiss();
        FollowTutorialButtons();
    }

    /// <summary>
    /// UpdateMissionsPage calls this every frame, so a change of tutorial or of chosen set shows
    /// without an event.
    /// </summary>
    void FollowTutorialButtons()
    {
        var hidesArmory =
            Tutorial.HasKey("hideArmory")
            || (Tutorial.HasKey("hideOtherWeapons") && IsTaughtElsewhere(needsStage: false));
        // Play is hidden for other sets only if the tutorial names a stage too; a key with just a
        // set hides the armory button but leaves this one.
        var hidesPlay =
            Tutorial.HasKey("hideContinue")
            || (Tutorial.HasKey("hideOtherPlay") && IsTaughtElsewhere(needsStage: true));
        elements.buttonLoadOut.SetActive(!hidesArmory);
        elements.buttonLoadOut.GetUI().SetShown(!Tutorial.HasKey("hideLoadout"));
        elements.buttonContinue.GetUI().SetShown(!hidesPlay);
    }

    /// <summary>Some tutorials end when the player goes on, if they began before this visit.</summary>
    void CompleteTutorialOnContinue()
    {
        // startedTutorial is what Begin got on entering, so a tutorial that began with this visit
        // isn't completed by its first press.
        if (!Tutorial.HasKey("autoComplete") || Tutorial.GetActiveTutorial() == startedTutorial)
            return;
        if (Tutorial.HasKey("supplyDrop"))
        {
            UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
            ProfileManager.Instance.RequestUpdateLootDrop(
                index: -1,
                static handle =>
                {
                    // The wait dialog was opened before the request, and this callback is what
                    // closes it here.
                    handle.AckResponse();
                    UIHelper.DismissServerWaitDialog();
                }
            );
        }
        // Doesn't wait for the loot reply: the tutorial is consumed while the request may still be
        // under way.
        Tutorial.Consume(Tutorial.GetActiveTutorialID());
        // Storing the next tutorial makes it count as begun in this visit, so another press
        // doesn't complete it straight away.
        startedTutorial = Tutorial.CheckStartTutorial();
        ResetTutorialOnModeChange();
    }
}
