using SDL;
using static SDL.SDL3;

namespace Vaskel;

// Text comes from the system, which may have an input method that composes it from several keys.
public sealed unsafe partial class WindowInput
{
    // An input method takes a while to answer the key that ends a text. If nobody is there to take the answer, the next
    // text begins without the method's help.
    const int FramesForAnswers = 10;

    int framesWithoutTyping;
    OnScreenKeyboard? typingInto;
    string composed = ""; // as the system reports it
    string leftOver = ""; // the end of <see cref="composed"/> that no longer counts
    Rect? toldPlace;

    void FollowKeyboard()
    {
        if (composed.Length > leftOver.Length && OnScreenKeyboard.Typing != typingInto)
        {
            SDL_StopTextInput(window.Handle); // the keyboard has kept the text, and the next one starts afresh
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

    /// <summary>Under X11, text composed before input stopped is reported again, after any new text.</summary>
    void FollowComposition(string told)
    {
        if (!told.EndsWith(leftOver, StringComparison.Ordinal))
            leftOver = "";
        composed = told;
        Compose(told[..^leftOver.Length]);
    }
}
