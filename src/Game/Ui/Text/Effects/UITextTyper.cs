/// <summary>Makes the text beside it appear letter by letter, with the sound of typing, and vanish likewise.</summary>
public sealed class UITextTyper : ScriptComponent, IGlyphEffect
{
    const string AudioText = "Hud/TextLoop";

    public float charInitalTimeOffset = 0.5f; // seconds before the first letter
    public float charStartTimeOffset = 0.05f; // seconds from one letter to the next
    public float fadeSpeedMultiply = 12; // fades a second
    public float flashMax = 1; // highest fade progress that a flash sets a letter back to
    public float flashMin = -1;
    public bool hideText; // these three are requests, handled in the next frame
    public bool showText;
    public bool clearText;
    public bool randomDecodeText; // whether letters come in as random capitals
    public bool randomFlashes;
    public bool showOnEnable = true;
    public KeyframeCurve fadeInCurve = KeyframeCurve.Linear((0, 0), (1, 1));
    public KeyframeCurve fadeOutCurve = KeyframeCurve.Linear((0, 1), (1, 0));

    [MayBeEmpty]
    public UIBorder? textBorder; // takes the text's width

    public float textBorderPadding = 8;

    UITextBlock? textComp;
    Phase phase;
    float[] progress = []; // of each glyph's fade
    float charTime;

    enum Phase
    {
        Hidden,
        Typing,
        Shown,
        Hiding,
    }

    bool IsMoving => phase is Phase.Typing or Phase.Hiding;

    /// <summary>With the typewriter disabled, the text is drawn whole.</summary>
    public static void UseTyper(UITextBlock? ui, bool enable, bool restart)
    {
        if (!ui.Alive() || ui.Get<UITextTyper>() is not { } typer)
            return;
        typer.Enabled = enable;
        if (enable && restart)
            typer.Restart();
    }

    public static void RestartTyperText(UITextBlock? ui) => UseTyper(ui, enable: true, restart: true);

    public void Restart()
    {
        Enter(Phase.Hidden);
        showText = true;
    }

    void IGlyphEffect.Apply(Span<GlyphQuad> quads)
    {
        for (var i = 0; i < quads.Length && phase != Phase.Shown; i++)
        {
            if (phase == Phase.Hidden)
                quads[i].Alpha = 0;
            else if (i < progress.Length)
                Fade(ref quads[i], progress[i]);
        }
    }

    protected override void OnEnabled()
    {
        textComp = Get<UITextBlock>();
        showText |= showOnEnable;
        Enter(showText || phase != Phase.Shown ? Phase.Hidden : Phase.Shown);
    }

    protected override void OnDisabled() => Enter(phase == Phase.Typing ? Phase.Shown : phase);

    protected override void OnFrame()
    {
        if (textComp is { Running: true, IsMeasureValid: true, IsArrangeValid: true, Quads.Count: > 0 })
            TakeRequests(textComp);
        if (IsMoving)
            Step();
    }

    /// <summary>Requests wait until the text has letters with positions.</summary>
    void TakeRequests(UITextBlock text)
    {
        if (clearText)
            Enter(Phase.Hidden);
        if (showText || hideText)
            Begin(text, hideText ? Phase.Hiding : Phase.Typing);
        clearText = showText = hideText = false;
    }

    void Begin(UITextBlock text, Phase moving)
    {
        Enter(moving);
        (progress, charTime) = (new float[text.Quads.Count], 0);
        textBorder?.Width = textBorderPadding + text.RenderSize.Width / UIManager.DefinitionScalar;
    }

    void Step()
    {
        var seconds = Time.UnscaledDelta; // dialogs also type during a pause
        charTime += seconds;
        for (var i = 0; i < progress.Length; i++)
        {
            if (charTime >= StartOf(i))
                progress[i] = MathF.Min(1, progress[i] + seconds * fadeSpeedMultiply);
        }
        if (randomFlashes)
            Flash();
        if (!progress.AsSpan().ContainsAnyExcept(1f))
            Enter(phase == Phase.Typing ? Phase.Shown : Phase.Hidden);
        else if (
            charTime >= MathF.Min(StartOf(0), StartOf(progress.Length - 1))
            && !Audio.IsActive(AudioText, SceneObject)
        )
            Audio.Post(AudioText, SceneObject);
        textComp!.InvalidateMesh();
    }

    float StartOf(int glyph) =>
        phase == Phase.Typing
            ? charInitalTimeOffset + glyph * charStartTimeOffset
            : (progress.Length - 1 - glyph) * charStartTimeOffset;

    /// <summary>Sets nearly finished letters back, until the last letter is well on its way.</summary>
    void Flash()
    {
        var (last, enough) = phase == Phase.Typing ? (progress.Length - 1, 0.5f) : (0, 1);
        for (var i = 0; i < progress.Length && progress[last] < enough; i++)
        {
            if (i != last && progress[i] >= 0.8f)
                progress[i] = Math.Clamp(GlobalRandom.Range(flashMin, flashMax), 0, 0.99f);
        }
    }

    void Fade(ref GlyphQuad quad, float share)
    {
        quad.Alpha = (phase == Phase.Typing ? fadeInCurve : fadeOutCurve).Evaluate(share);
        if (
            randomDecodeText
            && share is > 0 and < 1
            && quad.Format.Font.GetCharacterInformation(GlobalRandom.Range('A', 'Z')) is { } letter
        )
            quad.Show(letter);
    }

    void Enter(Phase next)
    {
        phase = next;
        if (Audio.IsActive(AudioText, SceneObject))
            Audio.Stop(AudioText, SceneObject);
        if (textComp.Alive())
            textComp.InvalidateMesh();
    }
}
