/*
 * Works out the movements of the chest and the cards as plain functions of one time, which Compose
 * joins into a single timeline. Cues sets the ranges and events, ChestMoves drives the chest, its
 * lid, light and counter, and CardMoves drives the card backs and the white flash. The functions
 * keep no state, so a jump to any range gives the right picture at once. The constants must stay
 * in rising order, since the card functions tell the ranges apart by comparing the time with
 * CardOut and Flash.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Content.Screens.Pace;

namespace Vaskel.Content.Screens;

// The timeline that moves the whole dialog. Its ranges lie apart, and the game jumps between them.
public static partial class RewardDialog
{
    // Where the ranges begin.
    const float Intro = 1;
    /// <summary>
    /// Each range has to end before the next begins. The first card is turned at 3.45 and its range
    /// ends at 4.05; the next ends at 6.25, the flash at 7.64 and the review at 8.5, inside the
    /// length of 9.
    /// </summary>
    const float CardOut = 5;
    const float Flash = 7;
    const float Review = 8;
    const float Length = 9;

    // The chest falls, rattles and opens; its sound uses the same times.
    const float Lands = Intro + 0.33f;
    const float Rattles = Intro + 0.7f;
    const float Opens = Intro + 1.35f;

    // A card leaves the chest, and has turned edge on.
    const float FirstLeaves = Opens + 0.2f;
    const float FirstTurned = FirstLeaves + 0.9f;
    const float NextTurned = CardOut + 0.65f;
    const float FlashTurned = Flash + 0.04f;
    const float TurnSeconds = 0.13f;

    const float AsideScale = 0.55f;

    /// <summary>Where the chest waits while its cards are shown, measured from the middle of the picture.</summary>
    static readonly Vector2 Aside = new(-320, 20);

    static IEnumerable<TimelinePart> Cues() =>
        [
            Timeline.Range("Default", 0, 0.1f, EndAction.Pause),
            .. Reveal("Range: Intro", Intro, Opens, FirstTurned),
            .. Reveal("Range: CardOut", CardOut, CardOut, NextTurned),
            .. Reveal("Range: FlashWhite", Flash, Flash, FlashTurned),
            Timeline.Range("Review", Review, Review + 0.5f, EndAction.Pause),
        ];

    /// <summary>
    /// For CardOut the back comes on at 5, the card is edge on at 5.65, can be dismissed from 5.95,
    /// and the range stops at 6.25. The event at the turn falls where the back has no width, so the
    /// face can replace it unseen.
    /// </summary>
    static TimelinePart[] Reveal(string range, float from, float backOn, float turned) =>
        [
            Timeline.Range(range, from, turned + 0.6f, EndAction.Pause),
            Timeline.EnableEvent("BackOn", backOn),
            Timeline.Event("Event: First Card", turned),
            Timeline.EnableEvent("Event: Enable Card Dismiss", turned + 0.3f),
        ];

    static TimelinePart[] ChestMoves(
        Transform chest,
        Transform hinge,
        UIElement window,
        UIElement light,
        UIElement counter
    )
    {
        return
        [
            Follows(chest, "localPosition", _ => 0, Height, _ => 0),
            Follows(chest, "localEulerAngles", _ => 0, _ => 160, time => 5 * MathF.Sin(time * 55) * Strain(time)),
            Follows(
                chest,
                "localScale",
                time => 1 + Squash(time) / 2,
                time => 1 - Squash(time),
                time => 1 + Squash(time) / 2
            ),
            Follows(hinge, "localEulerAngles", time => -Opening(time), _ => 0, _ => 0),
            Follows(
                window,
                nameof(window.Offset),
                time => Aside.X * Gone(time),
                time => Aside.Y * Gone(time) + 14 * Shudder(time - Lands, 0.35f, 3)
            ),
            Follows(window, nameof(window.Scale), Size, Size),
            Follows(light, nameof(light.Scale), Glare, Glare),
            Follows(counter, nameof(counter.Scale), Counted, Counted),
        ];

        static float Height(float time) =>
            2.2f * (1 - In(time - Intro, Lands - Intro)) + 0.1f * Hop(time - Opens, 0.3f);

        // Grows from 0 to 1 between 1.7 and 2.35, then drops to 0, so the rattling stops the
        // moment the chest opens.
        static float Strain(float time) => time < Opens ? In(time - Rattles, Opens - Rattles) : 0;

        // Landing, straining and giving out a further card all press the chest down. Half goes
        // into width and depth: a squash of 0.1 gives 0.9 by 1.05 by 1.05, which nearly keeps the
        // volume.
        static float Squash(float time) =>
            0.25f * Shudder(time - Lands, 0.4f, 1.5f)
            + 0.08f * Strain(time)
            + 0.14f * Shudder(time - CardOut, 0.4f, 1.5f);

        static float Opening(float time) =>
            5 * MathF.Abs(MathF.Sin(time * 31)) * Strain(time)
            + 108 * Out(time - Opens, 0.2f)
            + 16 * Shudder(time - Opens - 0.12f, 0.6f, 2);

        // Ends 0.9 after the first card leaves, exactly at FirstTurned, so the chest is aside when
        // the face appears. It stays at 1 in the later ranges.
        static float Gone(float time) => Out(time - FirstLeaves - 0.3f, 0.6f);

        static float Size(float time) => Blend.Linear(1, AsideScale, Gone(time));

        static float Glare(float time) => 0.3f * Strain(time) + Out(time - Opens, 0.25f) * (1 - Gone(time));

        static float Counted(float time) => Out(time - FirstTurned, Motion.Usual);
    }

    static TimelinePart[] CardMoves(UIElement fromChest, UIElement fromCentre, UIElement flash)
    {
        return
        [
            Follows(fromChest, nameof(fromChest.Offset), time => Way(time).X, time => Way(time).Y),
            Follows(fromChest, nameof(fromChest.Angle), time => -25 * Hop(Flown(time), 1)),
            Follows(fromChest, nameof(fromChest.Scale), Width, Flown),
            Follows(fromCentre, nameof(fromCentre.Scale), Width, Flown),
            Follows(
                flash.SceneObject.Add<UIOpacity>(),
                nameof(UIOpacity.Opacity),
                time => 0.25f * Fading(time - Opens) + 0.35f * Fading(time - Turned(time))
            ),
        ];

        static float Turned(float time) =>
            time < CardOut ? FirstTurned
            : time < Flash ? NextTurned
            : FlashTurned;

        // From Flash on this is 0, which scales both backs to nothing.
        static float Flown(float time) =>
            time < CardOut ? Out(time - FirstLeaves, 0.75f)
            : time < Flash ? Out(time - CardOut, 0.5f)
            : 0;

        // The first card starts at the middle, where the chest still stands, and later ones start
        // from Aside. Halfway there the offset is (-160, 10), before the arc is taken off.
        static Vector2 Way(float time) =>
            (time < CardOut ? new Vector2(0, 40) : Aside) * (1 - Flown(time))
            - Vector2.UnitY * 110 * Hop(Flown(time), 1);

        // Closes during the 0.13 before the turn, for the first card from 3.32 to 3.45.
        static float Width(float time) => Flown(time) * (1 - In(time - Turned(time) + TurnSeconds, TurnSeconds));

        // Without the check, a time before the event would count as full brightness.
        static float Fading(float since) => since < 0 ? 0 : 1 - Out(since, 0.35f);
    }
}
