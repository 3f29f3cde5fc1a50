namespace Ulvar;

// What a press was meant for. The hand decides before it presses: who clicks on in one place means what his first click has
// hit, and not whatever has come up there since.
public sealed partial class InputManager
{
    /// <summary>Between the two clicks of a double click. Separate ones can look 0.1 closer than they are.</summary>
    const double SecondsInADoubleClick = 0.4;

    /// <summary>By then, a hand that just clicks on has seen what is there. One that clicks more slowly looks first.</summary>
    const double SecondsToNotice = 1.2;

    /// <summary>For which a price stays under a veil; what moves is noticed sooner.</summary>
    const double SecondsUnderAVeil = 0.8;

    const float Reach = 0.04f; // of the picture's height, within which a hand stays in its place

    static double pressedAt;
    static Vector3 pressedPlace;
    static double decidedAt; // at the first click of a double click, or of impatient ones
    static double restedAt; // at the first press after the hand had moved, or rested for long enough to notice
    static bool wasAnswered;
    static bool wasOnControl;

    /// <summary>Whether the latest press was a shot, rather than on something on the screen.</summary>
    public static bool WasShot { get; private set; }

    /// <summary>Whether the screen has taken no press since the hand came there or rested, before this one: he may be ahead of it.</summary>
    public static bool AwaitsAnswer { get; private set; }

    /// <summary>Whether the latest press is the second of a double click, or a later one of a quick series.</summary>
    public static bool IsRepeated { get; private set; }

    /// <summary>Whether the latest press can have been meant for something that has been seen since a moment of unscaled time.</summary>
    public static bool IsMeantFor(double seenSince)
    {
        Refresh();
        return decidedAt > seenSince || Time.PreciseUnscaledNow - seenSince > SecondsToNotice;
    }

    /// <summary>
    /// How much is left, from 1 to 0, of the veil over something that has been seen since then. There is none if the hand
    /// comes from elsewhere, or had rested.
    /// </summary>
    internal static float VeilLeft(double seenSince)
    {
        Refresh();
        if (IsRepeated)
            seenSince = double.Max(seenSince, pressedAt); // whoever hammers at it has to pause
        var left = 1 - (Time.PreciseUnscaledNow - seenSince) / SecondsUnderAVeil;
        var isClickingOn =
            left > 0 && restedAt < seenSince && pressedAt > seenSince - SecondsToNotice && IsInPlace(TouchPosition(0));
        return isClickingOn ? (float)double.Min(left, 1) : 0;
    }

    /// <summary>A veil answers a hand that has been clicking in vain: its next separate click is a new decision.</summary>
    internal static void NoteVeil() => (WasShot, wasAnswered) = (false, true);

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
        IsRepeated = pause <= SecondsInADoubleClick;
        var isImpatient = WasShot ? !MouseIsTaken : !wasAnswered;
        if (pause > (isImpatient ? SecondsToNotice : SecondsInADoubleClick))
            decidedAt = now;
        else if (MouseIsTaken && wasOnControl)
            return; // the end of a double click on what has led into the fight; it begins no other
        if (pause > SecondsToNotice)
            restedAt = now;
        AwaitsAnswer = restedAt == now || (AwaitsAnswer && !wasAnswered);
        (pressedAt, pressedPlace) = (now, place);
        (WasShot, wasAnswered) = (MouseIsTaken, MouseIsTaken || UIManager.ProcessControlEvents);
        wasOnControl = false;
    }

    static bool IsInPlace(Vector3 hand) => Vector3.Distance(hand, pressedPlace) <= Reach * Screen.Height;

    static void ForgetPresses()
    {
        pressedAt = decidedAt = restedAt = double.NegativeInfinity;
        pressedPlace = default;
        WasShot = wasAnswered = wasOnControl = AwaitsAnswer = IsRepeated = false;
    }
}
