/// <summary>A piece of behaviour that sits on an element, such as a button, a badge or a row of a list.</summary>
public abstract class XUIWidget : ScriptComponent
{
    UIElement? uiThis;

    /// <summary>The element on the widget's own object.</summary>
    public UIElement? GetUI() => uiThis ??= Get<UIElement>();

    public UIElement.VisibilityType GetVisibility() => GetUI()?.Visibility ?? UIElement.VisibilityType.Hidden;

    public virtual void SetVisibility(UIElement.VisibilityType visibility) => GetUI()?.Visibility = visibility;

    public bool GetIsActive() => SceneObject.ActiveInHierarchy;

    public virtual void SetActive(bool isActive) => SceneObject.Active = isActive;

    protected override void OnWake() => MenuMode_Helpers.WakeTemplateLinks(SceneObject);
}
