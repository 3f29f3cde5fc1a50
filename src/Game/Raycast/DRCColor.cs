/// <summary>Colours for drawings that show how casts work.</summary>
public static class DRCColor
{
    public static readonly Colour RedColor = new(0.84f, 0.45f, 0.41f);
    public static readonly Colour BlueColor = new(0.2f, 0.54f, 0.66f);
    public static readonly Colour GreenColor = new(0.41f, 0.645f, 0.39f);
    public static readonly Colour Light_Red = new(0.86f, 0.29f, 0.14f);
    public static readonly Colour Light_Blue = new(0, 0.7f, 0.86f);
    public static readonly Colour Light_Green = new(0.5f, 0.75f, 0.28f);

    /// <summary>
    /// Draws the three channels one after another, so each call takes three values from
    /// GlobalRandom. Nothing bounds the brightness, so the result can be nearly black or nearly
    /// white.
    /// </summary>
    public static Colour RandomColor() => new(GlobalRandom.Value, GlobalRandom.Value, GlobalRandom.Value);
}
