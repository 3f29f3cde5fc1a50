/// <summary>Says once, for everything below its object, whether it throws shadows and whether they fall on it.</summary>
public sealed class ShadowController : ScriptComponent
{
    public ShadowCasting castShadows;
    public bool receiveShadows;

    protected override void OnStart()
    {
        foreach (var renderer in SceneObject.GetAllBelow<Renderer>(includeInactive: true))
        {
            renderer.ShadowCasting = castShadows;
            renderer.ReceiveShadows =
                renderer.Get<ShadowControllerOverride>() == null ? receiveShadows : !receiveShadows;
        }
    }
}

/// <summary>Marks a renderer that receives shadows just when its <see cref="ShadowController"/> says not to.</summary>
public sealed class ShadowControllerOverride : Component;
