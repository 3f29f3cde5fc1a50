using System.Diagnostics;

namespace Vaskel;

// Smooth edges and soft shadows make half of the work on a machine that draws with its processor.
public sealed partial class GraphicsDevice
{
    const int FramesToJudge = 90;
    const double SlowestFrame = 0.025;

    bool fine = true;
    long drawingSince;
    double drawingTime;
    int judgedFrames;

    /// <summary>
    /// Whether edges are smooth and shadows soft. A game that runs by the clock gives it up by itself where it would cost
    /// too many frames.
    /// </summary>
    public bool Fine
    {
        get => fine;
        set
        {
            if (fine == value)
                return;
            fine = value;
            picture.DestroyNow();
            picture = CreatePicture();
        }
    }

    RenderTexture CreatePicture()
    {
        if (fine)
            ShaderGlobals.EnableKeyword(EngineKeywords.SoftShadows);
        else
            ShaderGlobals.DisableKeyword(EngineKeywords.SoftShadows);
        return new RenderTexture(Screen.Width, Screen.Height, 24, fine ? 4 : 1) { Name = "Picture" };
    }

    void WatchPace()
    {
        if (!fine || Time.RealClock == null)
            return;
        drawingTime += Stopwatch.GetElapsedTime(drawingSince).TotalSeconds;
        if (++judgedFrames < FramesToJudge)
            return;
        if (drawingTime / judgedFrames > SlowestFrame)
        {
            Log.Info(
                $"[GRAPHICS] A frame takes {drawingTime / judgedFrames * 1000:0} ms here; edges and shadows get simpler"
            );
            Fine = false;
        }
        (drawingTime, judgedFrames) = (0, 0);
    }
}
