using StoreType = ModalDialog_PurchaseCommodity.StoreType;

/// <summary>A power-up's button: how many the player has, and the time left. Its owner implements the effect.</summary>
[RunOrder(-10)] // before the marksman's brain, which takes every free finger for aiming
public sealed class XUIInGamePowerUpButton : ScriptComponent, IAutoPlayUIControl
{
    const float PulseRate = 6; // radians a second

    [MayBeEmpty]
    public UIImage? uiImageIcon;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockPrompt;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockValue;

    [MayBeEmpty]
    public XUIInGamePowerUpTimer? timeBar;

    PowerUp? powerUp;
    float timer; // remaining seconds, whether or not the timer is running
    bool timerStarted;
    bool forceQuantity;

    public UIHelperTouchDetectRegion touchDetect => field ??= new UIHelperTouchDetectRegion(GetUIElement());

    public UIElement GetUIElement() => Get<UIElement>()!;

    public string GetCommodity() => powerUp?.Commodity ?? "";

    public bool GetForceQuantity() => forceQuantity;

    public StoreType GetPurchaseStoreType() => powerUp?.Store ?? StoreType.None;

    /// <summary>Whether the player can use one without buying it first.</summary>
    public bool GetHasQuantity() => Quantity > 0;

    public bool HasTimer() => timer > 0;

    public bool IsOffered => powerUp != null;

    /// <param name="offered">Null for an empty slot. One without a duration counts as null: it would never end.</param>
    public void Populate(PowerUp? offered)
    {
        powerUp = offered is { Duration: > 0 } ? offered : null;
        (timer, timerStarted, forceQuantity) = (0, false, false);
        if (powerUp == null)
            return;
        uiTextBlockPrompt?.Text = TextManager.Msg(powerUp.NameKey);
        timeBar?.Setup(powerUp.Icon);
        ShowIdle();
    }

    /// <summary>Sets what using one does. Like the next two, does nothing if no power-up is on offer.</summary>
    public void SetActionEventHandler(Action<XUIInGamePowerUpButton> use) =>
        powerUp = powerUp is null ? null : powerUp with { Use = use };

    /// <summary>Sets what a tap does if the player has none.</summary>
    public void SetPurchaseEventHandler(Action<XUIInGamePowerUpButton, StoreType> purchase) =>
        powerUp = powerUp is null ? null : powerUp with { Purchase = purchase };

    public void SetPurchaseStoreType(StoreType store)
    {
        powerUp = powerUp is null ? null : powerUp with { Store = store };
        Refresh();
    }

    /// <summary>Lets the player use one without having or buying any.</summary>
    public void ForceHasQuantity(bool force)
    {
        forceQuantity = force;
        Refresh();
    }

    /// <summary>Duels have no power-ups.</summary>
    public void SetShown(bool shown)
    {
        if (powerUp == null || MissionManager.SessionMission?.IsPVP == true)
            GetUIElement().SetPresent(false);
        else
            GetUIElement().SetShown(shown);
    }

    public void Refresh()
    {
        if (powerUp == null)
            return;
        uiTextBlockValue?.Text =
            HasTimer() ? TextManager.Msg("TX_POWERUP_Count_Active")
            : !GetHasQuantity() && ModalDialog_PurchaseCommodity.GetHasOfferContent(powerUp.Store)
                ? TextManager.Msg("TX_POWERUP_Count_Purchase")
            : TextManager.Msg("TX_POWERUP_Count_Value").Replace("<VALUE>", MenuMode_Helpers.FormatNumber(Quantity));
    }

    /// <summary>Uses one, unless one is already active.</summary>
    public void Use()
    {
        if (!HasTimer())
            powerUp?.Use(this);
    }

    public void Advance()
    {
        if (touchDetect.IsActive())
            Tap();
    }

    /// <summary>Resets the timer to its full time.</summary>
    public void SetTimer(bool startNow)
    {
        (timer, timerStarted) = (powerUp?.Duration ?? 0, startNow);
        timeBar?.Show(1);
        Refresh();
    }

    public void StartTimer(bool startNow) => timerStarted = startNow;

    /// <summary>Ends the active power-up.</summary>
    public void OnTimeout()
    {
        timer = 0;
        ShowIdle();
        powerUp?.Stop?.Invoke();
    }

    long Quantity =>
        forceQuantity ? 1
        : powerUp == null ? 0
        : ProfileManager.Instance.Commodity(powerUp.Commodity);

    protected override void OnWake() => touchDetect.SetTolerance(1);

    protected override void OnFrame()
    {
        touchDetect.Update();
        if (touchDetect.TouchReleased() && touchDetect.ContainsPosition(touchDetect.TouchPosition()))
            Tap();
        if (!HasTimer())
            return;
        ColourUI(Blend.Linear(UIPalette.cO, UIPalette.cW, MathF.Sin(Time.UnscaledNow * PulseRate) / 2 + 0.5f));
        if (!timerStarted)
            return;
        timer -= GameHUDManager.UnslowedDelta;
        timeBar?.Show(timer / powerUp!.Duration);
        if (timer <= 0)
            OnTimeout();
    }

    void Tap()
    {
        if (powerUp == null || !GetUIElement().GetIsVisibleInHierarchy() || HasTimer())
            return;
        if (GetHasQuantity())
            Use();
        else
            powerUp.Purchase(this, powerUp.Store);
    }

    void ShowIdle()
    {
        timeBar?.Hide();
        ColourUI(UIPalette.cW);
        Refresh();
    }

    void ColourUI(Colour colour)
    {
        uiImageIcon?.VertexColour = colour;
        uiTextBlockPrompt?.FontColour = colour;
        uiTextBlockValue?.FontColour = colour;
    }

    /// <param name="Duration">How long the effect lasts, in seconds.</param>
    /// <param name="Purchase">Called when the player taps the button without having any.</param>
    public sealed record PowerUp(
        string Commodity,
        string NameKey,
        string Icon,
        float Duration,
        StoreType Store,
        Action<XUIInGamePowerUpButton> Use,
        Action? Stop,
        Action<XUIInGamePowerUpButton, StoreType> Purchase
    );
}
