namespace Vaskel;

public sealed partial class SceneObject
{
    /// <summary>The object's own switch. The object runs only if all its ancestors are active too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || leaving)
                return;
            active = value;
            SettleActivity();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Applies a change of this object's switch, parent or scene to the whole hierarchy below.</summary>
    internal void SettleActivity() => SettleActivity([this]);

    /// <summary>Does so for several hierarchies at once, so that each sees the others in their new state.</summary>
    internal static void SettleActivity(params ReadOnlySpan<SceneObject> tops)
    {
        var changed = Engine.Current.BorrowList();
        foreach (var top in tops)
            top.FollowAbove(changed);
        // All flags are set before the first callback runs, so a callback sees the whole hierarchy in its new state.
        foreach (var member in changed)
            member.SettleComponents();
        Engine.Current.ReturnList(changed);
    }

    void FollowAbove(List<SceneObject> changed)
    {
        var parent = Transform.Parent;
        var effective = active && (parent != null ? parent.SceneObject.ActiveInHierarchy : scene is { Runs: true });
        if (effective != ActiveInHierarchy)
            Spread(effective, changed);
    }

    void Spread(bool effective, List<SceneObject> changed)
    {
        ActiveInHierarchy = effective;
        changed.Add(this);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).SceneObject;
            if (child.active && child.ActiveInHierarchy != effective)
                child.Spread(effective, changed);
        }
    }

    void SettleComponents()
    {
        // Components that callbacks add are settled when they are added.
        foreach (var component in Components)
            component.Settle();
    }
}
