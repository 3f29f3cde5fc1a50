public abstract partial class ModalDialogPrefabBase
{
    /// <summary>For dialogs with cameras of their own: switches those, and the ones that draw what lies behind.</summary>
    public sealed class DialogCameraHelper
    {
        const int AllLayers = int.MaxValue;

        List<Camera> dialogCameras = [];
        List<Camera> backgroundCameras = [];

        public void CaptureDialogCameras(SceneObject go) =>
            dialogCameras = go.GetAllBelow<Camera>(includeInactive: true);

        public void EnableDialogCameras(bool state)
        {
            foreach (var camera in dialogCameras.Where(static camera => camera.Alive()))
            {
                camera.SceneObject.Active = true;
                camera.Enabled = state;
            }
        }

        /// <param name="inclusive">True for the cameras of these layers, false for those of all others.</param>
        public void CaptureBackgroundCameras(int[]? layers, bool inclusive)
        {
            var mask = layers?.Aggregate(0, static (all, layer) => all | 1 << layer) ?? 0;
            CaptureBackgroundCameras(inclusive ? mask : mask ^ AllLayers);
        }

        public void CaptureBackgroundCameras(int mask = AllLayers) =>
            backgroundCameras = [.. Camera.AllEnabled.Where(camera => (camera.CullingMask & mask) != 0)];

        public void EnableBackgroundCameras(bool state)
        {
            foreach (var camera in backgroundCameras.Where(static camera => camera.Alive()))
                camera.Enabled = state;
        }
    }
}
