/// <summary>Shows new players how to play, one step after another.</summary>
public sealed class TutorialManager : MonoSingletonAuto<TutorialManager>
{
    public bool enableTutorial = true; // without it, every step counts as done
}
