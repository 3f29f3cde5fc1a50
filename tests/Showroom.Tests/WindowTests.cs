using SDL;

namespace Vaskel.Showroom.Tests;

public sealed unsafe class WindowTests : IDisposable
{
    readonly Engine engine = new();
    readonly Window window;

    public WindowTests()
    {
        window = engine.Add(new Window("Test"));
        engine.Add(new GraphicsDevice(window));
    }

    public void Dispose() => engine.Dispose();

    sealed class Witness : ScriptComponent
    {
        [NotAuthored]
        public List<bool> pauses = [];

        protected override void OnPause(bool paused) => pauses.Add(paused);
    }

    [Fact]
    public void Losing_the_focus_pauses_the_game_and_closing_the_window_quits_it()
    {
        var witness = new SceneObject("Witness").Add<Witness>();
        engine.Step();
        witness.pauses.Clear();

        Send(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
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
    public void A_window_of_another_shape_shows_the_whole_picture_between_bars_and_maps_pointers_back()
    {
        SDL3.SDL_SetWindowSize(window.Handle, 800, 800);
        SDL3.SDL_SyncWindow(window.Handle);
        engine.Step();

        Assert.Equal(new Vector2(800, 800), window.Size);
        var shown = 800f * Screen.Height / Screen.Width;
        var (lowerLeft, upperRight) = (
            window.ToPicture(new Vector2(0, 400 + shown / 2)),
            window.ToPicture(new Vector2(800, 400 - shown / 2))
        );
        Assert.True(Vector2.Distance(Vector2.Zero, lowerLeft) < 0.1f, $"{lowerLeft}");
        Assert.True(Vector2.Distance(new Vector2(Screen.Width, Screen.Height), upperRight) < 0.1f, $"{upperRight}");
        Assert.True(window.ToPicture(new Vector2(400, 10)).Y > Screen.Height);
        Assert.Equal(1136, Screen.Width);
    }

    void Send(SDL_EventType type)
    {
        var happening = new SDL_Event { type = (uint)type };
        SDL3.SDL_PushEvent(&happening);
        engine.Step();
    }
}
