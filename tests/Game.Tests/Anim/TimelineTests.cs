/*
 * Checks timelines from end to end: Build makes a template of objects, ranges, threads and events,
 * a copy of it is played by stepping the engine, and the tests compare the time reached, the state
 * of the objects and the list of what was heard. Play sets the callbacks that fill this list and
 * shows the first moment, so a test that calls it starts from there. Tests that need other objects
 * make their template and copy themselves and set their own callbacks before the first step.
 */
using Ulvar;
using Vaskel.Content;
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Timeline;

namespace Vaskel.Tests.Anim;

public sealed class TimelineTests : IDisposable
{
    /// <summary>
    /// A sixteenth is exact in binary, so whole numbers of frames add up without rounding;
    /// tolerances of one or more frames only allow for where a frame happens to end.
    /// </summary>
    const float Frame = 1 / 16f;

    readonly Engine engine = new();
    readonly List<string> heard = [];

    public TimelineTests()
    {
        TimeManager.Create();
        engine.Step(Frame);
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Parts without a range name in front play the whole timeline; a string as the first argument
    /// selects the range to begin with.
    /// </summary>
    TimelineController Play(params TimelinePart[] parts) => Play(null, parts);

    /// <summary>Begins a timeline of ten seconds, with an object called "Item", whose calls are written down.</summary>
    TimelineController Play(string? range, params TimelinePart[] parts)
    {
        var template = Build.Object("Timeline", Build.Object("Item"), Build.Timeline(10, range, parts));
        var timeline = template.Copy().Get<TimelineController>()!;
        // The callbacks are set before the first step, so that an event at the very start is heard
        // too. Continue lets the time run on.
        timeline.EventCallback = data =>
        {
            heard.Add(data.TimelineThread!.Name);
            return TimelineEventCallbackData.ReturnType.Continue;
        };
        timeline.RangeCallback = data =>
        {
            if (data.CallbackType == TimelineRangeCallbackData.CallbackTypes.OnComplete)
                heard.Add($"{data.TimelineThread!.Name} is complete");
        };
        Run(2 * Frame); // both show the first moment
        return timeline;
    }

    static SceneObject Item(TimelineController timeline) => timeline.Transform.Find("Item")!.SceneObject;

    /// <summary>
    /// A part of a frame counts as a whole one: 1.9 seconds are 30.4 frames, so 31 are played.
    /// </summary>
    void Run(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame)
            engine.Step(Frame);
    }

    [Fact]
    public void An_empty_name_is_no_default_range() => Assert.Null(Play("", Range("", 2, 3)).DefaultRange);

    [Fact]
    public void Objects_are_there_for_their_span_and_move_along_their_curves()
    {
        // The keys count from the start of the track and not from that of the timeline. At 1.5
        // seconds the ball is half a second into its curve and so halfway, at (4, 0, 2).
        var ball = Item(Play(Track("Item", from: 1, to: 2).Position((0, Vector3.Zero), (1, new(8, 0, 4)))));

        Assert.False(ball.Active);
        Run(1);
        Assert.True(ball.Active);
        Run(0.5f);
        Assert.Equal(new Vector3(4, 0, 2), ball.Transform.LocalPosition);
        Run(0.5f);
        // The end does not belong to the span: at exactly 2 seconds the ball is already off.
        Assert.False(ball.Active);
    }

    [Fact]
    public void An_object_that_ends_with_the_one_above_it_waits_for_its_own_start_in_the_next_round()
    {
        var template = Build.Object(
            "Timeline",
            Build.Object("Panel", Build.Object("Badge")),
            Build.Timeline(10, "Round", Range("Round", 0, 3, Loop), Track("Panel", 0, 2), Track("Panel/Badge", 1, 2))
        );
        var badge = template.Copy().Transform.Find("Panel/Badge")!.SceneObject;

        // This is less than half a second into the second round. Panel is on again, but Badge,
        // which went off together with it in the first round, must wait until second 1 and not
        // just come back with its parent.
        Run(3.5f);
        Assert.False(badge.ActiveInHierarchy);
        Run(1);
        Assert.True(badge.ActiveInHierarchy);
    }

    [Fact]
    public void Switching_a_thread_on_and_off_is_an_event_too()
    {
        var item = Build.Object(
            "Item",
            Build.With<TimelineEvent>(marker =>
                marker.eventType =
                    TimelineEvent.EventTypesMask.OnThreadEnable | TimelineEvent.EventTypesMask.OnThreadDisable
            )
        );
        var template = Build.Object("Timeline", item, Build.Timeline(10, Track("Item", from: 1, to: 2)));
        var timeline = template.Copy().Get<TimelineController>()!;
        timeline.EventCallback = data =>
        {
            // Rounding to whole seconds keeps the frame in which the switch is noticed out of the
            // text.
            heard.Add($"{data.EventType} at {timeline.Time:0}");
            return default;
        };
        Run(3);

        Assert.Equal(["OnThreadEnable at 1", "OnThreadDisable at 2"], heard);
    }

    /// <summary>
    /// One member for each sort of target that a path can reach: a plain field, a bool, structs
    /// made of several numbers, a member of a nested object and a property.
    /// </summary>
    public sealed class Lamp : Component
    {
        public float brightness;
        public bool burns;
        public Colour colour = new(0.1f, 0.2f, 0.3f, 0.4f);
        public Rect beam;
        public Shade shade = new();

        public float Height { get; set; }
    }

    public sealed class Shade
    {
        public Vector2 size;
    }

    [Fact]
    public void Any_value_is_reached_by_its_path_and_numbers_without_a_curve_stay()
    {
        var timeline = Play(Track("Item"));
        var lamp = Item(timeline).Add<Lamp>();
        // The value of the moving curve equals the time, so whatever it drives must show 2 below.
        // The still one has no keys at all and must leave its number as it was.
        var moving = new TimelineAnimationCurve { curve = KeyframeCurve.Linear((0, 0), (10, 10)) };
        var still = new TimelineAnimationCurve();
        timeline.threadAnimations[0].animationProperties =
        [
            Property("brightness", moving),
            Property("burns", moving),
            Property("colour", still, moving, still, still),
            Property("beam", still, moving, still, moving),
            Property("shade.size", moving, still),
            Property("Height", moving),
            Property("colour", moving), // one curve for four numbers
            Property("nothing.like.it", moving),
        ];

        // UpdateTimeline applies the new time at once, without a step of the engine.
        timeline.Time = 2;
        timeline.UpdateTimeline();

        Assert.Equal((2, true, 2), (lamp.brightness, lamp.burns, lamp.Height));
        // Only the second number has moved. The later entry with one curve for all four must
        // change nothing, and the path that leads nowhere must not throw.
        Assert.Equal(new Colour(0.1f, 2, 0.3f, 0.4f), lamp.colour);
        // The curves of a Rect do not follow the order of its constructor: the second and fourth
        // curve set the third and fourth argument.
        Assert.Equal(new Rect(0, 0, 2, 2), lamp.beam);
        Assert.Equal(new Vector2(2, 0), lamp.shade.size);

        TimelineAnimationProperty Property(string path, params TimelineAnimationCurve[] curves) =>
            new()
            {
                propertyObject = lamp,
                propertyName = path,
                curves = curves,
            };
    }

    [Fact]
    public void An_easing_leads_from_the_first_key_to_the_second()
    {
        var property = new TimelineAnimationProperty
        {
            curveType = TimelineAnimationProperty.CurveTypes.EasingFunction,
            curvePropertyValue = (int)EasingFunctions.EaseType.QuadEaseIn,
            curves = [new TimelineAnimationCurve { curve = KeyframeCurve.Linear((0, 10), (2, 20)) }],
        };
        // Time 1 is halfway between the keys at 0 and 2. Easing in by the square makes 0.5 into
        // 0.25, and a quarter of the way from 10 to 20 is 12.5.
        Assert.Equal(12.5f, property.EvaluateCurve(0, 1));
    }

    /// <summary>
    /// The keys of all properties count together: around 2 the first property has 1 and 4, but the
    /// 3 of the second is nearer. A key exactly at the given time is neither before nor after it.
    /// </summary>
    [Theory]
    [InlineData(2, 1f, 3f)] // time, the keys before and after it
    [InlineData(0, null, 1f)]
    [InlineData(5, 4f, null)]
    public void The_keys_around_a_time_are_found(float time, float? before, float? after)
    {
        var record = new TimelineThreadAnimation { animationProperties = [Keys(0, 1, 4), Keys(3, 5)] };

        // Both searches write their result into the argument, so each gets its own copy. When
        // nothing is found the time must stay as it was.
        var (back, on) = (time, time);
        Assert.Equal(before != null, record.FindPrevKeyframe(ref back));
        Assert.Equal(after != null, record.FindNextKeyframe(ref on));
        Assert.Equal((before ?? time, after ?? time), (back, on));

        static TimelineAnimationProperty Keys(params float[] times) =>
            new() { curves = [new() { curve = new(Array.ConvertAll(times, time => new Keyframe(time, 0))) }] };
    }

    [Fact]
    public void A_range_repeats_pauses_or_is_complete_and_followed_by_the_next()
    {
        var timeline = Play(
            "In",
            Range("In", 1, 2, Continue, then: "Idle"),
            Range("Idle", 4, 5, Loop),
            Range("Out", 6, 7, Pause)
        );

        Assert.Equal(1, timeline.Time, Frame);
        // In ends after one second, and the quarter left over is not lost but played in Idle: 4 +
        // 0.25.
        Run(1.25f);
        Assert.Equal(["In is complete"], heard);
        Assert.Equal("Idle", timeline.ActiveRange?.identifier);
        Assert.Equal(4.25f, timeline.Time, Frame);
        Run(10);
        Assert.InRange(timeline.Time, 4, 5);

        timeline.SceneObject.Active = false;
        timeline.SceneObject.Active = true;
        Assert.Equal("Idle", timeline.ActiveRange?.identifier); // what followed last is what it begins with now

        // An unknown name is refused with false and without an exception.
        Assert.False(timeline.PlayRange("Never made"));
        Assert.True(timeline.PlayRange("Out"));
        Run(2);
        // A pausing range stops exactly on its end, however far the last frame would have gone.
        Assert.Equal(7, timeline.Time);
        Assert.True(timeline.RangeComplete("Out"));
        Assert.Equal(["In is complete"], heard); // neither a pause nor another range completes one

        // Out was only waiting at its end. Moving the time away is what completes it and sends the
        // call.
        timeline.Time = 3;
        Assert.Equal("Out is complete", heard[^1]);
        // No range is being played any more, so time runs on freely from 3.
        Run(1);
        Assert.Equal(4, timeline.Time, Frame);
    }

    [Fact]
    public void A_range_plays_to_its_end_before_the_next_one_begins()
    {
        var answer = TimelineEventCallbackData.ReturnType.Pause;
        // The event at 1.97 and the end at 2 fall into the same frame, from 1.9375 to 2. The event
        // has to be asked before the timeline jumps to Idle, or its pause would come too late.
        var timeline = Play("In", Range("In", 1, 2, then: "Idle"), Event("shown", 1.97f), Range("Idle", 4, 5, Loop));
        timeline.EventCallback = data =>
        {
            heard.Add(data.TimelineThread!.Name);
            return answer;
        };
        Run(2);
        Assert.Equal(1.97f, timeline.Time, 0.01f); // the game can still hold it there

        // An event that held the time is asked again, which is why it is heard a second time
        // before the range completes.
        answer = default;
        heard.Clear();
        Run(0.5f);
        Assert.Equal(["shown", "In is complete"], heard);
        Assert.Equal("Idle", timeline.ActiveRange?.identifier);
    }

    [Fact]
    public void A_range_that_passes_within_a_frame_is_heard_whole_and_once()
    {
        Play(Range("Blink", 1, 1.05f), Event("light", 1.02f), Event("dark", 1.06f)).PlayRange("Blink");
        // One frame of a quarter second covers the range and both events. The order of the calls
        // must still be that of their times: 1.02, then the end at 1.05, then 1.06.
        engine.Step(0.25f);
        engine.Step(0.25f);

        Assert.Equal(["light", "Blink is complete", "dark"], heard);
    }

    [Theory]
    [InlineData(Pause)]
    [InlineData(Continue)]
    public void What_is_switched_on_just_before_the_end_of_a_range_is_heard_in_a_long_frame_too(
        TimelineRange.EndAction end
    )
    {
        // A frame of a quarter second leaps from 1 over both the event at 1.1 and the end at 1.2,
        // so the event is switched on and left behind within one step.
        var timeline = Play(Range("Blink", 1, 1.2f, end), EnableEvent("light", 1.1f));
        for (var times = 0; times < 2; times++)
        {
            // The second time the range is begun again from where the first left off, paused at
            // 1.2 or already beyond it. The event has to be ready to be heard once more.
            timeline.PlayRange("Blink");
            engine.Step(0.25f);
            Run(0.5f);
        }

        Assert.Equal(["light", "light"], heard.Where(static name => name == "light"));
    }

    [Fact]
    public void A_timeline_that_is_switched_off_at_its_end_is_heard_up_to_there()
    {
        // The last event and the end at 10 fall into one frame. Were the object switched off
        // first, the event would be lost.
        var timeline = Play(Event("last", 9.97f));
        timeline.onEndAction = TimelineController.OnEndActionType.Disable;
        timeline.Time = 9;
        Run(2);

        Assert.False(timeline.SceneObject.Active);
        Assert.Equal(["last"], heard);
    }

    [Fact]
    public void A_range_that_starts_late_leaves_out_what_stands_before_it()
    {
        // The delay keeps the timeline waiting before its range begins at 2. Neither the wait nor
        // the leap to 2 may sound the event at 1.
        var template = Build.Object(
            "Timeline",
            Build.With<TimeModifier>(modifier => modifier.startDelay = 0.5f),
            Build.Timeline(10, "In", Event("before", 1), Range("In", 2, 4), Event("in", 2.5f))
        );
        var timeline = template.Copy().Get<TimelineController>()!;
        timeline.EventCallback = data =>
        {
            heard.Add(data.TimelineThread!.Name);
            return default;
        };
        Run(1.5f);

        Assert.Equal(["in"], heard);
        // Of the 1.5 seconds half a second goes to the delay, so one second of the range is
        // played: 2 + 1.
        Assert.Equal(3, timeline.Time, 3 * Frame);
    }

    /// <summary>
    /// In steps of a quarter second, c at 3 and d at 3.1 pass in one frame and must still be heard
    /// one after the other. Starting at 2.5 leaves out a and b, since setting the time is not
    /// playing.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 3 * Frame, "a b c d")] // from, to, frame, what is heard
    [InlineData(0, 10, 1 / 4f, "a b c d")]
    [InlineData(2.5f, 10, Frame, "c d")]
    public void Each_event_is_heard_once_and_in_order_however_long_the_frames(
        float from,
        float to,
        float frame,
        string events
    )
    {
        // The events are given out of order on purpose: their times decide, not their places in
        // the list.
        var timeline = Play(Event("b", 2), Event("a", 0.01f), Event("c", 3), Event("d", 3.1f));
        timeline.Time = from;
        for (var time = from; time < to; time += frame)
            engine.Step(frame);

        Assert.Equal(events, string.Join(' ', heard));
    }

    [Fact]
    public void Events_at_the_start_and_end_of_a_repeated_range_are_heard_in_each_round()
    {
        // One event stands on the very start of the range, where a round begins, and one just
        // before its end, where a frame may leap back. The third is just behind the end: what a
        // frame has too much goes into the next round and must not reach it.
        Play("Round", Range("Round", 1, 2, Loop), Event("start", 1), Event("end", 1.99f), Event("outside", 2.01f));
        Run(3);

        // Only six are compared because a fourth round may already have begun.
        Assert.Equal("start end start end start end", string.Join(' ', heard.Take(6)));
        Assert.DoesNotContain("outside", heard);
    }

    [Fact]
    public void A_time_that_turns_back_meets_each_event_again()
    {
        var timeline = Play(Event("a", 1), Event("b", 2));
        Run(2.5f);
        // Time goes back from 2.5 to 1.5 and then forward to 2.5 again, so it passes b at 2 twice
        // more but never gets back to a at 1.
        timeline.GetTimeModifierComponent().TimeScale = -1;
        Run(1);
        timeline.GetTimeModifierComponent().TimeScale = 1;
        Run(1);

        Assert.Equal("a b b b", string.Join(' ', heard));
    }

    /// <summary>
    /// The timeline is ten seconds long. Looping for 22 seconds gives two whole rounds and then a
    /// at 21. Turning back meets b at 11 and a at 19 on the way back, and a again at 21 on the way
    /// forward.
    /// </summary>
    [Theory]
    [InlineData(TimeModifier.ClampModes.Loop, "a b a b a")]
    [InlineData(TimeModifier.ClampModes.PingPong, "a b b a a")]
    public void A_whole_timeline_repeats_or_turns_back_and_setting_its_time_plays_no_rounds(
        TimeModifier.ClampModes mode,
        string events
    )
    {
        var modifier = Play(Event("a", 1), Event("b", 9)).GetTimeModifierComponent();
        modifier.ClampMode = mode;
        Run(22);
        // The leap from 22 to 5 crosses several rounds, but none of their events may be heard.
        modifier.SetLocalTime(5);
        Run(1);

        Assert.Equal(events, string.Join(' ', heard));
    }

    [Fact]
    public void The_game_can_hold_the_time_at_an_event()
    {
        var answer = TimelineEventCallbackData.ReturnType.Pause;
        var timeline = Play(Event("gate", 1), Event("after", 1.1f), Track("Item"));
        timeline.EventCallback = data =>
        {
            heard.Add(data.TimelineThread!.Name);
            // Only the gate gives the changing answer; the other event always lets the time run
            // on.
            return data.TimelineThread.Name == "gate" ? answer : default;
        };
        Run(3);
        Assert.Equal(1, timeline.Time, 0.01f);
        Assert.DoesNotContain("after", heard);
        // Switching off and on must neither let the time slip past the gate nor leave the item
        // switched off.
        timeline.SceneObject.Active = false;
        timeline.SceneObject.Active = true;
        Run(1);
        Assert.Equal(1, timeline.Time, 0.01f);
        Assert.True(Item(timeline).Active);

        // The held event is asked again and now lets go, so gate is heard once more and after
        // follows it. One second later the time is 2.
        answer = TimelineEventCallbackData.ReturnType.Continue;
        heard.Clear();
        Run(1);
        Assert.Equal(2, timeline.Time, 2 * Frame);
        Assert.Equal(["gate", "after"], heard);

        answer = TimelineEventCallbackData.ReturnType.Restart;
        // The gate comes after a tenth of a second and sends the time back to the start; what
        // remains of the half second is played from there.
        timeline.Time = 0.9f;
        Run(0.5f);
        Assert.InRange(timeline.Time, 0, 0.5f);
    }

    [Fact]
    public void Stretches_are_repeated_or_left_out()
    {
        // Two repeats mean that the stretch is played three times in all, hence three refrains.
        // The repeats cost two extra seconds and the skip saves two, so after 5.5 seconds the time
        // is 5.5 again.
        var timeline = Play(Repeat(1, 2, times: 2), Event("refrain", 1.5f), Skip(3, 5), Event("cut", 4));
        Run(5.5f);

        Assert.Equal(["refrain", "refrain", "refrain"], heard);
        Assert.Equal(5.5f, timeline.Time, 6 * Frame);
        // Going back to the start must also make the repeats count from zero, which gives three
        // more refrains.
        timeline.Time = 0;
        Run(5);
        Assert.Equal(6, heard.Count);
    }

    [Fact]
    public void The_game_decides_about_threads_and_jumps()
    {
        var timeline = Play(Track("Item", from: 1, to: 8), Skip(2, 5));
        var item = Item(timeline);
        var allowed = false;
        timeline.ThreadCallback = _ => allowed;
        // The answer Default leaves the jump out: time runs on through 2.5 instead of landing at
        // 5. The thread callback alone keeps the item off, though it is within its span.
        timeline.JumpCallback = _ => TimelineJumpCallbackData.ReturnType.Default;
        Run(2.5f);
        Assert.False(item.Active);
        Assert.Equal(2.5f, timeline.Time, Frame);

        allowed = true;
        // Pause holds the time in the stretch that was to be skipped, and the next answer then
        // lets the jump happen from there.
        timeline.JumpCallback = _ => TimelineJumpCallbackData.ReturnType.Pause;
        timeline.Time = 2.5f;
        Run(1);
        Assert.Equal(2.5f, timeline.Time, 2 * Frame);

        timeline.JumpCallback = _ => TimelineJumpCallbackData.ReturnType.ProcessJump;
        Run(2 * Frame);
        Assert.True(item.Active);
        Assert.Equal(5, timeline.Time, 2 * Frame);
    }

    [Fact]
    public void A_timeline_can_be_switched_off_and_on_by_its_own_events()
    {
        var timeline = Play("Show", Range("Show", 1, 5), Track("Item", from: 1, to: 8), Event("restart", 2));
        var item = Item(timeline);
        timeline.EventCallback = data =>
        {
            heard.Add("restart");
            // The timeline is switched off, and the first two times on again, while it is still in
            // the middle of calling this. Each restart begins Show anew at 1, so the event at 2
            // comes round again one second later; the third time it stays off.
            timeline.SceneObject.Active = false;
            timeline.SceneObject.Active = heard.Count < 3;
            return TimelineEventCallbackData.ReturnType.Continue;
        };
        Run(5);

        Assert.Equal(3, heard.Count);
        Assert.False(item.ActiveInHierarchy);
        // One step must be enough to show the first moment of Show, where the item's span has just
        // begun.
        timeline.SceneObject.Active = true;
        engine.Step(Frame);
        Assert.True(item.ActiveInHierarchy);
    }

    [Fact]
    public void A_timeline_from_a_pool_plays_again_from_the_start()
    {
        var template = Build.Object(
            "Spark",
            Build.Object("Light"),
            Build.Timeline(1, Track("Light", from: 0.5f)),
            Build.With<PoolObject>(pool => pool.maxInstances = 1)
        );
        template.Get<TimelineController>()!.onEndAction = TimelineController.OnEndActionType.Destroy;
        for (var use = 0; use < 2; use++)
        {
            var spark = ObjectPoolManager.Instance.Instantiate(template)!;
            engine.Step(Frame);
            // A used timeline would still stand at its end if it were not reset.
            Assert.Equal(0, spark.Get<TimelineController>()!.Time);
            Run(0.75f);
            Assert.True(spark.Transform.Child(0).SceneObject.ActiveInHierarchy);
            Run(0.5f);
            // Destroy at the end of the timeline switches the pooled object off and so gives it
            // back for the next round.
            Assert.False(spark.Active);
        }
    }

    [Fact]
    public void A_nested_timeline_runs_on_the_time_of_its_thread()
    {
        var cart = Build.Object("Cart", Build.Timeline(10, Event("creak", 0.5f)));
        var timeline = Play(Track("Item", from: 1, to: 3));
        var place = Item(timeline);
        // The reference only names what to show. The copy of the cart is made when the thread of
        // the place begins, so there is no child yet.
        place.Add<TimelineObjectReference>().objectReference = cart;

        Assert.Equal(0, place.Transform.ChildCount);
        Run(1.9f);
        // The cart's own time starts with the thread at 1, so its event at 0.5 comes at 1.5 on the
        // outer timeline. It is heard through the callback of the outer one, as none was set on
        // the cart.
        Assert.Equal(["creak"], heard);
        timeline.Time = 2.5f;
        Run(2 * Frame);
        var copy = place.Transform.Child(0).SceneObject;
        Assert.Equal("Cart", copy.Name);
        // A leap of the outer time takes the nested one along: 2.5 - 1 = 1.5.
        Assert.Equal(timeline.Time - 1, copy.Get<TimelineController>()!.Time, Frame);
        timeline.Time = 4;
        Run(2 * Frame);
        // Behind the end of the thread the copy is gone, not just switched off.
        Assert.Equal(0, place.Transform.ChildCount);
    }

    [Fact]
    public void A_timeline_from_a_file_plays_like_the_one_that_was_built()
    {
        var file = Path.Combine(Folders.Persistent, "timeline.bundle");
        var writer = new BundleWriter();
        writer.Add(
            "Gate",
            Build.Object(
                "Gate",
                Build.Object("Leaf"),
                Build.Timeline(
                    10,
                    plays: "Open",
                    Range("Open", 1, 2, then: "Close"),
                    Range("Close", 4, 5, Pause),
                    Event("creak", 1.5f),
                    Track("Leaf").Angles((0, default), (5, new(0, 90, 0)))
                )
            )
        );
        writer.Save(file);
        var gate = Bundle.Open(file)!.Load<SceneObject>("Gate")!.Copy();
        gate.Get<TimelineController>()!.EventCallback = data =>
        {
            // The id is read through the event's data component, so this also fails if that link
            // is lost in the file.
            heard.Add(((TimelineEventData)data.TimelineEvent.EventDataComponent!).eventID!);
            return default;
        };
        // Open takes one second and Close another, so three are enough to reach the pause at 5,
        // where the last key of the leaf stands at 90 degrees.
        Run(3);

        Assert.Equal(["creak"], heard);
        Assert.Equal(5, gate.Get<TimelineController>()!.Time);
        Assert.Equal(90, gate.Transform.Find("Leaf")!.LocalEulerAngles.Y, 0.01f);
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        var timeline = Play(
            "All",
            Range("All", 0, 10, Loop),
            Track("Item").Position((0, Vector3.Zero), (10, Vector3.One)).Angles((0, Vector3.Zero), (10, new(0, 90, 0)))
        );
        // The first second lets everything that is made only once be made before the counting
        // starts.
        Run(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        // Sixteen frames of playing, with the range and both curves at work, must not allocate a
        // single byte on this thread.
        Run(1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(2, timeline.Time, 2 * Frame);
    }
}
