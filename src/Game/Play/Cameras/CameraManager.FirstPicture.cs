using System.Collections;
using static PostProcess;

// The first picture of a mission is still covered.
public sealed partial class CameraManager
{
    const int CoveredFrames = 3;

    /// <summary>
    /// Has that picture drawn as the bullet's camera does. What this compiles would otherwise halt the game when it follows
    /// its first bullet.
    /// </summary>
    IEnumerator TryBulletsLens()
    {
        for (var i = 0; i < CoveredFrames; i++)
        {
            if (CameraShowing(cameraMainGame))
            {
                FitLens(PostProcessType.BloomDOF, on: true);
                yield return Wait.EndOfFrame;
                FitLens(PostProcessType.None, on: false);
                yield break;
            }
            yield return null;
        }
    }

    void FitLens(PostProcessType type, bool on)
    {
        PrePostProcessCamera(cameraMainGame, type, on, on);
        PostProcessCamera(cameraMainGame, type, on);
    }
}
