/*
 * Each frame, Refresh updates either the fingers or the mouse, then the pointer's positions, and
 * last the record of presses, since the later steps ask for the results of the earlier ones. For
 * fingers, GatherTouches lists the raw samples, and UpdateTouches matches them by finger ID with
 * the entries in touchInformation, which outlive a frame. This state is static and shared with the
 * class's queries, many of which call Refresh themselves; Forget resets it when the engine ends.
 */
namespace Ulvar;

// Turns the fingers listed by the engine into touches, once a frame: on the first request, or else in the frame
// callback, so that no sample is missed.
public sealed partial class InputManager
{
    static readonly List<InputTouch> gathered = [];
    static int updatedFrame = -1;

    static InputManager()
    {
        ForgetPresses();
        Engine.Ended += Forget;
    }

    /// <summary>Called each frame for touches that don't come from fingers.</summary>
    public static event Func<List<InputTouch>?>? gatherTouchesEvent;

    /// <summary>This frame's raw touches. The next call reuses the list.</summary>
    public static IReadOnlyList<InputTouch> GatherTouches()
    {
        gathered.Clear();
        foreach (ref readonly var touch in Input.Touches)
            gathered.Add(new InputTouch(touch));
        if (gatherTouchesEvent?.Invoke() is { } more)
            gathered.AddRange(more);
        return gathered;
    }

    protected override void OnEnabled() => currMousePosition = lastMousePosition = MousePosition();

    protected override void OnFrame() => Refresh();

    static void Refresh()
    {
        Create();
        if (updatedFrame == Time.FrameCount)
            return;
        // Set before the work, because TouchBegan, FingerIndex and others used below call Refresh
        // again, which must then return at once instead of recursing.
        updatedFrame = Time.FrameCount;
        if (TouchControlsEnabled())
            UpdateTouches();
        else
            UpdateMouse();
        lastMousePosition = currMousePosition;
        currMousePosition = MousePosition();
        if (TouchBegan(0))
            startPosition = TouchPosition(0);
        else if (!TouchActive(0))
            startPosition = currMousePosition;
        // Comes before NotePress, so that a click in this same frame is measured from the alert's
        // answer.
        if (SystemAlert.AnsweredAt > pressedAt)
            NoteAlert(SystemAlert.AnsweredAt, currMousePosition);
        if (TouchBegan(0) || (MouseIsTaken && Input.ButtonPressed(Input.LeftButton)))
            NotePress(Time.PreciseUnscaledNow, TouchPosition(0));
    }

    static void UpdateMouse()
    {
        touchInformation.Clear(); // drops the fingers used before the mouse
        if (!TouchActive(0))
            usedFingerIDs.Clear();
    }

    static void UpdateTouches()
    {
        GatherTouches();
        // An ended touch stays for the frame that reports its end and goes in the next, unless its
        // finger is listed again.
        touchInformation.RemoveAll(static touch => touch.TouchEnded && SampleOf(touch.FingerID) < 0);
        foreach (var sample in gathered)
        {
            if (FingerIndex(sample.fingerId) < 0)
                touchInformation.Add(new TouchInformation(sample.fingerId));
        }
        // Every gathered finger has an entry by now, so equal counts mean that no lifted finger is
        // left over and the orders can match.
        if (touchInformation.Count == gathered.Count)
            SortAsGathered();
        foreach (ref var touch in Touches)
        {
            var sample = SampleOf(touch.FingerID);
            if (sample >= 0)
                touch.Refresh(gathered[sample]);
            else
                touch.CatchUp();
        }
        usedFingerIDs.RemoveWhere(static finger => !IsDown(finger));
    }

    static bool IsDown(int finger)
    {
        var index = FingerIndex(finger);
        return index >= 0 && TouchActive(index);
    }

    /// <summary>Gives each finger the same index as in the engine's list.</summary>
    static void SortAsGathered()
    {
        for (var i = 0; i < gathered.Count; i++)
        {
            var index = FingerIndex(gathered[i].fingerId);
            // With 7, 4 gathered and touches 4, 7, the first step finds 7 at index 1 and swaps;
            // slots before i are already right.
            if (index > i)
                (Touches[i], Touches[index]) = (Touches[index], Touches[i]);
        }
    }

    static int SampleOf(int finger)
    {
        for (var i = 0; i < gathered.Count; i++)
        {
            if (gathered[i].fingerId == finger)
                return i;
        }
        return -1;
    }

    static Vector3 MousePosition() => new(Input.Pointer, 0);

    static void Forget()
    {
        touchInformation.Clear();
        usedFingerIDs.Clear();
        gatherTouchesEvent = null;
        // Matches no frame, so the next Refresh does its work.
        updatedFrame = -1;
        UseTouches = MouseIsTaken = false;
        currMousePosition = lastMousePosition = startPosition = default;
        ForgetPresses();
    }
}
