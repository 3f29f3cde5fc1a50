using Ulvar;

/// <summary>What a mouse can do and a finger can't: hover over a control, and turn a wheel.</summary>
[RunOrder(-95)]
public sealed class UIPointer : MonoSingletonAuto<UIPointer>
{
    /// <summary>Reference units that a list scrolls for each notch of the wheel.</summary>
    const float NotchDistance = 72;

    readonly List<UIRaycastHit> hits = [];
    UIControl? target;
    (Vector2 Place, int Layout)? lookedAt;
    float notches; // turned on a fine wheel, but not yet enough for the next item

    /// <summary>The control that a click would hit now, or a tap in the place of the last one.</summary>
    public static UIControl? Target => ValidInstance() && Points ? Instance.LookUnderPointer() : null;

    /// <summary>The control that the mouse is over. A finger doesn't hover.</summary>
    public static UIControl? Hovered => InputManager.TouchControlsEnabled() ? null : Target;

    static bool Points => UIManager.ProcessControlEvents && !Input.PointerCaptured;

    protected override void OnFrame()
    {
        if (Input.Scroll == 0 || !Points || InputManager.TouchControlsEnabled() || UIRoot.HasInputControl())
            return;
        LookUnderPointer();
        TurnWheel(Input.Scroll);
    }

    /// <summary>Looks again only if something may have changed there.</summary>
    UIControl? LookUnderPointer()
    {
        var now = (Input.Pointer, UIRoot.LayoutVersion);
        // Switching off a control doesn't change the layout version.
        if (lookedAt is { } before && now.Equals(before) && !hits.Exists(static hit => !hit.element.Running))
            return target;
        lookedAt = now;
        UIRoot.FindHitsAt(new Vector3(Input.Pointer, 0), hits);
        var cover = hits.FindIndex(static hit => hit.element is UIRoot);
        if (cover >= 0)
            hits.RemoveRange(cover, hits.Count - cover);
        hits.RemoveAll(static hit => !UIRoot.CanBeTouched(hit));
        return target = hits.Count > 0 ? hits[0].element as UIControl : null;
    }

    /// <summary>Scrolls the nearest viewer that can scroll: vertically if possible, otherwise sideways.</summary>
    void TurnWheel(float turned)
    {
        foreach (var hit in hits)
        {
            if (hit.element is not UIScrollViewer viewer || WayOfOneNotch(viewer) is not { } way)
                continue;
            if (viewer.SnapToNearestChild)
            {
                StepItems(viewer, turned);
                return;
            }
            var target = viewer.ClampToRange(viewer.GetTargetPosition().AsVector2()) + way * turned;
            viewer.ResetVelocity();
            viewer.SetTargetPosition(new Vector3(viewer.ClampToRange(target), 0), immediate: false);
            return;
        }
    }

    void StepItems(UIScrollViewer viewer, float turned)
    {
        notches += turned;
        var whole = (int)notches;
        notches -= whole;
        if (whole != 0)
            viewer.StepItems(-whole);
    }

    static Vector2? WayOfOneNotch(UIScrollViewer viewer)
    {
        var range = viewer.ExtentSize.Less(viewer.ViewportSize);
        var distance = UIUtility.AdjustForDefinition(NotchDistance);
        return viewer.ScrollsVertically && range.Height > 0 ? new Vector2(0, distance)
            : viewer.ScrollsHorizontally && range.Width > 0 ? new Vector2(-distance, 0)
            : null;
    }
}
