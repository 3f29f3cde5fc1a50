/// <summary>A component of which the game has one: a manager, a controller, a registry.</summary>
public abstract class MonoSingletonBase : ScriptComponent
{
    /// <summary>The singleton's place among those that hear of the same thing; the heaviest hears first.</summary>
    /// <param name="key">Names what they hear of.</param>
    public virtual int SortWeight(string key) => 0;

    /// <summary>The object that holds all singletons is going, and every singleton with it.</summary>
    public virtual void OnDestroySingletonRoot() { }
}
