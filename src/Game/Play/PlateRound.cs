/// <summary>
/// Shows at the upper edge of the picture how many of the level's plates have been hit, and how long that has taken. When
/// all have, the next hit begins anew.
/// </summary>
public sealed class PlateRound : ScriptComponent
{
    public string doneSound = "Hud/Card_Reward";

    const int LineHeight = 22; // pixels
    const float FromEdge = 12;

    readonly HashSet<SwingingPlate> hit = [];
    /// <summary>
    /// Counted once at the start, from the plates active then. Round and text both measure against
    /// this number.
    /// </summary>
    int plates;
    float began;
    int seconds;

    public string Text { get; private set; } = "";

    bool IsOver => hit.Count == plates;

    protected override void OnStart()
    {
        foreach (var plate in Find.AllActive<SwingingPlate>())
        {
            plate.Struck += () => Count(plate);
            plates++;
        }
    }

    protected override void OnEnabled()
    {
        Overlay.Styles[nameof(PlateRound)] = new LabelStyle(LineHeight, Centred: true, Shadowed: true);
        Overlay.Drawing += Write;
    }

    protected override void OnDisabled() => Overlay.Drawing -= Write;

    protected override void OnFrame()
    {
        // The text is rebuilt only when a new whole second begins. The clock stands still before
        // the first hit and after the last.
        if (hit.Count == 0 || IsOver || (int)(Time.Now - began) == seconds)
            return;
        seconds = (int)(Time.Now - began);
        Tell();
    }

    void Count(SwingingPlate plate)
    {
        // Clearing must come before the check for an empty set, which restarts the clock. With 5
        // plates, the sixth hit empties the set, sets the time to 0 and counts as the first of a
        // new round.
        if (IsOver)
            hit.Clear();
        if (hit.Count == 0)
            (began, seconds) = (Time.Now, 0);
        // A plate struck twice in a round counts once.
        if (!hit.Add(plate))
            return;
        Tell();
        if (IsOver)
            Audio.Post(doneSound);
    }

    /// <summary>
    /// With 3 of 5 plates hit after 75 seconds, this gives ●●●○○ and 1:15.
    /// </summary>
    void Tell() =>
        Text =
            (IsOver ? $"All {plates} plates" : new string('●', hit.Count) + new string('○', plates - hit.Count))
            + $"   {seconds / 60}:{seconds % 60:00}";

    void Write()
    {
        Overlay.Colour = new Colour(1, 0.93f, 0.7f, 0.95f);
        Overlay.Write(new Rect(0, FromEdge, Screen.Width, LineHeight), Text, nameof(PlateRound));
    }
}
