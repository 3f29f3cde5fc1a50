/// <summary>On a light: lets it cast shadows only on devices that are fast enough.</summary>
public sealed class LightShadowController : ScriptComponent
{
    protected override void OnEnabled() =>
        Get<Light>()?.Shadows = DeviceSettings.PerfIsLessThan(ProjectGlobals.minShadowPerf)
            ? LightShadows.None
            : LightShadows.Hard;
}
