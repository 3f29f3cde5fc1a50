/*
 * Drives an engine with an SDL window and a graphics device, and checks what the game notices of
 * focus, size, keys, pointer, fingers and composed text. Most tests push made-up events into SDL's
 * queue and then call engine.Step, because nothing reaches the game before a step has read the
 * queue. The queue, the clipboard and static state such as Input and Time belong to the process
 * and not to one test. Tests of input add a WindowInput first, since the constructor only adds the
 * window and the device.
 */
using System.Runtime.InteropServices;
using SDL;

namespace Vaskel.Showroom.Tests;

/// <summary>
/// xUnit makes a new instance for each test and disposes it afterwards, so each case runs with an
/// engine, a window and a device of its own.
/// </summary>
public sealed unsafe class WindowTests : IDisposable
{
    readonly Engine engine = new();
    readonly OwnScreen screen;
    readonly Window window;
    readonly GraphicsDevice device;

    public WindowTests(OwnScreen screen)
    {
        this.screen = screen;
        // The window has to come first, because the device is built upon it.
        window = engine.Add(new Window("Test"));
        device = engine.Add(new GraphicsDevice(window));
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Notes what the engine tells a script. The list keeps the calls in order, so comparing it as
    /// a whole also catches a pause that is told twice.
    /// </summary>
    sealed class Witness : ScriptComponent
    {
        [NotAuthored]
        public List<bool> pauses = [];

        [NotAuthored]
        public int frames;

        protected override void OnFrame() => frames++;

        protected override void OnPause(bool paused) => pauses.Add(paused);
    }

    [Fact]
    public void Losing_the_focus_pauses_the_game_and_closing_the_window_quits_it()
    {
        var witness = new SceneObject("Witness").Add<Witness>();
        // Gives the window the focus and then forgets what that caused, so that the list below
        // starts from a running game.
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
        witness.pauses.Clear();

        // Four events may lead to only two calls: losing the focus pauses, and being minimised
        // while already paused must not be told again.
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
        Assert.Equal([true, false], witness.pauses);
        Assert.False(engine.QuitRequested);

        Send(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED);
        Assert.True(engine.QuitRequested);
    }

    [Fact]
    public void A_window_that_opens_without_the_focus_waits_for_the_player()
    {
        var witness = new SceneObject("Witness").Add<Witness>();
        // Drops what opening the window has queued, so that the step finds no news of a focus and
        // has to pause the game by itself.
        SDL3.SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST);
        engine.Step();
        Assert.Equal([true], witness.pauses);

        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
        Assert.Equal([true, false], witness.pauses);
    }

    [Fact]
    public void The_game_goes_on_while_the_system_waits_for_a_player_who_holds_the_window()
    {
        const int Wanted = 3;
        // At a thousand frames a second the next frame is due after about a millisecond, so the
        // loop below gets its three frames soon.
        Time.TargetFrameRate = 1000;
        var witness = new SceneObject("Witness").Add<Witness>();
        var meanwhile = 0;
        // Plays the part of a system that keeps hold of the thread: the handler does not return
        // until further frames have run, so the frame loop that called it cannot supply them. Only
        // the events pushed in here can. Other types are turned away, which also keeps those
        // pushed events from starting a second wait.
        window.Happened += (in SDL_Event happening) =>
        {
            if (happening.Type != SDL_EventType.SDL_EVENT_USER)
                return;
            var before = witness.frames;
            var held = new SDL_Event { window = { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
            // The limit lets a failure end with too small a count instead of hanging. The count is
            // taken after each push, so it stops at exactly three only if no push runs several
            // frames at once.
            for (var asked = 0; asked < 1_000_000 && meanwhile < Wanted; asked++)
            {
                SDL3.SDL_PushEvent(&held);
                meanwhile = witness.frames - before;
            }
            // Without this FrameLoop.Run would go on after the handler has returned.
            engine.RequestQuit();
        };
        var start = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL3.SDL_PushEvent(&start);

        FrameLoop.Run(engine);

        Assert.Equal(Wanted, meanwhile);
    }

    [Fact]
    public void A_game_that_quits_first_finishes_what_is_under_way_unless_that_takes_too_long()
    {
        var frames = 0;
        // The quit is asked for before the loop starts, so only the unfinished work keeps it
        // going. The question is answered with yes at 0, 1 and 2 and with no at 3, and as each
        // answer adds one, the count ends at 4.
        engine.RequestQuit();
        engine.IsUnfinished = () => frames++ < 3;
        FrameLoop.Run(engine);
        Assert.Equal(4, frames);

        // This work never ends, so the check is that Run returns at all.
        engine.IsUnfinished = static () => true;
        FrameLoop.Run(engine);
    }

    [Fact]
    public void Nothing_is_drawn_while_the_window_is_minimised()
    {
        // Without a camera there might be nothing to draw in any case, and a count of zero would
        // prove nothing.
        new SceneObject("Camera").Add<Camera>();

        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        Assert.Equal(0, device.CallCount);

        Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Assert.NotEqual(0, device.CallCount);
    }

    [Fact]
    public void A_window_of_another_shape_shows_the_whole_picture_between_bars_and_maps_pointers_back()
    {
        // A square window cannot be filled by a wide picture. The window system may apply a size
        // late, so the sync waits for it before the step reads it.
        SDL3.SDL_SetWindowSize(window.Handle, 800, 800);
        SDL3.SDL_SyncWindow(window.Handle);
        engine.Step();

        Assert.Equal(new Vector2(800, 800), window.Size);
        // The picture takes the full width of 800, and this is the height left to it, centred on
        // 400. Window coordinates run downwards and the picture's run upwards, so its lower edge
        // is at 400 + shown / 2.
        var shown = 800f * Screen.Height / Screen.Width;
        var (lowerLeft, upperRight) = (
            window.ToPicture(new Vector2(0, 400 + shown / 2)),
            window.ToPicture(new Vector2(800, 400 - shown / 2))
        );
        Assert.True(Vector2.Distance(Vector2.Zero, lowerLeft) < 0.1f, $"{lowerLeft}");
        Assert.True(Vector2.Distance(new Vector2(Screen.Width, Screen.Height), upperRight) < 0.1f, $"{upperRight}");
        // Ten pixels from the top is within the upper bar. Such a point maps to beyond the
        // picture's edge and is not pulled back onto it.
        Assert.True(window.ToPicture(new Vector2(400, 10)).Y > Screen.Height);
        Assert.Equal(1136, Screen.Width);
    }

    /// <summary>
    /// On Windows AltGr arrives as left Ctrl together with right Alt. It serves to type characters,
    /// so the second case must leave the text empty.
    /// </summary>
    [Theory]
    [InlineData(SDL_Keymod.SDL_KMOD_LCTRL, "pasted")]
    [InlineData(SDL_Keymod.SDL_KMOD_LCTRL | SDL_Keymod.SDL_KMOD_RALT, "")] // AltGr
    public void Control_and_V_paste_into_a_text(SDL_Keymod held, string text)
    {
        engine.Add(new WindowInput(window));
        SDL3.SDL_SetClipboardText("pasted");
        var keyboard = OnScreenKeyboard.Open();
        // Only the key is pushed and no text event, so whatever the keyboard holds afterwards came
        // from the clipboard.
        var press = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        (press.key.key, press.key.scancode, press.key.mod) = (SDL_Keycode.SDLK_V, SDL_Scancode.SDL_SCANCODE_V, held);

        SDL3.SDL_PushEvent(&press);
        engine.Step();

        Assert.Equal(text, keyboard.Text);
    }

    [Fact]
    public void Alt_and_Enter_fill_the_screen_and_end_no_text()
    {
        engine.Add(new WindowInput(window));
        var keyboard = OnScreenKeyboard.Open("half a line");
        var press = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
        (press.key.key, press.key.scancode) = (SDL_Keycode.SDLK_RETURN, SDL_Scancode.SDL_SCANCODE_RETURN);

        // One struct serves for three presses, as SDL copies an event when it is pushed. The
        // second is a repeat of the same Enter with Alt already released: it must not count as a
        // new Enter that ends the text.
        press.key.mod = SDL_Keymod.SDL_KMOD_LALT;
        SDL3.SDL_PushEvent(&press);
        (press.key.mod, press.key.repeat) = (SDL_Keymod.SDL_KMOD_NONE, true); // Alt is up before Enter
        SDL3.SDL_PushEvent(&press);
        engine.Step();
        Assert.True(window.FullScreen);
        Assert.False(keyboard.Done);

        // A fresh Enter without Alt does end the text, which shows that the key was not simply
        // ignored before.
        press.key.repeat = false;
        SDL3.SDL_PushEvent(&press);
        engine.Step();
        Assert.True(keyboard.Done);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_game_fetches_the_pointer_from_anywhere_except_while_another_window_has_the_keyboard(bool plays)
    {
        engine.Add(new WindowInput(window));
        engine.Step();
        var other = plays ? null : OpenAnother();
        // Takes the pointer out of the game's window. If another window was opened, it lies at the
        // origin, and the pointer is now above it.
        SDL3.SDL_WarpMouseGlobal(1, 1);

        // Two rounds switch the capture one way and back again, so both changes are tried.
        for (var i = 0; i < 2; i++)
        {
            Input.PointerCaptured = !Input.PointerCaptured;
            engine.Step();
            engine.Step(); // the system answers
            Assert.Equal(plays, SDL3.SDL_GetMouseFocus() == window.Handle);
        }

        SDL3.SDL_DestroyWindow(other);
    }

    [Fact]
    public void Who_goes_to_another_window_with_a_button_down_lets_go_of_it_and_clicks_nothing()
    {
        engine.Add(new WindowInput(window));
        engine.Step();
        // The button has to go down above the game's window, or the game would not count it as
        // held.
        SDL3.SDL_WarpMouseInWindow(window.Handle, window.Size.X / 2, window.Size.Y / 2);
        screen.Do("mousedown", 1);
        engine.Step();
        Assert.True(Input.ButtonHeld(Input.LeftButton));

        var other = OpenAnother();

        // The real button is still down here and goes up only afterwards. The release must
        // therefore come from the change of window, and a pointer left of the picture has nothing
        // beneath it to click.
        Assert.False(Input.ButtonHeld(Input.LeftButton));
        Assert.True(Input.Pointer.X < 0);
        screen.Do("mouseup", 1);
        SDL3.SDL_DestroyWindow(other);
    }

    [Fact]
    public void Fingers_on_the_screen_reach_the_game_in_the_pictures_pixels()
    {
        engine.Add(new WindowInput(window));
        // Pushes one finger event. SDL gives x and y as shares of the window from 0 to 1, with y
        // counted from the top.
        void Move(SDL_EventType type, ulong finger, float x, float y)
        {
            var happening = new SDL_Event { type = (uint)type };
            (happening.tfinger.fingerID, happening.tfinger.pressure) = ((SDL_FingerID)finger, 1);
            (happening.tfinger.x, happening.tfinger.y) = (x, y);
            SDL3.SDL_PushEvent(&happening);
        }

        Move(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0.5f, 0.25f);
        Move(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72, 0.1f, 0.9f);
        engine.Step();
        // The system's numbers 71 and 72 become 0 and 1, in the order in which the fingers came
        // down.
        Assert.Equal([0, 1], Input.Touches.ToArray().Select(touch => touch.FingerId));
        // A quarter from the top is three quarters from the bottom, where the picture's y begins.
        Assert.Equal(new Vector2(Screen.Width * 0.5f, Screen.Height * 0.75f), Input.Touches[0].Position);
        Assert.True(Input.ButtonHeld(Input.LeftButton));

        Move(SDL_EventType.SDL_EVENT_FINGER_UP, 71, 0.5f, 0.25f);
        Move(SDL_EventType.SDL_EVENT_FINGER_MOTION, 72, 0.2f, 0.9f);
        engine.Step();
        // A lifted finger stays in the list for one step as ended. After the next step only the
        // other is left, and it keeps its number 1 although 0 is free.
        Assert.Equal([TouchPhase.Ended, TouchPhase.Moved], Input.Touches.ToArray().Select(touch => touch.Phase));
        engine.Step();
        Assert.Equal(1, Assert.Single(Input.Touches.ToArray()).FingerId);
    }

    [Fact]
    public void Input_methods_hear_where_the_player_types_and_can_answer_his_last_key()
    {
        var input = engine.Add(new WindowInput(window));
        var line = UiSamples.Canvas().Panel(300, 200, 400, 40).Write("", UiSamples.Style());
        var typing = Ulvar.OSKHelper.Instance;
        typing.BeginEdit("Hold ", delDisplayText: _ => line.Text = typing.TextWithBar);
        typing.PlaceCursor(line);
        for (var i = 0; i < 5; i++)
            engine.Step();
        SDL_Rect place;
        SDL3.SDL_GetTextInputArea(window.Handle, &place, null);
        // The panel begins at 300, so the area lies 30 to 60 further on, past the text already
        // written.
        Assert.InRange(place.x, 330, 360); // behind what is there
        Assert.InRange(place.y, 199, 201);
        Assert.InRange(place.h, 15, 30);

        // Typing stays active for a moment after Return, so that an input method can still answer
        // that key, and must have stopped twenty steps later.
        input.PressKey(Key.Return);
        engine.Step(); // the key is read
        engine.Step();
        Assert.True(SDL3.SDL_TextInputActive(window.Handle));
        for (var i = 0; i < 20; i++)
            engine.Step();
        Assert.False(SDL3.SDL_TextInputActive(window.Handle));
    }

    [Fact]
    public void What_was_composed_for_one_text_is_not_told_to_the_next()
    {
        var input = engine.Add(new WindowInput(window));
        var first = OnScreenKeyboard.Open();
        Compose("한");
        Assert.Equal("한", first.Composition);
        // The press of a button makes the composed character part of the first text.
        input.PressButton();
        engine.Step();
        Assert.Equal("한", first.Text);

        var second = OnScreenKeyboard.Open();
        // The old composition comes back behind the new one, and only the new part may reach the
        // second text. An empty composition ends this, after which the same character counts as
        // newly composed.
        Compose("ㅎ한"); // X11 has kept the old one
        Assert.Equal("ㅎ", second.Composition);
        Compose("");
        Compose("한");
        Assert.Equal("한", second.Composition);

        void Compose(string text)
        {
            // The event holds only a pointer to the text, so the memory must last until the step
            // has read it.
            var told = Marshal.StringToCoTaskMemUTF8(text);
            var happening = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING };
            happening.edit.text = (byte*)told;
            SDL3.SDL_PushEvent(&happening);
            engine.Step();
            Marshal.FreeCoTaskMem(told);
        }
    }

    /// <summary>A window beside the game's, which has the keyboard from now on.</summary>
    SDL_Window* OpenAnother()
    {
        var other = SDL3.SDL_CreateWindow("Other", 10, 10, 0);
        SDL3.SDL_SetWindowPosition(other, 0, 0);
        // The focus moves only when the window system has answered, so steps go on until the
        // game's window no longer has it.
        do engine.Step();
        while (SDL3.SDL_GetKeyboardFocus() == window.Handle);
        return other;
    }

    /// <summary>
    /// Pushes an event with nothing set but its type and runs one step, so its effects can be
    /// checked on return.
    /// </summary>
    void Send(SDL_EventType type)
    {
        var happening = new SDL_Event { type = (uint)type };
        SDL3.SDL_PushEvent(&happening);
        engine.Step();
    }
}
