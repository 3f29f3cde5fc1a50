/// <summary>An alert over the game's own picture, for where the system shows none. It needs no content.</summary>
public sealed class DrawnAlert : MonoSingletonAuto<DrawnAlert>
{
    const string TitleStyle = "alertTitle";
    const string BodyStyle = "alertBody";
    const string ButtonStyle = "alertButton";
    const int Cells = 16; // the screen is laid out in so many, each way

    string title = "";
    string body = "";
    /// <summary>
    /// Empty means that no alert is open, and both OnFrame and Draw go by that.
    /// </summary>
    AlertButton[] buttons = [];

    static Vector2 Cell => new(Screen.Width / Cells, Screen.Height / Cells);

    /// <summary>
    /// Centred, 12 cells wide and 8 high. On a screen of 1600 by 960 a cell is 100 by 60, so the
    /// panel starts at 200, 240 and measures 1200 by 480.
    /// </summary>
    static Rect Panel => new(Screen.Width / 2 - Cell.X * 6, Screen.Height / 2 - Cell.Y * 4, Cell.X * 12, Cell.Y * 8);

    internal void Show(string title, string body, AlertButton[] buttons)
    {
        (this.title, this.body, this.buttons) = (title, body, buttons);
        // Keeps the game's own controls from reacting while the alert is open; Answer turns them
        // on again.
        UIManager.ProcessControlEvents = false;
        Overlay.Styles[TitleStyle] = new LabelStyle(35, Centred: true);
        Overlay.Styles[BodyStyle] = new LabelStyle(30, Centred: true);
        Overlay.Styles[ButtonStyle] = new LabelStyle(25, Centred: true);
    }

    protected override void OnEnabled() => Overlay.Drawing += Draw;

    protected override void OnDisabled() => Overlay.Drawing -= Draw;

    protected override void OnFrame()
    {
        if (buttons.Length > 0 && Input.KeyPressed(Key.Escape))
            Answer(AlertButton.ForDismissal(buttons));
        // The pointer's height is counted from the lower edge, but the layout counts from the
        // upper one.
        var pointer = Input.Pointer with { Y = Screen.Height - Input.Pointer.Y };
        for (var i = 0; i < buttons.Length; i++)
        {
            if (Input.ButtonReleased(Input.LeftButton) && PlaceOfButton(i).Contains(pointer))
                Answer(buttons[i]);
        }
    }

    void Answer(AlertButton button)
    {
        // The alert is closed and the controls are restored before the handler runs, so a handler
        // that shows another alert doesn't have it wiped. The empty array also ends the loop in
        // OnFrame.
        buttons = [];
        UIManager.ProcessControlEvents = true;
        button.Press();
    }

    Rect PlaceOfButton(int index)
    {
        // The buttons share the panel's width equally, with a gap on either side of each. With two
        // of them on 1600 by 960, the gap is 15 and the share 600, so the first starts at 215, 645
        // and is 570 wide.
        var (gap, width) = (Cell.Y / 4, Panel.Width / buttons.Length);
        return new Rect(Panel.X + index * width + gap, Panel.Y + Panel.Height - Cell.Y - gap, width - 2 * gap, Cell.Y);
    }

    void Draw()
    {
        if (buttons.Length == 0)
            return;
        Overlay.Fill(Panel, new Colour(0, 0, 0, 0.95f));
        Overlay.Write(Panel with { Y = Panel.Y + Cell.Y / 2 }, title, TitleStyle);
        Overlay.Write(Panel with { Y = Panel.Y + Cell.Y * 2 }, body, BodyStyle);
        for (var i = 0; i < buttons.Length; i++)
        {
            var place = PlaceOfButton(i);
            Overlay.Fill(place, new Colour(0.25f, 0.25f, 0.25f));
            var above = (place.Height - Overlay.Styles[ButtonStyle].Size) / 2;
            Overlay.Write(place with { Y = place.Y + above }, buttons[i].Caption, ButtonStyle);
        }
    }
}
