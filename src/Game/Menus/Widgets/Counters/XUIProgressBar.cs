/// <summary>Shows a value within a range as a bar and as a text. It repaints once a frame, if anything has changed.</summary>
public sealed class XUIProgressBar : XUIWidget
{
    [MayBeEmpty]
    public UIImage? uiImageValue;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockValue;

    [MayBeEmpty]
    public UIGrid? uiGridValueLayout; // of two columns, the first for what is filled

    public bool useMinimalNumbers;
    /// <summary>
    /// Both marks are replaced at each repaint; a template may leave out either.
    /// </summary>
    public string valueTextTemplate = "<VALUE> / <MAX>";

    float rangeMin;
    float rangeMax;
    /// <summary>
    /// Kept as given and limited only when painted, so a value set before its range is not cut to
    /// the old one.
    /// </summary>
    float value;
    (float Min, float Max, float Value, string Template)? painted;

    /// <summary>The bar fills from min towards max, whichever is larger.</summary>
    public void SetRange(float min, float max) => (rangeMin, rangeMax) = (min, max);

    /// <summary>
    /// Like the range and the template, the value is only stored here, so several changes in a
    /// frame cost one repaint.
    /// </summary>
    public void SetValue(float newValue) => value = newValue;

    public void SetTextTemplate(string textTemplate) => valueTextTemplate = textTemplate;

    public void ShowText(bool show) => uiTextBlockValue?.SceneObject.Active = show;

    public void SetTextColour(Colour colour) => uiTextBlockValue?.FontColour = colour;

    public void SetValueBarColour(Colour colour) => uiImageValue?.VertexColour = colour;

    public void SetValueBarAtlasSprite(string sprite) => uiImageValue?.AtlasSprite = sprite;

    /// <summary>
    /// A fill set directly from outside stays until OnFrame next finds a change and paints its own.
    /// </summary>
    public void UpdateValueLayout(float normalisedFill)
    {
        uiImageValue?.FillAmount = normalisedFill;
        uiGridValueLayout.SetShare(normalisedFill);
    }

    protected override void OnFrame()
    {
        if (painted == (rangeMin, rangeMax, value, valueTextTemplate))
            return;
        painted = (rangeMin, rangeMax, value, valueTextTemplate);
        // An empty range would divide by zero below. The bar is emptied and the text stays as it
        // was.
        if (rangeMin == rangeMax)
        {
            UpdateValueLayout(0);
            return;
        }
        // Math.Clamp throws if its lower limit exceeds the upper, hence the sorting. The fill
        // needs none: in a range from 10 to 0, a value of 4 gives -6 / -10, which is 0.6.
        var within = Math.Clamp(value, MathF.Min(rangeMin, rangeMax), MathF.Max(rangeMin, rangeMax));
        UpdateValueLayout((within - rangeMin) / (rangeMax - rangeMin));
        uiTextBlockValue?.Text = valueTextTemplate
            .Replace("<VALUE>", Format(within))
            .Replace("<MAX>", Format(rangeMax));
    }

    string Format(float number) =>
        useMinimalNumbers
            ? MenuMode_Helpers.FormatNumberToMinimal((long)number)
            : MenuMode_Helpers.FormatFPNumber(number);
}
