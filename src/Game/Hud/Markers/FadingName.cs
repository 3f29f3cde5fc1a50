/// <summary>A name on a plate. Fades in while it is requested every frame, and then out.</summary>
sealed class FadingName
{
    const float FadeSeconds = 0.125f;
    const float PlateOpacity = 0.75f;

    string name = "",
        expanded = "";
    float shown; // how far the fade has got, in seconds
    bool isRequested;

    public void Request(string text)
    {
        isRequested = true;
        if (text != name)
            (name, expanded) = (text, UIPalette.Expand(text));
    }

    /// <returns>Whether anything is visible.</returns>
    public bool Update(UITextBlock block, UIBorder plate, float seconds)
    {
        if (shown <= 0 && !isRequested)
            return false;
        var share = shown / FadeSeconds;
        block.Text = expanded;
        block.FontColour = Colour.White with { A = share * share };
        plate.VertexColour = plate.VertexColour with { A = PlateOpacity * share * share };
        shown = float.Clamp(shown + (isRequested ? seconds : -seconds), 0, FadeSeconds);
        isRequested = false;
        return true;
    }
}
