/// <summary>Makes a control behave as the game's buttons do: a look for each state, a click sound, and its owner's callbacks.</summary>
public sealed partial class XUIButtonHelper : XUIWidget
{
    const float PressDelayInLists = 0.1f; // a press that becomes a drag shows nothing

    /// <summary>
    /// Read once, when the effects are built; a later change has no effect on the look.
    /// </summary>
    public StateType stateType = StateType.AnimateBorderColours;
    public bool hasMultipleBorders; // all borders of a name take part, and not only the first
    public XUIAudioHelper.SFX clickSFX = XUIAudioHelper.SFX.Select;
    /// <summary>
    /// Holds back the callbacks while the game waits; the look and the click sound still come.
    /// </summary>
    public bool ignorePressIfWaitDlgActive = true;

    Action<UIControl>? onClickDelegate;
    Action<UIControl>? onHoldDelegate;
    Action<UIControl>? onLeaveDelegate;
    Action<UIControl>? onClickDisabled;
    Action<UIControl>? onLongClickDelegate;
    Action<UIControl>? onLongClickDisabled;
    bool isEnabled = true;
    bool isSelected;
    bool isHeld;
    float pressedStateDelay;
    float releasedStateDelay;
    /// <summary>
    /// Above 0 while a look is pending; OnFrame counts it down.
    /// </summary>
    float secondsUntilShown; // of a look that is delayed

    /// <summary>
    /// The numbers matter: FXColourItem keeps its rules in an array indexed by state, so a new or
    /// moved value needs that array changed too.
    /// </summary>
    public enum ButtonState
    {
        Default,
        Pressed,
        Disabled,
        Selected,
    }

    /// <summary>
    /// Disabled outranks held, and held outranks selected: a selected button looks pressed while it
    /// is held and selected again afterwards.
    /// </summary>
    ButtonState State =>
        !isEnabled ? ButtonState.Disabled
        : isHeld ? ButtonState.Pressed
        : isSelected ? ButtonState.Selected
        : ButtonState.Default;

    /// <summary>The control's helper. An existing one keeps its style.</summary>
    public static XUIButtonHelper? Attach(UIButton? uiButton, StateType stateType)
    {
        if (uiButton == null)
            return null;
        if (uiButton.Get<XUIButtonHelper>() is { } existing)
            return existing;
        var helper = uiButton.SceneObject.Add<XUIButtonHelper>();
        // Must be set before anything asks for the effects, which read the style only once.
        helper.stateType = stateType;
        return helper;
    }

    public UIButton? GetUIButton() => GetUI() as UIButton;

    /// <summary>Takes over the control's events, from whoever had them.</summary>
    public void InstallEventHandlers()
    {
        if (GetUIButton() is not { } button)
            return;
        // Clearing first also means that a second call does not subscribe the handlers twice.
        button.ResetAllEvents();
        // The control's release is what counts as a click here, and its click event as the start
        // of a press.
        button.onReleaseEvent += OnRelease;
        button.onClickEvent += OnPress;
        button.onLeaveEvent += OnLeave;
        button.onLongClickEvent += OnLongClick;
    }

    public void InstallEventHandlers(int userData)
    {
        GetUIButton()?.UserData = userData;
        InstallEventHandlers();
    }

    /// <summary>
    /// The callbacks stay stored, so InstallEventHandlers brings them back into use.
    /// </summary>
    public void RemoveEventHandlers() => GetUIButton()?.ResetAllEvents();

    /// <summary>
    /// Like the other setters, it only stores one callback in place of the last, and null removes
    /// it. The control's events reach it once InstallEventHandlers has run.
    /// </summary>
    public void SetEventHandler(Action<UIControl>? onClick) => onClickDelegate = onClick;

    public void SetHoldEventHandler(Action<UIControl>? onHold) => onHoldDelegate = onHold;

    public void SetLeaveEventHandler(Action<UIControl>? onLeave) => onLeaveDelegate = onLeave;

    public void SetDisabledEventHandler(Action<UIControl>? onClick) => onClickDisabled = onClick;

    public void SetLongEventHandler(Action<UIControl>? onLongClick) => onLongClickDelegate = onLongClick;

    public void SetLongDisabledEventHandler(Action<UIControl>? onLongClick) => onLongClickDisabled = onLongClick;

    public void SetPressedStateDelay(float delayInSeconds) => pressedStateDelay = delayInSeconds;

    public void SetReleasedStateDelay(float delayInSeconds) => releasedStateDelay = delayInSeconds;

    public void SetClickSFX(XUIAudioHelper.SFX sfx) => clickSFX = sfx;

    public bool IsEnabled() => isEnabled;

    public bool IsHeld() => isHeld;

    public void EnableButton(bool enableButton = true)
    {
        if (enableButton == isEnabled)
            return;
        isEnabled = enableButton;
        // Drops a press in progress, so that the button does not look pressed when it is enabled
        // again.
        isHeld = false;
        Skin();
    }

    public void DisableButton() => EnableButton(false);

    public void SelectButton(bool selected)
    {
        if (selected == isSelected)
            return;
        isSelected = selected;
        Skin();
    }

    /// <summary>Gives the button the look of its state, at once or after that state's delay.</summary>
    public void Skin()
    {
        // Each call replaces a pending look. In a list, a press waits 0.1 s; if the finger leaves
        // after 0.05 s, the released delay of 0 applies, the default look is shown and the pressed
        // one never appears.
        secondsUntilShown =
            !isEnabled ? 0
            : isHeld ? pressedStateDelay
            : releasedStateDelay;
        if (secondsUntilShown <= 0)
            ShowState();
    }

    public void RestoreToOriginal()
    {
        (isEnabled, isSelected, isHeld) = (true, false, false);
        foreach (var effect in Effects)
            effect.Revert();
    }

    protected override void OnStart()
    {
        _ = Effects; // from here on, what others change is not taken for the original look
        // Walks outwards through the enclosing elements; a scroll viewer at any level sets the
        // delay, replacing one that was set before.
        for (var element = GetUI(); element != null; element = Outer(element))
        {
            if (element is UIScrollViewer)
                pressedStateDelay = PressDelayInLists;
        }

        // From a passthrough root the walk goes on through the scene object's parent, so that a
        // viewer around that root is found as well.
        static UIElement? Outer(UIElement element) =>
            element is UIRoot { Passthrough: true } ? element.Transform.Parent?.Get<UIElement>() : element.Parent;
    }

    /// <summary>Nobody releases a button whose screen was left while it was held.</summary>
    protected override void OnEnabled()
    {
        if (!isHeld)
            return;
        isHeld = false;
        // Goes past Skin, so the released look comes at once, without its delay.
        ShowState();
    }

    protected override void OnFrame()
    {
        // Shows the look once, in the frame that reaches zero: 0.1 s with frames of 0.04 s goes
        // 0.06, 0.02, -0.02 and shows in the third.
        if (secondsUntilShown > 0 && (secondsUntilShown -= UIManager.GetDeltaTime()) <= 0)
            ShowState();
    }

    void ShowState()
    {
        // The state is read now and not when the delay began, so a delayed look fits what the
        // button has become.
        foreach (var effect in Effects)
            effect.Apply(State);
    }

    void OnPress(UIControl control)
    {
        if (isEnabled)
            Hold(true, onHoldDelegate, control);
    }

    void OnLeave(UIControl control)
    {
        if (isEnabled)
            Hold(false, onLeaveDelegate, control);
    }

    void OnRelease(UIControl control)
    {
        // A disabled button plays no sound and keeps its look, but its owner can still answer
        // through onClickDisabled.
        if (isEnabled)
            Click(onClickDelegate, control);
        else
            Tell(onClickDisabled, control);
    }

    void OnLongClick(UIControl control)
    {
        // With no callback for it, a long click on an enabled button changes nothing: the button
        // stays held, and the release still counts as a plain click.
        if (!isEnabled)
            Tell(onLongClickDisabled, control);
        else if (onLongClickDelegate != null)
            Click(onLongClickDelegate, control);
    }

    void Click(Action<UIControl>? callback, UIControl control)
    {
        // Plays before Tell makes its checks, so a click whose callback is held back is still
        // heard.
        XUIAudioHelper.Play(clickSFX);
        Hold(false, callback, control);
    }

    void Hold(bool held, Action<UIControl>? callback, UIControl control)
    {
        isHeld = held;
        // State and look are settled before the callback runs, so a callback that disables or
        // selects the button has the last word.
        Skin();
        Tell(callback, control);
    }

    void Tell(Action<UIControl>? callback, UIControl control)
    {
        // The callback is dropped, not put off, while the game waits or the control is not
        // visible. With the flag off, the wait manager is not asked.
        var blocked = ignorePressIfWaitDlgActive && WaitUIManager.Instance.GetIsWaiting();
        if (!blocked && GetVisibility() == UIElement.VisibilityType.Visible)
            callback?.Invoke(control);
    }
}
