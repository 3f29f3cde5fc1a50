/// <summary>Draws the elements of a panel in the world in order of depth, whichever way the panel is turned.</summary>
public sealed class UIRenderqueue : ScriptComponent
{
    const int FirstQueue = 3300;

    static readonly Vector3 eye = new(0, 0, -1200);

    List<UIElement>? childElements;

    protected override void OnLateFrame()
    {
        childElements ??= SceneObject.GetAllBelow<UIElement>(includeInactive: true);
        var facing = Vector3.Dot(Transform.Forward, (Transform.LocalPosition - eye).Normalised());
        foreach (var element in childElements)
        {
            if (element.Alive() && element.Get<Renderer>()?.SharedMaterial is { } material)
                material.RenderQueue = (int)MathF.Ceiling(MathF.Abs(facing * element.ZIndex) + FirstQueue);
        }
    }
}
