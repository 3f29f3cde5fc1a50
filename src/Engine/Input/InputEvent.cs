namespace Vaskel;

enum InputKind
{
    KeyDown,
    KeyUp,
    ButtonDown,
    ButtonUp,
    PointerMoved,
    MouseMoved,
    Scrolled,
    FingerDown,
    FingerMoved,
    FingerUp,
    FingerCancelled,
    Text,
    Composition,
    Command,
}

/// <summary>One thing that the player did.</summary>
/// <param name="Number">The number of the key, the mouse button, the finger or the command.</param>
readonly record struct InputEvent(
    InputKind Kind,
    int Number = 0,
    Vector2 Position = default,
    float Pressure = 0,
    string? Text = null
);
