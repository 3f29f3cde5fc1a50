/// <summary>Plays the cutscenes of a level.</summary>
public sealed class CutsceneManager : MonoSingleton<CutsceneManager>
{
    /// <summary>Ends the cutscene that plays and gives the view back to the game.</summary>
    public void DeactivateCutscene()
    {
        // Nothing can start a cutscene yet.
    }
}
