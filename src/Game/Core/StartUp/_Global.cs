/// <summary>Starts the framework in a scene without any other means of doing so.</summary>
public sealed class _Global : ScriptComponent
{
    protected override void OnStart() => Core.Init();
}
