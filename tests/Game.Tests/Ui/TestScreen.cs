using Vaskel.Content.Screens;

namespace Vaskel.Tests.Ui;

/// <summary>An engine with a camera for screens, and a hand on the mouse. Places are reference units from the top left.</summary>
sealed class TestScreen : IDisposable
{
    readonly (int Width, int Height) sizeBefore = (Screen.Width, Screen.Height);
    readonly Engine engine = new();
    readonly HeardLog errors = new(LogKind.Warning);
    readonly SceneObject stage = new("Stage");

    public TestScreen(int width = 1136, int height = 640)
    {
        Screen.SetSize(width, height);
        Hand = engine.Add(new InputSource());
        Ulvar.InputManager.Create();
        Ulvar.InputManager.UseTouches = true;
        UIManager.Create();
        UIManager.SetTimeSystem(scaled: false);
        Camera = Kit.ScreenCamera("Camera", Kit.MainLayer, order: 0);
        Camera.Transform.Parent!.SetParent(stage.Transform, keepWorldPose: false);
    }

    public InputSource Hand { get; }

    public Camera Camera { get; }

    public float FrameSeconds { get; set; } = 1 / 60f;

    /// <summary>Where an element is shown.</summary>
    public static Rect PlaceOf(UIElement element)
    {
        var (x, y, width, height) = UIHelper.GetRegionRect(element);
        return new Rect(Units(x), Units(y), Units(width), Units(height));

        static float Units(float screenUnits) => MathF.Round(screenUnits / UIManager.DefinitionScalar, 1) + 0;
    }

    public static UIElement Box(float width, float height) => Kit.Gap(width, height);

    /// <summary>Brings what the kit has built to life as it is, so that the test keeps its hold on the parts.</summary>
    public UIRoot Show(UIElement content)
    {
        var root = content as UIRoot ?? Kit.Root("Root", content);
        root.CameraUI = Camera;
        root.Transform.SetParent(stage.Transform, keepWorldPose: false);
        Step();
        return root;
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            engine.Step(FrameSeconds);
    }

    public void Wait(float seconds) => Step((int)MathF.Ceiling(seconds / FrameSeconds));

    public static Vector2 Pixel(float x, float y)
    {
        var pixels = Screen.Height * UIManager.DefinitionScalar / UIManager.AspectCorrecUIReferenceSize.Height;
        return new Vector2(x * pixels, Screen.Height - y * pixels);
    }

    public void Point(float x, float y)
    {
        Hand.MovePointer(Pixel(x, y));
        Step();
    }

    public void Press(float x, float y) => Press(Pixel(x, y));

    /// <summary>Once whoever looks at the screen can have seen what is there.</summary>
    public void Press(Vector2 pixel)
    {
        Hand.MovePointer(pixel);
        Step();
        while (
            UIRoot.HitsAt(new Vector3(pixel, 0)) is [var hit, ..]
            && UIRoot.SeenSince(hit.element) >= Time.PreciseUnscaledNow
        )
            Step();
        PressAtOnce();
    }

    public void PressAtOnce()
    {
        Hand.PressButton();
        Step();
    }

    public void Release()
    {
        Hand.ReleaseButton();
        Step();
    }

    public void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    /// <summary>The button stays down.</summary>
    public void Drag((float X, float Y) from, (float X, float Y) to, float seconds)
    {
        Press(from.X, from.Y);
        var frames = MathF.Ceiling(seconds / FrameSeconds);
        for (var i = 1; i <= frames; i++)
            Point(Blend.Linear(from.X, to.X, i / frames), Blend.Linear(from.Y, to.Y, i / frames));
    }

    public void TurnWheel(float notches)
    {
        Hand.Scroll(notches);
        Wait(2);
    }

    /// <summary>Warnings and errors that are left at the end fail the test.</summary>
    public List<string> TakeWarnings()
    {
        var taken = errors.ToList();
        errors.Clear();
        return taken;
    }

    public void Dispose()
    {
        engine.Dispose();
        errors.Dispose();
        Screen.SetSize(sizeBefore.Width, sizeBefore.Height);
        Assert.Empty(errors);
    }
}
