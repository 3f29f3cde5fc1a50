/// <summary>The face of a copy that a <see cref="PrefabFactory"/> has made.</summary>
public sealed class PrefabInstance : ScriptComponent, IGameAssetInstance
{
    Renderer[]? myRenderers;

    public SceneObject GameObject => SceneObject;

    /// <summary>Those that were there when somebody first asked.</summary>
    public Renderer[] Renderers => myRenderers ??= [.. SceneObject.GetAllBelow<Renderer>(includeInactive: true)];

    public void Show(bool state)
    {
        foreach (var renderer in Renderers)
            renderer.Enabled = state;
    }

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
