using Ulvar;

/// <summary>A button. Its action happens on release.</summary>
public sealed class UIButton : UIControl
{
    const string PressedSuffix = " down";
    const float DragDistance = 8; // reference units

    public float longClickTime = 1; // seconds

    /// <summary>How long the button has been held; null if neither a long click nor a firm press can follow.</summary>
    float? heldSeconds;
    Vector3 pressedAt;
    bool inPressureTouch;
    UIBorder? pressedBorder;

    /// <summary>A touch has begun on the button.</summary>
    public event Action<UIControl>? onClickEvent;

    public event Action<UIControl>? onReleaseEvent;

    /// <summary>The touch ended outside the button, or a scroll viewer took it.</summary>
    public event Action<UIControl>? onLeaveEvent;

    /// <summary>Raised while the button is still held; the release still follows.</summary>
    public event Action<UIControl>? onLongClickEvent;

    /// <summary>A firm press; no release follows.</summary>
    public event Action<UIControl>? onPressureTouchEvent;

    /// <summary>Free for the button's owner to use.</summary>
    [Authored("userData")]
    public int UserData { get; set; }

    /// <summary>Whether the border shows the sprite whose name ends in " down" while the button is pressed.</summary>
    [Authored("updateBorder")]
    public bool UpdateBorder { get; set; }

    /// <summary>Whether a mouse that moves with the button makes a long click at once. A finger may be about to scroll.</summary>
    public bool DragIsLongClick { get; set; }

    [Authored("disabled")]
    public bool Disabled { get; set; }

    /// <summary>Whether the button works even while it is disabled.</summary>
    [Authored("operateDisabled")]
    public bool OperateDisabled { get; set; }

    public bool Operates => !Disabled || OperateDisabled;

    public static bool IsPressureTouchCapable() => InputManager.TouchPressureAvailable();

    public static bool GetHasPressureTouch() =>
        IsPressureTouchCapable()
        && InputManager.TouchCount == 1
        && InputManager.TouchPressure(0) >= (InputManager.TouchPressureMax(0) + 1) / 2;

    bool IsDragged =>
        DragIsLongClick
        && !InputManager.TouchControlsEnabled()
        && Vector3.Distance(InputManager.TouchPosition(0), pressedAt) > UIUtility.AdjustForDefinition(DragDistance);

    public override bool CanRaycastThrough() => !DragIsLongClick || InputManager.TouchControlsEnabled();

    public override void OnClick(Vector2 clickPosition)
    {
        if (!Operates)
            return;
        (heldSeconds, inPressureTouch, pressedAt) = (0, false, InputManager.TouchPosition(0));
        base.OnClick(clickPosition);
        UpdateDisplayState(pressed: true);
        onClickEvent?.Invoke(this);
    }

    public override void OnRelease(Vector2 releasePosition)
    {
        if (Operates)
            base.OnRelease(releasePosition);
        EndPress(onReleaseEvent);
    }

    public override void OnLeave(Vector2 releasePosition)
    {
        if (Operates)
            base.OnLeave(releasePosition);
        EndPress(onLeaveEvent);
    }

    /// <summary>Acts as if a touch had ended on the button.</summary>
    public void ForceReleaseEvent() => OnRelease(RenderSize.ToVector() / 2);

    public void UpdateDisplayState(bool pressed)
    {
        if (!UpdateBorder)
            return;
        var border = pressedBorder.Alive() ? pressedBorder : SceneObject.GetBelow<UIBorder>();
        pressedBorder = pressed ? border : null;
        if (border?.AtlasSprite is not { Length: > 0 } sprite)
            return;
        if (pressed != sprite.EndsWith(PressedSuffix, StringComparison.Ordinal))
            border.AtlasSprite = pressed ? sprite + PressedSuffix : sprite[..^PressedSuffix.Length];
    }

    public override void ResetAllEvents()
    {
        onClickEvent = onReleaseEvent = onLeaveEvent = onLongClickEvent = onPressureTouchEvent = null;
        DragIsLongClick = false;
    }

    protected override void OnFrame()
    {
        if (heldSeconds == null)
            return;
        if (onLongClickEvent != null && ((heldSeconds += UIManager.GetDeltaTime()) > longClickTime || IsDragged))
        {
            heldSeconds = null;
            onLongClickEvent(this);
        }
        else if (onPressureTouchEvent != null && GetHasPressureTouch())
        {
            (heldSeconds, inPressureTouch) = (null, true);
            onPressureTouchEvent(this);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        heldSeconds = null;
        if (pressedBorder != null)
            UpdateDisplayState(pressed: false);
    }

    protected override void OnDestroyed()
    {
        ResetAllEvents();
        base.OnDestroyed();
    }

    void EndPress(Action<UIControl>? tell)
    {
        var usedUp = inPressureTouch;
        (heldSeconds, inPressureTouch) = (null, false);
        UpdateDisplayState(pressed: false);
        if (Operates && !usedUp)
            tell?.Invoke(this);
    }
}
