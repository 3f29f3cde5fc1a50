using Ulvar;

/// <summary>Provides the children of one element, starting with those nearest to the middle of the screen.</summary>
[GraphNode("UI/Transition/Data Provider/Children of Event Sort From Screen Centre")]
public sealed class GraphNodeUITransitionDataProviderSortFromCentre : GraphNodeUITransitionDataProviderChildrenOfElement
{
    protected override IEnumerable<UIElement> Choose() => base.Choose().OrderBy(DistanceFromCentre);

    static float DistanceFromCentre(UIElement element)
    {
        var (x, y, width, height) = UIUtility.CalculateRenderRect2(element, uiSpace: false);
        return Vector2.Distance(
            new Vector2(x + width / 2, y + height / 2),
            UIManager.AspectCorrecUIReferenceSize.ToVector() / 2
        );
    }
}
