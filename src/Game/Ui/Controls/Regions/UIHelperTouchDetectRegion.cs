using Ulvar;

/// <summary>A touch region that follows one finger, wherever it goes, until it is lifted.</summary>
public sealed class UIHelperTouchDetectRegion(UIElement? element) : UIHelperTouchRegion(element)
{
    const int NoFinger = -1;

    int fingerID = NoFinger;
    bool touchPressed,
        touchReleased;
    Vector2 touchPos;
    int? forceTouchPressedFrame,
        forceTouchReleasedFrame;

    public bool TouchPressed() => touchPressed || TestForced(forceTouchPressedFrame);

    public bool TouchHeld() => fingerID != NoFinger;

    public bool TouchReleased() => touchReleased || TestForced(forceTouchReleasedFrame);

    /// <summary>Where the finger was last, in the element's root.</summary>
    public Vector2 TouchPosition() => touchPos;

    /// <summary>Reports a press in this frame and the next, for automatic play.</summary>
    public void ForceTouchPressed() => forceTouchPressedFrame = Time.FrameCount;

    /// <summary>Reports a release in this frame and the next, for automatic play.</summary>
    public void ForceTouchReleased() => forceTouchReleasedFrame = Time.FrameCount;

    public override void Disable()
    {
        base.Disable();
        fingerID = NoFinger;
    }

    public override void Update()
    {
        touchPressed = touchReleased = false;
        if (!IsActive())
            return;
        for (var index = 0; fingerID == NoFinger && index < InputManager.TouchCountRaw; index++)
        {
            if (TryClaim(index))
                (fingerID, touchPressed) = (InputManager.FingerID(index), true);
        }
        if (fingerID == NoFinger)
            return;
        if (IndexOfHeld(fingerID) is >= 0 and var held)
            touchPos = PositionOf(held);
        else
            (fingerID, touchReleased) = (NoFinger, true);
    }

    static bool TestForced(int? frame) => Time.FrameCount - frame < 2;
}
