/*
 * Runs small node graphs and checks how their paths flow: loops, branches, waits, threads, events,
 * timers and the limits on runaway work. A test wires nodes through the builder in Graph, starts
 * them with Run, moves on with Step and compares the text gathered in Heard. Say sends its text as
 * an event, so a listener in a graph can react to the same name. Errors gathers logged lines, and
 * tests that provoke one check it and then clear the list. Expected texts depend on the order of
 * nodes within a frame as well as on the waits, which are given in multiples of Frame.
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Content.Screens;

namespace Vaskel.Tests.Graphs;

public sealed class FlowTests : GraphTest
{
    [Fact]
    public void A_while_loop_over_a_counted_variable_ends_after_the_right_number_of_passes()
    {
        // The condition and the sum are worked out afresh on each pass. Say comes before the
        // assignment, so 2 is heard first, and the pass that sets 6 is the last.
        Graph.Variable("count", 2);
        var count = Graph.Add<GraphNodeVariableInt>(("VAR", "count"))["VAL"];
        var below = Graph.Add<GraphNodeComparisonLTInt>(("INA", count), ("INB", 6));
        var loop = Start().Then(Graph.Add<GraphNodeFlowWhile>(("CON", below["OUTA"])));
        var next = Graph.Add<GraphNodeMathAddInt>(("INA", count), ("INB", 1));
        loop["EXL"].Then(Say(count)).Then(Graph.Add<GraphNodeSetInt>(("VAR", count), ("VAL", next["OUTA"])));
        loop["EXC"].Then(Say("."));

        Run(3);

        Assert.Equal("2345.", Heard);
    }

    [Fact]
    public void Nested_loops_and_sequences_finish_each_branch_even_where_it_waits()
    {
        // Both bounds belong to the loop, so this makes three passes. The sequence must wait for
        // its third branch before the outer loop goes on, or the semicolons would come after all
        // the digits.
        var outer = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 1), ("EI", 3)));
        var steps = outer["EXL"].Then(Graph.Add<GraphNodeFlowSequence>(("OC", 3)));
        var inner = steps["EX1"].Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 1), ("EI", 2)));
        inner["EXL"].Then(Say(inner["CI"]));
        steps["EX3"].Then(Wait(4.5f * Frame)).Then(Say(";"));
        outer["EXC"].Then(Say("."));

        Run(6);
        Assert.Equal("12", Heard);
        // The wait of 4.5 frames ends in this step, and the next outer pass runs its inner loop at
        // once, so ";12" arrives together.
        Step();
        Assert.Equal("12;12", Heard);
        Step(20);
        Assert.Equal("12;12;12;.", Heard);
    }

    [Fact]
    public void Switches_gates_and_flip_flops_choose_their_ways()
    {
        // Index 0 takes the default way to a gate that is still closed, 1 opens it, 2 says "!", 3
        // meets the spent DoOnce, and 4 to 8 pass the gate as "ababa".
        var loop = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 0), ("EI", 8)));
        var choice = loop["EXL"].Then(Graph.Add<GraphNodeFlowSwitchInt>(("OC", 3), ("SWT", loop["CI"])));
        var gate = choice["DEF"].Then(Graph.Add<GraphNodeFlowGate>(("SC", true)));
        gate.Set("EXO", choice["EX1"]);
        // Both ways, EX2 and EX3, lead into this one node, so they share its single use.
        var once = choice["EX2"].Then(Graph.Add<GraphNodeFlowDoOnce>());
        choice["EX3"].Then(once).Then(Say("!"));
        var turns = gate.Then(Graph.Add<GraphNodeFlowFlipFlop>());
        turns["EXA"].Then(Say("a"));
        turns["EXB"].Then(Say("b"));

        Run();

        Assert.Equal("!ababa", Heard);
    }

    [Fact]
    public void An_iterator_runs_over_the_children_of_an_object()
    {
        var parent = new SceneObject("Parent");
        // The names are out of numerical order, so the result shows that the iterator follows the
        // order in which the children were attached.
        foreach (var name in "739")
            new SceneObject($"{name}").Transform.Parent = parent.Transform;
        var children = Graph.Add<GraphNodeGetChildren>(("GO", parent));
        var each = Start().Then(Graph.Add<GraphNodeFlowIterator>(("COL", children["CHLD"])));
        each["EXI"].Then(Say(Graph.Add<GraphNodeGetString>(("INA", each["OB"]), ("INC", "get_Name"))["OUTA"]));

        Run();

        Assert.Equal("739", Heard);
    }

    [Fact]
    public void A_loop_counts_from_what_its_start_is_when_it_begins()
    {
        // The variable is 0 when the graph starts and 1 when the outer loop is reached. A start
        // value read too early would add a pass for 0.
        Graph.Variable("from", 0);
        var from = Graph.Add<GraphNodeVariableInt>(("VAR", "from"))["VAL"];
        var outer = Start()
            .Then(Graph.Add<GraphNodeSetInt>(("VAR", from), ("VAL", 1)))
            .Then(Graph.Add<GraphNodeFlowForLoop>(("SI", from), ("EI", 3)));
        // The inner loop is entered three times and must read its start again each time: 1, 2 and
        // 3 give "123.", "23." and "3.".
        var inner = outer["EXL"].Then(Graph.Add<GraphNodeFlowForLoop>(("SI", outer["CI"]), ("EI", 3)));
        inner["EXL"].Then(Say(inner["CI"]));
        inner["EXC"].Then(Say("."));

        Run();

        Assert.Equal("123.23.3.", Heard);
    }

    [Fact]
    public void A_loop_without_a_pass_is_completed_with_its_start_as_the_index()
    {
        // The start lies past the end, so the body is skipped, yet the completed path still runs
        // and reads 3 from the index.
        var loop = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 3), ("EI", 2)));
        loop["EXL"].Then(Say("never"));
        loop["EXC"].Then(Say(loop["CI"]));

        Run();

        Assert.Equal("3", Heard);
    }

    [Fact]
    public void A_pause_is_as_long_as_its_time_says_when_it_begins()
    {
        var loop = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 1), ("EI", 3)));
        // The pauses last 1.99, 3.98 and 5.97 frames, just below whole numbers so that rounding
        // cannot add a frame. The digits therefore follow 2, 4 and 6 dots.
        var frames = Graph.Add<GraphNodeMathMulFloat>(("INA", loop["CI"]), ("INB", 1.99f * Frame));
        loop["EXL"].Then(Graph.Add<GraphNodeFlowYield>(("TM", frames["OUTA"]))).Then(Say(loop["CI"]));
        EachFrame().Then(Say("."));

        Run(14);

        Assert.Equal("..1....2......3..", Heard);
    }

    [Fact]
    public void A_listener_hears_an_event_in_every_frame_whichever_path_sends_it()
    {
        Listen("a");
        Graph.On("Before").Then(Say("a"));
        var send = EachFrame().Then(Graph.Add<GraphNodeUITransitionEventSend>(("OEV", UITransitionEvent.OnShow)));
        // This listener is wired to the sender's event output, while "Before" travels by name
        // through a broadcast. Each must be heard exactly once a frame.
        Graph.Add<GraphNodeEventEventFlow>(("EVF", send["EVO"]), ("EV", "OnShow")).Then(Say("b"));
        EachFrame().Then(Graph.Add<GraphNodeEventBroadcast>(("EV", "Before")));
        Run();
        // Forgets what the first frame said, so that the four steps below are compared in their
        // steady order.
        Heard = "";

        Step(4);

        Assert.Equal("abababab", Heard);
    }

    [Fact]
    public void Spawned_paths_run_side_by_side_and_only_once()
    {
        // The second path speaks first. Its wait of 1.5 frames also ends before the 3.5 of the
        // other, which gives "baBA"; paths run one after the other would keep each pair of letters
        // together.
        var spawn = Start().Then(Graph.Add<GraphNodeFlowSpawn>());
        spawn["EX1"].Then(Say("a")).Then(Wait(3.5f * Frame)).Then(Say("A"));
        spawn["EX2"].Then(Say("b")).Then(Wait(1.5f * Frame)).Then(Say("B"));

        // Runs far beyond both waits, so a path that started again would show up as extra letters.
        Run(20);

        Assert.Equal("baBA", Heard);
    }

    [Fact]
    public void Threads_keep_the_values_that_they_started_with_and_remove_themselves()
    {
        var loop = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 4), ("EI", 6)));
        // The threads speak two frames after they start, when the loop has already moved on. The
        // bound value has to stay 4, 5 or 6 in its own thread.
        var index = Graph.Add<GraphNodeGeneralBindInt>(("IN", loop["CI"]));
        loop["EXL"]
            .Then(Graph.Add<GraphNodeFlowThread>())
            .Then(Wait(2 * Frame))
            .Then(Say(index["OUT"]))
            .Then(Graph.Add<GraphNodeFlowThreadComplete>(("COM", true)));

        var controller = Run(2);
        // Each running thread is a child of the controller's object, so the count of children
        // shows that three are waiting and, later, that all have removed themselves.
        Assert.Equal(("", 3), (Heard, controller.Transform.ChildCount));
        Step(10);
        Assert.Equal(("456", 0), (Heard, controller.Transform.ChildCount));
    }

    [Fact]
    public void A_thread_starts_with_the_present_values_of_variables_and_ends_when_its_graph_starts_anew()
    {
        Graph.Variable("count", 1);
        var count = Graph.Add<GraphNodeVariableInt>(("VAR", "count"))["VAL"];
        // The thread must take over 5, the value at the moment it starts, and not the 1 with which
        // the variable was declared.
        Start()
            .Then(Graph.Add<GraphNodeSetInt>(("VAR", count), ("VAL", 5)))
            .Then(Graph.Add<GraphNodeFlowThread>())
            .Then(Say(count))
            .Then(Wait(1));
        var controller = Run(2);
        Assert.Equal("5", Heard);

        for (var visit = 0; visit < 3; visit++)
        {
            // Switching the object off and on starts the graph anew. The old thread is still in
            // its wait, so if it were not ended, the children would pile up to four instead of
            // one.
            controller.SceneObject.Active = false;
            controller.SceneObject.Active = true;
            Step(2);
        }

        Assert.Equal(("5555", 1), (Heard, controller.Transform.ChildCount));
    }

    [Fact]
    public void Threads_that_breed_stop_at_a_limit_with_one_line_and_finished_ones_make_room()
    {
        Graph
            .On("Breed")
            .Then(Graph.Add<GraphNodeFlowThread>())
            .Then(Graph.Add<GraphNodeFlowThread>())
            .Then(Graph.Add<GraphNodeFlowThread>())
            .Then(Wait(1));
        // Starts a thread in each frame that completes itself. Over 300 frames that is far more
        // than the limit allows at one time, so no error means that finished threads give back
        // their places.
        EachFrame().Then(Graph.Add<GraphNodeFlowThread>()).Then(Graph.Add<GraphNodeFlowThreadComplete>(("COM", true)));
        var controller = Run(300);
        Assert.Empty(Errors);

        EventManager.BroadcastEvent("Breed");
        Step(60);

        // One event is enough to fill the room for threads. The count has to level off near a
        // hundred, and the refusals have to share a single line in the log.
        Assert.InRange(controller.SceneObject.GetAllBelow<GraphController>().Count, 90, 101);
        Assert.Contains("threads", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void A_thread_that_is_ended_by_its_own_event_goes_no_further_and_like_threads_log_one_fault()
    {
        // The first Say is heard by the listener below, which restarts the graph and so ends the
        // very thread that is speaking. The second Say must not be reached.
        Start().Then(Graph.Add<GraphNodeFlowThread>()).Then(Say("Again")).Then(Say("never"));
        // Nine threads each get a loop that never waits. They share one fault, so one line is
        // expected and not nine.
        var threads = Graph.On("Again", restart: true).Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 1), ("EI", 9)));
        var endless = threads["EXL"].Then(Graph.Add<GraphNodeFlowThread>());
        endless.Then(Graph.Add<GraphNodeFlowWhile>(("CON", true)))["EXL"].Then(Graph.Add<GraphNodeFlowBranch>());

        Run(6);

        Assert.Equal("Again", Heard);
        Assert.Contains("never waits", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void Redirects_carry_values_and_paths_whichever_end_comes_first()
    {
        Graph
            .Add<GraphNodeUtilityRedirectInFlow>(("ID", 1))
            .Then(Say(Graph.Add<GraphNodeUtilityRedirectInInt>(("ID", 1))["OUT"]));
        // Number 2 is added first and would give 8. Hearing 7 shows that the ends are matched by
        // their ID, not by their order, and that they may be added after the ends that read them.
        foreach (var number in (int[])[2, 1])
        {
            var sum = Graph.Add<GraphNodeMathAddInt>(("INA", number), ("INB", 6));
            Graph.Add<GraphNodeUtilityRedirectOutInt>(("ID", number), ("IN", sum["OUTA"]));
        }
        Start().Then(Graph.Add<GraphNodeUtilityRedirectOutFlow>(("ID", 1)));

        Run(3);

        Assert.Equal("7", Heard);
    }

    [Fact]
    public void A_local_event_stays_in_its_graph_and_a_controller_that_is_off_hears_nothing()
    {
        Graph.On("Go").Then(Graph.Add<GraphNodeEventBroadcast>(("EV", "Inside"), ("LO", true)));
        Graph.Add<GraphNodeEventListener>(("EV", "Inside"), ("LO", true)).Then(Say("a"));
        // Two controllers run the same graph, so an event that leaked from one into the other
        // would be heard as a second "a".
        var (first, second) = (Run(), Run());
        // Without this, switching the controller on again would start its graph anew, and the test
        // could not tell whether it had kept a missed event.
        second.ResetOnEnable = false;

        second.Enabled = false;
        EventManager.BroadcastEvent("Go");
        // Sent from outside, with the first controller as sender, this must not reach the local
        // listener, even though the name fits.
        EventManager.BroadcastEvent("Inside", first);
        second.Enabled = true;
        Step(3);

        Assert.Equal("a", Heard);
    }

    [Fact]
    public void A_listener_can_start_its_graph_anew_in_the_middle_of_a_step()
    {
        // The restart ends this path during its wait. It does not run the start path again either,
        // or "Again" would be heard over and over.
        Start().Then(Say("Again")).Then(Wait(Frame)).Then(Say("never"));
        Graph.On("Again", restart: true).Then(Say("!"));

        Run(10);

        Assert.Equal("Again!", Heard);
    }

    [Fact]
    public void A_path_that_is_busy_with_a_collision_keeps_what_it_knows_of_it_while_others_follow()
    {
        var hit = Graph.Add<GraphNodeEventOnCollision>();
        var name = Graph.Add<GraphNodeGetString>(("INA", hit["GO"]), ("INC", "Name"));
        // The name is read only after the wait, by which time the second ball has hit too. A path
        // that looked at the latest collision would say "22" instead of "12".
        hit["EXB"].Then(Wait(20 * Frame)).Then(Say(name["OUTA"]));
        Run().SceneObject.Add<BoxCollider>().Size = new Vector3(10, 1, 10);
        foreach (var place in (int[])[1, 2])
        {
            var ball = new SceneObject($"{place}");
            // Both balls come down on the box, which reaches 5 to each side, and the second starts
            // one unit higher so that it lands later.
            ball.Transform.Position = new Vector3(2 * place, place + 0.1f, 0);
            ball.Add<SphereCollider>();
            ball.Add<RigidBody>().Velocity = new Vector3(0, -5, 0);
        }

        Step(60);

        Assert.Equal("12", Heard);
    }

    [Fact]
    public void A_range_of_a_timeline_is_waited_for_and_an_unknown_one_is_passed_over()
    {
        var template = Kit.Gap(10, 10)
            .Animated(
                out _,
                seconds: 1,
                plays: "Rest",
                Timeline.Range("Rest", 0, 0.1f, TimelineRange.EndAction.Pause),
                Timeline.Range("Open", 0.2f, 0.4f),
                Timeline.Event("Click", 0.3f)
            );
        var timeline = template.SceneObject.Copy().Get<TimelineController>();
        var open = Graph.On("Go").Then(Graph.Add<GraphNodeTimelinePlayRange>(("TL", timeline), ("TR", "Open")));
        Graph.Add<GraphNodeEventEventFlow>(("EVF", open["EVF"]), ("EV", "Click")).Then(Say("c"));
        // There is no range called Shut. The node logs that and lets the path go on to Rest, which
        // must be waited for even though it ends in a pause.
        open.Then(Graph.Add<GraphNodeTimelinePlayRange>(("TL", timeline), ("TR", "Shut")))
            .Then(Graph.Add<GraphNodeTimelinePlayRange>(("TL", timeline), ("TR", "Rest")))
            .Then(Say("."));
        Run(2);

        EventManager.BroadcastEvent("Go");
        Step(9);
        Assert.Equal("c", Heard);
        Step(6);
        // Still without the dot: the path may not run ahead of the range that is playing.
        Assert.Equal("c", Heard);
        Step(6);
        Assert.Equal("c.", Heard);
        Assert.Contains("Shut", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void Loops_that_never_wait_and_events_that_multiply_cannot_hold_up_a_frame()
    {
        var sent = 0;
        EventManager.AddListener("Loop", (_, _) => sent++);
        for (var i = 0; i < 20; i++)
        {
            // Twenty loops without a wait in one graph have to share a limit, and together they
            // may log only one line.
            var loop = Start().Then(Graph.Add<GraphNodeFlowWhile>(("CON", true)));
            loop["EXL"].Then(Graph.Add<GraphNodeEventBroadcast>(("EV", "Loop")));
        }
        var relay = Start().Then(Graph.Transition([new SceneObject("Element").Add<UIElement>()]));
        for (var i = 0; i < 40; i++)
        {
            var next = Graph.Add<GraphNodeUITransitionController>(("EVI", relay["EVO"]));
            // Connects the same output a second time, so each stage doubles the events. Forty
            // stages would make 2^40, about a million million, if nothing cut them short.
            next.Set("EVI", relay["EVO"]);
            relay = next;
        }
        EachFrame().Then(Say("."));

        Run(2);

        // The path that speaks each frame was added last and must still get its turn in both
        // frames.
        Assert.Equal("..", Heard);
        Assert.InRange(sent, 1000, 40_000);
        Assert.Contains("cut short", Assert.Single(Errors));
        Errors.Clear();
    }

    /// <summary>
    /// Counts how often its graph is initialised, which tells how often another graph has started
    /// it anew.
    /// </summary>
    [GraphNode("Test/Counter")]
    sealed class Counter : GraphNode
    {
        public int Initialised { get; private set; }

        public override void Initialise() => Initialised++;
    }

    [Fact]
    public void Values_that_take_long_and_graphs_that_others_start_anew_cannot_hold_up_a_frame()
    {
        Graph.On("Loop", restart: true);
        var (restarted, counter) = (Run(), new Counter());
        // Added after Run, so the count leaves out the first start of the graph.
        restarted.GetGraph()!.AddGraphNode(counter);
        var loops = new GraphBuilder();
        var sum = loops.Add<GraphNodeTimeDelta>()["DT"];
        // Makes a chain of 500 additions that has to be worked out for the condition of the loop.
        // One pass is thus costly, and a limit that counted passes alone would let the frame run
        // on.
        for (var i = 0; i < 500; i++)
            sum = loops.Add<GraphNodeMathAddFloat>(("INA", sum), ("INB", 1f))["OUTA"];
        foreach (var (name, condition) in ((string, object)[])[("Slow", sum), ("Loop", true)])
        {
            var loop = loops.Add<GraphNodeEventOnEnable>().Then(loops.Add<GraphNodeFlowWhile>(("CON", condition)));
            loop["EXL"].Then(loops.Add<GraphNodeEventBroadcast>(("EV", name)));
        }
        var slow = 0;
        EventManager.AddListener("Slow", (_, _) => slow++);
        loops.AddTo(new SceneObject("Loops"));

        Step();

        // At most 40 passes fit, some 20,000 additions, which shows that the work behind a value
        // counts towards the limit.
        Assert.InRange(slow, 1, 40);
        Assert.InRange(counter.Initialised, 1, 10_000);
        Assert.All(Errors, static line => Assert.Contains("cut short", line));
        Errors.Clear();
    }

    [Fact]
    public void Many_graphs_together_and_long_searches_cannot_hold_up_a_frame()
    {
        var (searches, loops) = (0, 0);
        // The graph uses the array that it found as the name of an event. An array's text is the
        // name of its type, so that is the name to listen for.
        EventManager.AddListener(typeof(Component[]).FullName!, (_, _) => searches++);
        EventManager.AddListener("Loop", (_, _) => loops++);
        var crowd = new SceneObject("Crowd");
        for (var i = 0; i < 300; i++)
            new SceneObject("One of many").Transform.Parent = crowd.Transform;
        // The search covers the 300 children as well, so each pass of the loop is expensive
        // although the graph has few nodes.
        var all = Graph.Add<GraphNodeGetComponents>(("INA", crowd), ("INB", "Transform"), ("INC", true));
        var search = Start().Then(Graph.Add<GraphNodeFlowWhile>(("CON", true)));
        search["EXL"].Then(Graph.Add<GraphNodeEventBroadcast>(("EV", all["OUTA"])));
        Run();
        Assert.InRange(searches, 1, 500);

        var endless = new GraphBuilder();
        var loop = endless.Add<GraphNodeEventOnEnable>().Then(endless.Add<GraphNodeFlowWhile>(("CON", true)));
        loop["EXL"].Then(endless.Add<GraphNodeEventBroadcast>(("EV", "Loop")));
        // Sixty controllers get the same endless loop. A limit for each graph alone would let
        // their work add up, so the total for the frame is checked below.
        for (var i = 0; i < 60; i++)
            endless.AddTo(new SceneObject("Loop"));
        var last = new GraphBuilder();
        // This small graph comes after all the endless ones and must still be heard in the same
        // frame.
        Listen(".");
        last.Add<GraphNodeEventUpdate>().Then(last.Add<GraphNodeEventBroadcast>(("EV", ".")));
        last.AddTo(new SceneObject("Last"));
        Step();

        Assert.Equal(".", Heard);
        Assert.InRange(loops, 10_000, 100_000);
        Assert.All(Errors, static line => Assert.Contains("cut short", line));
        Errors.Clear();
    }

    [Fact]
    public void A_long_chain_of_eases_with_many_listeners_costs_no_more_than_its_nodes()
    {
        const int length = 150;
        var last = Graph.Transition([new SceneObject("Element").Add<UIElement>()]);
        Start().Then(last);
        // Each ease takes its events from the one before and lasts long enough to be active while
        // the step is measured. With 150 listeners at the end, a walk for each would make 22,500
        // visits instead of 150.
        for (var i = 0; i < length; i++)
            last = Graph.Add<GraphNodeUIEaseAngle>(("EVI", last["EVO"]), ("D", 100f));
        for (var i = 0; i < length; i++)
            Graph.Add<GraphNodeEventBroadcastEventFlow>(("EV", last["EVO"]));
        Run(3);

        // Allocated bytes serve as the measure of work because, unlike elapsed time, they hardly
        // depend on the machine.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step();

        // A walk along the chain for each ease of each listener would take a hundred times as much.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void What_throws_once_sends_and_is_worked_out_again()
    {
        var graph = new Graph();
        var (source, receiver) = (graph.AddGraphNode(new Faulty()), graph.AddGraphNode(new Faulty()));
        // The event input is the only one that Faulty adds, so it has index 0.
        source.Events.AddConnection(receiver.InputConnectors[0]);
        graph.Initialise();

        // Each action fails once and is then repeated. A sender still marked as busy, or a value
        // marked as worked out despite the exception, would spoil the second try.
        foreach (var act in (Action[])[() => source.Events.BroadcastEvent("Go"), Work, Read])
        {
            (source.Fails, receiver.Fails) = (true, true);
            Assert.Throws<InvalidOperationException>(act);
            (source.Fails, receiver.Fails) = (false, false);
            act();
        }

        // The failed try threw before the sum was stored, so only the second one counts. The
        // exceptions went to the caller and left no fault in the graph.
        Assert.Equal(1, receiver.Heard);
        Assert.Empty(graph.Faults);

        void Work() => Assert.Equal(7, source.FindOutputConnector("WORK")!.GetValue());
        void Read() => Assert.Equal(7, source.FindOutputConnector("READ")!.GetValue());
    }

    /// <summary>
    /// Throws on demand in the three places where a node runs code of its own: on receiving an
    /// event, when working out its outputs, and when a wrapped output is read.
    /// </summary>
    [GraphNode("Test/Faulty")]
    sealed class Faulty : GraphNode, IGraphNodeEventProcessor
    {
        readonly GraphNodeOutputConnector<int> worked;

        public Faulty()
        {
            AddEventInput("EVI", "");
            (Events, worked) = (AddEventOutput("EVO", ""), AddOutput<int>("WORK", ""));
            // This output calls its function when it is read and does not pass through Process.
            Add(new GraphNodeOutputConnectorWrapper<int>(this, "READ", () => Try(7)), "", null);
        }

        public EventOutput Events { get; }

        public bool Fails { get; set; }

        public int Heard { get; private set; }

        public void ProcessEvent(in GraphEventPacket eventPacket) => Heard += Try(1);

        protected override void Process() => worked.Value = Try(7);

        int Try(int value) => Fails ? throw new InvalidOperationException() : value;
    }

    [Fact]
    public void Who_watches_a_graph_sees_its_paths_and_changes_nothing()
    {
        var timer = Graph.Add<GraphNodeTimeTimer>(("TE", 9 * Frame));
        var frames = Graph.Add<GraphNodeMathDivFloat>(("INA", timer["T"]), ("INB", Frame));
        var say = EachFrame().Then(Say(Graph.Add<GraphNodeMathRound>(("INA", frames["OUTA"]))["OUTA"]));
        // The breakpoint only writes a line when the node runs; the path is not held up.
        say.Built.Breakpoint = true;
        var loop = Start().Then(Graph.Add<GraphNodeFlowForLoop>(("SI", 1), ("EI", 2)));
        var pause = loop["EXL"].Then(Graph.Add<GraphNodeFlowYield>(("TM", loop["CI"])));
        var graph = Run().GetGraph()!;
        // Opened after the first frame, so it sees three lines although four numbers are heard.
        using var log = new HeardLog();

        for (var i = 0; i < 3; i++)
        {
            // Drawing the inspector reads the graph between steps. If that moved the timer on, the
            // numbers would skip.
            graph.OnInspectorGUI();
            Step();
        }

        Assert.Equal("1234", Heard);
        Assert.Equal(3, log.Count(line => line.Contains($"{say.Built}")));
        Assert.Equal(2, graph.ExecutionPathCount);
        // Path 1 is the loop, resting in its first pause. Nodes are compared by ID, and the path
        // also remembers the node from which it set out.
        Assert.Equal(pause.Built.ID, graph.ExecutionPathNode(1)?.ID);
        Assert.Equal("Event/OnEnable", graph.ExecutionPathInitialNode(1)?.NodePath);
        Assert.Equal((1, -1), (graph.ExecutionNodeIndex(graph.ExecutionPathNode(1)), graph.ExecutionNodeIndex(null)));
        Assert.True(graph.HasActiveDependency(graph.FindGraphNode(pause.Built.ID)!));
        Assert.False(graph.HasActiveDependency(graph.FindGraphNode(say.Built.ID)!));
        // There are only two paths, so 7 is brought down to 2, and asking for the node of a path
        // that does not exist gives null.
        graph.DebugPath = 7;
        Assert.Equal((2, null), (graph.DebugPath, graph.ExecutionPathNode(7)));
    }

    [Theory]
    [InlineData(GraphNodeTimeTimer.TimerType.Once, "23444444")]
    [InlineData(GraphNodeTimeTimer.TimerType.Loop, "23423444")]
    [InlineData(GraphNodeTimeTimer.TimerType.PingPong, "23432123")]
    public void A_timer_moves_a_frame_further_each_time_that_its_path_runs(
        GraphNodeTimeTimer.TimerType type,
        string frames
    )
    {
        // The start lies just below one frame, so the third value is 3.999, still under the end of
        // 4. The next step passes the end: Once stays there, Loop wraps to about 2 for its second
        // and last round, and PingPong turns back to 3.
        var timer = Graph.Add<GraphNodeTimeTimer>(("TT", type), ("TS", 0.999f * Frame), ("TE", 4 * Frame), ("LP", 2));
        var inFrames = Graph.Add<GraphNodeMathDivFloat>(("INA", timer["T"]), ("INB", Frame));
        EachFrame().Then(Say(Graph.Add<GraphNodeMathRound>(("INA", inFrames["OUTA"]))["OUTA"]));

        Run(8);

        Assert.Equal(frames, Heard);
    }
}
