namespace Ulvar;

// What a press was meant for. The hand decides before it presses: who clicks on in one place means what his first click has
// hit, and not whatever has come up there since.
public sealed partial class InputManager
{
    /// <summary>Between the two clicks of a double click. Separate ones can look 0.1 closer than they are.</summary>
    const double SecondsInADoubleClick = 0.4;

    /// <summary>By then, a hand that just clicks on has seen what is there. One that clicks more slowly looks first.</summary>
    const double SecondsToNotice = 1.2;

    const float Reach = 0.04f; // of the picture's height, within which a hand stays in its place

    static double pressedAt;
    static Vector3 pressedPlace;
    static double decidedAt; // at the first click of a double click, or of impatient ones
    static bool wasAnswered;
    static bool wasOnControl;

    /// <summary>Whether the latest press was a shot, rather than on something on the screen.</summary>
    public static bool WasShot { get; private set; }

    /// <summary>Whether the screen has taken no press since the hand came there or rested, before this one: he may be ahead of it.</summary>
    public static bool AwaitsAnswer { get; private set; }

    /// <summary>Whether the latest press is the second of a double click, or a later one of a quick series.</summary>
    public static bool IsRepeated => decidedAt < pressedAt;

    /// <summary>Whether the latest press can have been meant for something that has been seen since a moment of unscaled time.</summary>
    public static bool IsMeantFor(double seenSince)
    {
        Refresh();
        return decidedAt > seenSince || Time.PreciseUnscaledNow - seenSince > SecondsToNotice;
    }

    /// <summary>
    /// How much is left, from 1 to 0, of the veil over something that has come up at a moment of unscaled time. There is none if
    /// the hand comes from elsewhere, or had rested.
    /// </summary>
    internal static float VeilLeft(double thereSince, bool isVeiled)
    {
        Refresh();
        if (IsRepeated)
            thereSince = double.Max(thereSince, pressedAt); // whoever hammers at it has to pause
        var wasClicking = isVeiled || (pressedAt <= thereSince && thereSince - pressedAt < SecondsToNotice);
        var left = 1 - (Time.PreciseUnscaledNow - thereSince) / SecondsToNotice;
        return wasClicking && IsInPlace(TouchPosition(0)) ? (float)double.Clamp(left, 0, 1) : 0;
    }

    /// <summary>The latest press has reached something on the screen.</summary>
    internal static void NoteControl() => wasOnControl = true;

    /// <summary>The game hears of no click on an alert, but may hear the second of a double click there.</summary>
    static void NoteAlert(double answeredAt, Vector3 place)
    {
        (pressedAt, pressedPlace) = (answeredAt, place);
        (WasShot, wasAnswered, wasOnControl) = (false, true, true);
    }

    static void NotePress(double now, Vector3 place)
    {
        var pause = IsInPlace(place)
            ? now - pressedAt - Time.UnscaledDelta // on a slow machine, a press is seen late
            : double.MaxValue;
        var isImpatient = WasShot ? !MouseIsTaken : !wasAnswered;
        if (pause > (isImpatient ? SecondsToNotice : SecondsInADoubleClick))
            decidedAt = now;
        else if (MouseIsTaken && wasOnControl)
            return; // the end of a double click on what has led into the fight; it begins no other
        AwaitsAnswer = pause > SecondsToNotice || (AwaitsAnswer && !wasAnswered);
        (pressedAt, pressedPlace) = (now, place);
        (WasShot, wasAnswered) = (MouseIsTaken, MouseIsTaken || UIManager.ProcessControlEvents);
        wasOnControl = false;
    }

    static bool IsInPlace(Vector3 hand) => Vector3.Distance(hand, pressedPlace) <= Reach * Screen.Height;

    static void ForgetPresses()
    {
        pressedAt = decidedAt = double.NegativeInfinity;
        pressedPlace = default;
        WasShot = wasAnswered = wasOnControl = AwaitsAnswer = false;
    }
}
