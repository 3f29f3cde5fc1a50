/// <summary>Shows how much the player has of the energy that a screen spends, and how much he can hold.</summary>
public sealed class XUITopStripEnergy : XUIWidget
{
    const float RefreshSeconds = 1;

    public XUIButtonHelper? button;
    public UIImage? uiImage;
    public UITextBlock? uiTextBlockValue;
    public UITextBlock? uiTextBlockCap;

    /// <summary>
    /// Null while hidden, which also stops the refreshing in OnFrame.
    /// </summary>
    string? energyCommodity;
    /// <summary>
    /// The number last written, so that the text is made again only when the whole number changes.
    /// </summary>
    long? shownEnergy;
    float untilRefresh;

    public void Show(string? commodity)
    {
        if (string.IsNullOrEmpty(commodity))
        {
            Hide();
            return;
        }
        // For a commodity without such a definition, the strip stays as it was.
        if (CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>(commodity) is not { } definition)
            return;
        energyCommodity = commodity;
        uiImage?.AtlasSprite = $"MET_{commodity}";
        uiTextBlockCap?.Text = MenuMode_Helpers.WithValue("TX_ENERGY_CapAndDivider", definition.produceCap);
        uiTextBlockValue?.FontColour = MenuMode_Helpers.ConvertArrayToColour(definition.colour, new Colour(1, 0, 1));
        button?.GetUI().SetShown(true);
        // Fills in the number at once; the timer may still have most of a second to run.
        UpdateValues();
    }

    public void Hide()
    {
        energyCommodity = null;
        button?.GetUI().SetShown(false);
    }

    public void UpdateValues()
    {
        if (energyCommodity == null || !ProfileManager.ValidInstance())
            return;
        // Set only once a profile is there. Until then the timer stays below zero after running
        // out, and OnFrame tries again each frame.
        untilRefresh = RefreshSeconds;
        // Energy can be a fraction, and only whole units are shown: 7.9 appears as 7.
        var energy = (long)MathF.Floor(ProfileManager.Instance.CommodityProduction(energyCommodity));
        if (energy == shownEnergy)
            return;
        shownEnergy = energy;
        uiTextBlockValue?.Text = MenuMode_Helpers.FormatNumber(energy);
    }

    protected override void OnFrame()
    {
        if (energyCommodity != null && (untilRefresh -= Time.UnscaledDelta) < 0)
            UpdateValues();
    }
}
