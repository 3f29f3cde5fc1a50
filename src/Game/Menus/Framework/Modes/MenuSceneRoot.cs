/// <summary>Stands on the root of a menu scene, and says how its screen is entered and left.</summary>
public sealed class MenuSceneRoot : SceneRoot
{
    public const int DefaultTransitionZIndex = 200;

    public bool processTransitions; // without it, the screen comes and goes at once
    public bool processDefaultTransition; // the cover that all screens share takes part
}
