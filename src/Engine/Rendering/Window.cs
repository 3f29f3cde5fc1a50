using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Vaskel;

/// <summary>Receives an event of the window, the keys or the pointers.</summary>
public delegate void WindowEventHandler(in SDL_Event happening);

/// <summary>
/// The native window that shows the picture, and the one place that reads the system's events. It fits the picture to
/// any window size, with bars if the shape differs. Losing the focus pauses the game; closing the window quits it.
/// </summary>
public sealed unsafe partial class Window : EngineSystem
{
    const float ShareOfDesktop = 0.85f;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GCHandle self;
    bool focused; // the system says so once the window has the focus, which some desktops don't give to a new one
    bool paused;
    Vector2? sizeBefore; // of a window that fills the screen without a window manager's help
    bool reads; // whether a frame's events are being read

    /// <exception cref="InvalidOperationException">There is no screen, or no OpenGL 3.3.</exception>
    public Window(string title)
    {
        ChooseDriver();
        SDL_SetAppMetadata(title, null, title); // else the desktop names it after its file
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // the text shows it, so the system needn't
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), "start the screen");
        X11Errors.Survive();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // the picture has its own depth buffer
        window = SDL_CreateWindow(
            title,
            Screen.Width,
            Screen.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL
                | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
                | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
        );
        Require(window != null, "open a window");
        context = SDL_GL_CreateContext(window);
        Require(context != null, "start OpenGL 3.3");
        FollowScreen();
        SDL_AddEventWatch(&OnEventAdded, GCHandle.ToIntPtr(self = GCHandle.Alloc(this)));
    }

    /// <summary>Raised for each event at the start of a frame, in order.</summary>
    public event WindowEventHandler? Happened;

    /// <summary>In the units of the system's pointer positions.</summary>
    public Vector2 Size
    {
        get
        {
            int width,
                height;
            SDL_GetWindowSize(window, &width, &height);
            return new Vector2(width, height);
        }
    }

    public Vector2 PixelSize
    {
        get
        {
            int width,
                height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new Vector2(width, height);
        }
    }

    public bool Minimised { get; private set; }

    public bool FullScreen
    {
        get => sizeBefore is not null || SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (value == FullScreen)
                return;
            var size = Size;
            SDL_SetWindowFullscreen(window, value);
            if (value && !IsManaged())
                (sizeBefore, size) = (size, SizeOfDisplay());
            else if (sizeBefore is { } before)
                (sizeBefore, size) = (null, before);
            else
                return;
            Resize(size);
        }
    }

    /// <summary>For system calls that need the window, such as those for text input.</summary>
    public SDL_Window* Handle => window;

    /// <summary>
    /// Converts a pointer position from the system to the picture's pixels, from the lower left corner. Positions in
    /// the bars lie outside the picture.
    /// </summary>
    public Vector2 ToPicture(Vector2 pointer)
    {
        var (corner, size) = PlaceOfPicture(Size);
        var share = (pointer - corner) / size;
        return new Vector2(share.X * Screen.Width, (1 - share.Y) * Screen.Height);
    }

    /// <summary>The inverse of <see cref="ToPicture"/>.</summary>
    public Vector2 FromPicture(Vector2 point)
    {
        var (corner, size) = PlaceOfPicture(Size);
        return corner + new Vector2(point.X / Screen.Width, 1 - point.Y / Screen.Height) * size;
    }

    /// <summary>Where the picture goes in an area of another size: centred, and as large as fits.</summary>
    public static (Vector2 Corner, Vector2 Size) PlaceOfPicture(Vector2 area)
    {
        var picture = new Vector2(Screen.Width, Screen.Height);
        area = Vector2.Max(area, Vector2.One); // a minimised window has no size
        var size = picture * MathF.Min(area.X / picture.X, area.Y / picture.Y);
        return ((area - size) / 2, size);
    }

    /// <summary>Whether the processor does the work of OpenGL, because there is no graphics card.</summary>
    public static bool DrawsInSoftware
    {
        get
        {
            var renderer = GL.GetApi(FindFunction).GetStringS(StringName.Renderer);
            return SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
        }
    }

    /// <summary>
    /// Chooses the size of the window and picture, before anything has measured either. With a graphics card, the
    /// window suits the display and the picture matches its real pixels; without one, the picture keeps its small size.
    /// </summary>
    /// <param name="pixels">The picture's size, if the player has chosen one.</param>
    public void Fit(Vector2? pixels, bool fullScreen)
    {
        var density = SDL_GetWindowPixelDensity(window);
        if (pixels is { } wanted)
            Resize(wanted / density);
        else if (!DrawsInSoftware && !fullScreen)
            Resize(SuitableSize());
        FullScreen = fullScreen;
        SDL_SyncWindow(window);
        if ((pixels ?? (DrawsInSoftware && !fullScreen ? null : PixelSize)) is { } picture)
            Screen.SetSize((int)picture.X, (int)picture.Y);
    }

    /// <summary>The address of an OpenGL function.</summary>
    public static nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    protected internal override void OnFrameBegin()
    {
        if (reads)
            return;
        reads = true;
        Screen.SetsPace = false;
        SDL_Event happening;
        while (SDL_PollEvent(&happening))
        {
            Follow(happening);
            Happened?.Invoke(happening);
        }
        reads = false;
        if (Screen.IsWanted)
            ComeForward();
        var away = (!focused || Minimised) && !Screen.RunInBackground;
        KeepAwake(Screen.KeepAwake && !away);
        if (away == paused)
            return;
        paused = away;
        Engine.Current.Pause(away);
    }

    protected internal override void OnEnd()
    {
        SDL_RemoveEventWatch(&OnEventAdded, GCHandle.ToIntPtr(self));
        self.Free();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        // The connection to the screen stays open: a virtual screen restarts when nothing is connected.
    }

    /// <summary>
    /// On a Linux desktop that offers both, X11's pictures are blurred if the desktop is scaled. But a Wayland window may
    /// lack its frame, unless libdecor has the part that draws one.
    /// </summary>
    static void ChooseDriver()
    {
        if (!OperatingSystem.IsLinux() || SDL_GetHint(SDL_HINT_VIDEO_DRIVER) is not (null or ""))
            return;
        // Without a runtime folder there is no Wayland, and asking for it only fills the terminal with errors.
        if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null or "")
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        else if (Directory.GetDirectories("/usr", "lib*").Any(HasFrames))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "wayland,x11"u8);
    }

    static bool HasFrames(string libraries) =>
        Directory
            .GetDirectories(libraries, "*-linux-gnu*")
            .Append(libraries)
            .Any(static folder => Directory.Exists($"{folder}/libdecor/plugins-1"));

    /// <summary>As large as possible while leaving some of the desktop visible, in the picture's shape.</summary>
    Vector2 SuitableSize()
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)
            ? PlaceOfPicture(new Vector2(room.w, room.h) * ShareOfDesktop).Size
            : Size;
    }

    Vector2 SizeOfDisplay()
    {
        SDL_Rect display;
        return SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &display) ? new(display.w, display.h) : Size;
    }

    /// <summary>Whether the system does what it was asked for last. A bare X server only hears a window manager.</summary>
    bool IsManaged() => SDL_GetCurrentVideoDriver() != "x11" || SDL_SyncWindow(window);

    void Resize(Vector2 size)
    {
        SDL_SetWindowSize(window, (int)size.X, (int)size.Y);
        SDL_SetWindowPosition(window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>
    /// Windows and macOS block the program while the player moves or resizes the window. Meanwhile, they repeatedly ask
    /// for it to be redrawn, and the game runs its frames in those moments.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnEventAdded(nint self, SDL_Event* happening)
    {
        const int HeldByPlayer = 1;
        if (
            happening->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED
            && happening->window.data1 == HeldByPlayer
            && GCHandle.FromIntPtr(self).Target is Window { reads: true }
        )
            FrameLoop.GoOn();
        return true;
    }

    void Follow(in SDL_Event happening)
    {
        switch (happening.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Engine.Current.RequestQuit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                focused = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                focused = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimised = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Minimised = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                FollowScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !happening.key.repeat && IsFullScreenKey(happening.key):
                FullScreen = !FullScreen;
                break;
        }
    }

    void ComeForward()
    {
        Screen.IsWanted = false;
        if (Minimised)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    static void KeepAwake(bool awake)
    {
        if (SDL_ScreenSaverEnabled() != awake)
            return;
        if (awake)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    /// <summary>Whether the window takes the key, so that it means nothing in the game.</summary>
    internal static bool IsFullScreenKey(in SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_F11
        || (key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    static void Require(bool worked, string what)
    {
        if (!worked)
            throw new InvalidOperationException($"Can't {what}: {SDL_GetError()}");
    }
}
