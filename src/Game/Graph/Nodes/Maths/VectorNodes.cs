/*
 * Declares the vector nodes for two, three and four components on top of shared generic bases. Of
 * turns an operand into a Vector4, the calculation is done there, and To turns the outcome into
 * the node's own type, so each operation is written once. In the pair class a float operand is
 * first spread over all four components, which lets the same code combine a vector with a vector
 * or with a number. Only the cross product works on its own type directly.
 */
using static Ulvar.Components;

namespace Ulvar;

/// <summary>Combines a vector with another, or with a number, component by component.</summary>
public abstract class GraphNodeVectorPair<T, TOther>(Func<Vector4, Vector4, Vector4> combine)
    : GraphNodeMathDualInput<T, TOther, T>(
        (a, b) => To<T>(combine(Of(a), b is float number ? new Vector4(number) : Of(b)))
    );

/// <summary>Multiplies a vector by another, or by a number, and adds a third.</summary>
public abstract class GraphNodeVectorProductSum<T, TFactor> : GraphNodeVectorPair<T, TFactor>
{
    /// <summary>
    /// Added after the base constructor's two inputs, so it comes third.
    /// </summary>
    readonly GraphNodeInputConnector<T> addend;

    protected GraphNodeVectorProductSum()
        : base(Vector4.Multiply) => addend = AddInput<T>("INC", "Value 3");

    /// <summary>
    /// The base gives the product and the sum is formed afterwards: (1, 2) times 3 plus (4, 5) is
    /// (7, 11).
    /// </summary>
    protected override T Calculate() => To<T>(Of(base.Calculate()) + Of(addend.Value));
}

/// <summary>
/// Sums the products of all four components, so the result for shorter vectors relies on Of leaving
/// 0 in the components that they lack.
/// </summary>
public abstract class GraphNodeVectorDot<T>()
    : GraphNodeMathDualInput<T, T, float>((a, b) => Vector4.Dot(Of(a), Of(b)));

/// <summary>
/// Like the dot product, this measures all four components, so any that T lacks must be 0. (3, 4)
/// gives 5.
/// </summary>
public abstract class GraphNodeVectorMagnitude<T>() : GraphNodeMathSingleInput<T, float>(a => Of(a).Length());

/// <summary>Gives zero for a vector that is too short to have a direction.</summary>
public abstract class GraphNodeVectorNormalise<T>()
    : GraphNodeMathSingleInput<T, T>(a =>
        To<T>(Of(a).Length() is > 0.00001f and var length ? Of(a) / length : Vector4.Zero)
    );

[GraphNode("Math/Vector/Vector2/Add")]
public sealed class GraphNodeVector2Add() : GraphNodeVectorPair<Vector2, Vector2>(Vector4.Add);

[GraphNode("Math/Vector/Vector3/Add")]
public sealed class GraphNodeVector3Add() : GraphNodeVectorPair<Vector3, Vector3>(Vector4.Add);

[GraphNode("Math/Vector/Vector4/Add")]
public sealed class GraphNodeVector4Add() : GraphNodeVectorPair<Vector4, Vector4>(Vector4.Add);

/// <summary>
/// The first input minus the second; swapping them reverses the direction.
/// </summary>
[GraphNode("Math/Vector/Vector2/Sub")]
public sealed class GraphNodeVector2Subtract() : GraphNodeVectorPair<Vector2, Vector2>(Vector4.Subtract);

[GraphNode("Math/Vector/Vector3/Sub")]
public sealed class GraphNodeVector3Subtract() : GraphNodeVectorPair<Vector3, Vector3>(Vector4.Subtract);

[GraphNode("Math/Vector/Vector4/Sub")]
public sealed class GraphNodeVector4Subtract() : GraphNodeVectorPair<Vector4, Vector4>(Vector4.Subtract);

/// <summary>
/// Scale takes a second vector and multiplies matching components, so (2, 3) and (4, 5) give (8,
/// 15). Mul below takes a single number instead.
/// </summary>
[GraphNode("Math/Vector/Vector2/Scale")]
public sealed class GraphNodeVector2Scale() : GraphNodeVectorPair<Vector2, Vector2>(Vector4.Multiply);

[GraphNode("Math/Vector/Vector3/Scale")]
public sealed class GraphNodeVector3Scale() : GraphNodeVectorPair<Vector3, Vector3>(Vector4.Multiply);

[GraphNode("Math/Vector/Vector4/Scale")]
public sealed class GraphNodeVector4Scale() : GraphNodeVectorPair<Vector4, Vector4>(Vector4.Multiply);

[GraphNode("Math/Vector/Vector2/Mul")]
public sealed class GraphNodeVector2Multiply() : GraphNodeVectorPair<Vector2, float>(Vector4.Multiply);

[GraphNode("Math/Vector/Vector3/Mul")]
public sealed class GraphNodeVector3Multiply() : GraphNodeVectorPair<Vector3, float>(Vector4.Multiply);

/// <summary>
/// The number multiplies w as well as x, y and z.
/// </summary>
[GraphNode("Math/Vector/Vector4/Mul")]
public sealed class GraphNodeVector4Multiply() : GraphNodeVectorPair<Vector4, float>(Vector4.Multiply);

/// <summary>
/// A divisor of 0 throws nothing: the components become infinite, or NaN where they were 0.
/// </summary>
[GraphNode("Math/Vector/Vector2/Div")]
public sealed class GraphNodeVector2Divide() : GraphNodeVectorPair<Vector2, float>(Vector4.Divide);

[GraphNode("Math/Vector/Vector3/Div")]
public sealed class GraphNodeVector3Divide() : GraphNodeVectorPair<Vector3, float>(Vector4.Divide);

[GraphNode("Math/Vector/Vector4/Div")]
public sealed class GraphNodeVector4Divide() : GraphNodeVectorPair<Vector4, float>(Vector4.Divide);

/// <summary>
/// The MulAdd nodes take a number as factor, the ScaleAdd nodes a vector.
/// </summary>
[GraphNode("Math/Vector/Vector2/MulAdd")]
public sealed class GraphNodeVector2MAdd : GraphNodeVectorProductSum<Vector2, float>;

[GraphNode("Math/Vector/Vector3/MulAdd")]
public sealed class GraphNodeVector3MAdd : GraphNodeVectorProductSum<Vector3, float>;

[GraphNode("Math/Vector/Vector4/MulAdd")]
public sealed class GraphNodeVector4MAdd : GraphNodeVectorProductSum<Vector4, float>;

/// <summary>
/// Multiplies component by component before adding: (1, 2), (3, 4) and (5, 6) give (8, 14).
/// </summary>
[GraphNode("Math/Vector/Vector2/ScaleAdd")]
public sealed class GraphNodeVector2SAdd : GraphNodeVectorProductSum<Vector2, Vector2>;

[GraphNode("Math/Vector/Vector3/ScaleAdd")]
public sealed class GraphNodeVector3SAdd : GraphNodeVectorProductSum<Vector3, Vector3>;

[GraphNode("Math/Vector/Vector4/ScaleAdd")]
public sealed class GraphNodeVector4SAdd : GraphNodeVectorProductSum<Vector4, Vector4>;

[GraphNode("Math/Vector/Vector2/Dot")]
public sealed class GraphNodeVector2Dot : GraphNodeVectorDot<Vector2>;

[GraphNode("Math/Vector/Vector3/Dot")]
public sealed class GraphNodeVector3Dot : GraphNodeVectorDot<Vector3>;

[GraphNode("Math/Vector/Vector4/Dot")]
public sealed class GraphNodeVector4Dot : GraphNodeVectorDot<Vector4>;

[GraphNode("Math/Vector/Vector2/Magnitude")]
public sealed class GraphNodeVector2Magnitude : GraphNodeVectorMagnitude<Vector2>;

[GraphNode("Math/Vector/Vector3/Magnitude")]
public sealed class GraphNodeVector3Magnitude : GraphNodeVectorMagnitude<Vector3>;

/// <summary>
/// Here w counts towards the length: (1, 1, 1, 1) gives 2.
/// </summary>
[GraphNode("Math/Vector/Vector4/Magnitude")]
public sealed class GraphNodeVector4Magnitude : GraphNodeVectorMagnitude<Vector4>;

/// <summary>
/// (3, 4) has length 5 and gives (0.6, 0.8). A length of 0.00001 or less gives zero, which avoids a
/// division by 0, and so does a NaN length, since it fails the test.
/// </summary>
[GraphNode("Math/Vector/Vector2/Normalise")]
public sealed class GraphNodeVector2Normalise : GraphNodeVectorNormalise<Vector2>;

[GraphNode("Math/Vector/Vector3/Normalise")]
public sealed class GraphNodeVector3Normalise : GraphNodeVectorNormalise<Vector3>;

/// <summary>
/// Divides by the length over all four components, so x, y and z alone have length 1 only if w is
/// 0.
/// </summary>
[GraphNode("Math/Vector/Vector4/Normalise")]
public sealed class GraphNodeVector4Normalise : GraphNodeVectorNormalise<Vector4>;

/// <summary>
/// The order matters, since swapping the inputs negates the result: (1, 0, 0) and (0, 1, 0) give
/// (0, 0, 1). Parallel vectors give zero, apart from rounding.
/// </summary>
[GraphNode("Math/Vector/Vector3/Cross")]
public sealed class GraphNodeVector3Cross() : GraphNodeMathBinary<Vector3>(Vector3.Cross);
