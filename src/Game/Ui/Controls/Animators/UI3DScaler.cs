/// <summary>Scales a model on a screen to the screen's units, and hides it together with the nearest element.</summary>
public sealed class UI3DScaler : ScriptComponent
{
    /// <summary>The element width, in screen units, at which a model that follows it keeps its own size.</summary>
    const float NaturalWidth = 1000;

    static Camera? cameraUI3D;
    static int activeCount;

    public bool constantUpdate; // whether to rescale each frame
    public bool useParentRenderSize; // whether to scale with the nearest element's width instead of the definition

    UIElement? parentElement;
    bool? previousVisibility;
    Vector3 ownScale,
        ownPosition;
    int ownZIndex;

    static UI3DScaler() => Engine.Ended += static () => (cameraUI3D, activeCount) = (null, 0);

    /// <summary>Makes the named camera run only while some scaler is enabled, or stops managing it.</summary>
    public static void ManageCamera(bool manage, string? cameraName)
    {
        EnableCamera(false);
        cameraUI3D = manage ? Find.Everything<Camera>().Find(camera => camera.Name == cameraName) : null;
        activeCount = 0;
        EnableCamera(false);
    }

    public static void EnableCamera(bool enabled)
    {
        if (cameraUI3D.Alive())
            cameraUI3D.Enabled = enabled;
    }

    /// <summary>If the object is itself an element, layout places it, so only its depth is scaled.</summary>
    public void DoScale()
    {
        if (!useParentRenderSize && parentElement?.SceneObject == SceneObject)
        {
            parentElement.ZIndex = UIUtility.AdjustForDefinition(ownZIndex);
            return;
        }
        var scale = useParentRenderSize
            ? parentElement?.RenderSize.Width / NaturalWidth ?? 1
            : UIManager.DefinitionScalar;
        Transform.LocalScale = ownScale * scale;
        Transform.LocalPosition = ownPosition * new Vector3(scale, scale, 1);
    }

    public void SetRenderers(bool state)
    {
        foreach (var renderer in SceneObject.GetAllBelow<MeshRenderer>(includeInactive: true))
            renderer.Enabled = state;
    }

    protected override void OnStart()
    {
        parentElement = UIUtility.FindParentElement(SceneObject);
        (ownScale, ownPosition, ownZIndex) = (
            Transform.LocalScale,
            Transform.LocalPosition,
            parentElement?.ZIndex ?? 0
        );
        DoScale();
    }

    protected override void OnFrame()
    {
        if (constantUpdate)
            DoScale();
        if (!parentElement.Alive() || parentElement.GetIsVisibleInHierarchy() == previousVisibility)
            return;
        previousVisibility = parentElement.GetIsVisibleInHierarchy();
        SetRenderers(previousVisibility.Value);
    }

    protected override void OnEnabled()
    {
        activeCount++;
        EnableCamera(true);
    }

    protected override void OnDisabled()
    {
        activeCount = Math.Max(0, activeCount - 1);
        EnableCamera(activeCount > 0);
    }
}
