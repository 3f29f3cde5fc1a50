namespace Ulvar;

// What a press was meant for. The hand decides before it presses: the second of a double click belongs to what the first one
// hit, and not to whatever has come up there since.
public sealed partial class InputManager
{
    /// <summary>Between presses that were decided on with the first.</summary>
    const double SecondsInASeries = 0.5;

    /// <summary>The same after a shot, or a press that the screen didn't answer: those are repeated more slowly.</summary>
    const double SecondsAfterNoAnswer = 1.5;

    /// <summary>By then, even a hand that never pauses has seen what is there.</summary>
    const double SecondsToNotice = 1;

    /// <summary>Between two presses that belong together however long a slow machine takes for its frames.</summary>
    const int FramesInASeries = 3;

    const float SeriesReach = 0.04f; // of the picture's height

    static double decidedAt;
    static double resumedAt; // as decidedAt, but presses without an answer needn't belong together
    static double pressedAt;
    static int pressedFrame;
    static Vector3 pressedPlace;
    static bool wasAnswered;

    /// <summary>Whether the latest press was a shot, rather than on something on the screen.</summary>
    public static bool WasShot { get; private set; }

    /// <summary>Whether the latest press can have been meant for something that came at a moment of unscaled time.</summary>
    /// <param name="wasAwaited">Whether earlier presses, which came too soon for an answer, can have been for it too.</param>
    public static bool IsMeantFor(double thereSince, bool wasAwaited = false) =>
        WasDecidedAfter(thereSince)
        || (wasAwaited && resumedAt > thereSince)
        || pressedAt - thereSince > SecondsToNotice;

    /// <summary>The same for what must not happen to a hand that just goes on clicking: he has to have paused.</summary>
    public static bool WasDecidedAfter(double moment)
    {
        Refresh();
        return decidedAt > moment;
    }

    static void NotePress(double now, Vector3 place)
    {
        var pause =
            Vector3.Distance(place, pressedPlace) > SeriesReach * Screen.Height ? double.MaxValue
            : Time.FrameCount - pressedFrame <= FramesInASeries ? 0
            : now - pressedAt;
        var followsShot = WasShot && !MouseIsTaken;
        if (pause > (followsShot ? SecondsAfterNoAnswer : SecondsInASeries))
            resumedAt = now;
        if (pause > (followsShot || !wasAnswered ? SecondsAfterNoAnswer : SecondsInASeries))
            decidedAt = now;
        (pressedAt, pressedFrame, pressedPlace) = (now, Time.FrameCount, place);
        (WasShot, wasAnswered) = (MouseIsTaken, MouseIsTaken || UIManager.ProcessControlEvents);
    }

    static void ForgetPresses()
    {
        decidedAt = resumedAt = pressedAt = double.NegativeInfinity;
        pressedFrame = -FramesInASeries - 1;
        pressedPlace = default;
        WasShot = wasAnswered = false;
    }
}
