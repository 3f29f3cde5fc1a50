using OnControl = System.Action<UIControl>;

/// <summary>
/// A button with a price on it, which makes sure that the player can pay before it tells its owner of a click.
/// </summary>
public sealed partial class XUIPurchaseButton : XUIWidget
{
    const float PendingLookUpSeconds = 1;

    public bool displayOnly; // a click goes straight to the owner
    public bool showZeroValue; // in place of the word for free
    public bool displayOnlyPlaySFX = true;
    public XUIButtonHelper? button;
    public UIBorder? uiBorderBackground;
    public UIElement? uiElementVeil; // dims the price as long as it takes no click
    public UIElement? uiElementVeilLeft; // draws back meanwhile
    public UIImage? uiImageValue;
    public UITextBlock? uiTextBlockValue;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockLinkedHeading,
        uiTextBlockDiscount,
        uiTextBlockOriginalPrice;

    [MayBeEmpty]
    public UIGrid? uiGridDiscount,
        uiGridOriginalPrice;

    Price price = Price.None;
    string commodityOriginal = "";
    float secondsToLookUp;
    OnControl? onClick;
    Func<bool>? funcCheckIsValid;

    Colour CommodityColour => MenuMode_Helpers.GetCommodityImageColour(GetCommodityText(), usePointsColouring: false);

    public XUIButtonHelper? GetButton() => button;

    public CommodityType GetCommodityType() => price.Type;

    public int GetValue() => price.Value;

    public string GetCommodityText() => NameOf(price.Type);

    public string GetCommodityIAPTitle() => price.Title;

    /// <param name="commodity">Such as "commodityHard:50", or a product of the shop.</param>
    /// <param name="originalCost">Before a discount: an amount, or another product.</param>
    /// <returns>False, with the button unchanged, if this is no price.</returns>
    public bool PopulateForCommodity(string? commodity, string? heading = "", string? originalCost = "")
    {
        if (Price.Parse(commodity) is not { } parsed)
            return false;
        if (parsed.Type == CommodityType.iAP && IAPManager.CanUse && Product(commodity) == null)
            Log.Warning($"[SHOP] The shop doesn't know the product {commodity}, so it can't be bought");
        (price, commodityOriginal, secondsToLookUp) = (parsed, commodity!, 0);
        ShowIcon(
            price.Type switch
            {
                CommodityType.iAP => null,
                CommodityType.ViewAd => "Icon_Video",
                _ => showZeroValue || price.Value > 0 ? $"MET_{GetCommodityText()}" : null,
            }
        );
        ShowDiscount(originalCost);
        ShowHeading(price.Type == CommodityType.ViewAd ? "" : heading);
        SetValue(price.Value);
        ShowForType();
        return true;
    }

    /// <summary>Puts something on sale, or says that it is unavailable if its price can't be read.</summary>
    /// <returns>Whether it is on sale.</returns>
    public bool PopulateForSale(string? commodity, string? heading)
    {
        var isOnSale = PopulateForCommodity(commodity, heading);
        if (!isOnSale)
            PopulateForText(TextManager.Msg("TX_WeaponPurchase_Unavailable"));
        EnableButton(isOnSale, autoColourText: false);
        return isOnSale;
    }

    /// <param name="commodity">What a click costs, though the button doesn't say so.</param>
    public void PopulateForText(string text, string? commodity = "")
    {
        var parsed = Price.Parse(commodity) ?? Price.None;
        ShowPlain(new Price(parsed.Type, parsed.Value), icon: null, text);
        ShowHeading("");
    }

    public void PopulateForTime(TimeSpan timeSpan) =>
        ShowPlain(Price.None, "MET_Timer", MenuMode_Helpers.FormatTimeShort(timeSpan));

    /// <summary>A price that has a text keeps it until the button is populated again.</summary>
    public void SetValue(int value)
    {
        var text =
            price.Text != "" ? price.Text
            : value > 0 || showZeroValue ? MenuMode_Helpers.FormatNumber(value)
            : TextManager.Msg("TX_commodityValueFree");
        price = price with { Value = value, Text = text };
        uiTextBlockValue?.Text = text;
    }

    public void EnableButton(bool enableButton, bool autoColourText)
    {
        button?.EnableButton(enableButton);
        if (!autoColourText)
            return;
        var lettering = enableButton ? UIPalette.cW : UIPalette.cGyL;
        uiBorderBackground.SetColour(enableButton ? UIPalette.cW : UIPalette.cGyD);
        uiTextBlockValue.SetColour(lettering);
        uiTextBlockLinkedHeading.SetColour(lettering);
        uiImageValue.SetColour(enableButton ? CommodityColour : lettering);
    }

    public void SetClickHandler(OnControl? onClick) => this.onClick = onClick;

    public void SetDisabledClickHandler(OnControl? onClickDisabled) => button?.SetDisabledEventHandler(onClickDisabled);

    /// <param name="isValidCheck">Asked first on every click.</param>
    public void SetValidityFunction(Func<bool>? isValidCheck) => funcCheckIsValid = isValidCheck;

    public void SetLinkedHeading(UITextBlock? ui) => uiTextBlockLinkedHeading = ui;

    public void SetDisplayOnly(bool display) => displayOnly = display;

    public override void SetActive(bool isActive)
    {
        base.SetActive(isActive);
        uiTextBlockLinkedHeading?.SceneObject.Active = isActive;
    }

    public override void SetVisibility(UIElement.VisibilityType visibility)
    {
        base.SetVisibility(visibility);
        uiTextBlockLinkedHeading?.Visibility = visibility;
    }

    public void InstallEventHandlers()
    {
        button?.SetEventHandler(OnClick);
        button?.SetClickSFX(XUIAudioHelper.SFX.None);
        button?.InstallEventHandlers();
    }

    public void RemoveEventHandlers() => button?.RemoveEventHandlers();

    public void SimulateButtonClick()
    {
        if (
            button != null
            && button.GetIsActive()
            && button.IsEnabled()
            && button.GetUIButton() is { Operates: true } control
        )
            OnClick(control);
    }

    protected override void OnFrame()
    {
        if (!price.Pending || (secondsToLookUp -= Time.UnscaledDelta) > 0)
            return;
        secondsToLookUp = PendingLookUpSeconds;
        price = Price.Parse(commodityOriginal)!;
        SetValue(price.Value);
    }

    protected override void OnLateFrame()
    {
        if (Ulvar.InputManager.TouchActive(0) || button?.GetUIButton() is not { } control)
            return; // what is held stays as it was when it was pressed
        var left = UIRoot.Veil(control);
        uiElementVeil?.Scale = left > 0 ? Vector2.One : default;
        uiElementVeilLeft?.Scale = new Vector2(left, 1);
    }

    void OnClick(UIControl control)
    {
        if (Ulvar.InputManager.IsRepeated || funcCheckIsValid?.Invoke() == false || onClick is not { } sell)
            return;
        if (displayOnly || price.Type == CommodityType.None)
        {
            if (displayOnlyPlaySFX)
                XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
            sell(control);
        }
        else if (price.Pending)
            ShowProductNotice("Initialising");
        else // who is asked to confirm gets what he has chosen, even if the button sells something else by then
            CheckPurchaseIsValid(price.Type, price.Value, control, sell!, null, null);
    }

    void ShowPlain(Price hidden, string? icon, string text)
    {
        (price, commodityOriginal) = (hidden, "");
        ShowIcon(icon);
        uiTextBlockValue?.Text = text;
        ShowDiscount(originalCost: null);
        ShowForType();
    }

    void ShowIcon(string? sprite)
    {
        uiImageValue.SetPresent(sprite != null);
        uiImageValue.SetColour(CommodityColour);
        if (sprite == null)
            return;
        uiImageValue?.AtlasSprite = sprite;
        if (button?.GetImage() == uiImageValue)
            button?.SetImageAtlasSprite(sprite); // or it would put back the icon that it started with
    }

    /// <summary>With another one, the button sells something else.</summary>
    void ShowHeading(string? heading)
    {
        if (uiTextBlockLinkedHeading is { } former && former.Text != (heading ?? ""))
            button?.GetUIButton()?.Renew();
        uiTextBlockLinkedHeading?.TextManagerMessage = "";
        uiTextBlockLinkedHeading?.Text = heading ?? "";
    }

    void ShowForType() =>
        button?.SetBorderSprite(
            price.Type switch
            {
                CommodityType.iAP => "MET_ButtonOrange",
                CommodityType.Hard => "MET_ButtonGreen",
                _ => "MET_ButtonBlue",
            }
        );

    void ShowDiscount(string? originalCost)
    {
        var (percentage, formerPrice) = DiscountFrom(originalCost ?? "");
        var badge =
            percentage >= 1
                ? $"{MenuMode_Helpers.FormatNumberAsPercentage(percentage)}\n{TextManager.Msg("TX_OFFER_Button_Off")}"
                : DealBadge();
        uiGridDiscount.SetPresent(badge != "");
        uiGridOriginalPrice.SetPresent(percentage >= 1 && formerPrice != "");
        if (badge == "")
            return;
        if (uiGridDiscount?.Transform.Parent is { } parent)
            Helper.SetLayer(uiGridDiscount.SceneObject, parent.SceneObject.Layer, recursive: true);
        uiTextBlockDiscount?.Text = badge;
        uiTextBlockOriginalPrice?.Text = formerPrice;
    }

    /// <summary>The badge for a price that the server lists as a good deal; empty for other prices.</summary>
    string DealBadge()
    {
        var overlays = MetaConstsManager.metaConsts.purchaseOverlays;
        for (var i = 0; i + 1 < overlays.Length; i += 2)
        {
            if (overlays[i] == commodityOriginal)
                return overlays[i + 1] switch
                {
                    "0" => TextManager.Msg("TX_OFFER_Button_GreatDeal"),
                    "1" => TextManager.Msg("TX_OFFER_Button_BestDeal"),
                    _ => "",
                };
        }
        return "";
    }

    (int Percentage, string FormerPrice) DiscountFrom(string originalCost)
    {
        return price.Type switch
        {
            CommodityType.iAP
                when Product(commodityOriginal) is { LocalizedPrice: > 0 } now
                    && Product(originalCost) is { LocalizedPrice: > 0 } before => (
                Saved((float)now.LocalizedPrice, (float)before.LocalizedPrice),
                before.LocalizedPriceString
            ),
            not (CommodityType.iAP or CommodityType.ViewAd)
                when TryParseAmount(originalCost, out var before) && before > 0 => (
                Saved(price.Value, before),
                MenuMode_Helpers.FormatNumber(before)
            ),
            _ => (0, ""),
        };

        static int Saved(float now, float before) => (int)MathF.Round((1 - now / before) * 100);
    }
}
