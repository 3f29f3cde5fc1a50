/// <summary>A dialog on the overlay layer, and so in front of the figures and models that screens show.</summary>
public abstract class OverlayDialog<TPayload> : ModalDialog<TPayload>
    where TPayload : ModalDialogPrefabBase.DialogBasePayload, new()
{
    /// <summary>The one that shows, if any. One that is still being filled doesn't.</summary>
    protected static T? Showing<T>()
        where T : OverlayDialog<TPayload> => MenuController.Current?.SceneObject.GetBelow<T>(includeInactive: false);

    protected bool IsTopmost => uiRoot != null && uiRoot == UIRoot.GetTopActiveModalRoot();

    protected override void OnShowStart() => MenuController.PushCameraUsage_Overlay(SceneObject);

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }
}
