using static Ulvar.EasingFunctions;

/// <summary>The sun's reflection in a scope: it faces the player, can be seen from far away, and shrinks.</summary>
public sealed class PVPScopeGlint : ScriptComponent, IPoolRecycleable
{
    public SceneObject? root; // the object that is scaled
    public float duration = 1; // seconds
    public float baseScale = 4;
    public float baseScaleZoomed = 1; // at the strongest zoom
    public float scalePerMeter = 0.01f;

    float time;

    void IPoolRecycleable.PoolObject_Warmup() { }

    void IPoolRecycleable.PoolObject_Start() => time = 0;

    void IPoolRecycleable.PoolObject_OnDestroy() { }

    protected override void OnFrame()
    {
        if (PlayerController.GetMainCamera()?.Transform is { } eyes)
        {
            Transform.Rotation = Rotation.Looking(eyes.Forward, eyes.Up);
            root?.Transform.LocalScale = new(ScaleAt(Vector3.Distance(Transform.Position, eyes.Position)));
        }
        time = MathF.Min(duration, time + Time.Delta);
        if (time >= duration)
            ObjectPoolManager.Instance.Destroy(SceneObject);
    }

    /// <summary>The glint is smaller when seen through a scope, which it would otherwise fill.</summary>
    float ScaleAt(float distance)
    {
        var scale = baseScale;
        if (PlayerController.GetActivePlayer() is { } player && PlayerController.GetHUDZoomSlider()?.IsZoomed() == true)
        {
            var view = 2 * player.GetWeaponZoomFOVNormalised();
            distance = Blend.Linear(0, distance, view);
            scale = Blend.Linear(baseScale, baseScaleZoomed, 1 - view);
        }
        return (scale + distance * scalePerMeter) * (1 - QuadEaseIn(time, 0, 1, duration));
    }
}
