namespace Vaskel;

/// <summary>
/// Chooses for how many of the screen's pictures each frame stays. One, if the machine keeps up. Else two or more: frames
/// that come evenly look smoother than faster ones that stumble.
/// </summary>
/// <param name="pictures">How many the screen shows in a second.</param>
public sealed class ScreenPace(double pictures)
{
    const double SlowestEvenRate = 45; // frames a second; fewer would look worse than an uneven pace
    const double SecondsToJudge = 1;
    const double LongestFrame = 0.2; // longer ones are single events, such as a level that opens
    const double MostLate = 0.1;
    const double MostEarly = 1.25; // times as many frames as the screen can show

    const double LongestPatience = 160;

    double patience = 5; // seconds in time until more frames are tried; doubled each time that they don't fit
    double secondsInTime;
    double judgedSeconds;
    int judgedFrames;
    int lateFrames;

    public int PicturesPerFrame { get; private set; } = 1;

    /// <summary>
    /// False once frames haven't waited for the screen, as where a driver's settings forbid it. It stays so, because frames
    /// then keep to another pace, and no longer show whether they would wait.
    /// </summary>
    public bool IsKept { get; private set; } = true;

    /// <param name="seconds">Since the frame before it was shown.</param>
    public void FrameShown(double seconds)
    {
        if (seconds > LongestFrame)
            return;
        judgedFrames++;
        judgedSeconds += seconds;
        if (seconds * pictures > PicturesPerFrame + 0.5)
            lateFrames++;
        if (judgedSeconds < SecondsToJudge)
            return;
        IsKept &= judgedFrames < MostEarly * pictures * judgedSeconds;
        Judge();
        (judgedFrames, judgedSeconds, lateFrames) = (0, 0, 0);
    }

    void Judge()
    {
        var isLate = lateFrames > MostLate * judgedFrames;
        secondsInTime = isLate ? 0 : secondsInTime + judgedSeconds;
        if (isLate && pictures / (PicturesPerFrame + 1) >= SlowestEvenRate)
        {
            PicturesPerFrame++;
            patience = Math.Min(patience * 2, LongestPatience);
        }
        else if (PicturesPerFrame > 1 && secondsInTime > patience)
        {
            PicturesPerFrame--;
            secondsInTime = 0;
        }
    }
}
