namespace Vaskel;

// How events become the state of a frame. A press and its release never share a frame, and any events after them wait
// for the next one, so even a slow game sees a quick tap, in the place where it happened.
public static partial class Input
{
    static readonly Switches keys = new(512);
    static readonly Switches typed = new(512); // keys that were pressed for the on-screen keyboard, and are still down
    static readonly Switches buttons = new(8);
    static readonly Key[] wordKeys = [Key.LeftControl, Key.RightControl, Key.LeftAlt]; // the last on macOS
    static readonly Key[] selectionKeys = [Key.LeftShift, Key.RightShift];
    static readonly List<Touch> touches = [];
    static int pointingFinger = -1;
    static bool fingerJustWent;

    static Input() => Engine.Ended += Reset;

    /// <summary>An alert over the picture takes the player's input, and he needs the mouse arrow for it.</summary>
    internal static bool IsWithheld { get; set; }

    /// <summary>Hides this frame's input, and whatever is held down, from anything that asks after this.</summary>
    internal static void Withhold()
    {
        keys.MoveTo(typed);
        buttons.Clear();
        touches.Clear();
        pointingFinger = -1;
        PointerMotion = default;
        Scroll = 0;
    }

    internal static void Read(Queue<InputEvent> events)
    {
        AgeTouches();
        Scroll = 0;
        PointerMotion = default;
        while (events.TryPeek(out var next) && Fits(next))
        {
            Apply(next);
            events.Dequeue();
        }
    }

    static bool Fits(in InputEvent next) =>
        next.Kind switch
        {
            InputKind.KeyDown or InputKind.KeyUp => !keys.Changed(next.Number),
            // A game may read touches a frame late, and must see a finger lift before the mouse takes over.
            InputKind.ButtonDown => !buttons.Changed(next.Number) && !fingerJustWent,
            InputKind.ButtonUp => !buttons.Changed(next.Number),
            InputKind.PointerMoved or InputKind.MouseMoved => !buttons.AnyChanged,
            // A click may open the field for which the text is meant.
            InputKind.Text or InputKind.Composition or InputKind.Command => !buttons.AnyChanged,
            InputKind.Scrolled => true,
            _ => IndexOf(next.Number) is var index
                && (index < 0 || touches[index].Phase is TouchPhase.Moved or TouchPhase.Stationary),
        };

    static void Apply(in InputEvent next)
    {
        switch (next.Kind)
        {
            // The system repeats a held key, which stays with whoever read its first press.
            case InputKind.KeyDown when OnScreenKeyboard.Typing is { } keyboard && !keys.Held(next.Number):
                typed.Set(next.Number, true);
                keyboard.Press((Key)next.Number, byWord: wordKeys.Any(IsDown), selects: selectionKeys.Any(IsDown));
                break;
            case InputKind.KeyDown when typed.Held(next.Number):
                break;
            case InputKind.KeyDown or InputKind.KeyUp:
                typed.Set(next.Number, false);
                keys.Set(next.Number, next.Kind == InputKind.KeyDown);
                break;
            case InputKind.Text:
                OnScreenKeyboard.Typing?.Type(next.Text!);
                break;
            case InputKind.Composition:
                OnScreenKeyboard.Typing?.Composition = next.Text!;
                break;
            case InputKind.Command:
                OnScreenKeyboard.Typing?.Do((TextCommand)next.Number);
                break;
            case InputKind.PointerMoved:
                Pointer = next.Position;
                break;
            case InputKind.MouseMoved:
                PointerMotion += next.Position;
                break;
            case InputKind.Scrolled:
                Scroll += next.Position.Y;
                break;
            case InputKind.ButtonDown:
                OnScreenKeyboard.Typing?.Close();
                TouchInUse = TouchInUse && touches.Count > 0;
                buttons.Set(next.Number, true);
                break;
            case InputKind.ButtonUp:
                buttons.Set(next.Number, false);
                break;
            default:
                ApplyTouch(next);
                break;
        }
    }

    static bool IsDown(Key key) => keys.Held((int)key) || typed.Held((int)key);

    static void ApplyTouch(in InputEvent next)
    {
        var index = IndexOf(next.Number);
        if (next.Kind == InputKind.FingerDown && index < 0)
        {
            OnScreenKeyboard.Typing?.Close();
            TouchInUse = true;
            if (touches.Count == 0)
                pointingFinger = next.Number;
            touches.Add(new Touch(next.Number, next.Position, default, 0, TouchPhase.Began, next.Pressure, 1));
        }
        else if (next.Kind != InputKind.FingerDown && index >= 0)
        {
            var touch = touches[index];
            touches[index] = touch with
            {
                Position = next.Position,
                DeltaPosition = touch.DeltaPosition + next.Position - touch.Position,
                Pressure = next.Pressure,
                Phase = next.Kind switch
                {
                    InputKind.FingerUp => TouchPhase.Ended,
                    InputKind.FingerCancelled => TouchPhase.Cancelled,
                    _ => TouchPhase.Moved,
                },
            };
        }
        if (next.Number != pointingFinger)
            return;
        Pointer = next.Position;
        buttons.Set(LeftButton, next.Kind is InputKind.FingerDown or InputKind.FingerMoved);
    }

    static void AgeTouches()
    {
        fingerJustWent = touches.RemoveAll(static touch => touch.Phase >= TouchPhase.Ended) > 0;
        for (var i = 0; i < touches.Count; i++)
        {
            touches[i] = touches[i] with
            {
                Phase = TouchPhase.Stationary,
                DeltaPosition = default,
                DeltaTime = Time.UnscaledDelta,
            };
        }
    }

    static int IndexOf(int finger)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].FingerId == finger)
                return i;
        }
        return -1;
    }

    static void Reset()
    {
        keys.Clear();
        typed.Clear();
        buttons.Clear();
        touches.Clear();
        pointingFinger = -1;
        Pointer = PointerMotion = default;
        Scroll = 0;
        Acceleration = default;
        Gyroscope = new Gyroscope();
        TouchInUse = MeasuresPressure = HidesPointer = PointerCaptured = IsWithheld = false;
        OnScreenKeyboard.Typing?.Close();
    }
}
