/// <summary>On the object that holds the singletons: tells the registry when that object is destroyed.</summary>
public sealed class SingletonRoot : ScriptComponent
{
    protected override void OnDestroyed() => SingletonGlobals.OnDestroySingletonRoot();
}
