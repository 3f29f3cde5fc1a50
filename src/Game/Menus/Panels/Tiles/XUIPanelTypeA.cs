/*
 * Keeps a state and a selection, and derives from them the z index and the colours of border,
 * background, lettering and body image. Recolour alone writes these two fields; ShowState,
 * ShowSelected and SetBackgroundImageColours go through it and pass on unchanged what they do not
 * set. The body holds either a text or an image, so each method that shows one hides both first.
 * Clicks and the identifier are handled by the base class, and Reset clears them along with the
 * marks.
 */
using static UIPalette;

/// <summary>A panel to be chosen from several, which can be marked as suggested or as required.</summary>
public sealed class XUIPanelTypeA : ClickablePanel<string>
{
    public UIBorder? uiBorder;
    public UITextBlock? uiTextBlockHeader;
    public UIBorder? uiBorderHeaderHighlight;
    public UITextBlock? uiTextBlockHeaderHighlight;
    public UIImage? uiImageHeaderIcon;
    public UIImage? uiImageHeaderSeparator;
    public UIBorder? uiBorderBackground;
    public UIImage? uiImageBackground;
    public UITextBlock? uiTextBlockBody;
    public UIImage? uiImageBody;
    public UIElement? uiElementOverlayNew;
    public XUIProgressBar? progressBar;
    public int zOffsetStateDefault; // the z index in each state
    public int zOffsetStateSuggested = 5;
    public int zOffsetStateRequired = 10;
    public int zOffsetSelected = 15;
    public Colour colourBackgroundImageDefault = Colour.White;
    public Colour colourBackgroundImageSelected = Colour.White;

    State state;
    bool hasSelection;

    public enum State
    {
        Default,
        Suggested,
        Required,
    }

    public void PopulateHeader(string title, bool rightAlign, string iconSprite)
    {
        Write(uiTextBlockHeader, title, rightAlign);
        ShowHeaderIcon(iconSprite);
    }

    public void ShowHeaderIcon(string iconSprite) => uiImageHeaderIcon.ShowSprite(iconSprite);

    public void ShowHeaderHighlight(string text, bool isHighlighted)
    {
        uiTextBlockHeaderHighlight?.Text = text;
        uiTextBlockHeaderHighlight?.FontColour = isHighlighted ? cBk : cW;
        uiBorderHeaderHighlight?.AtlasSprite = isHighlighted ? "Block_Yellow" : "Block_Grey";
        uiBorderHeaderHighlight.SetPresent(true);
    }

    public void HideHeaderHighlight() => uiBorderHeaderHighlight.SetPresent(false);

    public void ShowBodyText(string text, bool rightAlign)
    {
        // Removes an image that may have been shown before, as both use the same body.
        HideBody();
        Write(uiTextBlockBody, text, rightAlign);
    }

    public void ShowBodyImage(string sprite)
    {
        HideBody();
        // The other overload may have left the image set to a material, so the type is set back
        // and the material let go.
        uiImageBody?.Type = UIImage.ImageType.Atlas;
        uiImageBody?.ImageMaterial = null;
        uiImageBody.ShowSprite(sprite);
    }

    public void ShowBodyImage(Material material)
    {
        HideBody();
        uiImageBody?.Type = UIImage.ImageType.Material;
        uiImageBody?.ImageMaterial = material;
        uiImageBody.SetShown(true);
    }

    public void HideBody()
    {
        uiTextBlockBody.SetShown(false);
        uiImageBody.SetShown(false);
    }

    public void ShowProgress(float normalisedValue)
    {
        // The range comes first, so that the value is measured on a scale from 0 to 1.
        progressBar?.SetRange(0, 1);
        progressBar?.SetValue(normalisedValue);
        progressBar?.GetUI().SetPresent(true);
    }

    public void HideProgress() => progressBar?.GetUI().SetPresent(false);

    public void ShowNew(bool isNew) => uiElementOverlayNew.SetPresent(isNew);

    public void ShowState(State newState) => Recolour(newState, hasSelection);

    public void ShowSelected(bool isSelected) => Recolour(state, isSelected);

    /// <summary>
    /// Despite its name this overload leaves the State as it is; it changes only the mark for new
    /// and the selection.
    /// </summary>
    public void ShowState(bool isNew, bool isSelected)
    {
        ShowNew(isNew);
        ShowSelected(isSelected);
    }

    public void SetBackgroundImageColours(Colour colourDefault, Colour colourSelected)
    {
        (colourBackgroundImageDefault, colourBackgroundImageSelected) = (colourDefault, colourSelected);
        // Repaints at once, since the colours are otherwise read only at the next change of state
        // or selection.
        Recolour(state, hasSelection);
    }

    public void SetBorderMargin(RectOffset margin) => uiBorder?.Margin = margin;

    public void Show() => GetUI().SetPresent(true);

    public void Hide() => GetUI().SetPresent(false);

    /// <summary>
    /// Makes the panel ready to be filled anew. The header's text and icon and the two background
    /// image colours keep their values, so the next user has to set them if they should differ.
    /// </summary>
    public void Reset()
    {
        SetUserDataID(null);
        SetEventHandler(null);
        HideBody();
        HideProgress();
        HideHeaderHighlight();
        ShowNew(false);
        Recolour(State.Default, selected: false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Paints from the fields, so a state that was set before the panel woke is kept.
        Recolour(state, hasSelection);
    }

    static void Write(UITextBlock? block, string text, bool rightAlign)
    {
        block?.Text = text;
        block?.HorizontalAlignment = rightAlign
            ? UIElement.HorizontalAlignmentType.Right
            : UIElement.HorizontalAlignmentType.Left;
        block.SetShown(true);
    }

    /// <summary>
    /// Takes both values together, because the colours depend on the combination. It can be
    /// repeated with the same values without further effect.
    /// </summary>
    void Recolour(State newState, bool selected)
    {
        (state, hasSelection) = (newState, selected);
        // Selection goes before state: with the preset offsets, a required panel lies at 10 and
        // rises to 15 when selected, while a suggested one lies at 5.
        GetUI()?.ZIndex =
            selected ? zOffsetSelected
            : state == State.Suggested ? zOffsetStateSuggested
            : state == State.Required ? zOffsetStateRequired
            : zOffsetStateDefault;
        var plain = state == State.Default;
        // In the default state mark is cO, which only the separator of a selected panel uses; the
        // border and background have their own plain colours.
        var mark =
            plain ? cO
            : state == State.Suggested ? cY
            : cR;
        // A suggested or required panel has white lettering tinted a fifth of the way to its mark,
        // selected or not. Only in the default state does selection decide the colour.
        var lettering =
            !plain ? Blend.Linear(cW, mark, 0.2f)
            : selected ? cO
            : cGyM;
        uiImageBackground.SetColour(selected ? colourBackgroundImageSelected : colourBackgroundImageDefault);
        uiBorder.SetColour(plain ? cGyM : mark);
        uiBorderBackground.SetColour(plain ? cGyVD : MenuMode_Helpers.ScaleValue(mark, 0.2f));
        uiImageHeaderSeparator.SetColour(selected ? mark : cBk);
        uiTextBlockHeader.SetColour(lettering);
        uiTextBlockBody.SetColour(lettering);
        // The body image is subdued only if the panel is neither marked nor selected.
        uiImageBody.SetColour(plain && !selected ? cGyM : cW);
    }
}
