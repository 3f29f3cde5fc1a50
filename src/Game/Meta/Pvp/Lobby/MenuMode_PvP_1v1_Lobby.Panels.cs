/*
 * Redraws the lobby's panels for the state held in interfaceMode. ShowForMode is the centre: it
 * switches the panels on or off in one pass, hands each its part of the state, and on entering
 * Searching starts the errand that asks for a lobby. The smaller methods read interfaceMode again
 * for details such as the main button's text. AddButtonHandlers and RemoveButtonHandlers are a
 * pair over the same buttons and chests, so a control added to one side has to be on the other
 * too.
 */
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;

// Which panels show in which state, and what the two buttons say.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    readonly XUICharacterPvP characterUIPlayer = new();
    readonly XUICharacterPvP characterUIOpponent = new();

    XUIButtonHelper[] CostButtons => [elements.buttonCost1, elements.buttonCost2, elements.buttonCost3];

    /// <summary>
    /// Built anew at each read from the current elements, so handlers come off the same buttons
    /// they went on only while elements stays the same.
    /// </summary>
    List<XUIButtonHelper> ScreenButtons =>
        [
            elements.buttonStanding,
            elements.buttonTrophies,
            elements.buttonWinningStreak,
            .. CostButtons,
            elements.buttonActionLeft,
            MainButton,
        ];

    static void Explain(UIControl button, string key) =>
        ModalDialog_ToolTip.Show(button, [TextManager.Msg(key)], sprites: null, ModalDialog_ToolTip.Layout.AboveItem);

    void AddButtonHandlers()
    {
        ScreenButtons.ForEach(static button => button.InstallEventHandlers());
        Array.ForEach(elements.chestUIs, static chest => chest.InstallEventHandlers());
    }

    void RemoveButtonHandlers()
    {
        ScreenButtons.ForEach(static button => button.RemoveEventHandlers());
        Array.ForEach(elements.chestUIs, static chest => chest.RemoveEventHandlers());
    }

    void ShowForMode()
    {
        // States such as Cancelling and Error end here, so the panels stay as the state before
        // drew them.
        if (interfaceMode is not (Chests or Intro or Searching or Matched or Results))
            return;
        var (isPrepared, isMet) = (interfaceMode is Chests or Intro, interfaceMode is Matched or Results);
        if (interfaceMode == Intro)
        {
            ResetTutorialOnModeChange();
            ShowBackgroundImage();
        }
        ShowStrip(withWayBack: isPrepared);
        ShowPeople(isMet);
        ShowShelf(interfaceMode == Chests);
        ShowStats(interfaceMode == Chests);
        ShowBonus(interfaceMode == Intro);
        // Null hides the panel and also clears countdownTimerStarted, so the next match gets its
        // own countdown.
        ShowVS(interfaceMode is Searching or Matched ? "StartRange" : null);
        if (interfaceMode == Results)
            ShowResult();
        elements.uiElementResult.SetPresent(interfaceMode == Results);
        PopulateInfo(MatchOfSession);
        elements.uiElementInfo.SetPresent(interfaceMode != Chests);
        ShowCost(canChoose: interfaceMode == Intro);
        elements.uiElementCost.SetPresent(interfaceMode is Intro or Searching or Matched);
        ShowStandings();
        elements.uiElementSearch.SetShown(interfaceMode == Searching);
        ShowLoadoutButton(isPrepared);
        // In Matched the button stays as the search left it. ShowMainButton ends by enabling it,
        // which would make it clickable again during the countdown.
        if (interfaceMode != Matched)
            ShowMainButton();
        // Comes last because the errand relies on the state being Searching: CreateJoinLobby drops
        // an error that arrives in another state.
        if (interfaceMode == Searching)
            errands.Start(CreateJoinLobby(Duels.TutorialBotMatch()));
    }

    void ShowStrip(bool withWayBack)
    {
        if (withWayBack)
        {
            MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"), _ => HandleBackAction());
            MenuOverlay_TopStrip.GetInstance()?.ShowEnergy(Commodities.DuelEnergy);
            return;
        }
        MenuOverlay_TopStrip.HideBackButton();
        MenuOverlay_TopStrip.Hide();
    }

    void ShowPeople(bool opponentIsMet)
    {
        if (interfaceMode == Chests)
            characterUIPlayer.Hide();
        else
        {
            characterUIPlayer.PopulateForPlayer();
            characterUIPlayer.Show();
        }
        // Without a session, or with nobody but the player in its profiles, there is no opponent
        // to draw. The figure in the viewer is then released too, so that one from an earlier duel
        // doesn't stay.
        if (!opponentIsMet || OpponentProfile() is not { } opponent)
        {
            characterUIOpponent.Hide();
            elements.spawnViewerOpponent.ReleaseItem();
            return;
        }
        characterUIOpponent.Populate(opponent);
        characterUIOpponent.Show();
        SpawnOpponent(opponent);
        // SpawnOpponent has to come before this, since SetWinLoseAnims poses the figure in the
        // viewer and skips a viewer without an animator.
        if (interfaceMode == Matched)
            characterUIOpponent.TransitionIn();
        else
            SetWinLoseAnims();
    }

    void ShowLoadoutButton(bool shown)
    {
        var button = elements.buttonActionLeft;
        button.GetUI().SetShown(shown);
        if (!shown)
            return;
        button.SetManagedText("TX_MISSIONINTRO_Button_LoadOut");
        button.SetClickSFX(XUIAudioHelper.SFX.Loadout);
        button.GetNotifyIcon()?.TrackCards(MissionManager.pvpMissionType, "gear", null, "perk", null);
        button.EnableButton();
    }

    void ShowMainButton()
    {
        elements.buttonActionRight.ShowProgressBar(false);
        // On the shelf the button needs a duel to lead to, so it is hidden when no match is
        // selected. Other states show it regardless.
        MainButton.GetUI().SetShown(interfaceMode != Chests || Duels.SelectedMatch1v1() != null);
        MainButton.ShowText(true);
        // The order of the arms counts. The first three go by the current state; the rest serve
        // the shelf, where a needed download comes before "play again", even straight after a
        // result.
        MainButton.SetManagedText(
            interfaceMode switch
            {
                Intro => "TX_PVP_Lobby_ButtonText_Battle",
                Searching => "TX_GENERIC_CANCEL",
                Results => "TX_PVP_Lobby_ButtonText_ResultsContinue",
                _ when NeedsDownload => "TX_GENERIC_DOWNLOAD",
                _ when prevInterfaceMode == Results => "TX_PVP_Lobby_ButtonText_PlayAgain",
                _ => "TX_PVP_Lobby_ButtonText_ChestContinue",
            }
        );
        MainButton.SetImageAtlasSprite(interfaceMode == Searching ? "Icon_Close" : "Icon_Play");
        MainButton.SetClickSFX(interfaceMode == Searching ? XUIAudioHelper.SFX.Select : XUIAudioHelper.SFX.Continue);
        MainButton.EnableButton();
    }

    /// <summary>The block of one of the two players.</summary>
    sealed class XUICharacterPvP : XUICharacter
    {
        /// <summary>
        /// The block starts hidden and stays so until ShowPeople shows it.
        /// </summary>
        public override void Bind(UIElement? ui)
        {
            base.Bind(ui);
            Hide();
        }

        /// <summary>
        /// Looks up the weapon crafted for the rifle mission type. If there is none, the lookup
        /// passes on its default value rather than failing.
        /// </summary>
        public void PopulateForPlayer() =>
            PopulateForPlayerWeapon(
                WeaponManager.GetCraftingEditor().weaponTypeToBaseID.GetValueOrDefault(MissionManager.rifleMissionType)
            );
    }
}
