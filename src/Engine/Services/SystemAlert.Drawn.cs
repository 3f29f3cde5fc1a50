namespace Vaskel;

// An alert drawn over the game's own picture. While it is open, nothing else receives the player's input.
public sealed partial class SystemAlert
{
    const string TitleStyle = "alertTitle";
    const string BodyStyle = "alertBody";
    const string ButtonStyle = "alertButton";

    /// <summary>By then, a double click that has called the alert is over, and whoever just clicks on clicks again.</summary>
    const double SecondsOfCalm = 0.5;

    /// <summary>By then, a hand that clicks on in one place has seen the alert.</summary>
    const double SecondsToNotice = 1.2;

    static readonly Colour shade = new(0, 0, 0, 0.6f);
    static readonly Colour ground = new(0.08f, 0.1f, 0.13f);
    static readonly Colour quiet = new(0.2f, 0.24f, 0.28f);
    static readonly Colour accent = new(0.95f, 0.66f, 0.23f);

    static SystemAlert? drawn; // other alerts wait their turn
    static double appearedAt; // in unscaled time
    static Vector2 pointerAtFirst; // as the alert appeared
    static double calmSince; // in unscaled time; when the alert appeared, or the latest click after that

    static Vector2 Cell => new Vector2(Screen.Width, Screen.Height) / 16;

    static Rect Panel => new(Cell.X * 2, Cell.Y * 4, Cell.X * 12, Cell.Y * 8);

    static bool HasBeenSeen =>
        Time.PreciseUnscaledNow - appearedAt > SecondsToNotice
        || Vector2.Distance(Input.Pointer, pointerAtFirst) > Cell.Y / 2;

    static bool IsCalm => HasBeenSeen && Time.PreciseUnscaledNow - calmSince > SecondsOfCalm;

    void RunDrawn()
    {
        if (drawn == null)
            TakeOver();
        if (drawn != this)
            return;
        var pointed = ButtonAt(Input.Pointer);
        var clicks = Input.ButtonPressed(Input.LeftButton);
        int? answer =
            Input.KeyPressed(Key.Escape) ? Dismissed
            : Input.KeyPressed(Key.Return) || Input.KeyPressed(Key.KeypadEnter) ? 0
            : clicks && pointed >= 0 && IsCalm ? pointed
            : null;
        if (clicks)
            calmSince = Time.PreciseUnscaledNow;
        Input.Withhold();
        if (answer is { } button)
            Answer(button);
    }

    void TakeOver()
    {
        drawn = this;
        appearedAt = calmSince = Time.PreciseUnscaledNow;
        pointerAtFirst = Input.Pointer;
        Input.IsWithheld = true;
        OnScreenKeyboard.Typing?.Close();
        Overlay.Styles[TitleStyle] = new LabelStyle((int)(Cell.Y * 0.8f), Centred: true, Fitted: true);
        Overlay.Styles[BodyStyle] = new LabelStyle((int)(Cell.Y * 0.6f), Centred: true, Fitted: true);
        Overlay.Styles[ButtonStyle] = new LabelStyle((int)(Cell.Y * 0.6f), Centred: true, Fitted: true);
        Overlay.DrawingOnTop += Draw;
    }

    void PutAway()
    {
        drawn = null;
        Input.IsWithheld = false;
        Overlay.DrawingOnTop -= Draw;
    }

    int ButtonAt(Vector2 pointer) =>
        Array.FindIndex(
            [.. buttons.Select((_, index) => PlaceOfButton(index))],
            place => place.Contains(pointer with { Y = Screen.Height - pointer.Y })
        );

    Rect PlaceOfButton(int index)
    {
        var (gap, width) = (Cell.Y / 2, (Panel.Width - Cell.Y / 2) / buttons.Length);
        return new Rect(Panel.X + gap + index * width, Panel.YMax - Cell.Y * 1.75f, width - gap, Cell.Y * 1.25f);
    }

    void Draw()
    {
        Overlay.Fill(new Rect(0, 0, Screen.Width, Screen.Height), shade);
        Overlay.Fill(Panel, ground);
        Overlay.Fill(Panel with { Height = Cell.Y / 10 }, accent);
        var inside = Panel with { X = Panel.X + Cell.Y / 2, Width = Panel.Width - Cell.Y };
        Overlay.Write(inside with { Y = Panel.Y + Cell.Y * 0.5f, Height = Cell.Y }, title, TitleStyle);
        Overlay.Write(inside with { Y = Panel.Y + Cell.Y * 1.75f, Height = Cell.Y * 4.25f }, Text, BodyStyle);
        var pointed = IsCalm ? ButtonAt(Input.Pointer) : -1; // what looks live is live
        for (var i = 0; i < buttons.Length; i++)
        {
            var place = PlaceOfButton(i);
            Overlay.Fill(place, i == pointed ? accent : quiet);
            Overlay.Colour = i == pointed ? ground : Colour.White;
            var above = (place.Height - Overlay.Styles[ButtonStyle].Size) / 2;
            Overlay.Write(place with { Y = place.Y + above }, buttons[i], ButtonStyle);
        }
    }
}
