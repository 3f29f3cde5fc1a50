using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vaskel;

// With a graphics card, the screen sets the pace of the frames, and shows each of them whole.
public sealed unsafe partial class Window
{
    const float UsualRate = 60;

    ScreenPace? pace; // null if whoever steps the engine sets the pace
    int? picturesPerFrame; // as the driver was told; before that, each has its own habit
    long shownAt;

    /// <summary>How long the screen shows each of its own pictures, in seconds.</summary>
    public float SecondsPerPicture { get; private set; } = 1 / UsualRate;

    /// <summary>Shows what was drawn on the screen.</summary>
    public void Show()
    {
        // Under an alert, frames come slowly on purpose, which says nothing about the machine.
        var isWatched = !Engine.Current.Hurries && !Engine.Current.InBackground && !Input.IsWithheld;
        WaitFor(isWatched ? pace?.PicturesPerFrame ?? 0 : 0);
        SDL_GL_SwapWindow(window);
        if (isWatched)
            pace?.FrameShown(Stopwatch.GetElapsedTime(shownAt).TotalSeconds);
        shownAt = Stopwatch.GetTimestamp();
        Screen.SetsPace = isWatched && pace is { IsKept: true };
    }

    void FollowScreen()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        SecondsPerPicture = 1 / (mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : UsualRate);
        pace = DrawsInSoftware ? null : new ScreenPace(1 / SecondsPerPicture);
    }

    void WaitFor(int pictures)
    {
        if (pictures == picturesPerFrame)
            return;
        picturesPerFrame = pictures;
        if (!SDL_GL_SetSwapInterval(pictures))
            pace = null;
    }
}
