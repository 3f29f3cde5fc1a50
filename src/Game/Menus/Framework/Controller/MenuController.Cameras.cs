// The UI cameras. Those for overlays and confirmations are on only while something uses them.
public sealed partial class MenuController
{
    /// <summary>
    /// Each camera is looked up by its name at first use, not here.
    /// </summary>
    readonly NamedCamera mainCamera = new("uiCameraMain");
    readonly NamedCamera backgroundCamera = new("uiCameraBackground");
    readonly NamedCamera transitionCamera = new("uiCameraTransition");
    readonly NamedCamera overlayCamera = new("uiCameraOverlay");
    readonly NamedCamera confirmationCamera = new("uiCameraConfirmation");
    readonly NamedCamera confirmationOverlayCamera = new("uiCameraConfirmationOverlay");

    /// <summary>
    /// Like its siblings below, null without a controller or when no camera of that name is found.
    /// </summary>
    public static Camera? MainUICamera() => Current?.mainCamera.Camera;

    public static Camera? OverlayUICamera() => Current?.overlayCamera.Camera;

    public static Camera? ConfirmationUICamera() => Current?.confirmationCamera.Camera;

    public static Camera? ConfirmationOverlayUICamera() => Current?.confirmationOverlayCamera.Camera;

    public static Camera? BackgroundUICamera() => Current?.backgroundCamera.Camera;

    public static Camera? TransitionUICamera() => Current?.transitionCamera.Camera;

    /// <summary>
    /// The confirmation overlay camera has no case here; it is reached through its own method.
    /// </summary>
    public static Camera? GetLayerCamera(int layer) =>
        layer switch
        {
            MenuLayers.Main => MainUICamera(),
            MenuLayers.Overlay => OverlayUICamera(),
            MenuLayers.Background => BackgroundUICamera(),
            MenuLayers.Transition => TransitionUICamera(),
            MenuLayers.Confirmation => ConfirmationUICamera(),
            _ => null,
        };

    /// <summary>All scenes share the main camera.</summary>
    public static Camera? GetSceneCamera(string name) => MainUICamera();

    /// <summary>
    /// Each push needs a pop with the same object, or the camera stays on.
    /// </summary>
    public static void PushCameraUsage_Overlay(SceneObject go) => Current?.overlayCamera.Use(go);

    public static void PopCameraUsage_Overlay(SceneObject go) => Current?.overlayCamera.Leave(go);

    public static void PushCameraUsage_Confirmation(SceneObject go) => Current?.confirmationCamera.Use(go);

    public static void PopCameraUsage_Confirmation(SceneObject go) => Current?.confirmationCamera.Leave(go);

    public static void PushCameraUsage_ConfirmationOverlay(SceneObject go) =>
        Current?.confirmationOverlayCamera.Use(go);

    public static void PopCameraUsage_ConfirmationOverlay(SceneObject go) =>
        Current?.confirmationOverlayCamera.Leave(go);

    Camera? FindCamera(string name) => Helper.FindInChildren<Camera>(Transform.Parent?.SceneObject, name);

    /// <summary>A camera that stands beside the controller, and who uses it.</summary>
    sealed class NamedCamera(string name)
    {
        /// <summary>
        /// A list, so an object that comes in twice must leave twice. After Use(a), Use(b) and
        /// Leave(a) one user remains and the camera stays on; Leave(b) turns it off.
        /// </summary>
        readonly List<SceneObject> users = [];
        Camera? found;

        /// <summary>
        /// Looks again once the camera has been destroyed, and also after a search that found
        /// nothing.
        /// </summary>
        public Camera? Camera => found.Alive() ? found : found = Current?.FindCamera(name);

        public void Use(SceneObject user)
        {
            // Only the first user aligns the camera and turns it on. Later changes to the main
            // camera aren't copied until all users have left and a new one comes.
            if (users.Count == 0 && Camera is { } camera)
            {
                Align(camera);
                camera.SceneObject.Active = true;
            }
            // Counted even when no camera was found, so that the matching Leave still balances.
            users.Add(user);
        }

        public void Leave(SceneObject user)
        {
            // Removing an object that isn't in the list changes nothing.
            users.Remove(user);
            if (users.Count == 0)
                Camera?.SceneObject.Active = false;
        }

        // Dialogs set up the main camera, whichever one draws them.
        static void Align(Camera camera)
        {
            // Without a main camera this one keeps its own position, size and aspect, and is still
            // turned on.
            if (MainUICamera() is not { } main)
                return;
            camera.Transform.Position = main.Transform.Position;
            camera.OrthographicSize = main.OrthographicSize;
            camera.Aspect = main.Aspect;
        }
    }
}
