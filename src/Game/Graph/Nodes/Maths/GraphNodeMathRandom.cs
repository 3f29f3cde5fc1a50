/*
 * Draws random values between two inputs with the shared generator behind the static import.
 * Calculate passes the current bounds to the draw function that each sealed class supplies.
 */
using static Vaskel.GlobalRandom;

namespace Ulvar;

/// <summary>A random value between two others; a new one each time that the node is initialised.</summary>
public abstract class GraphNodeMathRandom<T> : GraphNodeMath<T>
{
    readonly Func<T, T, T> draw;
    readonly GraphNodeInputConnector<T> min,
        max;

    protected GraphNodeMathRandom(T usualMin, T usualMax, Func<T, T, T> draw) =>
        (this.draw, min, max) = (
            draw,
            AddInput("MIN", "Min", "Minumum Value", usualMin),
            AddInput("MAX", "Max", "Maximum Value", usualMax)
        );

    protected override T Calculate() => draw(min.Value, max.Value);
}

/// <summary>
/// Range is passed by name, and the type argument selects its overload: the float one here, the int
/// one in the next class.
/// </summary>
[GraphNode("Math/Misc/Random <Float>")]
public sealed class GraphNodeMathRandomFloat() : GraphNodeMathRandom<float>(0, 1, Range);

/// <summary>The upper bound is excluded.</summary>
[GraphNode("Math/Misc/Random <Int>")]
public sealed class GraphNodeMathRandomInt() : GraphNodeMathRandom<int>(0, 100, Range);

/// <summary>
/// Each channel is drawn on its own, so the result needn't lie on the straight blend between the
/// two colours: black and white can give red.
/// </summary>
[GraphNode("Math/Misc/Random <Color>")]
public sealed class GraphNodeMathRandomColour()
    : GraphNodeMathRandom<Colour>(
        Colour.Black,
        Colour.White,
        (a, b) => new Colour(Range(a.R, b.R), Range(a.G, b.G), Range(a.B, b.B), Range(a.A, b.A))
    );
