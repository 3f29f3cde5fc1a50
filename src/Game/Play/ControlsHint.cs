/// <summary>A quiet line at the lower edge of the picture that tells a newcomer what mouse and keys do.</summary>
public sealed class ControlsHint : ScriptComponent
{
    public string text = "";

    const int LineHeight = 17; // pixels
    const float FromEdge = 14;
    const float SecondsToAppear = 1.5f;

    float shown; // 1 when it has fully appeared

    protected override void OnEnabled()
    {
        Overlay.Styles[nameof(ControlsHint)] = new LabelStyle(LineHeight, Centred: true, Shadowed: true);
        Overlay.Drawing += Write;
    }

    protected override void OnDisabled() => Overlay.Drawing -= Write;

    void Write()
    {
        shown = MathF.Min(1, shown + Time.UnscaledDelta / SecondsToAppear);
        Overlay.Colour = new Colour(1, 1, 1, 0.9f * shown);
        var place = new Rect(0, Screen.Height - FromEdge - LineHeight, Screen.Width, LineHeight);
        Overlay.Write(place, text, nameof(ControlsHint));
    }
}
