/// <summary>The component through which callers use a copy from a <see cref="PrefabFactory"/>.</summary>
public sealed class PrefabInstance : ScriptComponent, IGameAssetInstance
{
    /// <summary>
    /// Filled at the first use of Renderers and kept, so Show and SetShadowCastReceive don't reach
    /// renderers that are added later.
    /// </summary>
    Renderer[]? myRenderers;

    public SceneObject GameObject => SceneObject;

    /// <summary>The renderers that existed when first asked for.</summary>
    public Renderer[] Renderers => myRenderers ??= [.. SceneObject.GetAllBelow<Renderer>(includeInactive: true)];

    /// <summary>
    /// Switches the renderers, not the object, which stays active. Showing also enables renderers
    /// that were disabled in the template.
    /// </summary>
    public void Show(bool state)
    {
        foreach (var renderer in Renderers)
            renderer.Enabled = state;
    }

    /// <summary>
    /// Searches anew at each call, unlike Show, so skins added later are included.
    /// </summary>
    public void SetSkinBounds(Bounds bounds)
    {
        foreach (var skin in SceneObject.GetAllBelow<SkinnedRenderer>(includeInactive: true))
            skin.LocalBounds = bounds;
    }

    public void SetSkinUpdateOffscreen(bool updateOffscreen)
    {
        foreach (var skin in SceneObject.GetAllBelow<SkinnedRenderer>(includeInactive: true))
            skin.UpdateWhenOffScreen = updateOffscreen;
    }

    public void SetShadowCastReceive(bool cast, bool receive)
    {
        foreach (var renderer in Renderers)
        {
            renderer.CastShadows = cast;
            renderer.ReceiveShadows = receive;
        }
    }
}
