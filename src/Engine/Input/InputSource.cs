namespace Vaskel;

/// <summary>
/// The player's hands: a window reports here what they do, and so does a test that plays. An engine has one source; the
/// game reads the result from <see cref="Input"/> in the next frame. Positions are in the picture's pixels, y up.
/// </summary>
public class InputSource : EngineSystem
{
    readonly Queue<InputEvent> events = new();

    public void MovePointer(Vector2 position) => events.Enqueue(new(InputKind.PointerMoved, Position: position));

    /// <summary>
    /// Reports mouse movement, which continues while the pointer is captured or at the screen's edge.
    /// </summary>
    public void MoveMouse(Vector2 counts) => events.Enqueue(new(InputKind.MouseMoved, Position: counts));

    public void PressButton(int button = Input.LeftButton) => events.Enqueue(new(InputKind.ButtonDown, button));

    public void ReleaseButton(int button = Input.LeftButton) => events.Enqueue(new(InputKind.ButtonUp, button));

    /// <param name="steps">Steps of the mouse wheel, away from the player.</param>
    public void Scroll(float steps) => events.Enqueue(new(InputKind.Scrolled, Position: new Vector2(0, steps)));

    public void PressKey(Key key) => events.Enqueue(new(InputKind.KeyDown, (int)key));

    public void ReleaseKey(Key key) => events.Enqueue(new(InputKind.KeyUp, (int)key));

    /// <summary>Enters text as the keyboard's layout gives it, separately from the keys pressed for it.</summary>
    public void Type(string text) => events.Enqueue(new(InputKind.Text, Text: text));

    /// <summary>Edits the open text, in the way that the system's keys for that ask for.</summary>
    public void Do(TextCommand command) => events.Enqueue(new(InputKind.Command, (int)command));

    /// <summary>Reports what an input method has composed so far; empty once the text is entered or given up.</summary>
    public void Compose(string text) => events.Enqueue(new(InputKind.Composition, Text: text));

    public void BeginTouch(int finger, Vector2 position, float pressure = 1) =>
        events.Enqueue(new(InputKind.FingerDown, finger, position, pressure));

    public void MoveTouch(int finger, Vector2 position, float pressure = 1) =>
        events.Enqueue(new(InputKind.FingerMoved, finger, position, pressure));

    public void EndTouch(int finger, Vector2 position) => events.Enqueue(new(InputKind.FingerUp, finger, position));

    /// <summary>The system took the finger away, for example for a gesture of its own.</summary>
    public void CancelTouch(int finger, Vector2 position) =>
        events.Enqueue(new(InputKind.FingerCancelled, finger, position));

    protected internal override void OnFrameBegin() => Input.Read(events);
}
