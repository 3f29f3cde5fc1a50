/// <summary>Starts the framework in a scene that has no other way to do so.</summary>
public sealed class _Global : ScriptComponent
{
    protected override void OnStart() => Core.Init();
}
