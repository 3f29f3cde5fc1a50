using Ulvar;

// A press reaches only what the player can have meant: what he saw there when he decided to press.
public partial class UIRoot
{
    /// <summary>For which something must be there before anybody can have decided to press it.</summary>
    const double SecondsToSee = 0.25;

    static UIElement? pressed;

    /// <summary>When what was pressed last went away, and something else may have come to light in its place.</summary>
    static double pressedWentAt = double.NegativeInfinity;

    /// <summary>
    /// Whether the latest press can have been meant for an element, or for the picture behind all screens. Who has called a
    /// screen knows what is coming, and may press there before he sees it; a dialog comes by itself.
    /// </summary>
    public static bool IsMeantFor(UIElement? element) =>
        InputManager.IsMeantFor(SeenSince(element)) || (element?.Root is { Modal: false } && InputManager.AwaitsAnswer);

    /// <summary>From when on, in unscaled time, the player can have decided to press there.</summary>
    public static double SeenSince(UIElement? element) => ThereSince(element, SecondsToSee);

    /// <summary>
    /// Keeps a price from a hand that was clicking where it has come up, perhaps through a reward: it takes no click until its
    /// veil has drawn back.
    /// </summary>
    /// <returns>How much of the veil is left, from 1 to 0.</returns>
    public static float Veil(UIButton price)
    {
        var left = InputManager.VeilLeft(ThereSince(price), isVeiled: price.Disabled);
        // The goods around a price may be a button too, which buys them.
        price.Disabled = left > 0 && UIPointer.Target is UIButton target && price.Transform.IsBelow(target.Transform);
        return price.Disabled ? left : 0;
    }

    static double ThereSince(UIElement? element, double secondsToSee = 0)
    {
        var uncovered = Math.Max(SystemAlert.AnsweredAt, pressedWentAt);
        var since = Math.Max(UIManager.ProcessesControlEventsSince, uncovered);
        return element?.Get<UICollisionPlane>() is { } plane ? Math.Max(since, plane.ThereSince + secondsToSee) : since;
    }

    internal static void NoteGone(UIElement? element)
    {
        if (element != null && element == pressed)
            pressedWentAt = Time.PreciseUnscaledNow;
    }
}
