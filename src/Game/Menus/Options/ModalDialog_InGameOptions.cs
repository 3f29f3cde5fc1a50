using Ulvar;

/// <summary>The options of a paused mission. Every change is stored and heard at once.</summary>
public sealed class ModalDialog_InGameOptions : ModalDialogPrefabBase
{
    public UIElement? uiElementBlood;
    public UIElement? uiElementPinchToZoom;
    public UIElement? uiElementPressureTouchShoot;
    public UIElement? uiElementPressureFireSensitivity;
    public XUIButtonHelper? buttonToggleMusic;
    public XUIButtonHelper? buttonToggleSFX;
    public XUIButtonHelper? buttonToggleBlood;
    public XUIButtonHelper? buttonTogglePressureTouchShoot;
    public XUIButtonHelper? buttonTogglePinchToZoom;
    public XUISliderHelper? sliderTouchSensitivity;
    public XUISliderHelper? sliderTouchPressureFireSensitivity;

    public static void Show() =>
        Show(new DialogBasePayload(), MenuController.uiPrefabs?.prefabDialogInGameOptions, FaderType.Dark);

    protected override XUIButtonHelper?[] Buttons() =>
        [
            buttonToggleMusic,
            buttonToggleSFX,
            buttonToggleBlood,
            buttonTogglePressureTouchShoot,
            buttonTogglePinchToZoom,
        ];

    protected override void Populate(DialogBasePayload payload)
    {
        var settings = SettingsManager.Instance;
        Switch(buttonToggleMusic, () => settings.EnableMusic, on => settings.EnableMusic = on);
        Switch(buttonToggleSFX, () => settings.EnableSFX, on => settings.EnableSFX = on);
        Switch(buttonToggleBlood, () => settings.ShowBlood, on => settings.ShowBlood = on);
        Switch(buttonTogglePinchToZoom, () => settings.EnablePinchToZoom, on => settings.EnablePinchToZoom = on);
        Switch(
            buttonTogglePressureTouchShoot,
            () => settings.EnablePressureTouchShoot,
            on => settings.EnablePressureTouchShoot = on
        );
        sliderTouchSensitivity?.PopulateAsShare(settings.TouchSensitivity, share => settings.TouchSensitivity = share);
        sliderTouchPressureFireSensitivity?.PopulateAsShare(
            settings.TouchPressureFireSensitivity,
            share => settings.TouchPressureFireSensitivity = share
        );
        uiElementBlood.SetPresent(!SettingsManager.GetIsBloodDisabled());
        uiElementPinchToZoom.SetPresent(Input.TouchInUse);
        uiElementPressureTouchShoot.SetPresent(InputManager.TouchPressureAvailable());
        uiElementPressureFireSensitivity.SetPresent(InputManager.TouchPressureAvailable());
    }

    protected override void OnAndroidBackButton() => HideI();

    static void Switch(XUIButtonHelper? button, Func<bool> isOn, Action<bool> turn)
    {
        if (button == null)
            return;
        XUIInGamePause.ShowToggleOptionSprite(button, isOn());
        button.SetEventHandler(_ =>
        {
            turn(!isOn());
            XUIInGamePause.ShowToggleOptionSprite(button, isOn());
            MenuController.UpdateAudioState(SettingsManager.Instance.EnableMusic, SettingsManager.Instance.EnableSFX);
        });
    }
}
