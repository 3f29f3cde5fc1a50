/// <summary>Sits on the object that holds the singletons, and tells the registry when that object goes.</summary>
public sealed class SingletonRoot : ScriptComponent
{
    protected override void OnDestroyed() => SingletonGlobals.OnDestroySingletonRoot();
}
