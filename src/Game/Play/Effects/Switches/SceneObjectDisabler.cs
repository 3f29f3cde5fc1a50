/// <summary>Switches its object off on devices that are too slow for it.</summary>
public sealed class SceneObjectDisabler : ScriptComponent
{
    public int devCapsPerfLevel; // the lowest performance level that keeps it

    protected override void OnStart()
    {
        if (DeviceSettings.DeviceCapsPerfLevel < devCapsPerfLevel)
            SceneObject.Active = false;
    }
}
