using static System.FormattableString;
using static MenuMode_Helpers;

/// <summary>A square with the level of a perk slot's boost, and perhaps what that gives now and next.</summary>
public sealed class XUIMiniCardGoldSquare : XUIWidget
{
    const string FirstBoost = "boostPerk0_1";

    static readonly Colour colourBorderDisabled = FromBytes(50, 50, 50);

    public UIBorder? uiBorder;
    public UITextBlock? uiTextBlock; // the level
    public UITextBlock? uiTextBlockBoost;
    public UITextBlock? uiTextBlockNextBoost;
    public UITextBlock? uiTextBlockMultiLine;

    /// <param name="goldDialog">Whether to say what the boost gives, or would give if it were unlocked.</param>
    public void Populate(MetaCard? card, bool isEnabled, bool goldDialog)
    {
        var perks = PerkManager.Instance;
        var usable = card != null && isEnabled;
        var level = usable ? perks.GetPerkBoostLevel(card) : 0;
        var (boosts, offered) = (level > 0 && goldDialog, usable && level <= 0 && goldDialog);
        var lit = level > 0 || offered;
        var first = CardDefinitionManager.Instance.CardDefinition<BoostCardDefinition>(FirstBoost);
        uiBorder.SetColour(lit ? Colour.White : colourBorderDisabled);
        uiTextBlock.SetColour(lit ? Colour.Black : Colour.White);
        uiTextBlock?.Text = level > 0 ? Invariant($"{level}") : "";
        uiTextBlockBoost?.Text = boosts ? ModalDialog_PurchaseGoldSquare.Line("Boost", perks.GetPerkBoost(card)) : "";
        uiTextBlockNextBoost?.Text = boosts
            ? ModalDialog_PurchaseGoldSquare.Line("NextBoost", perks.GetNextPerkBoost(card))
            : "";
        uiTextBlockMultiLine?.Text = offered
            ? ModalDialog_PurchaseGoldSquare.Line("Unlock", perks.GetPerkBoost(card, first))
            : "";
    }
}
