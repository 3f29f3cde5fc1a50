/// <summary>Names a region above its place on the globe, and fades as the place turns away.</summary>
public sealed class GlobeRegionMarker : FloatHUDBase
{
    public UIElement? uiElementActive; // for the region that is chosen
    public UIElement? uiElementInactive;
    public UITextBlock? uiTextBlockHeader;
    public UITextBlock? uiTextBlockFooter;

    readonly XUIAlphaState alphaState = new();
    string regionID = "";
    float alpha = 1;

    public string GetRegionID() => regionID;

    public void Populate(string region, int index)
    {
        regionID = region;
        uiTextBlockHeader?.Text = new RegionProgress(region).Name;
        uiTextBlockFooter?.Text = RegionProgress.NumberText(index);
    }

    /// <param name="place">A place on a globe around the world's origin.</param>
    public void Follow(Transform? place, Camera camera) => (attachTransform, GameCamera) = (place, camera);

    public void SetVisibility(bool show)
    {
        uiElementActive.SetShown(show);
        uiElementInactive.SetShown(!show);
    }

    public void SetAlpha(float value)
    {
        if (value != alpha)
            alphaState.SetAlpha(alpha = value);
    }

    protected override void OnWake()
    {
        Border = new Sides(Left: 0, Right: 0, Top: 100, Bottom: 40);
        alphaState.Capture(SceneObject);
    }

    protected override void UpdateUI()
    {
        var facing = Vector3.Dot(WorldPosition.Normalised(), GameCamera!.Transform.Position.Normalised());
        SetAlpha(float.Clamp((facing - 0.55f) * 8, 0, 1));
    }
}
