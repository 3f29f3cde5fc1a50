/*
 * Assembles a vector, quaternion or colour from separate float inputs. The string of letters given
 * to the constructor sets both the number of inputs and their order, and Components turns the
 * collected floats into T.
 */
namespace Ulvar;

/// <summary>Builds a value from its parts, unchanged.</summary>
public abstract class GraphNodeMake<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<float>[] parts;

    /// <param name="letters">One letter for each part's name.</param>
    protected GraphNodeMake(string letters)
        : base("OUT", GraphHelper.FriendlyName(typeof(T)), "New Value") =>
        parts = [
            .. letters.Select(letter => AddInput<float>($"{letter}", $"{letter}", $"{char.ToLowerInvariant(letter)}")),
        ];

    protected override T Calculate()
    {
        // Goes through a Vector4 for all types, so there can be at most four letters. For "XY"
        // with inputs 1 and 2 it becomes (1, 2, 0, 0), and the conversion drops the last two.
        var value = Vector4.Zero;
        for (var i = 0; i < parts.Length; i++)
            value[i] = parts[i].Value;
        return Components.To<T>(value);
    }
}

[GraphNode("Make/Vector2")]
public sealed class GraphNodeMakeVector2() : GraphNodeMake<Vector2>("XY");

[GraphNode("Make/Vector3")]
public sealed class GraphNodeMakeVector3() : GraphNodeMake<Vector3>("XYZ");

[GraphNode("Make/Vector4")]
public sealed class GraphNodeMakeVector4() : GraphNodeMake<Vector4>("XYZW");

[GraphNode("Make/Quaternion")]
public sealed class GraphNodeMakeQuaternion() : GraphNodeMake<Quaternion>("XYZW");

[GraphNode("Make/Color")]
public sealed class GraphNodeMakeColor() : GraphNodeMake<Colour>("RGBA");
