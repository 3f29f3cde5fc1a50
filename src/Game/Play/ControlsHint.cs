/// <summary>A few quiet lines in the picture's lower left corner, where the scope is dark, that tell a newcomer what the mouse does.</summary>
public sealed class ControlsHint : ScriptComponent
{
    public string[] lines = [];

    const int TextHeight = 16; // pixels
    const float LineHeight = 22;
    const float FromEdge = 14;
    const float SecondsToAppear = 1.5f;

    float shown; // 1 when it has fully appeared

    protected override void OnEnabled()
    {
        Overlay.Styles[nameof(ControlsHint)] = new LabelStyle(TextHeight, Shadowed: true);
        Overlay.Drawing += Write;
    }

    protected override void OnDisabled() => Overlay.Drawing -= Write;

    void Write()
    {
        shown = MathF.Min(1, shown + Time.UnscaledDelta / SecondsToAppear);
        Overlay.Colour = new Colour(1, 1, 1, 0.9f * shown);
        var y = Screen.Height - FromEdge - LineHeight * lines.Length;
        foreach (var line in lines)
        {
            Overlay.Write(new Rect(FromEdge, y, Screen.Width, LineHeight), line, nameof(ControlsHint));
            y += LineHeight;
        }
    }
}
