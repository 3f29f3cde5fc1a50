using Ulvar;

public static partial class OptionsHelpers
{
    /// <summary>The player's options. Each is stored as it changes, but for the language: that is asked about on leaving.</summary>
    public sealed class PageSettings : OptionsPage
    {
        const int OptionsAskID = 1;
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

        static SettingsManager Settings => SettingsManager.Instance;

        public override void Populate()
        {
            base.Populate();
            PopulateLanguages();
            optionMusic?.Populate(Settings.EnableMusic, static on => SetAudio(on, Settings.EnableSFX));
            optionSFX?.Populate(Settings.EnableSFX, static on => SetAudio(Settings.EnableMusic, on));
            optionBlood?.Populate(Settings.ShowBlood, static on => Settings.ShowBlood = on);
            optionPinchToZoom?.Populate(Settings.EnablePinchToZoom, static on => Settings.EnablePinchToZoom = on);
            optionPressureTouchShoot?.Populate(
                Settings.EnablePressureTouchShoot,
                static on => Settings.EnablePressureTouchShoot = on
            );
            PopulateSlider(
                optionTouchSensitivity,
                Settings.TouchSensitivity,
                static share => Settings.TouchSensitivity = share
            );
            PopulateSlider(
                optionFireSensitivity,
                Settings.TouchPressureFireSensitivity,
                static share => Settings.TouchPressureFireSensitivity = share
            );
            optionNotifications?.Populate(OnClickNotifications);
            optionChatMutes?.Populate(ModalDialog_ChatMutes.Show);
            optionGameCenterGoogle?.Populate(ProfileLinkedStatusHelper.ShowLinkedStatusDialog);

            optionBlood?.GetUI().SetPresent(!SettingsManager.GetIsBloodDisabled());
            optionPinchToZoom?.GetUI().SetPresent(Input.TouchInUse);
            optionPressureTouchShoot?.GetUI().SetPresent(InputManager.TouchPressureAvailable());
            optionFireSensitivity?.GetUI().SetPresent(InputManager.TouchPressureAvailable());
        }

        public override void OnLoseFocus() => CheckForLanguageChange();

        public override void CleanUp()
        {
            CheckForLanguageChange();
            base.CleanUp();
        }

        static void SetAudio(bool music, bool sounds)
        {
            (Settings.EnableMusic, Settings.EnableSFX) = (music, sounds);
            MenuController.UpdateAudioState(music, sounds);
        }

        static void OnClickNotifications()
        {
            if (UlvarNotificationManager.Instance is not { } manager)
                return;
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
            var offered = MetaConstsManager
                .metaConsts.languageSortedAvailableList.Select(name => languages.LanguageDic.GetValueOrDefault(name))
                .Where(static language => language is { isSupported: true })
                .Select(static language => language!.languageType)
                .ToList();
            optionLanguage?.Populate(
                Math.Max(0, offered.IndexOf(languages.GameLanguage)),
                offered,
                offered.ConvertAll(static language => TextManager.Msg($"TX_LANGUAGE_{language}")),
                onChange: null
            );
        }

        /// <summary>The list stands still while the slider is dragged.</summary>
        void PopulateSlider(XUIOptionPanelSlider? slider, float value, Action<float> onChange) =>
            slider?.Populate(
                value,
                onChange,
                () => uiScrollViewer?.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Disabled,
                () => uiScrollViewer?.VerticalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Auto
            );

        void CheckForLanguageChange()
        {
            if (optionLanguage?.GetHasChanged() != true)
                return;
            var chosen = optionLanguage.GetActiveInList();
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
