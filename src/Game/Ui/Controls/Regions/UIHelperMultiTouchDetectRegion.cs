/*
 * Keeps a record for each finger it has claimed and frees the record when the finger lifts. Update
 * clears the flags of the last update, claims touches that have just begun, then refreshes every
 * held record from InputManager. The indexed queries walk the same records, so they describe the
 * state as of the latest Update, and a finger's index can drop when another one lifts.
 */
using Ulvar;

/// <summary>A touch region that follows all fingers that begin in it. Indices count only those still down.</summary>
public sealed class UIHelperMultiTouchDetectRegion(UIElement? element) : UIHelperTouchRegion(element)
{
    const int NoFinger = -1;

    readonly List<TouchInfo> touches = [];

    public int NumTouches()
    {
        var count = 0;
        foreach (var touch in touches)
            count += touch.fingerID == NoFinger ? 0 : 1;
        return count;
    }

    /// <summary>A lifted finger has no index any more: only a record kept from before shows its release.</summary>
    public TouchInfo? GetTouchInfo(int index)
    {
        foreach (var touch in touches)
        {
            // The index counts down only at records in use: with a free record and then fingers 5
            // and 7, index 1 passes 5 and returns 7. A negative or too large index gives null.
            if (touch.fingerID != NoFinger && index-- == 0)
                return touch;
        }
        return null;
    }

    public bool TouchPressed(int index) => GetTouchInfo(index)?.touchPressed ?? false;

    public bool TouchHeld(int index) => GetTouchInfo(index)?.touchHeld ?? false;

    public bool TouchReleased(int index) => GetTouchInfo(index)?.touchReleased ?? false;

    public Vector2 TouchPosition(int index) => GetTouchInfo(index)?.touchPos ?? Vector2.Zero;

    public float TouchPressure(int index) => GetTouchInfo(index)?.pressure ?? 0;

    public float TouchPressureMax(int index) => GetTouchInfo(index)?.pressureMax ?? 1;

    public override void Disable()
    {
        base.Disable();
        touches.Clear();
    }

    public override void Update()
    {
        if (!IsActive())
            return;
        // Free records are cleared too, so a release shows for one update only.
        foreach (var touch in touches)
            touch.touchPressed = touch.touchReleased = false;
        for (var index = 0; index < InputManager.TouchCountRaw; index++)
        {
            if (TryClaim(index))
                Take(InputManager.FingerID(index));
        }
        // Runs after the claiming, so a new finger has its position and held state in the same
        // update as its press.
        foreach (var touch in touches)
        {
            if (touch.fingerID != NoFinger)
                Follow(touch);
        }
    }

    void Take(int finger)
    {
        // Prefers the finger's own record, then a free one, so the list grows only when all
        // records are in use.
        var touch =
            touches.Find(known => known.fingerID == finger) ?? touches.Find(static known => known.fingerID == NoFinger);
        if (touch == null)
            touches.Add(touch = new TouchInfo());
        (touch.fingerID, touch.touchPressed) = (finger, true);
    }

    void Follow(TouchInfo touch)
    {
        // Looked up by ID each time, because a finger's place among the current touches can
        // change.
        var index = IndexOfHeld(touch.fingerID);
        touch.touchHeld = index >= 0;
        if (!touch.touchHeld)
        {
            (touch.fingerID, touch.touchReleased) = (NoFinger, true);
            // Position and pressure keep their last values after the lift.
            return;
        }
        touch.touchPos = PositionOf(index);
        (touch.pressure, touch.pressureMax) = (InputManager.TouchPressure(index), InputManager.TouchPressureMax(index));
    }

    /// <summary>One finger. The record is reused for a later finger.</summary>
    public sealed class TouchInfo
    {
        public bool touchPressed,
            touchHeld,
            touchReleased;
        public Vector2 touchPos;
        public float pressure;
        public float pressureMax = 1;
        public int fingerID = NoFinger;
    }
}
