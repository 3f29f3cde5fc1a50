/// <summary>Where a ray meets an element that takes touches.</summary>
public struct UIRaycastHit
{
    /// <summary>Depths that differ by less than this count as equal, and the drawing order decides.</summary>
    const float SameDepth = 0.002f;

    public float distance;
    public UIElement element;
    public float sortValue; // depth along the ray, from the world's origin, so that all cameras agree
    public Vector3 worldPoint;
    public Vector2 elementPoint; // from the element's middle, y up
    public Vector2 controlPoint; // from the element's top left corner, y down
    public Vector2 uiPoint; // from the root's top left corner, y down

    /// <summary>At equal depth, the element drawn last comes first: a button before the list that holds it.</summary>
    public static void SortNearestFirst(List<UIRaycastHit> hits)
    {
        for (var i = 1; i < hits.Count; i++)
        {
            for (var j = i; j > 0 && hits[j].IsBefore(hits[j - 1]); j--)
                (hits[j], hits[j - 1]) = (hits[j - 1], hits[j]);
        }
    }

    static int Depth(UIElement element) => element.Parent is { } parent ? Depth(parent) + 1 : 0;

    /// <summary>In different trees, the first element counts as drawn later, since its hits were found later.</summary>
    static bool IsDrawnAfter(UIElement first, UIElement second)
    {
        var deeperBy = Depth(first) - Depth(second);
        for (var i = 0; i < deeperBy; i++)
            first = first.Parent!;
        for (var i = 0; i > deeperBy; i--)
            second = second.Parent!;
        if (first == second)
            return deeperBy > 0;
        while (first.Parent != second.Parent)
            (first, second) = (first.Parent!, second.Parent!);
        return first.Parent?.Children is not { } siblings
            || Array.IndexOf(siblings, first) > Array.IndexOf(siblings, second);
    }

    readonly bool IsBefore(in UIRaycastHit other) =>
        MathF.Abs(sortValue - other.sortValue) < SameDepth
            ? IsDrawnAfter(element, other.element)
            : sortValue < other.sortValue;
}
