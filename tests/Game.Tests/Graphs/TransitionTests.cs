/*
 * Steps UI transitions frame by frame and checks the angles and sizes of elements on the way, at
 * the end and after switching off and on. A test puts a graph on a template and copies it with
 * Live, or runs it on an owner of its own, then steps the engine, often after a broadcast event.
 * The frame counts carry the meaning: an ease spends its first step at its start value, so a
 * linear one from 0 to 100 in 10 frames reads 10 * (steps - 1).
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Content.Screens;
using static Ulvar.EasingFunctions;

namespace Vaskel.Tests.Graphs;

public sealed class TransitionTests : GraphTest
{
    [Fact]
    public void Two_copies_each_move_their_own_element_and_one_goes_on_without_the_other()
    {
        var template = Kit.Gap(10, 10);
        Graph.Ease<GraphNodeUIEaseAngle>(
            Start().Then(Graph.Transition([template])),
            0f,
            100f,
            10 * Frame,
            EaseType.Linear
        );
        Graph.AddTo(template.SceneObject);

        var first = Live(template);
        Step(3);
        var second = Live(template);
        Step(2);
        // The first has had 5 steps and the second 2, which makes 40 and 10.
        Assert.Equal([40, 10], Angles(first, second));
        first.SceneObject.Destroy();
        Step(4);
        // The second has gone on to 6 steps, or 50, and the template is still at 0.
        Assert.Equal([50, 0], Angles(second, template));
    }

    [Fact]
    public void Switching_off_and_on_puts_back_what_was_changed_and_starts_anew()
    {
        var (gone, kept) = (Live(Kit.Gap(10, 10)), Live(Kit.Gap(10, 10)));
        kept.Angle = 7;
        Graph.Ease<GraphNodeUIEaseAngle>(
            Start().Then(Graph.Transition([gone, kept])),
            0f,
            100f,
            10 * Frame,
            EaseType.Linear
        );
        var controller = Run(4);
        gone.SceneObject.Destroy();
        Step();

        controller.Enabled = false;
        controller.Enabled = true;
        // 7 is the angle from before the transition, neither the 0 that it starts from nor the 40
        // that it had reached.
        Assert.Equal([7], Angles(kept));
        Step(2);
        Assert.Equal([10], Angles(kept));
    }

    [Fact]
    public void A_popup_springs_to_full_size_after_the_last_of_many_events_also_in_a_pause()
    {
        var template = Kit.Gap(10, 10);
        ScreenGraphs.PopIn(template.SceneObject, "Show", template);
        var popup = Live(template);
        Time.Scale = 0;

        for (var showing = 0; showing < 2; showing++)
        {
            popup.Scale = Vector2.Zero;
            for (var i = 0; i < 30; i++)
            {
                EventManager.BroadcastEvent("Show");
                Step();
            }
            Step(2);
            // Each event starts the spring again. Counted from the first of the 30 it would be
            // long finished, since 15 more steps are enough below.
            Assert.InRange(popup.Scale.X, 0.01f, 0.9f);
            Step(15);
            Assert.Equal(Vector2.One, popup.Scale);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void An_element_that_two_graphs_move_has_its_own_size_at_the_next_visit(int framesBetween)
    {
        var template = Kit.Gap(10, 10);
        ScreenGraphs.PopIn(template.SceneObject, "Show", template);
        ScreenGraphs.Pulse(template.SceneObject, "Beat", template);
        var popup = Live(template);
        Step();

        for (var visit = 0; visit < 2; visit++)
        {
            EventManager.BroadcastEvent("Show");
            Step(framesBetween);
            EventManager.BroadcastEvent("Beat");
            Step(2);
            popup.SceneObject.Active = false;
            popup.SceneObject.Active = true;
            // Both graphs change the scale, and the pulse can begin while the pop still has the
            // element shrunk. If it took that passing size for the element's own, this would not
            // be one.
            Assert.Equal(Vector2.One, popup.Scale);
            Step();
        }
    }

    [Fact]
    public void What_waits_for_several_transitions_goes_on_after_the_last_each_time()
    {
        var all = Graph.Add<GraphNodeUIEventAll>();
        foreach (
            var (shown, frames) in ((UITransitionEvent, int)[])
                [(UITransitionEvent.OnShow, 1), (UITransitionEvent.OnHide, 5)]
        )
        {
            var sender = Graph.On("Go").Then(Wait(frames * Frame));
            all.Set($"{shown}", sender.Then(Graph.Add<GraphNodeUITransitionEventSend>(("OEV", shown)))["EVO"]);
        }
        all["EXE"].Then(Say("!"));
        Run();

        foreach (var heard in (string[])["!", "!!"])
        {
            EventManager.BroadcastEvent("Go");
            Step(4);
            // After 4 frames only the path that waits for 1 is through, so the text is still that
            // of the round before. The path that waits for 5 completes it.
            Assert.Equal(heard[1..], Heard);
            Step(8);
            Assert.Equal(heard, Heard);
        }
    }

    [Fact]
    public void Tiles_come_in_one_after_another_on_every_visit()
    {
        var template = Kit.Row(0, Kit.Several(3, static _ => Kit.Gap(10, 10)));
        ScreenGraphs.Stagger(template.SceneObject, "Shown", template, delay: 3 * Frame);
        var row = Live(template);

        for (var visit = 0; visit < 2; visit++)
        {
            Step(5);
            // Nothing has been broadcast on this visit yet, so the tiles wait at zero, also after
            // the row was switched off and on.
            Assert.Equal([0, 0, 0], Sizes());
            EventManager.BroadcastEvent("Shown");
            Step(6);
            // The tiles start 3 frames apart, so after 6 steps the first is ahead of the second
            // and the third has not begun to grow.
            Assert.True(Sizes() is [var first, > 0 and var second, 0] && first > second, string.Join(' ', Sizes()));
            Step(20);
            Assert.Equal([1, 1, 1], Sizes());
            row.SceneObject.Active = false;
            row.SceneObject.Active = true;
        }

        float[] Sizes() => [.. row.Children.Select(static tile => tile.Scale.X)];
    }

    [Fact]
    public void Paced_events_come_in_their_order_each_time()
    {
        Listen("a", "b");
        // Each delay counts from the event before it. 0.1 seconds are 5 frames, so the two b come
        // about 5 and 10 frames after the a.
        ScreenGraphs.Pace(new SceneObject("Results"), "Shown", (0, "a"), (0.1f, "b"), (0.1f, "b"));

        // A new event drops what is left of the round before: the first round is cut off after its
        // a, the second after its first b, and the last two run through as abb.
        foreach (var (frames, heard) in ((int, string)[])[(3, "a"), (9, "aab"), (30, "aababb"), (30, "aababbabb")])
        {
            EventManager.BroadcastEvent("Shown");
            Step(frames);
            Assert.Equal(heard, Heard);
        }
    }

    [Theory]
    [InlineData(new int[0])]
    [InlineData(new[] { 0, 0 })]
    [InlineData(new[] { 1, 0 })]
    [InlineData(new[] { 2 })]
    public void A_transition_ends_with_no_elements_with_one_twice_and_with_lost_ones(int[] chosen)
    {
        // The third element is missing from the start, and the second is destroyed while the
        // transition still runs.
        UIElement[] elements = [Live(Kit.Gap(10, 10)), Live(Kit.Gap(10, 10)), null!];
        var transition = Start().Then(Graph.Transition([.. chosen.Select(i => elements[i])], delay: Frame));
        Graph.Ease<GraphNodeUIEaseRotation>(transition, Vector3.Zero, new Vector3(0, 0, 270), 5 * Frame);
        transition.Then(Say("."));
        Run(3);

        elements[1].SceneObject.Destroy();
        Step(10);

        Assert.Equal(".", Heard);
        // A turn of 270 degrees reads back as -90.
        Assert.Equal(chosen.Contains(0) ? -90 : 0, elements[0].Rotation.Z, 0.01f);
    }

    [Fact]
    public void An_event_of_an_ease_starts_the_transition_of_its_element_s_children()
    {
        var row = Live(Kit.Row(0, Kit.Gap(10, 10)));
        var outer = Graph.Ease<GraphNodeUIEaseAngle>(
            Start().Then(Graph.Transition([row])),
            0f,
            100f,
            10 * Frame,
            EaseType.Linear
        );
        outer.Set("EVC", 1);
        outer.Set("EV1", new GraphNodeConnector.EaseEvent("OnShow", 0.45f));
        var children = Graph.Add<GraphNodeUITransitionDataProviderChildrenOfFetchEvent>(
            ("EVI", outer["EVO"]),
            ("DFE", UITransitionEvent.OnShow)
        );
        var inner = Graph.Transition(children);
        Graph.Ease<GraphNodeUIEaseAngle>(inner, 0f, 100f, 10 * Frame, EaseType.Linear);
        inner.Then(Say("."));

        Run(8);
        // After 8 steps the row is at 70. It passed 0.45 on the sixth step, at 50, where the child
        // began, so the child is two steps on, at 20.
        Assert.Equal([70, 20], Angles(row, row.Children[0]));
        Step(20);
        Assert.Equal([100, 100], Angles(row, row.Children[0]));
        Assert.Equal(".", Heard);
    }

    static UIElement Live(UIElement template) => template.SceneObject.Copy().Get<UIElement>()!;

    static float[] Angles(params UIElement[] elements) =>
        [.. elements.Select(static element => MathF.Round(element.Angle))];
}
