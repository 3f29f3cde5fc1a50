/// <summary>Moves a model sideways while its viewport leaves the screen, so that the model leaves too.</summary>
public sealed class OffsetXInClippedViewport : ScriptComponent
{
    public bool calcMaxOffset; // whether to compute it from the viewport's camera
    public float maxOffset = -120; // when the whole viewport is off the screen
    public Camera? camera;
    public Rect camRect; // the camera's viewport when last checked
    public UIElement? element; // contains the viewport

    public Transform? TrackTransform { get; set; }

    public void SetPos()
    {
        if (calcMaxOffset && element.Alive() && element.SceneObject.GetBelow<UIViewport3D>()?.ViewCamera is { } view)
            maxOffset = -HalfWidthAtModel(view, element.RenderSize) / UIManager.DefinitionScalar;
        if (!camera.Alive())
            return;
        var width = camRect.Width > 0 ? camRect.Width : camera.Viewport.Width;
        camRect = camera.Viewport;
        var offset =
            camRect.X < 0 ? Blend.Linear(maxOffset, 0, camRect.XMax / width)
            : camRect.XMax > 1 ? Blend.Linear(0, -maxOffset, (camRect.XMax - 1) / width)
            : 0;
        Transform.LocalPosition = new Vector3(offset, 0, 0);
    }

    protected override void OnStart()
    {
        if (calcMaxOffset)
            element = SceneObject.GetAbove<UIElement>(includeInactive: true);
    }

    protected override void OnEnabled() => SetPos();

    protected override void OnLateFrame() => SetPos();

    float HalfWidthAtModel(Camera view, Size size)
    {
        var distance = Model() is { } model ? model.Position.Z - view.Transform.Position.Z : 1;
        var aspect = size.Height > 0 ? size.Width / size.Height : 0;
        return MathF.Tan(float.DegreesToRadians(view.FieldOfView) / 2) * aspect * distance;
    }

    Transform? Model()
    {
        if (TrackTransform.Alive())
            return TrackTransform;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i).SceneObject.ActiveInHierarchy)
                return Transform.Child(i);
        }
        return null;
    }
}
