namespace Ulvar;

/// <summary>Provides the elements below others, or only their own children; of any class and name, or of certain ones.</summary>
public abstract class GraphNodeUITransitionDataProviderChildren : GraphNodeUITransitionDataProvider
{
    readonly GraphNodeInputConnector<bool> immediateOnly;
    readonly GraphNodeInputConnector<UIElementType> childType;
    readonly GraphNodeInputConnector<string?> childName;

    protected GraphNodeUITransitionDataProviderChildren() =>
        (immediateOnly, childType, childName) = (
            AddInput<bool>("IMM"),
            AddInput<UIElementType>("ELT"),
            AddInput<string?>("ELN")
        );

    /// <param name="ownOfAnyType">Whether the class counts only where all elements below are searched.</param>
    protected IEnumerable<UIElement> ChildrenOf(UIElement? parent, bool ownOfAnyType = false)
    {
        if (!parent.Alive())
            return [];
        var type =
            immediateOnly.Value && ownOfAnyType ? typeof(UIElement) : GraphHelper.ToType(childType.Value.ToString());
        IEnumerable<UIElement> below = immediateOnly.Value
            ? parent.Children
            : parent.SceneObject.GetAllBelow<UIElement>();
        return below.Where(child =>
            child != parent
            && type?.IsInstanceOfType(child) == true
            && child.Name.Contains(childName.Value ?? "", StringComparison.Ordinal)
        );
    }
}

/// <summary>Provides the children of one element.</summary>
public class GraphNodeUITransitionDataProviderChildrenOfElement : GraphNodeUITransitionDataProviderChildren
{
    readonly GraphNodeInputConnector<UIElement?> parent;

    public GraphNodeUITransitionDataProviderChildrenOfElement() => parent = AddInput<UIElement?>("ELP");

    protected override IEnumerable<UIElement> Choose() => ChildrenOf(parent.Value);
}
