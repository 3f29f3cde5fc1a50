/*
 * Works out single value nodes from tables of inputs and expected results. Node creates one from
 * its class name without the GraphNode prefix, fills its inputs in order and initialises it. A
 * test then reads the first output, or connects it to an input of another type and reads that.
 */
using Ulvar;

namespace Vaskel.Tests.Graphs;

public sealed class ValueNodeTests
{
    /// <summary>
    /// The rows cover the edges: division by zero gives 0, int.MinValue wraps, a half rounds to
    /// even, a lower bound of 8 wins over an upper bound of 2, and a lerp stops at its end. The
    /// cubic ease at time 1 of 2 has gone 1/8 of the way from 10 to 18, hence 11, and a duration of
    /// zero gives the end value.
    /// </summary>
    public static TheoryData<string, object[], object> Results =>
        new()
        {
            { "MathDivInt", [7, 0], 0 },
            { "MathDivInt", [-7, 2], -3 },
            { "MathDivInt", [int.MinValue, -1], int.MinValue },
            { "MathAbsInt", [int.MinValue], int.MinValue },
            { "MathRound", [2.5f], 2f },
            { "MathSignFloat", [0f], 1f },
            { "MathClampInt", [5, 8, 2], 8 },
            { "MathLerpVector2", [new Vector2(1, 2), new Vector2(3, 6), 1.5f], new Vector2(3, 6) },
            { "MathEaseFloat", [EasingFunctions.EaseType.CubicEaseIn, 2f, 1f, 10f, 18f], 11f },
            { "MathEaseFloat", [EasingFunctions.EaseType.CubicEaseIn, 0f, 0f, 10f, 18f], 18f },
            { "Vector2Divide", [new Vector2(3, 4), 2f], new Vector2(1.5f, 2) },
            { "Vector2Normalise", [new Vector2(0, 1e-7f)], Vector2.Zero },
            { "Vector3MAdd", [new Vector3(1, 2, 3), 2f, Vector3.One], new Vector3(3, 5, 7) },
            { "Vector3SAdd", [new Vector3(1, 2, 3), new Vector3(3, 2, 1), Vector3.One], new Vector3(4, 5, 4) },
            { "MakeColor", [2f, 0.5f, 0f, 1f], new Colour(2, 0.5f, 0) },
        };

    /// <summary>
    /// Text that is no number and a float too large for an int both read as 0. A Vector3 loses its
    /// last component as a Vector2.
    /// </summary>
    public static TheoryData<string, object, string, object> Conversions =>
        new()
        {
            { "Float", 2.5f, "String", "2.5" },
            { "String", "12", "Int", 12 },
            { "String", "twelve", "Int", 0 },
            { "Float", 1e20f, "Int", 0 },
            { "Int", 3, "Bool", true },
            { "Vector3", new Vector3(1, 2, 3), "Vector2", new Vector2(1, 2) },
            { "Colour", new Colour(1, 0.5f, 0), "Vector4", new Vector4(1, 0.5f, 0, 1) },
        };

    [Theory, MemberData(nameof(Results), DisableDiscoveryEnumeration = true)]
    public void A_node_works_out_its_result(string kind, object[] inputs, object result) =>
        Assert.Equal(result, Node(kind, inputs).OutputConnectors[0].GetValue());

    [Theory, MemberData(nameof(Conversions), DisableDiscoveryEnumeration = true)]
    public void An_input_reads_an_output_of_another_type(string from, object value, string to, object read)
    {
        var input = Node($"GeneralBind{to}").InputConnectors[0];

        Assert.True(Node($"GeneralBind{from}", value).OutputConnectors[0].AddConnection(input));
        Assert.Equal(read, input.GetValue());
    }

    [Fact]
    public void A_name_reads_a_listed_property_and_never_calls_a_method()
    {
        using var engine = new Engine();
        var owner = new SceneObject("Owner");
        owner.Transform.LocalScale = new Vector3(1, 2, 3);
        owner.Add<Light>().Intensity = 3;

        Assert.Equal(
            new Vector3(1, 2, 3),
            Node("GetVector3", owner, "Transform", "LocalScale").OutputConnectors[0].GetValue()
        );
        // The name of the getter reads the property too, while an ordinary method such as ToString
        // gives null.
        Assert.Equal(3f, Node("GetFloat", owner, "Light", "get_Intensity").OutputConnectors[0].GetValue());
        Assert.Null(Node("GetString", owner, "Transform", "ToString").OutputConnectors[0].GetValue());
    }

    static GraphNode Node(string kind, params object[] inputs)
    {
        var node = new Graph().AddGraphNode(GraphHelper.CreateNode($"GraphNode{kind}")!);
        // Zip ends with the shorter side, so inputs without a given value keep their default. A
        // refused value fails here, before any result is read.
        foreach (var (input, value) in node.InputConnectors.Zip(inputs))
            Assert.True(input.SetDefaultValue(value));
        node.Initialise();
        return node;
    }
}
