/// <summary>A dialog that fills the picture. What it covers isn't drawn while it is open.</summary>
public abstract class CoveringDialog<TPayload> : ModalDialog<TPayload>
    where TPayload : ModalDialogPrefabBase.DialogBasePayload, new()
{
    /// <summary>The dialog's own layer, and those of dialogs that may open above it.</summary>
    static readonly int[] keptLayers = [MenuLayers.Confirmation, MenuLayers.ConfirmationOverlay];

    public UIButton? uiButtonDismiss; // all of the picture

    readonly DialogCameraHelper cameraHelper = new();

    /// <summary>A click on the picture, or the back key.</summary>
    protected abstract void OnClickDismiss();

    protected override void Bind()
    {
        base.Bind();
        uiButtonDismiss?.onReleaseEvent += _ => ClickPicture();
    }

    protected void ClickPicture()
    {
        if (!inStartup && !inShutdown && !WaitUIManager.Instance.GetIsWaiting())
            OnClickPicture();
    }

    protected virtual void OnClickPicture() => OnClickDismiss();

    protected sealed override void OnAndroidBackButton() => OnClickDismiss();

    protected override void OnShowStart() => MenuController.PushCameraUsage_Confirmation(SceneObject);

    protected override void OnShowComplete()
    {
        base.OnShowComplete();
        cameraHelper.CaptureBackgroundCameras(keptLayers, inclusive: false);
        cameraHelper.EnableBackgroundCameras(false);
    }

    // Runs before the caller is told, since whatever he opens next must find the cameras as they were.
    protected override void OnPreHide()
    {
        base.OnPreHide();
        Uncover();
    }

    protected override void OnHideComplete()
    {
        Uncover();
        MenuController.PopCameraUsage_Confirmation(SceneObject);
        base.OnHideComplete();
    }

    void Uncover()
    {
        cameraHelper.EnableBackgroundCameras(true);
        cameraHelper.CaptureBackgroundCameras(mask: 0);
    }
}
