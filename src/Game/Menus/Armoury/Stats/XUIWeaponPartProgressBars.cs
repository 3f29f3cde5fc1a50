/// <summary>A row of blocks, one for each level of a weapon's part, with a mark at the level that a mission asks for.</summary>
public sealed class XUIWeaponPartProgressBars : ScriptComponent
{
    public UIBorder[] uiBorderBlocks = [];
    public UIImage[] uiImageIndicators = []; // in a grid with a column for each block
    public StateColours indicatorColours = new();
    public Colour colourBlockDefault,
        colourBlockActive,
        colourBlockNext;

    int currentLevel;
    bool highlightNextLevel;
    bool flashCurrentLevel;
    bool isAnimating;
    bool isDimmed;

    /// <param name="indicatorLevel">The level to mark, unless the state is None.</param>
    /// <param name="flashCurrentLevel">Whether the block of the next level blinks.</param>
    public void Show(
        int level,
        bool highlightNext,
        int indicatorLevel,
        WeaponPartMarker.State indicatorState,
        bool flashCurrentLevel
    )
    {
        (currentLevel, highlightNextLevel, this.flashCurrentLevel) = (level, highlightNext, flashCurrentLevel);
        isAnimating = false;
        PaintBlocks();
        foreach (var indicator in uiImageIndicators)
        {
            indicator.SetShown(indicatorLevel >= 0 && indicatorState != WeaponPartMarker.State.None);
            indicator.Column = Math.Clamp(indicatorLevel - 1, 0, uiBorderBlocks.Length - 1);
            indicator.VertexColour = indicatorColours.Of(indicatorState);
        }
    }

    /// <summary>The block of the next level pulses while that is being delivered.</summary>
    public void ShowAnimating(bool enable)
    {
        if (isAnimating && !enable)
            PaintBlocks();
        isAnimating = enable;
    }

    public void ShowDimmed(bool dimmed)
    {
        isDimmed = dimmed;
        PaintBlocks();
    }

    protected override void OnFrame()
    {
        if (currentLevel < 0 || currentLevel >= uiBorderBlocks.Length)
            return;
        var next = uiBorderBlocks[currentLevel];
        if (isAnimating)
            Paint(next, Blend.Linear(colourBlockNext, colourBlockActive, (float)Math.Abs(2 * Time.Now % 2 - 1)));
        else if (flashCurrentLevel)
            Paint(next, (long)Time.Now % 2 == 1 ? colourBlockNext : colourBlockDefault);
    }

    void PaintBlocks()
    {
        for (var i = 0; i < uiBorderBlocks.Length; i++)
            Paint(
                uiBorderBlocks[i],
                i < currentLevel ? colourBlockActive
                    : i == currentLevel && highlightNextLevel ? colourBlockNext
                    : colourBlockDefault
            );
    }

    void Paint(UIBorder block, Colour colour) => block.VertexColour = MenuMode_Helpers.Dimmed(colour, isDimmed);
}
