/*
 * Moves UI elements along one axis between an off-screen and an on-screen offset, with delays,
 * easing and callbacks. A group holds items and one shared delay: starting a transition sets that
 * delay and sets every item out at once, then Update counts the delay down before it advances the
 * items. Each item's own timer runs from minus its end's delay up to the duration, where the item
 * comes to rest. Items have to be added before a transition starts, since it reaches only those in
 * the list at that moment.
 */
using Ulvar;
using static Ulvar.EasingFunctions;

/// <summary>Slides a group of elements on and off the screen. Its owner calls <see cref="Update"/> once in each frame.</summary>
public sealed class XUIElementTransitionHelper
{
    readonly List<Item> itemList = [];
    float delay; // seconds until anything moves

    public enum Orientation
    {
        None,
        Horizontal,
        Vertical,
    }

    public void Add(Item newItem) => itemList.Add(newItem);

    public void Clear() => itemList.Clear();

    /// <summary>
    /// The appended 0 keeps Max from throwing when the group is empty. The group's own shared delay
    /// isn't counted.
    /// </summary>
    public float GetDurationOffScreen() => itemList.Select(static item => item.GetDurationOffScreen()).Append(0).Max();

    public float GetDurationOnScreen() => itemList.Select(static item => item.GetDurationOnScreen()).Append(0).Max();

    public bool GetTransitionIsActive() => itemList.Exists(static item => item.GetTransitionIsActive());

    public void SetOffScreen() => ForAll(0, static item => item.SetOffScreen());

    public void SetOnScreen() => ForAll(0, static item => item.SetOnScreen());

    public void TransitionOffScreen(float after) => ForAll(after, static item => item.TransitionOffScreen());

    public void TransitionOnScreen(float after) => ForAll(after, static item => item.TransitionOnScreen());

    /// <summary>Slides out once another group has slid in.</summary>
    public void TransitionOffScreen(XUIElementTransitionHelper? waitFor) =>
        TransitionOffScreen(waitFor?.GetDurationOnScreen() ?? 0);

    /// <summary>Slides in once another group has slid out.</summary>
    public void TransitionOnScreen(XUIElementTransitionHelper? waitFor) =>
        TransitionOnScreen(waitFor?.GetDurationOffScreen() ?? 0);

    public void Update()
    {
        if (delay > 0)
        {
            // The frame that uses up the delay still returns, so the items first move in the frame
            // after it.
            delay -= Time.Delta;
            return;
        }
        // Goes by index because an item's arrival callback may add to or clear this list, which
        // would make a foreach throw.
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].Update();
    }

    void ForAll(float after, Action<Item> action)
    {
        delay = after;
        itemList.ForEach(action);
    }

    /// <summary>One end of an element's way.</summary>
    /// <param name="Delay">Seconds before it sets out for this end.</param>
    /// <param name="OnArrival">Runs in the frame after it got there.</param>
    public sealed record End(float Offset, EaseType Ease, float Delay = 0, Action? OnArrival = null);

    /// <summary>An element that slides between two ends.</summary>
    /// <param name="onProgress">Gets how far the element is on the screen, from 0 to 1, by time.</param>
    public sealed class Item(
        UIElement uiRoot,
        Orientation orientation,
        float duration,
        End off,
        End on,
        Action<float>? onProgress = null
    )
    {
        readonly EaseValue ease = new();
        bool? comingOn; // null at rest
        /// <summary>
        /// Where the element was when it set out, so a slide reversed halfway goes on from there
        /// without a jump.
        /// </summary>
        float startOffset;
        float timer;
        Action? queuedAction;

        public End Off { get; set; } = off;

        public End On { get; set; } = on;

        public float GetDurationOffScreen() => duration + Off.Delay;

        public float GetDurationOnScreen() => duration + On.Delay;

        public bool GetTransitionIsActive() => comingOn != null;

        public void SetOffScreen() => Rest(Off);

        public void SetOnScreen() => Rest(On);

        public void TransitionOffScreen() => SetOut(Off, onScreen: false);

        public void TransitionOnScreen() => SetOut(On, onScreen: true);

        public float GetOffset() =>
            orientation switch
            {
                Orientation.Horizontal => uiRoot.Offset.X,
                Orientation.Vertical => uiRoot.Offset.Y,
                _ => 0,
            };

        public void SetOffset(float value)
        {
            if (orientation == Orientation.Horizontal)
                uiRoot.Offset = uiRoot.Offset with { X = value };
            else if (orientation == Orientation.Vertical)
                uiRoot.Offset = uiRoot.Offset with { Y = value };
        }

        public void Update()
        {
            // Runs ahead of the rest check, as the item is already at rest when its callback is
            // due. If the callback starts a new transition, that one advances in this same frame.
            var arrival = queuedAction;
            queuedAction = null;
            arrival?.Invoke();
            // With a delay of 0.5 and a duration of 0.2, the timer starts at -0.5, the element
            // moves from 0 on and arrives at 0.2, which makes 0.7 seconds in all.
            if (comingOn is not { } onScreen || (timer += Time.Delta) < 0)
                return;
            var end = onScreen ? On : Off;
            var arrived = timer >= duration;
            // Testing for arrival first avoids a division by zero when the duration is 0.
            var share = arrived ? 1 : timer / duration;
            SetOffset(Blend.Linear(startOffset, end.Offset, Math.Clamp(ease.Calculate(share, 0, 1, 1), 0, 1)));
            onProgress?.Invoke(onScreen ? share : 1 - share);
            if (arrived)
                (queuedAction, comingOn) = (end.OnArrival, null);
        }

        void Rest(End end)
        {
            // Cuts off a slide in progress; neither its arrival callback nor onProgress is called.
            comingOn = null;
            SetOffset(end.Offset);
        }

        void SetOut(End end, bool onScreen)
        {
            ease.SetType(end.Ease);
            (comingOn, timer, startOffset) = (onScreen, -end.Delay, GetOffset());
        }
    }
}
