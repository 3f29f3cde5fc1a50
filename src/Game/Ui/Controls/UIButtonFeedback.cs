using static UIElement;

/// <summary>Highlights the button beside it while the mouse is over it or it is pressed.</summary>
public sealed class UIButtonFeedback : ScriptComponent
{
    public UIElement? hover;
    public UIElement? pressed;
    public UIElement? disabledMark; // while its object is active, neither highlight shows

    UIButton? button;

    protected override void OnWake() => button = Get<UIButton>();

    protected override void OnFrame()
    {
        var reacts = button is { Disabled: false } && disabledMark?.SceneObject.Active != true;
        var held = button?.Root?.InputControl == button;
        Show(hover, reacts && !held && UIPointer.Hovered == button);
        Show(pressed, reacts && held);
    }

    static void Show(UIElement? element, bool shown) =>
        element?.Visibility = shown ? VisibilityType.Visible : VisibilityType.Hidden;
}
