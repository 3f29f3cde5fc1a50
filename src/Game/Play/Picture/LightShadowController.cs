/// <summary>On a light: lets it throw shadows only on devices that can afford them.</summary>
public sealed class LightShadowController : ScriptComponent
{
    protected override void OnEnabled() =>
        Get<Light>()?.Shadows = DeviceSettings.PerfIsLessThan(ProjectGlobals.minShadowPerf)
            ? LightShadows.None
            : LightShadows.Hard;
}
