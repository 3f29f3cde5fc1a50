namespace Ulvar;

/// <summary>Puts a value together from its parts, as they are.</summary>
public abstract class GraphNodeMake<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<float>[] parts;

    /// <param name="letters">One names each part.</param>
    protected GraphNodeMake(string letters)
        : base("OUT") => parts = [.. letters.Select(letter => AddInput<float>($"{letter}"))];

    protected override T Calculate()
    {
        var value = Vector4.Zero;
        for (var i = 0; i < parts.Length; i++)
            value[i] = parts[i].Value;
        return Components.To<T>(value);
    }
}

public sealed class GraphNodeMakeVector2() : GraphNodeMake<Vector2>("XY");

public sealed class GraphNodeMakeVector3() : GraphNodeMake<Vector3>("XYZ");

public sealed class GraphNodeMakeVector4() : GraphNodeMake<Vector4>("XYZW");

public sealed class GraphNodeMakeQuaternion() : GraphNodeMake<Quaternion>("XYZW");

public sealed class GraphNodeMakeColor() : GraphNodeMake<Colour>("RGBA");
