using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vaskel;

/// <summary>The player's input in a window: mouse, touch screen and keyboard. Add it after the window.</summary>
public sealed unsafe partial class WindowInput : InputSource
{
    readonly Window window;
    readonly List<SDL_FingerID> fingers = [];
    bool captured;
    SDL_Scancode windowsKey; // was pressed for the window, and may be repeated after Alt is up

    public WindowInput(Window window)
    {
        this.window = window;
        window.Happened += Pass;
    }

    protected internal override void OnFrameBegin()
    {
        base.OnFrameBegin();
        var hides = Input.HidesPointer && !Input.IsWithheld;
        if (hides && SDL_CursorVisible())
            SDL_HideCursor();
        else if (!hides && !SDL_CursorVisible())
            SDL_ShowCursor();
        var captures = Input.PointerCaptured && !Input.IsWithheld;
        if (captures != captured)
            Capture(captures);
        FollowKeyboard();
    }

    void Capture(bool capture)
    {
        captured = capture;
        // The arrow comes back in the middle, where the player has been looking. X11 catches it only inside the window.
        // While another window has the keyboard, the arrow isn't the game's to move.
        if (SDL_GetKeyboardFocus() == window.Handle && (!capture || SDL_GetMouseFocus() != window.Handle))
        {
            SDL_WarpMouseInWindow(window.Handle, window.Size.X / 2, window.Size.Y / 2);
            PointAt(window.Size.X / 2, window.Size.Y / 2);
        }
        if (!SDL_SetWindowRelativeMouseMode(window.Handle, capture))
            Log.Warning($"[INPUT] The pointer can't be captured, so it stops at the screen's edge: {SDL_GetError()}");
    }

    void PointAt(float x, float y)
    {
        if (!captured)
            MovePointer(window.ToPicture(new Vector2(x, y)));
    }

    void Pass(in SDL_Event happening)
    {
        switch (happening.Type)
        {
            // A button that is down may be dragging the window by its title.
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED when captured && SDL_GetGlobalMouseState(null, null) == 0:
                Capture(false); // the frame that begins catches it anew, from wherever it has gone
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForWindow(happening.key):
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForText(happening.key):
                Edit(happening.key.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                PressKey(KeyOf(happening.key));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                ReleaseKey(KeyOf(happening.key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Type(Marshal.PtrToStringUTF8((nint)happening.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                FollowComposition(Marshal.PtrToStringUTF8((nint)happening.edit.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happening.motion.which != SDL_TOUCH_MOUSEID:
                PointAt(happening.motion.x, happening.motion.y);
                MoveMouse(new Vector2(happening.motion.xrel, -happening.motion.yrel));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happening.button.which != SDL_TOUCH_MOUSEID:
                PointAt(happening.button.x, happening.button.y);
                PressButton(ButtonOf(happening.button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happening.button.which != SDL_TOUCH_MOUSEID:
                PointAt(happening.button.x, happening.button.y);
                ReleaseButton(ButtonOf(happening.button));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST when SDL_GetMouseState(null, null) != 0:
                LetGo();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Scroll(happening.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                if (!IsOnPad(happening.tfinger))
                    PassFinger(happening.tfinger);
                break;
        }
    }

    /// <summary>The release may go to the window that the player has gone to. Outside the picture, it is no click.</summary>
    void LetGo()
    {
        if (!captured)
            MovePointer(-Vector2.One);
        for (var button = Input.LeftButton; button <= Input.MiddleButton; button++)
            ReleaseButton(button);
    }

    void PassFinger(in SDL_TouchFingerEvent touch)
    {
        var position = window.ToPicture(new Vector2(touch.x, touch.y) * window.Size);
        var finger = fingers.IndexOf(touch.fingerID);
        switch (touch.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                finger = fingers.IndexOf(default);
                if (finger < 0)
                {
                    finger = fingers.Count;
                    fingers.Add(default);
                }
                fingers[finger] = touch.fingerID;
                BeginTouch(finger, position, touch.pressure);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when finger >= 0:
                MoveTouch(finger, position, touch.pressure);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when finger >= 0:
                fingers[finger] = default;
                EndTouch(finger, position);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when finger >= 0:
                fingers[finger] = default;
                CancelTouch(finger, position);
                break;
        }
    }

    // Some systems also report fingers on a laptop's touch pad. Those only move the mouse.
    static bool IsOnPad(in SDL_TouchFingerEvent touch) =>
        SDL_GetTouchDeviceType(touch.touchID)
            is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE
                or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE;

    bool IsForWindow(in SDL_KeyboardEvent key)
    {
        if (!key.repeat)
            windowsKey = Window.IsFullScreenKey(key) ? key.scancode : default;
        return key.scancode == windowsKey && windowsKey != default;
    }

    // On Windows, AltGr can also count as Control and Alt. With V, it writes "@" on some keyboards.
    static bool IsForText(in SDL_KeyboardEvent key) =>
        OnScreenKeyboard.Typing != null
        && key.key
            is SDL_Keycode.SDLK_V
                or SDL_Keycode.SDLK_A
                or SDL_Keycode.SDLK_Z
                or SDL_Keycode.SDLK_C
                or SDL_Keycode.SDLK_X
        && (key.mod & SDL_Keymod.SDL_KMOD_ALT) == 0
        && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;

    void Edit(SDL_Keycode key)
    {
        if (key == SDL_Keycode.SDLK_V)
            Type(SDL_GetClipboardText() ?? "");
        else
            Do(
                key switch
                {
                    SDL_Keycode.SDLK_A => TextCommand.SelectAll,
                    SDL_Keycode.SDLK_Z => TextCommand.Undo,
                    SDL_Keycode.SDLK_C => TextCommand.Copy,
                    _ => TextCommand.Cut,
                }
            );
    }

    // Both sides number keys as the USB standard does. Only the layout knows whether the right Alt key is an AltGr.
    static Key KeyOf(in SDL_KeyboardEvent key) => key.key == SDL_Keycode.SDLK_MODE ? Key.AltGr : (Key)key.scancode;

    // The system counts left, middle, right from 1; the game has the right button before the middle one.
    static int ButtonOf(in SDL_MouseButtonEvent button) =>
        (int)button.Button switch
        {
            SDL_BUTTON_LEFT => Input.LeftButton,
            SDL_BUTTON_RIGHT => Input.RightButton,
            SDL_BUTTON_MIDDLE => Input.MiddleButton,
            var other => other - 1,
        };
}
