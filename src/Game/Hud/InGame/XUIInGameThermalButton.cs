/// <summary>The thermal sight's button, and the time left for it in this mission, which runs while it is on.</summary>
[RunOrder(-10)] // before the marksman's brain, which takes every free finger for aiming
public sealed class XUIInGameThermalButton : ScriptComponent, IAutoPlayUIControl
{
    const float FlashSeconds = 0.25f;

    public UIImage uiImageProgress = null!;
    public UIImage uiImageIcon = null!;
    public UIImage uiImageDisabled = null!; // shown while an opponent scrambles the sight
    public Colour colourIconDisabled = new(0.5f, 0.5f, 0.5f);
    public Colour colourIconEnabled = Colour.White;
    public Colour colourIconScrambled = new(1, 0.5f, 0.5f);

    Action<bool, bool>? actionDel;
    float activeDuration,
        defaultDuration,
        scrambledDuration;

    public UIHelperTouchDetectRegion touchDetect => field ??= new UIHelperTouchDetectRegion(Get<UIElement>()!);

    /// <param name="duration">How many seconds the sight lasts in this mission.</param>
    public void Setup(float duration)
    {
        activeDuration = defaultDuration = duration;
        uiImageProgress.FillAmount = 1;
        ShowState();
    }

    /// <param name="handler">Receives whether the button was just pressed, and whether it is held.</param>
    public void SetEventHandler(Action<bool, bool>? handler) => actionDel = handler;

    public void SetScrambledDuration(float seconds) => scrambledDuration = seconds;

    public bool Scrambled() => scrambledDuration > 0;

    public float GetTimer() => activeDuration;

    /// <summary>Whether the player started with a sight at all, however much time is left.</summary>
    public bool HasSight() => defaultDuration > 0;

    public void Advance()
    {
        if (touchDetect.IsActive() && Get<UIElement>()!.GetIsVisibleInHierarchy() && !Scrambled() && activeDuration > 0)
            actionDel?.Invoke(true, true);
    }

    protected override void OnFrame()
    {
        if (Scrambled())
        {
            scrambledDuration = MathF.Max(0, scrambledDuration - Time.Delta);
            ShowState();
            return;
        }
        touchDetect.Update();
        if (activeDuration <= 0)
            return;
        var (pressed, held) = (touchDetect.TouchPressed(), touchDetect.TouchHeld());
        if (pressed || held)
            actionDel?.Invoke(pressed, held);
        if (GameHUDManager.Instance.HUDZoomSlider()?.GetIsThermalActive() == true)
            Drain();
    }

    void Drain()
    {
        activeDuration -= Time.Delta;
        uiImageProgress.FillAmount = float.Clamp(activeDuration / defaultDuration, 0, 1);
        if (activeDuration > 0)
            return;
        ShowState();
        actionDel?.Invoke(true, false); // a press that switches the sight off
    }

    void ShowState()
    {
        uiImageDisabled.SetShown(Scrambled());
        uiImageIcon.TintColour =
            Scrambled()
                ? (scrambledDuration % FlashSeconds < FlashSeconds / 2 ? colourIconDisabled : colourIconScrambled)
            : activeDuration > 0 ? colourIconEnabled
            : colourIconDisabled;
    }
}
