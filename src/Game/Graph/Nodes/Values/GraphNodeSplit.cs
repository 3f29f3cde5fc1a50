namespace Ulvar;

/// <summary>Takes a value apart.</summary>
public abstract class GraphNodeSplit<T> : GraphNode
{
    readonly GraphNodeInputConnector<T> whole;
    Action<T>? setParts;

    /// <param name="letters">One names each of the floats that the value is made of.</param>
    protected GraphNodeSplit(string letters = "")
    {
        whole = AddInput<T>("IN");
        foreach (var (i, letter) in letters.Index())
            AddPart($"{letter}", value => Components.Of(value)[i]);
    }

    protected void AddPart<TPart>(string referenceName, Func<T, TPart> part)
    {
        var output = AddOutput<TPart>(referenceName);
        setParts += value => output.Value = part(value);
    }

    protected override void Process() => setParts?.Invoke(whole.Value);
}

public sealed class GraphNodeSplitVector2() : GraphNodeSplit<Vector2>("XY");

public sealed class GraphNodeSplitVector3() : GraphNodeSplit<Vector3>("XYZ");

public sealed class GraphNodeSplitVector4() : GraphNodeSplit<Vector4>("XYZW");

public sealed class GraphNodeSplitColor() : GraphNodeSplit<Colour>("RGBA");

public sealed class GraphNodeSplitQuaternion : GraphNodeSplit<Quaternion>
{
    public GraphNodeSplitQuaternion()
        : base("XYZW") => AddPart("EU", rotation => rotation.ToEulerAngles());
}

public sealed class GraphNodeSplitTouch : GraphNodeSplit<Touch>
{
    public GraphNodeSplitTouch()
    {
        AddPart("TFI", touch => touch.FingerId);
        AddPart("TPH", touch => touch.Phase);
        AddPart("TPO", touch => new Vector3(touch.Position, 0));
        AddPart("TDP", touch => new Vector3(touch.DeltaPosition, 0));
        AddPart("TDT", touch => touch.DeltaTime);
    }
}

public sealed class GraphNodeSplitContactPoint : GraphNodeSplit<ContactPoint>
{
    public GraphNodeSplitContactPoint()
    {
        AddPart("NOR", contact => contact.Normal);
        AddPart("OCO", contact => contact.OtherCollider);
        AddPart("POC", contact => contact.Point);
        AddPart("SEP", contact => contact.Separation);
        AddPart("TCO", contact => contact.ThisCollider);
    }
}
