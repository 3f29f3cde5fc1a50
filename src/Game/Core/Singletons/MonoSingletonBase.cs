/// <summary>A component that the game has only one of: a manager, a controller, a registry.</summary>
public abstract class MonoSingletonBase : ScriptComponent
{
    /// <summary>The singleton's priority among those told about the same thing. The highest is told first.</summary>
    /// <param name="key">What they are told about.</param>
    public virtual int SortWeight(string key) => 0;

    /// <summary>Called when the object that holds all singletons is destroyed, and they with it.</summary>
    public virtual void OnDestroySingletonRoot() { }
}
