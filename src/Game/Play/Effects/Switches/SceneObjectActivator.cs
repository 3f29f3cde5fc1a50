/// <summary>Switches its own object on and off. A manager asks it to, as it could not come back by itself.</summary>
public abstract class SceneObjectActivator : ScriptComponent
{
    public abstract void UpdateActiveState();

    public void AddActivator() => SceneObjectActivatorManager.Instance.AddObject(this);

    public void RemoveActivator()
    {
        if (SceneObjectActivatorManager.ValidInstance())
            SceneObjectActivatorManager.Instance.RemoveObject(this);
    }
}
