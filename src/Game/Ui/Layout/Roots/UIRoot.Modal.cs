// A modal root lies above everything that was there before, and takes all touches.
public partial class UIRoot
{
    [Authored]
    bool modal;

    /// <summary>A touch began outside the content of a modal root.</summary>
    public event Action<UIRoot>? onModalCancelClickEvent;

    /// <summary>A touch ended outside the content of a modal root.</summary>
    public event Action<UIRoot>? onModalCancelReleaseEvent;

    public bool Modal
    {
        get => modal;
        set
        {
            if (!Change(ref modal, value))
                return;
            CalculateModalZIndex();
            if (!modal)
                Get<UICollisionPlane>()?.DestroyNow();
        }
    }

    /// <summary>Modal roots needn't lie above this one.</summary>
    [Authored("excludeFromModalDepth")]
    public bool ExcludeFromModalDepth { get; set; }

    public static bool IsModalActive() => activeUIRoots.Exists(static root => root.modal);

    public static List<UIRoot> GetActiveModalRoots() => activeUIRoots.FindAll(static root => root.modal);

    /// <summary>If two are at the same depth, the earlier one.</summary>
    public static UIRoot? GetTopActiveModalRoot()
    {
        UIRoot? top = null;
        foreach (var root in activeUIRoots)
        {
            if (root.modal && root.ZIndex > (top?.ZIndex ?? int.MinValue))
                top = root;
        }
        return top;
    }

    /// <summary>Raises the maximum to the greatest sum of z indices along any chain, inactive ones included.</summary>
    public static void CalculateZRange(Transform top, int current, ref int max)
    {
        if (On(top) is not { ZIndexExcludedFromCalculateModalZ: false } element)
            return;
        var sum = current + element.ZIndex;
        max = Math.Max(max, sum);
        for (var i = 0; i < top.ChildCount; i++)
            CalculateZRange(top.Child(i), sum, ref max);
    }

    /// <summary>Leaves one step below the root for the fader that darkens the rest.</summary>
    public void CalculateModalZIndex()
    {
        var highest = 0;
        foreach (var other in activeUIRoots)
        {
            if (modal && other != this && !other.ExcludeFromModalDepth)
                CalculateZRange(other.Transform, 0, ref highest);
        }
        ZIndex = modal ? highest + 2 : 0;
    }

    /// <summary>Can be added as the root's own click handler.</summary>
    public virtual void OnClick(Vector2 clickPosition)
    {
        if (IsBesideContent(clickPosition))
            onModalCancelClickEvent?.Invoke(this);
    }

    /// <summary>Can be added as the root's own release handler.</summary>
    public virtual void OnRelease(Vector2 releasePosition)
    {
        if (IsBesideContent(releasePosition))
            onModalCancelReleaseEvent?.Invoke(this);
    }

    public override void ResetAllEvents() => onModalCancelClickEvent = onModalCancelReleaseEvent = null;

    bool IsBesideContent(Vector2 rootPoint) =>
        modal
        && Child is { } content
        && !IsPointInsideControl(ConvertControlPointToWorldPoint(this, rootPoint), content);

    /// <summary>Stretches a plane just behind the root, larger than the picture.</summary>
    void CoverEverything()
    {
        var cover = SceneObject.GetOrAdd<UICollisionPlane>();
        cover.FitTo(this);
        cover.Extents *= 2;
        cover.Center += Vector3.UnitZ;
    }
}
