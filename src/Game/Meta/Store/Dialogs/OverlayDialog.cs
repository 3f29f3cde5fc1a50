/// <summary>A dialog on the overlay layer, and so in front of the figures and models that screens show.</summary>
public abstract class OverlayDialog<TPayload> : ModalDialog<TPayload>
    where TPayload : ModalDialogPrefabBase.DialogBasePayload, new()
{
    bool HasClosed { get; set; } // it is destroyed only at the end of that frame

    /// <summary>False while the dialog is being filled.</summary>
    protected bool IsShowing => SceneObject.ActiveInHierarchy;

    protected bool IsTopmost => uiRoot != null && uiRoot == UIRoot.GetTopActiveModalRoot();

    /// <summary>The dialog that is open, or is being filled.</summary>
    protected static T? Existing<T>()
        where T : OverlayDialog<TPayload> =>
        MenuController.Current?.SceneObject.GetBelow<T>(includeInactive: true) is { HasClosed: false } dialog
            ? dialog
            : null;

    protected override void OnShowStart() => MenuController.PushCameraUsage_Overlay(SceneObject);

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        HasClosed = true;
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }
}
