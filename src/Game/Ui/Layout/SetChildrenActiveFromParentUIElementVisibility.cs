/// <summary>Deactivates the scene objects below it while the nearest element isn't visible.</summary>
public sealed class SetChildrenActiveFromParentUIElementVisibility : ScriptComponent
{
    UIElement? parent;
    UIElement.VisibilityType visibility;

    protected override void OnStart()
    {
        parent = UIUtility.FindParentElement(SceneObject);
        // Without an element above, the children are activated once and then left alone, since
        // OnFrame skips a missing parent.
        Apply(parent?.Visibility ?? UIElement.VisibilityType.Visible);
    }

    protected override void OnFrame()
    {
        // Acts on a change only, so what other scripts do to the children in between stays until
        // the visibility next changes.
        if (parent.Alive() && parent.Visibility != visibility)
            Apply(parent.Visibility);
    }

    void Apply(UIElement.VisibilityType seen)
    {
        visibility = seen;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.Active = seen == UIElement.VisibilityType.Visible;
    }
}
