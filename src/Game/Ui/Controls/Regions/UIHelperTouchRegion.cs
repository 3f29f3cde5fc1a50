using Ulvar;

/// <summary>
/// Watches the fingers that begin on an element's rectangle, independently of the controls. Its owner updates it once a
/// frame and then asks what happened. It claims the fingers that it follows, so that others leave them alone.
/// </summary>
public abstract class UIHelperTouchRegion(UIElement? element)
{
    UIElement? uiElement = element;
    bool isActive = true;
    float tolerance = 1.2f;
    Rect validArea = new(0, 0, 1, 1);

    /// <summary>Without an element, the region takes fingers anywhere and reports points of the picture.</summary>
    public void SetUIElement(UIElement? element) => uiElement = element;

    public UIElement? GetUIElement() => uiElement;

    public void Enable() => isActive = true;

    /// <summary>Drops the fingers that the region holds, without a release.</summary>
    public virtual void Disable() => isActive = false;

    public void SetEnabled(bool enabled)
    {
        if (enabled)
            Enable();
        else
            Disable();
    }

    public bool IsActive() => isActive;

    /// <summary>The factor by which the rectangle grows about its middle; 1 leaves it as it is.</summary>
    public void SetTolerance(float toleranceValue) => tolerance = toleranceValue;

    /// <summary>The part that accepts new fingers, as shares of the rectangle from its top left corner.</summary>
    public void SetValidArea(Rect valid) => validArea = valid;

    /// <summary>The element's rectangle in its root.</summary>
    public Rect RegionRect() => uiElement.Alive() ? UIHelper.GetRegionRect(uiElement) : default;

    public bool ContainsPosition(Vector2 pos)
    {
        var whole = RegionRect();
        var valid = new Rect(
            whole.X + validArea.X * whole.Width,
            whole.Y + validArea.Y * whole.Height,
            validArea.Width * whole.Width,
            validArea.Height * whole.Height
        );
        return Helper.InflateRect(valid, tolerance).Contains(pos);
    }

    public abstract void Update();

    /// <summary>The index of a finger if it is still down, otherwise -1.</summary>
    protected static int IndexOfHeld(int fingerID)
    {
        for (var index = 0; index < InputManager.TouchCountRaw; index++)
        {
            if (InputManager.FingerID(index) == fingerID && InputManager.TouchActive(index))
                return index;
        }
        return -1;
    }

    /// <summary>Claims a touch if it has just begun here and is free. A captured mouse points at nothing.</summary>
    protected bool TryClaim(int index)
    {
        var finger = InputManager.FingerID(index);
        if (!InputManager.TouchBegan(index) || InputManager.GetIsUsedFingerID(finger))
            return false;
        if (
            (Input.PointerCaptured && !InputManager.TouchControlsEnabled())
            || (uiElement.Alive() && !ContainsPosition(PositionOf(index)))
        )
            return false;
        InputManager.LogUsedFingerID(finger);
        return true;
    }

    protected Vector2 PositionOf(int index) =>
        uiElement.Alive() && uiElement.Root is { } root
            ? UIHelper.GetTouchPositionToControlPoint(root, index)
            : InputManager.TouchPosition(index).AsVector2();
}
