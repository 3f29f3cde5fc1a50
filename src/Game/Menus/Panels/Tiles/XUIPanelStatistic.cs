/*
 * Shows one statistic, with colours that follow from three things: the state, the dimming and what
 * is left of a flash. ShowState, ShowDimmed and a running flash all end in UpdateColouring, which
 * works the colours out afresh, so these calls may come in any order. Expand and Collapse set a
 * wanted height, towards which OnFrame moves the row. OnWake makes id the identifier that a click
 * passes on, and starts the row at full height.
 */
using static UIPalette;

/// <summary>A row of a list of statistics: name, value, change and level. It can be marked, flash, and fold away.</summary>
public sealed class XUIPanelStatistic : ClickablePanel<string>
{
    public UIElement? uiElementSelection;
    public UIBorder[] uiBorderFrames = []; // behind title, value and change
    public UIBorder[] uiBorderOutlines = [];
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockValue;
    public UIElement? uiElementDelta;
    public UITextBlock? uiTextBlockDelta;
    public UIImage? uiImageDelta;
    public UIImage[] uiImageProgressBlocks = [];
    public string id = "";
    public string valueTemplate = ""; // the key of a text round each value
    public float defaultHeight = 40;
    public float sizeAnimDuration = 0.2f; // seconds, for all of the height

    State state;
    bool isDimmed;
    float flashTime; // from 1 down to 0
    float? wantedHeight;

    public enum State
    {
        None,
        Suggested,
        Required,
    }

    public State GetState() => state;

    public UIElement? GetButtonElement() => button?.GetUI();

    public void ShowTitle(string? title) => uiTextBlockTitle?.Text = title ?? "";

    public void ShowValue(string? value) => uiTextBlockValue?.Text = FormatValue(value);

    /// <summary>
    /// An empty or null change hides its whole element, whatever showIcon says.
    /// </summary>
    public void ShowDelta(string? delta, bool showIcon)
    {
        uiTextBlockDelta?.Text = FormatValue(delta);
        uiElementDelta.SetShown(!string.IsNullOrEmpty(delta));
        uiImageDelta.SetPresent(showIcon);
    }

    public void SetTexts(string? value, string? delta, bool showDeltaIcon)
    {
        ShowValue(value);
        ShowDelta(delta, showDeltaIcon);
    }

    /// <summary>
    /// Levels count from 1. With level 3 and five blocks, the first two get cOD, the third cO and
    /// the last two cGyM; with level 0 all of them get cGyM.
    /// </summary>
    public void ShowProgress(int level)
    {
        foreach (var (index, block) in uiImageProgressBlocks.Index())
        {
            var colour =
                index + 1 < level ? cOD
                : index + 1 == level ? cO
                : cGyM;
            // Only the colour is replaced here; the alpha belongs to UpdateColouring, which uses
            // it for dimming.
            block.VertexColour = MenuMode_Helpers.SetRGB(block.VertexColour, colour);
            block.SetPresent(true);
        }
    }

    public void HideProgress() => Array.ForEach(uiImageProgressBlocks, static block => block.SetPresent(false));

    public void ShowState(State newState)
    {
        state = newState;
        UpdateColouring();
    }

    public void ShowDimmed(bool dimmed)
    {
        isDimmed = dimmed;
        UpdateColouring();
    }

    public void ShowSelected(bool selected) => uiElementSelection.SetShown(selected);

    /// <summary>
    /// The outlines turn white at the next frame and fade back within a second. A call during a
    /// flash starts it over.
    /// </summary>
    public void StartFlash() => flashTime = 1;

    public void Expand(bool immediate) => SetVisualState(expanded: true, immediate);

    public void Collapse(bool immediate) => SetVisualState(expanded: false, immediate);

    /// <summary>Starts from the current height.</summary>
    public void SetVisualState(bool expanded, bool immediate)
    {
        // With immediate the height is set at once as well, and OnFrame then finds nothing left to
        // move.
        wantedHeight = expanded ? defaultHeight : 0;
        if (immediate)
            GetUI()?.Height = wantedHeight.Value;
    }

    protected override void OnWake()
    {
        base.OnWake();
        SetUserDataID(id);
        Expand(immediate: true);
        UpdateColouring();
    }

    protected override void OnFrame()
    {
        if (wantedHeight is { } height && GetUI() is { } own)
        {
            // The speed is that of a full height in sizeAnimDuration. With a height of 40, a
            // duration of 0.2 and a frame of 0.05 seconds the step is 10, so folding takes four
            // frames. The clamp stops exactly at the wanted height: from 7 towards 0 the range is
            // -3 to 17, which gives 0.
            var step = defaultHeight * Time.Delta / sizeAnimDuration;
            own.Height = float.Clamp(height, own.Height - step, own.Height + step);
        }
        if (flashTime <= 0)
            return;
        // Stops at exactly 0, and that frame is still coloured, so no trace of white remains on
        // the outlines.
        flashTime = MathF.Max(0, flashTime - Time.Delta);
        UpdateColouring();
    }

    /// <summary>
    /// An empty value stays empty, so that the template's text never stands round nothing.
    /// </summary>
    string FormatValue(string? value) =>
        string.IsNullOrEmpty(value) ? ""
        : valueTemplate == "" ? value
        : MenuMode_Helpers.WithValue(valueTemplate, value);

    void UpdateColouring()
    {
        // For State.None mark comes out as cR too, but it is used only where plain is false.
        var (plain, mark) = (state == State.None, state == State.Suggested ? cY : cR);
        // The dimming is applied before the blend with white, so a dimmed row flashes as brightly
        // as others.
        foreach (var outline in uiBorderOutlines)
            outline.VertexColour = Blend.Linear(
                Dimmed(plain ? cW with { A = 32 / 255f } : mark),
                Colour.White,
                flashTime
            );
        foreach (var frame in uiBorderFrames)
            frame.VertexColour = Dimmed(plain ? cW with { A = 16 / 255f } : MenuMode_Helpers.ScaleValue(mark, 0.25f));
        foreach (var block in uiImageProgressBlocks)
            block.SetAlpha(isDimmed ? 0.5f : 1);
        uiTextBlockTitle.SetColour(Dimmed(plain ? cO : cW));
        uiTextBlockValue.SetColour(Dimmed(cW));
        uiTextBlockDelta.SetColour(Dimmed(cW));
        uiImageDelta.SetColour(Dimmed(cW));
    }

    Colour Dimmed(Colour colour) => isDimmed ? MenuMode_Helpers.ScaleValue(colour, 0.5f) : colour;
}
