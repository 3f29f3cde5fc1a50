/*
 * Checks that a graph keeps its meaning on the way through packs, controller data and JSON
 * documents, and that damaged data is reported without stopping it. A test builds a graph through
 * the builder, node by node or from text, may write, read or spoil it, and then looks at broadcast
 * words, positions, output values or refusals. Warnings gather in Errors, which the base class
 * wants empty at the end, so a test that expects some checks them and then clears them.
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Tests.Assets;

namespace Vaskel.Tests.Graphs;

public sealed class StoredGraphTests : GraphTest
{
    [Fact]
    public void A_graph_comes_out_of_a_pack_with_its_values_and_variables_and_names_the_objects_of_its_copy()
    {
        const string path = "Assets/Lift.prefab";
        var (template, cabin) = (Packages.Template("Lift"), Packages.Template("Cabin").Transform);
        // The cabin has to hang below the template before that is packed, or the copy would have
        // no cabin of its own for the graph to move.
        cabin.Parent = template.Transform;
        Graph.Variable("start", new Vector3(1, 2, 3));
        var start = Graph.Add<GraphNodeVariableVector3>(("VAR", "start"));
        var sum = Graph.Add<GraphNodeVector3Add>(("INA", start["VAL"]), ("INB", new Vector3(0, 0.5f, 0)));
        Start().Then(Graph.Add<GraphNodeSetTransform>(("IN", cabin), ("LP", sum["OUTA"]))).Then(Say("Angekommen ✓"));
        Graph.AddTo(template);
        var pack = new PackWriter("lifts");
        pack.Add("lifts.bundle", path, template);
        pack.Install();
        Packages.Bind("lifts");

        var lift = AssetManager.LoadAsset(path, asyncLoad: false).GetAsset<SceneObject>()!.Copy();
        Step();
        AssetManager.CleanDataFolder();

        // The variable (1, 2, 3) plus (0, 0.5, 0) gives (1, 2.5, 3) in the copy. The cabin that
        // the graph was built with stays at zero, so the reference has moved over to the copy.
        Assert.Equal(new Vector3(1, 2.5f, 3), lift.Transform.Find("Cabin")!.LocalPosition);
        Assert.Equal(Vector3.Zero, cabin.LocalPosition);
        Assert.Equal("Angekommen ✓", Heard);
    }

    [Fact]
    public void Every_kind_of_node_keeps_its_values_and_its_connections_and_can_run_with_them()
    {
        // The owner stays off and the engine is never stepped here, so a loaded graph runs through
        // the call to Execute below.
        var owner = new SceneObject("Owner") { Active = false };
        var controller = owner.Add<GraphController>();
        controller.graphData = new GraphData();
        foreach (
            var type in GraphHelper.NodeTypes.Where(static type =>
                !type.IsSubclassOf(typeof(GraphNodeUtilityRedirectBase))
            )
        )
        {
            var written = new Graph();
            var node = written.AddGraphNode(GraphHelper.CreateNode(type.Name)!);
            // ToList walks a snapshot, so the loop holds even if setting a value changes the
            // node's connectors. An input of a type without a sample keeps the value that it has.
            foreach (var input in node.InputConnectors.ToList())
                input.SetDefaultValue(SampleOf(input.GenericType, owner) ?? input.GetValue());
            node.Create();
            // Each output gets a reader, so that its connection turns up as the source of an
            // input, where Describe can see it.
            foreach (var output in node.OutputConnectors)
                ConnectReader(output, written);

            controller.graphData.ConstructDataFromNodesOnController(written.Nodes, controller, written.VariableManager);
            var loaded = controller.graphData.ConstructGraphFromData(controller);

            Assert.Equal(written.Nodes.Select(Describe), loaded.Nodes.Select(Describe));
            Assert.Distinct(node.InputConnectors.Select(static input => input.ReferenceName));
            Assert.Distinct(node.OutputConnectors.Select(static output => output.ReferenceName));
            loaded.Execute(Frame);
            // The node under test was added first, so it is at index 0. ToList is needed because
            // Select alone would read no output.
            _ = loaded.Nodes[0].OutputConnectors.Select(static output => output.GetValue()).ToList();
            loaded.Destroy();
        }
        Assert.Single(Errors, static line => line.Contains("never waits")); // the while loop, whose sample condition holds
        Assert.All(Errors, static line => Assert.Matches("never waits|can't read \"Sample\"", line));
        Errors.Clear();
    }

    [Fact]
    public void Every_kind_of_node_has_a_place_of_its_own_among_the_others()
    {
        var paths = GraphHelper.NodeTypes.Select(static type => GraphHelper.CreateNode(type.Name)!.NodePath).ToList();

        Assert.All(paths, static path => Assert.Contains('/', path));
        Assert.Distinct(paths);
    }

    [Theory]
    [InlineData("a foreign class", "is no kind of node")]
    [InlineData("a cycle of values", "feeds itself")]
    [InlineData("a cycle of events", "feeds itself")]
    [InlineData("a loop", "never waits")]
    [InlineData("a lost node", "there is no way")]
    public void A_graph_that_makes_no_sense_logs_one_line_and_the_rest_of_it_runs(string flaw, string line)
    {
        // The parts that the flaws damage: sum and relay can be fed with their own output, idle
        // can lead back to choice or to nowhere, and send can lose its class. The path that says a
        // dot has no link to them.
        var sum = Graph.Add<GraphNodeMathAddInt>();
        var choice = EachFrame().Then(Graph.Add<GraphNodeFlowSwitchInt>(("SWT", sum["OUTA"])));
        var idle = choice["DEF"].Then(Graph.Add<GraphNodeEventBroadcast>());
        var send = EachFrame().Then(Graph.Add<GraphNodeUITransitionEventSend>(("OEV", UITransitionEvent.OnShow)));
        var relay = Graph.Add<GraphNodeUIEaseScale>(("EVC", 1), ("EV1", new GraphNodeConnector.EaseEvent("Update", 0)));
        var transition = EachFrame().Then(Graph.Transition([new SceneObject("Element").Add<UIElement>()]));
        relay.Set("EVI", transition["EVO"]);
        EachFrame().Then(Say("."));
        // The owner is off while its data is spoiled, so the graph first starts with the flaw
        // already in it.
        var owner = new SceneObject("Owner") { Active = false };
        var data = Graph.AddTo(owner).graphData!;
        // Node IDs count from 1 and nodeData from 0, hence the minus one. No node has the ID 99,
        // so that connection leads nowhere.
        Action spoil = flaw switch
        {
            "a foreign class" => () => data.nodeData[send.Built.ID - 1].t = typeof(Foreign).FullName!,
            "a cycle of values" => () => Connect(sum, "OUTA", sum.Built.ID, "INA"),
            "a cycle of events" => () => Connect(relay, "EVO", relay.Built.ID, "EVI"),
            "a loop" => () => Connect(idle, "EX", choice.Built.ID, "EX"),
            _ => () => Connect(idle, "EX", 99, "EX"),
        };

        spoil();
        owner.Active = true;
        Step(3);

        // Three frames give three dots, so the healthy path ran in each of them, while the flaw
        // was logged only once.
        Assert.Equal("...", Heard);
        Assert.Contains(line, Assert.Single(Errors));
        Errors.Clear();

        void Connect(GraphBuilder.Node from, string output, int to, string input) =>
            data.nodeConnectionData.Add(
                new()
                {
                    oID = from.Built.ID,
                    oC = output,
                    iID = to,
                    iC = input,
                }
            );
    }

    [Fact]
    public void Damaged_values_never_stop_a_graph_from_being_built_and_run()
    {
        var element = new SceneObject("Element").Add<UIElement>();
        Graph.Ease<GraphNodeUIEaseScale>(
            Start().Then(Graph.Transition([element, element])),
            Vector3.Zero,
            Vector3.One,
            1
        );
        EachFrame().Then(Graph.Add<GraphNodeFlowSequence>()).Then(Graph.Add<GraphNodeEventBroadcast>(("EV", "Word")));
        var controller = Graph.AddTo(new SceneObject("Owner") { Active = false });
        string[] types =
        [
            typeof(Foreign).FullName!,
            "System.String[]",
            "UIElement[]",
            "System.Numerics.Vector4",
            "[]",
            "Int32",
        ];

        // One entry at a time is damaged, with 7 types times 5 numbers, and put back before the
        // next. Append takes the entry's own type before the loop overwrites it, so the last round
        // joins the right type with these numbers.
        foreach (var entry in controller.defaultValueStreamAccessor)
        {
            var sound = (entry.valueType, entry.value);
            foreach (var type in types.Append(entry.valueType))
            {
                foreach (var value in (int[])[-1, 3, 4000, int.MaxValue, int.MinValue])
                {
                    (entry.valueType, entry.value) = (type, value);
                    // Nothing is asserted about the result: an exception while building or running
                    // is what would fail the test.
                    controller.graphData!.ConstructGraphFromData(controller).Execute(Frame);
                }
            }
            (entry.valueType, entry.value) = sound;
        }

        Assert.All(Errors, static line => Assert.StartsWith("[GRAPH]", line));
        Errors.Clear();
    }

    [Fact]
    public void A_graph_survives_being_written_as_a_document_with_its_objects_and_variables()
    {
        var (graph, cabin) = (new Graph(), new SceneObject("Cabin"));
        var start = Add<GraphNodeVariableVector3>(("VAR", "start"), ("VAL", new Vector3(1, 2.5f, -3)));
        var sum = Add<GraphNodeVector3Add>(("INB", new Vector3(0, 0.5f, 0)));
        var move = Add<GraphNodeSetTransform>(("IN", cabin.Transform));
        start.OutputConnectors[0].AddConnection(sum.FindInputConnector("INA")!);
        sum.OutputConnectors[0].AddConnection(move.FindInputConnector("LP")!);
        // Writing and reading share this list, which carries the engine objects that the text
        // refers to. The copy therefore moves the very same cabin.
        var objects = new List<EngineObject?>();

        var json = GraphJSON.ConstructJSONFromGraph(graph, objects);
        var copy = GraphJSON.ConstructGraphFromJSON(json, objects)!;
        copy.Initialise();
        copy.Execute(Frame);

        Assert.Equal(new Vector3(1, 3, -3), cabin.Transform.LocalPosition);
        // Without its source, INA falls back to zero, so only the 0.5 of INB is left in the
        // position.
        copy.RemoveGraphNode(start.ID);
        copy.Initialise();
        copy.Execute(Frame);
        Assert.Equal(new Vector3(0, 0.5f, 0), cabin.Transform.LocalPosition);

        T Add<T>(params (string Name, object Value)[] inputs)
            where T : GraphNode, new()
        {
            var node = graph.AddGraphNode(new T());
            foreach (var (name, value) in inputs)
                Assert.True(node.FindInputConnector(name)!.SetDefaultValue(value));
            node.Create();
            return node;
        }
    }

    /// <summary>
    /// Only the first text is broken JSON. The others parse, but hold null where a document, a
    /// list, an entry or a name is needed.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("""{ "nodes": null }""")]
    [InlineData("""{ "nodes": [null] }""")]
    [InlineData("""{ "nodes": [{ "id": 1, "t": "GraphNodeMathSin", "d": [null] }] }""")]
    [InlineData("""{ "variables": [{ "n": null, "v": 1 }] }""")]
    public void A_broken_document_gives_no_graph_and_one_line(string json)
    {
        Assert.Null(GraphJSON.ConstructGraphFromJSON(json));
        Assert.Contains("can't be read", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void A_graph_can_be_read_from_a_document()
    {
        // Covers what the format allows: a class name with or without its namespace, a number
        // written plainly or as text, and a connection to a node that comes later in the list.
        var graph = GraphJSON.ConstructGraphFromJSON(
            """
            { "variables": [{ "n": "factor", "v": 2 }],
              "nodes": [
                { "id": 7, "t": "GraphNodeVariableFloat", "d": [{ "iC": "VAR", "v": "factor" }], "c": [{ "oC": "VAL", "tID": 3, "tC": "INB" }] },
                { "id": 3, "t": "Ulvar.GraphNodeVector2Multiply", "d": [{ "iC": "INA", "v": "1.5, -2" }] },
                { "id": 4, "t": "GraphNodeMathAddFloat", "d": [{ "iC": "INA", "v": 2.5 }, { "iC": "INB", "v": "1" }] },
                { "id": 5, "t": "GraphNodeUITransitionDataProviderElementArray", "d": [{ "iC": "ELA", "v": "" }] } ] }
            """
        )!;
        var added = graph.AddGraphNode(new GraphNodeMathAddFloat());
        graph.Initialise();

        // The variable gives 2 through node 7, so (1.5, -2) becomes (3, -4).
        Assert.Equal(new Vector2(3, -4), graph.FindGraphNode(3)!.OutputConnectors[0].GetValue());
        Assert.Equal(3.5f, graph.FindGraphNode(4)!.OutputConnectors[0].GetValue());
        Assert.Equal(Array.Empty<UIElement>(), graph.FindGraphNode(5)!.FindInputConnector("ELA")!.GetValue());
        // A new node gets the highest ID plus one, 7 + 1. Counting the four nodes instead would
        // give 5, which is taken.
        Assert.Equal(8, added.ID);
    }

    [Fact]
    public void A_listener_that_is_taken_out_hears_nothing_any_more()
    {
        Start().Then(Say("."));
        var listener = Graph.On("Again", restart: true);
        var graph = Run().GetGraph()!;
        var timeless = graph.Nodes[0];

        graph.RemoveGraphNode(listener.Built.ID);
        graph.Initialise();
        // Run gave the first dot, and this call starts the path by hand for the second. A third
        // would mean that the event still had an effect.
        timeless.OnControllerEnabled();
        EventManager.BroadcastEvent("Again");
        Step();

        Assert.Equal("..", Heard);
    }

    [Fact]
    public void The_builder_refuses_what_the_game_would_pass_over()
    {
        var vector = Graph.Add<GraphNodeMakeVector3>();

        // In turn: an output that doesn't exist, an input that doesn't exist, text for a number,
        // and a vector for a condition.
        Assert.Throws<ArgumentException>(() => vector["Nothing"]);
        Assert.Throws<ArgumentException>(() => vector.Set("W", 1f));
        Assert.Throws<ArgumentException>(() => vector.Set("X", "one"));
        Assert.Throws<ArgumentException>(() => Graph.Add<GraphNodeFlowBranch>(("CON", vector["OUT"])));
    }

    [Theory]
    [InlineData("UITextBlock", "Width", true)]
    [InlineData("Light", "Intensity", true)]
    [InlineData("UIElement", "FillAmount", true)] // an image has it
    [InlineData("UITextBlock", "Hight", false)]
    [InlineData("UITxtBlock", "Width", false)]
    [InlineData("UITextBlock", "Text", false)] // which is no number
    [InlineData("ProfileManager", "cardsVersion", false)]
    public void The_builder_refuses_to_read_what_is_not_there(string component, string member, bool isThere)
    {
        Graph.Add<GraphNodeGetFloat>(("INB", component), ("INC", member));

        // No refusal gives null, and null != true holds, so it counts as readable. So does a
        // refusal for another reason.
        Assert.Equal(isThere, Refusal()?.Contains("can't read") != true);
    }

    [Fact]
    public void The_builder_refuses_a_second_sender_with_the_same_number()
    {
        // The receiver and both senders share the ID 1, so it would be open whether 3 or 4
        // arrives.
        var receiver = Graph.Add<GraphNodeUtilityRedirectInInt>(("ID", 1));
        Say(receiver["OUT"]);
        foreach (var value in (int[])[3, 4])
            Graph.Add<GraphNodeUtilityRedirectOutInt>(
                ("ID", 1),
                ("IN", Graph.Add<GraphNodeMathAddInt>(("INA", value))["OUTA"])
            );

        Assert.Contains("another sender", Refusal());
    }

    /// <summary>None if the builder takes the graph.</summary>
    string? Refusal()
    {
        var refusal = Record.Exception(() => Graph.AddTo(new SceneObject("Owner")))?.Message;
        // What was logged on the way would otherwise fail the test when the base class disposes.
        Errors.Clear();
        return refusal;
    }

    /// <summary>
    /// Compares exact types, so a base class or subclass of a listed type finds no sample. An enum
    /// gives its last value. Null tells the caller to keep what the input already has.
    /// </summary>
    static object? SampleOf(Type type, SceneObject owner) =>
        (
            (object[])
                [
                    3,
                    0.75f,
                    true,
                    "Sample",
                    new Vector2(1, 2),
                    new Vector3(1, 2, 3),
                    new Vector4(1, 2, 3, 4),
                    new Colour(1, 0.5f, 0),
                    Quaternion.Identity,
                    owner,
                    owner.Transform,
                ]
        ).FirstOrDefault(sample => sample.GetType() == type)
        ?? (type.IsEnum ? Enum.GetValues(type).Cast<object>().Last() : null);

    /// <summary>
    /// Picks the reader by what flows out: execution, events or a value. Values go into a string
    /// input, which relies on their being convertible to text. The reader joins the same graph and
    /// so is written and loaded with the node.
    /// </summary>
    static void ConnectReader(GraphNodeOutputConnectorBase output, Graph graph)
    {
        var (reader, input) =
            output.IsExecutionFlow ? (new GraphNodeFlowBranch(), "EX")
            : output.IsEventFlow ? (new GraphNodeEventEventFlow(), "EVF")
            : ((GraphNode)new GraphNodeGeneralBindString(), "IN");
        Assert.True(output.AddConnection(graph.AddGraphNode(reader).FindInputConnector(input)!));
    }

    /// <summary>
    /// A connected input is described by its first source and any other by its value, so a lost
    /// connection shows up in the text as well as a changed value.
    /// </summary>
    static string Describe(GraphNode node) =>
        string.Join(
            "; ",
            node.InputConnectors.Select(static input =>
                $"{input} = {(input.Sources is [var source, ..] ? source : input.GetValue())}"
            )
        );

    sealed class Foreign
    {
        /// <summary>
        /// Two tests write the name of this class into graph data. The constructor runs only if a
        /// graph goes on to make the object.
        /// </summary>
        public Foreign() => Assert.Fail("A graph has made an object that is no node");
    }
}
