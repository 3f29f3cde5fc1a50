/*
 * Turns the timing of GraphNodeUIEaseBase into changes of one property. For each Update event the
 * base stores the time and calls Apply(element); the generic class works out the value between its
 * start and end inputs, and the subclass writes it through ModifyProperty with a pair from
 * EasedProperties. The subclasses keep nothing about an element, so one node can serve many in
 * turn.
 */
namespace Ulvar;

/// <summary>Eases a property of elements from one value to another.</summary>
public abstract class GraphNodeUIEase<T> : GraphNodeUIEaseBase
{
    readonly GraphNodeInputConnector<T> start,
        end;

    protected GraphNodeUIEase(T usualStart, T usualEnd) =>
        (start, end) = (
            AddInput("S", "Start Value", "Start value (at T=0)", usualStart),
            AddInput("E", "End Value", "End value (at T=Duration)", usualEnd)
        );

    /// <summary>
    /// Relies on the base having stored the time for this same element just before, because
    /// Calculate takes no time argument.
    /// </summary>
    protected sealed override void Apply(UIElement element) => Apply(element, Calculate(start.Value, end.Value));

    protected abstract void Apply(UIElement element, T value);
}

/// <summary>Fades a border, an image or a text.</summary>
[GraphNode("UI/Transition/Ease/Alpha")]
public sealed class GraphNodeUIEaseAlpha() : GraphNodeUIEase<float>(0, 1)
{
    /// <summary>
    /// Replaces only A and keeps the colour that the element has now. A colour ease on the same
    /// element writes A too, so whichever is applied last decides it.
    /// </summary>
    protected override void Apply(UIElement element, float value) =>
        ModifyProperty(element, EasedProperties.Colour, EasedProperties.Colour.Get(element) with { A = value });
}

/// <summary>Colours a border, an image or a text.</summary>
[GraphNode("UI/Transition/Ease/Colour")]
public sealed class GraphNodeUIEaseColour() : GraphNodeUIEase<Colour>(Colour.White, Colour.White)
{
    protected override void Apply(UIElement element, Colour value) =>
        ModifyProperty(element, EasedProperties.Colour, value);
}

[GraphNode("UI/Transition/Ease/Angle")]
public sealed class GraphNodeUIEaseAngle() : GraphNodeUIEase<float>(0, 1)
{
    protected override void Apply(UIElement element, float value) =>
        ModifyProperty(element, EasedProperties.Angle, value);
}

[GraphNode("UI/Transition/Ease/Fill Amount")]
public sealed class GraphNodeUIEaseFillAmount() : GraphNodeUIEase<float>(0, 1)
{
    protected override void Apply(UIElement element, float value)
    {
        // Other elements have no fill amount, so they stay unchanged while the timing still runs
        // to its end.
        if (element is UIImage image)
            ModifyProperty(image, EasedProperties.FillAmount, value);
    }
}

[GraphNode("UI/Transition/Ease/Height")]
public sealed class GraphNodeUIEaseHeight() : GraphNodeUIEase<float>(0, 1)
{
    protected override void Apply(UIElement element, float value) =>
        ModifyProperty(element, EasedProperties.Height, value);
}

/// <summary>Turns an element about its three axes, in degrees.</summary>
[GraphNode("UI/Transition/Ease/Rotation")]
public sealed class GraphNodeUIEaseRotation() : GraphNodeUIEase<Vector3>(Vector3.Zero, Vector3.One)
{
    protected override void Apply(UIElement element, Vector3 value) =>
        ModifyProperty(
            element,
            EasedProperties.Rotation,
            new Vector3(Wrapped(value.X), Wrapped(value.Y), Wrapped(value.Z))
        );

    /// <summary>
    /// Brings an angle into the half turn on either side of zero: 270 becomes 450, loops to 90 and
    /// ends as -90, while 90 becomes 270 and comes back as 90.
    /// </summary>
    static float Wrapped(float degrees) => Repeat.Loop(degrees + 180, 360) - 180;
}

[GraphNode("UI/Transition/Ease/Scale")]
public sealed class GraphNodeUIEaseScale() : GraphNodeUIEase<Vector3>(Vector3.Zero, Vector3.One)
{
    /// <summary>
    /// Z is dropped, since the property has only X and Y.
    /// </summary>
    protected override void Apply(UIElement element, Vector3 value) =>
        ModifyProperty(element, EasedProperties.Scale, value.AsVector2());
}
