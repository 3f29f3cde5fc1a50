/// <summary>
/// The options of a mission, with the way out of a match that can't be paused. Every change is stored and heard at once.
/// </summary>
public sealed class ModalDialog_InGameOptions : ModalDialog<ModalDialog_InGameOptions.Payload>
{
    public UIElement? uiElementGiveUp;
    public UITextBlock? uiTextBlockPrice; // of giving up
    public XUIButtonHelper? buttonGiveUp;
    public XUIButtonHelper? buttonPlayOn;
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
        Show(new Payload(), MenuController.uiPrefabs?.prefabDialogInGameOptions, FaderType.Dark);

    /// <summary>For a match that goes on meanwhile, so the world stays bright.</summary>
    public static void ShowInMatch(WayOut wayOut) =>
        Show(new Payload(wayOut), MenuController.uiPrefabs?.prefabDialogInGameOptions, FaderType.None);

    /// <summary>The match is over, and there is nothing left to give up.</summary>
    public static void Remove()
    {
        var dialog = Find.Active<ModalDialog_InGameOptions>();
        dialog?.SetOnClosedDelegate(null); // he may just have said yes
        dialog?.ForceRemoveI();
    }

    protected override void Populate()
    {
        uiElementGiveUp.SetPresent(payloadData.WayOut != null);
        uiTextBlockPrice.ShowText(payloadData.WayOut?.Price ?? "");
        if (payloadData.WayOut is { } wayOut)
        {
            var question = wayOut.Wins ? "TX_INGAME_Leave" : "TX_INGAME_GiveUp";
            uiTextBlockHeaderTitle?.Text = TextManager.Msg($"{question}_Title");
            buttonGiveUp?.SetManagedText(question);
            buttonGiveUp?.SetEventHandler(_ => CloseThen(wayOut.Leave));
        }
        buttonPlayOn?.SetEventHandler(_ => HideI());
        Show(buttonToggleMusic, PlayerOptions.Music);
        Show(buttonToggleSFX, PlayerOptions.Sounds);
        Show(buttonToggleBlood, PlayerOptions.Blood);
        Show(buttonTogglePinchToZoom, PlayerOptions.PinchToZoom);
        Show(buttonTogglePressureTouchShoot, PlayerOptions.PressToFire);
        Show(sliderTouchSensitivity, PlayerOptions.AimingSpeed);
        Show(sliderTouchPressureFireSensitivity, PlayerOptions.PressureToFire);
        PlayerOptions.Blood.Offer(uiElementBlood);
        PlayerOptions.PinchToZoom.Offer(uiElementPinchToZoom);
        PlayerOptions.PressToFire.Offer(uiElementPressureTouchShoot);
        PlayerOptions.PressureToFire.Offer(uiElementPressureFireSensitivity);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (payloadData.WayOut?.IsOpen() == false)
            HideI(); // it would cover the end
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnPreHide()
    {
        base.OnPreHide();
        Preferences.Save();
    }

    static void Show(XUISliderHelper? slider, PlayerOption<float> option) =>
        slider?.PopulateAsShare(option.Value, share => option.Value = share);

    static void Show(XUIButtonHelper? button, PlayerOption<bool> option)
    {
        if (button == null)
            return;
        XUIInGamePause.ShowToggleOptionSprite(button, option.Value);
        button.SetEventHandler(_ =>
        {
            option.Value = !option.Value;
            XUIInGamePause.ShowToggleOptionSprite(button, option.Value);
        });
    }

    /// <summary>The way out of a match that can't be paused.</summary>
    /// <param name="Price">What it costs to leave; empty if that is free.</param>
    /// <param name="Wins">Whether the player leaves as the winner.</param>
    /// <param name="IsOpen">Until the match is decided.</param>
    public sealed record WayOut(Action Leave, string Price, bool Wins, Func<bool> IsOpen);

    /// <param name="wayOut">Null for a paused mission, which has its own.</param>
    public sealed class Payload(WayOut? wayOut) : DialogBasePayload
    {
        public Payload()
            : this(null) { }

        public WayOut? WayOut => wayOut;
    }
}
