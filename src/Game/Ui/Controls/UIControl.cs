/// <summary>An element that takes touches. Its methods get points from its top left corner, y down.</summary>
public class UIControl : UISingleChild
{
    [Authored]
    bool clipContents = true;

    [Authored]
    UIClipper.ClipMethod clipMethod;

    /// <summary>The root that has the control's handlers.</summary>
    UIRoot? listeningAt;

    public enum StateType
    {
        Normal,
        Disabled,

        /// <summary>The last control touched in its panel.</summary>
        Focus,
        Pressed,
    }

    [Authored("tabIndex")]
    public int TabIndex { get; set; }

    [Authored("state")]
    public StateType State { get; set; }

    public override bool ClipContents
    {
        get => clipContents;
        set => Change(ref clipContents, value, InvalidateFlags.Render);
    }

    public override UIClipper.ClipMethod ClipMethod
    {
        get => clipMethod;
        set => Change(ref clipMethod, value, InvalidateFlags.Render);
    }

    protected UICollisionPlane? PlaneCollider { get; private set; }

    /// <summary>A touch began on the control, or was handed to it.</summary>
    public virtual void OnClick(Vector2 clickPosition) => State = StateType.Pressed;

    /// <summary>Called each frame while the control holds the touch.</summary>
    public virtual void OnDrag(Vector2 dragPosition) { }

    /// <summary>The touch ended on the control.</summary>
    public virtual void OnRelease(Vector2 releasePosition) => TakeFocus();

    /// <summary>The touch ended outside the control, or a scroll viewer took it.</summary>
    public virtual void OnLeave(Vector2 releasePosition) => TakeFocus();

    /// <summary>Whether a scroll viewer behind it may take a moving touch away.</summary>
    public virtual bool CanRaycastThrough() => true;

    /// <summary>It does something else from now on, so no press that was meant for what it did may reach it.</summary>
    public void Renew() => PlaneCollider?.Renew();

    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        ListenAt(ActiveInHierarchy ? Root : null);
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        PlaneCollider?.DestroyNow();
        PlaneCollider = null;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FitPlane();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ListenAt(null);
        if (State == StateType.Pressed)
            State = StateType.Normal;
    }

    protected override void RenderOverride()
    {
        if (RenderDirty)
            FitPlane();
        base.RenderOverride();
    }

    private protected override void Discard(UIElement replaced) => replaced.Destroy();

    void FitPlane()
    {
        PlaneCollider ??= SceneObject.GetOrAdd<UICollisionPlane>();
        PlaneCollider.FitTo(this);
        PlaneCollider.Enabled = GetIsVisibleInHierarchy();
    }

    void ListenAt(UIRoot? root)
    {
        if (root == listeningAt)
            return;
        listeningAt?.RemoveTouchEventsForElement(this, OnClick, OnRelease, OnLeave, OnDrag);
        listeningAt = root;
        root?.InstallTouchEventsForElement(this, OnClick, OnRelease, OnLeave, OnDrag);
    }

    void TakeFocus()
    {
        var panel = Parent;
        while (panel is not (null or UIPanel))
            panel = panel.Parent;
        foreach (var other in panel?.SceneObject.GetAllBelow<UIControl>(includeInactive: true) ?? [])
        {
            if (other.State == StateType.Focus)
                other.State = StateType.Normal;
        }
        State = StateType.Focus;
    }
}
