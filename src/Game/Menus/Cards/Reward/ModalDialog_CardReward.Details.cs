/*
 * Fills the panel beside a card and runs its bar. ShowCardDetails chooses between equippable cards
 * and commodities; both start the bar with CountLevel if the old and new counts make sense.
 * UpdateLevelAnimation then moves it on in unscaled time, and ShowLevel draws each step.
 * HideCardDetails ends the count and forgets the number last drawn, so that the next card is drawn
 * afresh.
 */
using Ulvar;
using static MenuMode_Helpers;

// What is shown beside a card: its rarity, whether it is new, how many came, and a bar that counts them in.
public sealed partial class ModalDialog_CardReward
{
    const long NoMaximum = -1; // the bar shows how much of a commodity the player has

    static readonly (Colour Fill, Colour Groove) colourLevel_Default = (FromBytes(95, 179, 217), FromBytes(8, 28, 84));
    static readonly (Colour Fill, Colour Groove) colourLevel_Promote = (FromBytes(108, 196, 127), FromBytes(8, 84, 8));

    public UIElement? uiElementCardRarity;
    public UITextBlock? uiTextBlockCardRarityName;
    public UITextBlock? uiTextBlockCardCount;
    public UITextBlock? uiTextBlockCardUpgradeAvailable;
    public UITextBlock? uiTextBlockCardNewCardUnlocked;
    public UITextBlock? uiTextBlockCardDescription;
    public SceneObject? goCardNewUpgradeFX;
    public TimelineController? timelineCardNewOrUpgrade;
    public UIElement? uiElementCardLevel;
    public UIImage? uiImageLevel;
    public UIBorder? uiBorderLevelBackground;
    public UITextBlock? uiTextBlockLevel;
    public SceneObject? goLevelProgressFull;

    (long From, long To, long Most)? levelAnimation;
    float animationTime;
    float animationDelay; // seconds until the bar goes on
    /// <summary>
    /// The whole number last drawn; null makes ShowLevel draw the text and colours again.
    /// </summary>
    long? levelShown;
    bool hasNextRank; // whether a full bar leads to the next rank

    /// <summary>Stops the bar where it is, or lets it go on after a delay.</summary>
    public void SetLevelAnimationAdvance(bool allow, float delay) =>
        animationDelay = allow ? delay : float.PositiveInfinity;

    void ShowCardDetails(CardItem item)
    {
        if (item.card.Definition() is EquippableBaseCardDefinition definition)
            ShowEquippableDetails(item, definition);
        else
            ShowCommodityDetails(item.card);
        timelineCardNewOrUpgrade?.PlayRange("Animation", forceUpdate: true);
    }

    void ShowEquippableDetails(CardItem item, EquippableBaseCardDefinition definition)
    {
        var isNew = CardUIStateManager.Instance.GetIsNewlyRewardedCard(item.card);
        if (isNew)
            CardUIStateManager.Instance.AddNewCard(item.card);
        var (level, most) = (
            PerkManager.Instance.GetLevel(item.card),
            EquippableBaseCardDefinition.GetMaxLevel(definition)
        );
        hasNextRank = definition.rank < EquippableBaseCardDefinition.GetMaxRank(definition);
        var canBePromoted = hasNextRank && level >= most;
        uiElementCardRarity.SetPresent(true);
        uiTextBlockCardRarityName.ShowRarity(item.rarity);
        uiTextBlockCardNewCardUnlocked.SetPresent(isNew && !canBePromoted);
        uiTextBlockCardUpgradeAvailable.SetPresent(canBePromoted);
        goCardNewUpgradeFX?.Active = isNew || canBePromoted;
        uiTextBlockCardDescription?.Text = (definition as PerkCardDefinition)?.Description() ?? "";
        uiTextBlockCardDescription.SetPresent(definition is PerkCardDefinition);
        // From 3 to 5 copies shows 2; if the counts don't rise, it still shows 1.
        uiTextBlockCardCount?.Text = WithValue("TX_MINICARD_Count", Math.Max(1, item.newCount - item.oldCount));
        // A negative or falling count can't be run through, so the bar stands still at the current
        // level.
        if (item.oldCount >= 0 && item.newCount >= item.oldCount)
            CountLevel(item.oldCount, item.newCount, most);
        else
            ShowLevel(level, most);
    }

    void ShowCommodityDetails(MetaCard card)
    {
        uiTextBlockCardCount?.Text = WithValue("TX_MINICARD_CommodityCount", card.Value);
        var held = ProfileManager.Instance.Commodity(card.FID);
        // The amount held already includes the reward: 500 held with a reward of 120 counts from
        // 380 to 500. With less held than rewarded the start would be negative, so no bar is
        // started.
        if (held >= card.Value)
            CountLevel(held - card.Value, held, NoMaximum);
    }

    void HideCardDetails()
    {
        (levelAnimation, levelShown) = (null, null);
        uiTextBlockCardCount?.Text = "";
        goCardNewUpgradeFX?.Active = false;
        uiElementCardRarity.SetPresent(false);
        uiElementCardLevel.SetPresent(false);
        uiTextBlockCardNewCardUnlocked.SetPresent(false);
        uiTextBlockCardUpgradeAvailable.SetPresent(false);
        uiTextBlockCardDescription.SetPresent(false);
    }

    /// <summary>
    /// Resets the delay to 0, so SetLevelAnimationAdvance has to be called after this to hold the
    /// bar.
    /// </summary>
    void CountLevel(long from, long to, long most)
    {
        (levelAnimation, animationTime, animationDelay) = ((from, to, most), 0, 0);
        ShowLevel(from, most);
    }

    void UpdateLevelAnimation()
    {
        // The delay runs down only while a count is active; an infinite one never ends, which is
        // how the bar is stopped.
        if (levelAnimation is not var (from, to, most) || (animationDelay -= Time.UnscaledDelta) > 0)
            return;
        animationTime += Time.UnscaledDelta;
        // One second plus a hundredth for each unit, at most five: 50 units take 1.5 seconds, 400
        // or more take 5. Min makes the share end at exactly 1, which the test below relies on.
        var share = Math.Min(1, animationTime / Math.Min(5, 1 + 0.01 * (to - from)));
        var before = levelShown;
        ShowLevel(from + (to - from) * share, most);
        // Sounds only when the whole number changes, not in each frame.
        if (levelShown != before)
            Audio.Post("Hud/Tally");
        if (share == 1)
            levelAnimation = null;
    }

    void ShowLevel(double level, long most)
    {
        // Comes before the early return, so the bar glides between whole numbers while the text
        // waits for the next one. A maximum of 0 is caught to avoid dividing by it.
        uiImageLevel?.FillAmount =
            most == NoMaximum ? 1
            : most == 0 ? 0
            : (float)Math.Clamp(level / most, 0, 1);
        if (levelShown == (long)level)
            return;
        var whole = (levelShown = (long)level).Value;
        // hasNextRank may still hold the value of an earlier card, so a commodity has to be ruled
        // out by its missing maximum.
        var canBePromoted = hasNextRank && most != NoMaximum && whole >= most;
        var (fill, groove) = canBePromoted || most == NoMaximum ? colourLevel_Promote : colourLevel_Default;
        uiImageLevel.SetColour(SetRGB(uiImageLevel.GetColour(), fill));
        uiBorderLevelBackground.SetColour(SetRGB(uiBorderLevelBackground.GetColour(), groove));
        uiTextBlockLevel?.Text =
            most == NoMaximum ? FormatNumber(whole) : $"{FormatNumber(whole)}/{FormatNumber(most)}";
        goLevelProgressFull?.Active = canBePromoted;
        uiElementCardLevel.SetPresent(true);
    }
}
