/*
 * Fills the settings page and carries each change back to where it is kept. Populate hands every
 * toggle and slider a PlayerOption, whose current value the row starts from and to which the row's
 * callback writes. The language row has no such callback: its choice stays in the row until the
 * page loses focus or is cleaned up, when CheckForLanguageChange compares it with the start and
 * asks. The notifications row first passes through the permission checks in OnClickNotifications.
 */
using Ulvar;

public static partial class OptionsHelpers
{
    /// <summary>The player's options. Each is stored as it changes, but for the language: that is asked about on leaving.</summary>
    public sealed class PageSettings : OptionsPage
    {
        const int OptionsAskID = 1;
        /// <summary>
        /// The button number that the permission callback takes as consent. With another number, or
        /// an error, the notifications dialog stays closed.
        /// </summary>
        const int Agreed = 2;

        public UIScrollViewer? uiScrollViewer;
        public XUIOptionPanelCyclic? optionLanguage;
        public XUIOptionPanelToggle? optionMusic,
            optionSFX,
            optionBlood,
            optionPressureTouchShoot,
            optionPinchToZoom;
        public XUIOptionPanelSlider? optionTouchSensitivity,
            optionFireSensitivity;

        public XUIOptionPanelButton? optionNotifications,
            optionChatMutes,
            optionGameCenterGoogle;

        public override void Populate()
        {
            base.Populate();
            PopulateLanguages();
            Show(optionMusic, PlayerOptions.Music);
            Show(optionSFX, PlayerOptions.Sounds);
            Show(optionBlood, PlayerOptions.Blood);
            Show(optionPinchToZoom, PlayerOptions.PinchToZoom);
            Show(optionPressureTouchShoot, PlayerOptions.PressToFire);
            Show(optionTouchSensitivity, PlayerOptions.AimingSpeed);
            Show(optionFireSensitivity, PlayerOptions.PressureToFire);
            optionNotifications?.Populate(OnClickNotifications);
            optionChatMutes?.Populate(ModalDialog_ChatMutes.Show);
            optionGameCenterGoogle?.Populate(ProfileLinkedStatusHelper.ShowLinkedStatusDialog);
        }

        /// <summary>
        /// Losing focus and cleaning up can both follow one change. The question still comes once,
        /// since the check reverts the row before it asks.
        /// </summary>
        public override void OnLoseFocus() => CheckForLanguageChange();

        public override void CleanUp()
        {
            CheckForLanguageChange();
            base.CleanUp();
        }

        static void OnClickNotifications()
        {
            if (UlvarNotificationManager.Instance is not { } manager)
                return;
            // The game's own permission comes first, then the user's. Only when the game has its
            // permission and the user's is missing does the warning box appear.
            if (!manager.HasGameGivenNotificationPermission())
                manager.ShowAskPermissionNativeDialog(
                    OptionsAskID,
                    static (error, button) =>
                    {
                        if (!error && button == Agreed)
                            ModalDialog_Notifications.Show();
                    }
                );
            else if (manager.HasUserPermission())
                ModalDialog_Notifications.Show();
            else
                NativeDialog.MessageBox1(
                    "WarnNotifPerm",
                    TextManager.Msg("TX_NOTIFDIALOG_WarnPerm_Title"),
                    TextManager.Msg("TX_NOTIFDIALOG_WarnPerm_Body_Android"),
                    NativeDialog.IconType.Alert,
                    TextManager.Msg("TX_NOTIFDIALOG_WarnPerm_Btn"),
                    posHandler: null
                );
        }

        void PopulateLanguages()
        {
            var languages = LanguageManager.Instance;
            var offered = languages.OfferedLanguages().ToList();
            // Intersect keeps the order of its first list, so the configured order wins and a
            // language missing from it drops out: sorted en, fr, de with offered de, en gives en,
            // de. A null or empty configured list leaves the manager's order.
            if (MetaConstsManager.metaConsts.languageSortedAvailableList is [_, ..] sorted)
                offered = [.. sorted.Intersect(offered)];
            // This also keeps IndexOf below from returning -1, which the row couldn't use as its
            // start.
            if (!offered.Contains(languages.GameLanguage))
                offered.Insert(0, languages.GameLanguage); // it is withdrawn; the player must see it to choose another
            // The texts are made from the offered list itself, so an index means the same language
            // in both. With onChange null, stepping through the languages stores nothing.
            optionLanguage?.Populate(
                offered.IndexOf(languages.GameLanguage),
                offered,
                offered.ConvertAll(static language => TextManager.Msg($"TX_LANGUAGE_{language}")),
                onChange: null
            );
        }

        static void Show(XUIOptionPanelToggle? row, PlayerOption<bool> option)
        {
            // Filling the row only draws it and doesn't call the callback, so opening the page
            // writes no settings. The callback runs when the player flips the toggle.
            row?.Populate(option.Value, on => option.Value = on);
            option.Offer(row?.GetUI());
        }

        /// <summary>The list can't scroll while the slider is dragged.</summary>
        void Show(XUIOptionPanelSlider? row, PlayerOption<float> option)
        {
            // The value is written at each step that the puck moves during the drag, not only when
            // it is let go.
            row?.Populate(
                option.Value,
                share => option.Value = share,
                () => uiScrollViewer?.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Disabled,
                () => uiScrollViewer?.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Auto
            );
            option.Offer(row?.GetUI());
        }

        void CheckForLanguageChange()
        {
            // Compares the index with the one at the start, so stepping all the way round to the
            // first language counts as no change. A missing row ends here too.
            if (optionLanguage?.GetHasChanged() != true)
                return;
            // Must be read before Revert, which puts the index back to the old language.
            var chosen = optionLanguage.GetActiveInList();
            // Done before the player answers: a refusal then needs no action, and a second check
            // finds nothing changed. The confirming action works with the captured choice, as the
            // row shows the old language by then.
            optionLanguage.Revert();
            ModalDialog_GenericConfirmation.ShowTwoButton(
                "TX_OPTION_Language_Change_Title",
                "TX_OPTION_Language_Change_Prompt",
                "TX_OPTION_Language_Change_ButtonText",
                () =>
                {
                    LanguageManager.Instance.SetLanguageAndStore(chosen);
                    MenuController.ForceRestart();
                },
                "TX_OPTION_Language_Change_ButtonText2",
                negativeAction: null
            );
        }
    }
}
