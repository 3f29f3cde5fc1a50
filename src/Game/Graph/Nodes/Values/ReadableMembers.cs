namespace Ulvar;

/// <summary>All that a graph may read by name. Graphs come from the server too, so nothing else is open to them.</summary>
static class ReadableMembers
{
    const string Accessor = "get_";

    /// <summary>None for a name that isn't listed for the object's class. "get_Name" reads the same as "Name".</summary>
    public static object? Read(EngineObject target, string? member) =>
        (
            target,
            member?.StartsWith(Accessor, StringComparison.Ordinal) == true ? member[Accessor.Length..] : member
        ) switch
        {
            (EngineObject any, nameof(EngineObject.Name)) => any.Name,
            (SceneObject owner, nameof(SceneObject.Tag)) => owner.Tag,
            (SceneObject owner, nameof(SceneObject.Layer)) => owner.Layer,
            (SceneObject owner, nameof(SceneObject.Active)) => owner.Active,
            (SceneObject owner, nameof(SceneObject.ActiveInHierarchy)) => owner.ActiveInHierarchy,
            (Component component, nameof(Component.Enabled)) => component.Enabled,
            (Component component, nameof(Component.Running)) => component.Running,
            (Transform place, nameof(Transform.Position)) => place.Position,
            (Transform place, nameof(Transform.LocalPosition)) => place.LocalPosition,
            (Transform place, nameof(Transform.EulerAngles)) => place.EulerAngles,
            (Transform place, nameof(Transform.LocalEulerAngles)) => place.LocalEulerAngles,
            (Transform place, nameof(Transform.LocalScale)) => place.LocalScale,
            (Transform place, nameof(Transform.WorldScale)) => place.WorldScale,
            (Transform place, nameof(Transform.Forward)) => place.Forward,
            (Transform place, nameof(Transform.ChildCount)) => place.ChildCount,
            (UIElement element, nameof(UIElement.Width)) => element.Width,
            (UIElement element, nameof(UIElement.Height)) => element.Height,
            (UIElement element, nameof(UIElement.ZIndex)) => element.ZIndex,
            (UIElement element, nameof(UIElement.Offset)) => element.Offset,
            (UIElement element, nameof(UIElement.OffsetXY)) => element.OffsetXY,
            (UIElement element, nameof(UIElement.Pivot)) => element.Pivot,
            (UIElement element, nameof(UIElement.Scale)) => element.Scale,
            (UIElement element, nameof(UIElement.Angle)) => element.Angle,
            (UIElement element, nameof(UIElement.Rotation)) => element.Rotation,
            (UIBorder border, nameof(UIBorder.Colour)) => border.Colour,
            (UIBorder border, nameof(UIBorder.VertexColour)) => border.VertexColour,
            (UIImage image, nameof(UIImage.TintColour)) => image.TintColour,
            (UIImage image, nameof(UIImage.VertexColour)) => image.VertexColour,
            (UIImage image, nameof(UIImage.FillAmount)) => image.FillAmount,
            (UITextBlock text, nameof(UITextBlock.Text)) => text.Text,
            (UITextBlock text, nameof(UITextBlock.FontColour)) => text.FontColour,
            (UITextBlock text, nameof(UITextBlock.FontScale)) => text.FontScale,
            (RigidBody body, nameof(RigidBody.Mass)) => body.Mass,
            (RigidBody body, nameof(RigidBody.Velocity)) => body.Velocity,
            (RigidBody body, nameof(RigidBody.AngularVelocity)) => body.AngularVelocity,
            _ => null,
        };
}
