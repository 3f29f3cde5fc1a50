/// <summary>A component on the root of a scene that wants to hear when its scene, and all that load with it, are there.</summary>
public interface ISceneRoot
{
    void OnSceneLoaded();
}
