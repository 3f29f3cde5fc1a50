/*
 * Finds elements under a parent and filters them by class and name. A subclass's Choose calls
 * ChildrenOf with its parent or parents, and the base provider then drops elements that are dead
 * or, if asked, invisible, and packs the rest for the controller.
 */
namespace Ulvar;

/// <summary>Provides all elements below others, or only direct children, optionally of one class and name.</summary>
public abstract class GraphNodeUITransitionDataProviderChildren : GraphNodeUITransitionDataProvider
{
    readonly GraphNodeInputConnector<bool> immediateOnly;
    readonly GraphNodeInputConnector<UIElementType> childType;
    readonly GraphNodeInputConnector<string?> childName;

    protected GraphNodeUITransitionDataProviderChildren() =>
        (immediateOnly, childType, childName) = (
            AddInput<bool>("IMM", "Immediate Only", "Immediate children if ticked, full child hierarchy search if not"),
            AddInput<UIElementType>("ELT", "Child Type", "Constrain by Type"),
            AddInput<string?>("ELN", "Child Name", "Constrain by Name")
        );

    /// <param name="ownOfAnyType">Whether to ignore the class if only direct children are searched.</param>
    protected IEnumerable<UIElement> ChildrenOf(UIElement? parent, bool ownOfAnyType = false)
    {
        if (!parent.Alive())
            return [];
        // The member's name is looked up as a class name, so the two must match. If the lookup
        // gives null, the filter below lets nothing through.
        var type =
            immediateOnly.Value && ownOfAnyType ? typeof(UIElement) : GraphHelper.ToType(childType.Value.ToString());
        IEnumerable<UIElement> below = immediateOnly.Value
            ? parent.Children
            : SearchBelow(parent.SceneObject).OfType<UIElement>();
        // Runs lazily, when the caller enumerates it. The class test accepts subclasses too, and
        // the name test is a case-sensitive substring match: "Row" finds "TopRow" but not "row1".
        return below.Where(child =>
            child != parent
            && type?.IsInstanceOfType(child) == true
            && child.Name.Contains(childName.Value ?? "", StringComparison.Ordinal)
        );
    }
}

/// <summary>Provides the children of one element.</summary>
[GraphNode("UI/Transition/Data Provider/Children of UIElement")]
public class GraphNodeUITransitionDataProviderChildrenOfElement : GraphNodeUITransitionDataProviderChildren
{
    readonly GraphNodeInputConnector<UIElement?> parent;

    public GraphNodeUITransitionDataProviderChildrenOfElement() =>
        parent = AddInput<UIElement?>("ELP", "Parent UIElement");

    protected override IEnumerable<UIElement> Choose() => ChildrenOf(parent.Value);
}
