/// <summary>Makes a drawn character blink, now and then twice in a row.</summary>
public sealed class TutorialCharacterBlink : ScriptComponent
{
    /// <summary>
    /// The eye offsets are measured on a character of this width, and PlaceEyes scales them to the
    /// actual one.
    /// </summary>
    const float ReferenceWidth = 512;

    public float eyesOffsetX = 222; // on a character of the reference width
    public float eyesOffsetY = 840;
    public float minBlinkGap = 2; // seconds
    public float maxBlinkGap = 8;
    public float timeBetweenChanceFastBlink = 10;
    public float percentChanceOfFast = 20;
    public Ulvar.TimelineController? timeline; // its range "Play" is one blink
    public UIImage? image; // the eyes

    float untilBlink;
    /// <summary>
    /// Seconds since a quick second blink was last drawn for, whether or not the draw succeeded.
    /// </summary>
    float sinceChanceOfFast;

    protected override void OnEnabled() => untilBlink = DrawGap();

    protected override void OnFrame()
    {
        PlaceEyes();
        if ((untilBlink -= Time.Delta) < 0)
        {
            timeline?.PlayRange("Play");
            untilBlink = DrawGap();
        }
        sinceChanceOfFast += Time.Delta;
    }

    float DrawGap()
    {
        // At most one draw for each such period, made only when a new gap is needed. With 20
        // percent, a number above 80 wins and the next blink follows within 0.5 to 1 second;
        // otherwise the normal gap applies.
        if (sinceChanceOfFast > timeBetweenChanceFastBlink)
        {
            sinceChanceOfFast = 0;
            if (GlobalRandom.Range(0f, 100f) > 100 - percentChanceOfFast)
                return GlobalRandom.Range(0.5f, 1f);
        }
        return GlobalRandom.Range(minBlinkGap, maxBlinkGap);
    }

    void PlaceEyes()
    {
        if (image == null)
            return;
        var width = image.FinalRect.Width / UIManager.DefinitionScalar;
        image.Width = width / 4;
        // At a width of 256 the scale is one half, so the defaults give 111 across and -420 down.
        image.Offset = new Vector2(eyesOffsetX, -eyesOffsetY) * width / ReferenceWidth;
    }
}
