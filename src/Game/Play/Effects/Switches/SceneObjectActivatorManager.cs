/// <summary>Updates every activator once a frame, whether its object is active or not.</summary>
public sealed class SceneObjectActivatorManager : MonoSingletonAuto<SceneObjectActivatorManager>
{
    readonly List<SceneObjectActivator> objects = [];

    public void AddObject(SceneObjectActivator activator) => objects.AddUnique(activator);

    public void RemoveObject(SceneObjectActivator activator) => objects.Remove(activator);

    protected override void OnFrame()
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (objects[i].Alive())
                objects[i].UpdateActiveState();
        }
    }
}
