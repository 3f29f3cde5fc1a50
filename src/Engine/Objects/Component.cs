namespace Vaskel;

/// <summary>One part of what a scene object is or does. Made by adding it to an object, or by copying one.</summary>
public abstract class Component : EngineObject
{
    internal SceneObject owner = null!;
    internal ComponentType type = null!;

    /// <summary>While a hierarchy is copied: this component's counterpart in the copy.</summary>
    internal Component? counterpart;

    bool enabled = true;
    bool waking;
    bool running;
    bool leaving;

    internal bool Awake { get; private set; }

    public SceneObject SceneObject => owner;

    public Transform Transform => owner.Transform;

    public override string Name
    {
        get => owner.Name;
        set => owner.Name = value;
    }

    [Authored("enabled")]
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (owner is { ActiveInHierarchy: true })
                Settle();
        }
    }

    /// <summary>Whether the component is enabled, on an object that is active in the hierarchy.</summary>
    public bool Running => running;

    public T? Get<T>()
        where T : class => owner.Get<T>();

    /// <summary>Wakes, enables or disables the component to match its own switch and its object's.</summary>
    internal void Settle()
    {
        if (waking)
            return; // anything that waking switches on or off is handled afterwards
        if (owner.ActiveInHierarchy && !Awake && !leaving)
        {
            Awake = waking = true;
            Guarded.Run(this, static component => component.OnWake());
            waking = false;
        }
        var shouldRun = enabled && owner.ActiveInHierarchy && !leaving;
        if (shouldRun == running)
            return;
        running = shouldRun;
        if (shouldRun)
        {
            Registered(true);
            Guarded.Run(this, static component => component.OnEnabled());
        }
        else
        {
            Registered(false);
            Guarded.Run(this, static component => component.OnDisabled());
        }
    }

    internal override void Remove()
    {
        if (this is Transform)
        {
            Log.Error($"[OBJECT] The transform of {Name} can't be removed alone; the object stays as it is", this);
            return;
        }
        Leave();
        owner.Forget(this);
    }

    /// <summary>Disables and ends the component; the caller removes it from its object's list.</summary>
    internal void Leave()
    {
        if (destroyed)
            return;
        leaving = true; // the component's callbacks can't switch it on again
        if (running)
        {
            running = false;
            Registered(false);
            Guarded.Run(this, static component => component.OnDisabled());
        }
        if (destroyed)
            return; // the component's own callback destroyed it
        destroyed = true;
        if (Awake)
            Guarded.Run(this, static component => component.OnDestroyed());
        Released();
    }

    /// <summary>Tells the engine's own lists that the component runs, or no longer runs.</summary>
    internal virtual void Registered(bool runs) { }

    internal virtual void Released() { }

    /// <summary>Called once, when the object is first active, which may be inside the call that creates it.</summary>
    protected internal virtual void OnWake() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Called when its scene object gets another parent, whether active or not.</summary>
    protected internal virtual void OnParentChanged() { }
}
