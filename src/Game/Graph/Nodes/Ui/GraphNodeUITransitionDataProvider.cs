/*
 * Picks elements and packs them in a UIElementData, which a transition controller reads from the
 * data output. Process asks the subclass's Choose for candidates, drops those that Counts rejects
 * and attaches the delay. A null from Choose gives a null output, while an empty list gives data
 * without elements, which the controller takes and finishes.
 */
namespace Ulvar;

/// <summary>Chooses the elements of a transition.</summary>
public abstract class GraphNodeUITransitionDataProvider : GraphNode
{
    readonly GraphNodeOutputConnector<UIElementData?> data;
    readonly GraphNodeInputConnector<bool> visibleOnly;
    /// <summary>
    /// Null for a provider of one element; Process then uses a delay of 0, which releases
    /// everything at once.
    /// </summary>
    readonly GraphNodeInputConnector<float>? delay;

    /// <param name="hasDelay">Whether it can provide several elements, and so needs the seconds between them.</param>
    protected GraphNodeUITransitionDataProvider(bool hasDelay = true) =>
        (data, visibleOnly, delay) = (
            AddOutput<UIElementData?>("DAT", "Data"),
            AddInput<bool>("VIS", "Visible Only", "Only visible/enabled UIElements will be provided"),
            hasDelay ? AddInput<float>("DEL", "Delay", "Delay between each item of data") : null
        );

    /// <summary>Null if there is no answer yet.</summary>
    protected abstract IEnumerable<UIElement?>? Choose();

    /// <summary>
    /// The spread runs the filter now, so a later change of visibility doesn't alter the chosen
    /// set. Each call makes a new, unprocessed object, which a controller can take even if it has
    /// had the same elements before.
    /// </summary>
    protected sealed override void Process() =>
        data.Value = Choose() is { } chosen ? new UIElementData([.. chosen.Where(Counts)], delay?.Value ?? 0) : null;

    bool Counts(UIElement? element) =>
        element.Alive()
        && (!visibleOnly.Value || element is { Running: true, Visibility: UIElement.VisibilityType.Visible });
}

/// <summary>Provides one element.</summary>
[GraphNode("UI/Transition/Data Provider/UIElement")]
public sealed class GraphNodeUITransitionDataProviderElement : GraphNodeUITransitionDataProvider
{
    readonly GraphNodeInputConnector<UIElement?> element;

    public GraphNodeUITransitionDataProviderElement()
        : base(hasDelay: false) => element = AddInput<UIElement?>("EL", "UIElement");

    protected override IEnumerable<UIElement?> Choose() => [element.Value];
}

/// <summary>Provides a list of elements.</summary>
[GraphNode("UI/Transition/Data Provider/UIElement[]")]
public sealed class GraphNodeUITransitionDataProviderElementArray : GraphNodeUITransitionDataProvider
{
    readonly GraphNodeInputConnector<UIElement?[]?> elements;

    public GraphNodeUITransitionDataProviderElementArray() =>
        elements = AddInput<UIElement?[]?>("ELA", "UIElement Array", defaultValue: []);

    /// <summary>
    /// A null array counts as empty, not as an answer still to come.
    /// </summary>
    protected override IEnumerable<UIElement?> Choose() => elements.Value ?? [];
}
