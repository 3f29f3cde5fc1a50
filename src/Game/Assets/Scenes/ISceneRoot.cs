/// <summary>A component on a scene's root that hears when its scene, and all that load with it, are ready.</summary>
public interface ISceneRoot
{
    void OnSceneLoaded();
}
