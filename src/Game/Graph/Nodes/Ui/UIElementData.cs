namespace Ulvar;

/// <summary>Elements for a transition, which it releases all at once or one after another.</summary>
/// <param name="delay">Seconds from one to the next.</param>
public sealed class UIElementData(UIElement?[] elements, float delay)
{
    int released;
    float waited;

    public ReadOnlySpan<UIElement?> Elements => elements;

    /// <summary>Whether a transition has taken these elements. No other transition will.</summary>
    public bool Processed { get; set; }

    public bool IsComplete => released == elements.Length;

    /// <summary>The elements due in this step. With a delay, that is at most one, and the first doesn't wait.</summary>
    public ReadOnlySpan<UIElement?> RequestElements(float timeStep)
    {
        waited += timeStep;
        var first = released;
        if (delay == 0)
            released = elements.Length;
        else if (!IsComplete && (released == 0 || waited >= delay))
            (released, waited) = (released + 1, MathF.Max(0, waited - delay));
        return elements.AsSpan(first..released);
    }
}
