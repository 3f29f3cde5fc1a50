/*
 * Takes a value apart into one output for each part. Types made of floats pass their letters to
 * the constructor, which adds an output for each letter; other types call AddPart themselves with
 * a function for each part. All the parts are chained in one delegate, which Process calls with
 * the input value, so they are updated together.
 */
namespace Ulvar;

/// <summary>Splits a value into its parts.</summary>
public abstract class GraphNodeSplit<T> : GraphNode
{
    readonly GraphNodeInputConnector<T> whole;
    /// <summary>
    /// One delegate that grows with each AddPart and runs the setters in that order. It stays null
    /// if a node adds no parts.
    /// </summary>
    Action<T>? setParts;

    /// <param name="letters">One letter for the name of each float in the value.</param>
    protected GraphNodeSplit(string letters = "")
    {
        var type = GraphHelper.FriendlyName(typeof(T));
        whole = AddInput<T>("IN", type, "Value to Split");
        // The position of a letter is the index of its float, so their order must match
        // Components.Of: in "XYZW", Z has index 2 and reads the third float. Each setter captures
        // its own i.
        foreach (var (i, letter) in letters.Index())
            AddPart(
                $"{letter}",
                $"{letter}",
                value => Components.Of(value)[i],
                $"{type}.{char.ToLowerInvariant(letter)}"
            );
    }

    protected void AddPart<TPart>(string referenceName, string displayName, Func<T, TPart> part, string? toolTip = null)
    {
        var output = AddOutput<TPart>(referenceName, displayName, toolTip);
        // The output is captured here, so no field or list of outputs is needed to find it again.
        setParts += value => output.Value = part(value);
    }

    protected override void Process() => setParts?.Invoke(whole.Value);
}

[GraphNode("Split/Vector2")]
public sealed class GraphNodeSplitVector2() : GraphNodeSplit<Vector2>("XY");

[GraphNode("Split/Vector3")]
public sealed class GraphNodeSplitVector3() : GraphNodeSplit<Vector3>("XYZ");

[GraphNode("Split/Vector4")]
public sealed class GraphNodeSplitVector4() : GraphNodeSplit<Vector4>("XYZW");

[GraphNode("Split/Color")]
public sealed class GraphNodeSplitColor() : GraphNodeSplit<Colour>("RGBA");

[GraphNode("Split/Quaternion")]
public sealed class GraphNodeSplitQuaternion : GraphNodeSplit<Quaternion>
{
    /// <summary>
    /// The base constructor has already added the four float outputs, so the angles come as a
    /// fifth, computed from the whole rotation.
    /// </summary>
    public GraphNodeSplitQuaternion()
        : base("XYZW") => AddPart("EU", "Euler Angles", rotation => rotation.ToEulerAngles());
}

[GraphNode("Split/Touch")]
public sealed class GraphNodeSplitTouch : GraphNodeSplit<Touch>
{
    /// <summary>
    /// The base gets no letters here, as Components.Of knows no floats in a Touch and would give
    /// zeros.
    /// </summary>
    public GraphNodeSplitTouch()
    {
        AddPart("TFI", "Finger ID", touch => touch.FingerId);
        AddPart("TPH", "Phase", touch => touch.Phase);
        // Touch positions have two dimensions and are widened with a zero: (120, 40) leaves as
        // (120, 40, 0).
        AddPart("TPO", "Position", touch => new Vector3(touch.Position, 0));
        AddPart("TDP", "Delta Position", touch => new Vector3(touch.DeltaPosition, 0));
        AddPart("TDT", "Delta Time", touch => touch.DeltaTime);
    }
}

[GraphNode("Split/ContactPoint")]
public sealed class GraphNodeSplitContactPoint : GraphNodeSplit<ContactPoint>
{
    public GraphNodeSplitContactPoint()
    {
        AddPart("NOR", "Normal", contact => contact.Normal, "Normal of the Contact Point");
        AddPart("OCO", "Other Collider", contact => contact.OtherCollider);
        AddPart("POC", "Point Of Contact", contact => contact.Point);
        AddPart(
            "SEP",
            "Separation",
            contact => contact.Separation,
            "The Distance Between The colliders at the Contact Point"
        );
        AddPart("TCO", "This Collider", contact => contact.ThisCollider);
    }
}
