namespace Vaskel;

/// <summary>
/// A running engine: scenes, their components, and a frame loop that the caller steps. It needs no window, sound or
/// graphics device. One runs at a time; the next one starts from nothing.
/// </summary>
public sealed class Engine : IDisposable
{
    const int MostFixedStepsAFrame = 8;

    static Engine? current;

    readonly List<EngineSystem> systems = [];
    readonly List<EngineObject> dying = [];
    readonly Stack<List<SceneObject>> spareLists = new();
    double fixedTimeOwed;
    bool quit;

    public Engine()
    {
        if (current != null)
            throw new InvalidOperationException("An engine is already running; dispose it first");
        current = this;
        Time.Reset();
        Scenes = new Scenes();
        Animators = Add(new Animators());
        Physics = Add(new PhysicsWorld());
    }

    /// <summary>Raised when an engine has ended, for whoever keeps static state that belongs to one run.</summary>
    public static event Action? Ended;

    public static Engine Current =>
        current ?? throw new InvalidOperationException("No engine is running; make one first");

    public static bool IsRunning => current != null;

    public Scenes Scenes { get; }

    public Routines Routines { get; } = new();

    public Operations Operations { get; } = new();

    internal Callbacks Callbacks { get; } = new();

    internal Tweens Tweens { get; } = new();

    internal Animators Animators { get; }

    internal PhysicsWorld Physics { get; }

    internal Stage Stage { get; } = new();

    /// <summary>The game asked to end; whoever steps the engine stops doing so.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>Whether something that the player did is still under way and would be lost by quitting now.</summary>
    public Func<bool>? IsUnfinished { get; set; }

    /// <summary>
    /// Set while the player can only wait. Loading takes many short frames, so these follow each other at once and only
    /// some are drawn. Ignored while an alert lies over the picture.
    /// </summary>
    public bool Hurries
    {
        get => field && !Input.IsWithheld;
        set;
    }

    /// <summary>Another window has the focus.</summary>
    public bool InBackground { get; private set; }

    /// <summary>This frame is not drawn.</summary>
    public bool SkipsPicture { get; set; }

    public void RequestQuit() => QuitRequested = true;

    public T Add<T>(T system)
        where T : EngineSystem
    {
        systems.Add(system);
        return system;
    }

    /// <summary>Runs one frame that covers the given seconds.</summary>
    public void Step(float seconds = 1 / 60f)
    {
        Time.Advance(seconds);
        Routines.FrameBegins();
        Graphics.FrameBegins();
        foreach (var system in systems)
            system.OnFrameBegin();
        Operations.RunFrame();
        RunFixedSteps();
        Tweens.RunFrame();
        Callbacks.RunFrame();
        Routines.RunFrame();
        foreach (var system in systems)
            system.OnAnimate();
        Callbacks.RunLateFrame();
        foreach (var system in systems)
            system.OnDraw();
        Overlay.Draw();
        Routines.RunEndOfFrame();
        Overlay.DrawOnTop();
        foreach (var system in systems)
            system.OnPresent();
        RemoveDying();
    }

    /// <summary>Tells all components that the game goes to the background or comes back.</summary>
    public void Pause(bool paused)
    {
        InBackground = paused;
        Scenes.CallAll(script => script.OnPause(paused));
        foreach (var system in systems)
            system.OnPause(paused);
        if (paused)
            Preferences.Save(); // the system may end a game in the background without a word
    }

    /// <summary>Ends the game: components are told first, then everything is destroyed.</summary>
    public void Dispose()
    {
        if (current != this)
            return;
        Quit();
        Scenes.Clear();
        Preferences.Save();
        foreach (var system in systems)
            system.OnEnd();
        LoadedAssets.Clear();
        current = null;
        Ended?.Invoke();
    }

    void Quit()
    {
        if (quit)
            return;
        quit = true;
        Scenes.CallAll(static script => script.OnQuit());
    }

    void RunFixedSteps()
    {
        if (Time.Delta == 0)
            return; // time stands still, even if a shorter step would already be due
        fixedTimeOwed += Time.Delta;
        for (var i = 0; fixedTimeOwed >= Time.FixedStep; i++)
        {
            if (i == MostFixedStepsAFrame)
            {
                fixedTimeOwed = 0; // a slow machine drops steps; it must not fall further behind
                break;
            }
            fixedTimeOwed -= Time.FixedStep;
            Callbacks.RunFixedStep();
            foreach (var system in systems)
                system.OnFixedStep();
            Routines.RunFixedStep();
        }
        Time.ShareOfFixedStep = (float)(fixedTimeOwed / Time.FixedStep);
    }

    internal void DestroyAtFrameEnd(EngineObject thing) => dying.Add(thing);

    void RemoveDying()
    {
        // Callbacks of destroyed objects may destroy more; those go in the same round.
        for (var i = 0; i < dying.Count; i++)
            dying[i].DestroyNow();
        dying.Clear();
    }

    /// <summary>A list for hierarchy work that must not allocate; return it with <see cref="ReturnList"/>.</summary>
    internal List<SceneObject> BorrowList() => spareLists.TryPop(out var list) ? list : [];

    internal void ReturnList(List<SceneObject> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
