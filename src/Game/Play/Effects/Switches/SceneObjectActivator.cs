/// <summary>Switches its own object on and off. A manager calls it, since inactive objects get no updates.</summary>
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
