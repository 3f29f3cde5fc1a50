/// <summary>
/// The top of a tree of elements: a screen, a dialog, a sign in the world. It lays out what has changed, sets up its
/// camera and distributes touches.
/// </summary>
[RunOrder(-90)]
public partial class UIRoot : UIDecorator
{
    static readonly List<UIRoot> activeUIRoots = [];

    [Authored]
    int layer;

    [Authored]
    string skin = "";

    [Authored]
    bool passthrough;

    static UIRoot() =>
        Engine.Ended += static () =>
        {
            activeUIRoots.Clear();
            ForgetTouches();
        };

    /// <summary>In the order in which they were enabled.</summary>
    public static IReadOnlyList<UIRoot> ActiveUIRoots => activeUIRoots;

    /// <summary>Changing it also moves what is on the old layer; what was put on another layer stays there.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            foreach (var member in SceneObject.GetAllBelow<Transform>(includeInactive: true))
            {
                if (member.SceneObject.Layer == layer)
                    member.SceneObject.Layer = value;
            }
            layer = value;
        }
    }

    /// <summary>The name of the skin in which images and borders find their styles.</summary>
    public string Skin
    {
        get => skin;
        set
        {
            if (Change(ref skin, value))
                InvalidateRecursive(InvalidateFlags.All, refreshRelationships: false);
        }
    }

    public bool ReleaseSkinOnDestroy { get; set; }

    /// <summary>Makes this root a plain element of the root above it.</summary>
    public bool Passthrough
    {
        get => passthrough;
        set
        {
            if (!Change(ref passthrough, value))
                return;
            Modal = false;
            if (!ActiveInHierarchy)
                return;
            Leave();
            InvalidateRecursive(InvalidateFlags.All, refreshRelationships: true);
            Join();
        }
    }

    [Authored("minimumSize")]
    public float MinimumSize { get; set; } = ProjectGlobals.uiReferenceHeight;

    /// <summary>Whether the root lays itself out as soon as it is enabled.</summary>
    [Authored("updateOnEnable")]
    public bool UpdateOnEnable { get; set; }

    /// <summary>Whether the root is parked: it will come back, so its elements may keep what they created.</summary>
    public bool Deactivated { get; private set; }

    /// <summary>The layers of all active roots, as a mask.</summary>
    public static int CalculateRootLayers()
    {
        var mask = 0;
        foreach (var root in activeUIRoots)
            mask |= 1 << root.layer;
        return mask;
    }

    public void Activate(bool setActiveState)
    {
        if (!Deactivated)
            return;
        Deactivated = false;
        if (setActiveState)
            SceneObject.Active = true;
    }

    public void Deactivate(bool setActiveState)
    {
        if (Deactivated)
            return;
        Deactivated = true;
        if (setActiveState)
            SceneObject.Active = false;
    }

    /// <summary>Cleans up all elements below, except other roots.</summary>
    public override void ForceCleanup()
    {
        foreach (var element in SceneObject.GetAllBelow<UIElement>(includeInactive: true))
        {
            if (element is not UIRoot)
                element.ForceCleanup();
        }
    }

    public override string ToString() => $"{Name} : {Transform.Root.Name} {InstanceId}";

    protected override void OnWake()
    {
        base.OnWake();
        if (float.IsNaN(Width))
            Width = ProjectGlobals.uiReferenceWidth;
        if (float.IsNaN(Height))
            Height = ProjectGlobals.uiReferenceHeight;
    }

    protected override void OnEnabled()
    {
        UIManager.Create();
        UIPointer.Create();
        base.OnEnabled();
        Join();
        if (UpdateOnEnable)
            UpdateUI();
    }

    protected override void OnDisabled()
    {
        Leave();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        ResetAllEvents();
        if (ReleaseSkinOnDestroy)
            UIManager.ReleaseSkinChain(skin);
        base.OnDestroyed();
    }

    void Join()
    {
        if (passthrough)
        {
            Width = Height = float.NaN;
            return;
        }
        ScaleUI();
        activeUIRoots.Add(this);
        CalculateModalZIndex();
    }

    void Leave()
    {
        activeUIRoots.Remove(this);
        DropTouch();
        LayoutVersion++;
    }
}
