using SDL;
using static SDL.SDL3;

namespace Vaskel;

// Text comes from the system, which may have an input method that composes it of several keys.
public sealed unsafe partial class WindowInput
{
    // An input method answers to the key that ends a text some time later. If nobody takes that, the next text begins
    // without its help.
    const int FramesForAnswers = 10;

    int framesWithoutTyping;
    OnScreenKeyboard? typingInto;
    string composed = ""; // as the system tells it
    string leftOver = ""; // the end of that which is no longer meant
    Rect? toldPlace;

    void FollowKeyboard()
    {
        if (composed.Length > leftOver.Length && OnScreenKeyboard.Typing != typingInto)
        {
            SDL_StopTextInput(window.Handle); // the text has kept it, and the next one begins anew
            leftOver = composed;
        }
        if (OnScreenKeyboard.Typing is { } keyboard)
            TakeText(keyboard);
        else if (++framesWithoutTyping == FramesForAnswers)
            SDL_StopTextInput(window.Handle);
    }

    void TakeText(OnScreenKeyboard keyboard)
    {
        (framesWithoutTyping, typingInto) = (0, keyboard);
        if (!SDL_TextInputActive(window.Handle))
            SDL_StartTextInput(window.Handle);
        if (keyboard.CursorArea is not { } area)
            return;
        var (corner, end) = (window.FromPicture(new(area.X, area.YMax)), window.FromPicture(new(area.XMax, area.Y)));
        var place = Rect.FromMinMax(corner.X, corner.Y, end.X, end.Y);
        if (place == toldPlace)
            return;
        toldPlace = place;
        var inWindow = new SDL_Rect
        {
            x = (int)place.X,
            y = (int)place.Y,
            w = (int)MathF.Ceiling(place.Width),
            h = (int)MathF.Ceiling(place.Height),
        };
        SDL_SetTextInputArea(window.Handle, &inWindow, cursor: 0);
    }

    /// <summary>Under X11, what was being composed when text input stopped is told again, behind whatever is new.</summary>
    void FollowComposition(string told)
    {
        if (!told.EndsWith(leftOver, StringComparison.Ordinal))
            leftOver = "";
        composed = told;
        Compose(told[..^leftOver.Length]);
    }
}
