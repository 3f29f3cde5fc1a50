/// <summary>What the wall and the gun room both say about a weapon: what it is, what it can do, and how to get or take it.</summary>
public abstract class WeaponSheet : XUIWidget
{
    public UITextBlock uiTextBlockTitle = null!;
    public UITextBlock uiTextBlockType = null!;
    public UITextBlock uiTextBlockZone = null!;
    public UIBorder uiBorderZone = null!;
    public UIElement uiGridStats = null!; // all that shows only for an owned weapon
    public XUISalesInfoStat[] facts = []; // one for each of the WeaponFacts

    public UIElement uiElementSalesInfo = null!; // all that shows only for one that is on sale
    public UIStackPanel uiStackPanelSpecialties = null!;
    public UITextBlock uiTextBlockSpecialOfferInfo = null!;

    public XUIButtonHelper buttonWeaponOptionsEquip = null!;
    public XUIPurchaseButton buttonWeaponOptionsPurchase = null!;
    public XUIButtonHelper buttonWeaponOptionsGacha = null!;

    public WeaponCardDefinition Weapon { get; private set; } = null!;
    /// <summary>
    /// Asks the profile on each read, so it follows a purchase without a new Populate, but Weapon
    /// must be set first.
    /// </summary>
    public bool IsOwned => ProfileManager.Instance.HasCard(Weapon.friendlyID);

    protected MenuMode_Armory Owner { get; private set; } = null!;

    /// <summary>The weapon's model, while there is one.</summary>
    protected abstract SceneObject? Model { get; }

    /// <summary>
    /// Called once before Populate, since the subclasses read Owner when they show an owned weapon.
    /// The handlers look up Weapon at the click, so they needn't be set again when another weapon
    /// is shown.
    /// </summary>
    public virtual void SetOwner(MenuMode_Armory owner)
    {
        Owner = owner;
        buttonWeaponOptionsEquip.OnClick(() => owner.Equip(Weapon));
        buttonWeaponOptionsGacha.OnClick(() => CardPacks.Offer(Weapon.gachaID));
        buttonWeaponOptionsPurchase.SetClickHandler(control => owner.RequestStarterOffer(Weapon, control));
        buttonWeaponOptionsPurchase.InstallEventHandlers();
    }

    public void Populate(WeaponCardDefinition weapon)
    {
        // Set first, because the methods below take the weapon from this property and not from a
        // parameter.
        Weapon = weapon;
        ShowHeader();
        ShowButtons();
        uiGridStats.SetPresent(IsOwned);
        uiElementSalesInfo.SetPresent(!IsOwned);
        if (IsOwned)
        {
            ShowFacts();
            ShowOwned(Shot());
        }
        else
        {
            ShowPraise();
            ShowOnSale();
        }
    }

    protected static T AddLine<T>(UIPanel list, SceneObject? template)
        where T : XUIWidget
    {
        // The template must exist, or this throws.
        var line = template!.Copy().Get<T>()!;
        list.AddChild(line.GetUI());
        // Done after the line has joined the list: the copy and what lies below it take the list's
        // layer, so that the cameras that draw the list draw the line too.
        Helper.SetLayer(line.SceneObject, list.SceneObject.Layer, recursive: true);
        return line;
    }

    /// <param name="shot">A hit with the weapon, for the buffs that depend on one.</param>
    protected abstract void ShowOwned(HitInfo shot);

    /// <summary>
    /// Does nothing here, so a sheet with no further sales figures needs no override.
    /// </summary>
    protected virtual void ShowOnSale() { }

    HitInfo Shot()
    {
        // Without a living model the controller is null and the hit carries no weapon, yet the
        // statistics are still shown.
        var controller = Model.Alive() ? Model.Get<WeaponController>() : null;
        controller?.SetWeaponType(Weapon.weaponType);
        return new HitInfo { attackingWeapon = controller };
    }

    void ShowHeader()
    {
        var premium = Weapon.GetIsPremiumWeapon();
        var name = WeaponManager.Instance.GetResolvedWeaponNameText(Weapon.friendlyID);
        // Populate runs again whenever the cards change, so the typing effect restarts just for a
        // new name and not at each refresh.
        if (uiTextBlockTitle.Text != name)
        {
            uiTextBlockTitle.Text = name;
            UITextTyper.RestartTyperText(uiTextBlockTitle);
        }
        uiTextBlockType.Text = TextManager.Msg(
            premium ? $"TX_WeaponTypePremium_{Weapon.weaponType}" : $"TX_WeaponType_{Weapon.weaponType}"
        );
        uiTextBlockZone.Text = WeaponManager.Instance.GetResolvedWeaponRegionText(Weapon.friendlyID);
        uiTextBlockZone.FontColour = premium ? UIPalette.cBk : UIPalette.cW;
        uiBorderZone.AtlasSprite = premium ? "Block_Yellow" : "Block_Grey";
    }

    void ShowFacts()
    {
        // Position i ties together the value, its name and its row, so facts needs a row for each
        // value or the index runs out of range. A null value hides its row.
        foreach (var (i, value) in WeaponFacts.Of(Weapon).Index())
        {
            facts[i].GetUI().SetPresent(value != null);
            facts[i].PopulateStat(WeaponFacts.Names[i], value ?? "");
        }
    }

    void ShowPraise()
    {
        // Populate can run many times on one sheet, and without this the lines would pile up.
        uiStackPanelSpecialties.DestroyChildElements();
        foreach (var speciality in Weapon.specialties)
            AddLine<XUISalesInfoSpecialty>(
                    uiStackPanelSpecialties,
                    MenuController.uiPrefabs!.prefabWeaponWallSalesInfoSpeciality
                )
                .PopulateSpecialty(speciality);
        uiTextBlockSpecialOfferInfo.SetPresent(Weapon.offer != "");
        uiTextBlockSpecialOfferInfo.Text = TextManager.Msg($"TX_WEAPON_Statistic_{Weapon.offer}");
    }

    void ShowButtons()
    {
        // An owned weapon keeps its button when equipped, but with another text and disabled.
        var equipped = WeaponManager.GetCraftingEditor().IsWeaponEquipped(Weapon);
        buttonWeaponOptionsEquip.GetUI().SetPresent(IsOwned);
        buttonWeaponOptionsEquip.SetManagedText(equipped ? "TX_WeaponPurchase_Equipped" : "TX_WeaponPurchase_Equip");
        buttonWeaponOptionsEquip.EnableButton(!equipped);

        var cost = MetaPurchaseManager.Instance.GetPurchaseItem(Weapon.purchaseID)?.costs.FirstOrDefault();
        // Packs count when the weapon has no purchase item or the item lists no cost.
        var fromPacks = cost == null && CardPacks.AreOnOffer(Weapon.gachaID);
        buttonWeaponOptionsGacha.GetUI().SetPresent(!IsOwned && fromPacks);
        // One of the three buttons shows at a time. An owned weapon has the equip button; an
        // unowned one with no cost but packs on offer has the gacha button; any other has the
        // purchase button, even when cost is null.
        buttonWeaponOptionsPurchase.GetUI().SetPresent(!IsOwned && !fromPacks);
        buttonWeaponOptionsPurchase.PopulateForSale(cost, TextManager.Msg("TX_WeaponPurchase"));
    }
}
