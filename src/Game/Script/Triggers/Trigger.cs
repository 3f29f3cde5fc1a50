/// <summary>Raises events, which the <see cref="TriggerLinks"/> on its object turn into calls.</summary>
public abstract class Trigger : ScriptComponent
{
    protected void Raise(string name, object? param = null) =>
        SceneObject.GetOrAdd<TriggerLinks>().TriggerEvent(name, param);
}
