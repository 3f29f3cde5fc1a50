/*
 * Fills the dialog and story board layouts from an offer's properties. Populate calls
 * PopulateFullscreen after Bind has found the layout's elements, which the methods here rely on.
 * It chooses between a description of the weapon and the offer's own texts, then lists a pack's
 * contents, fills the row of small cards and shows the current reward. Elements that the layout
 * lacks are passed over, and places without content are hidden.
 */
using System.Globalization;

// The large presentations: the dialog and the story board.
public partial class OfferController
{
    const float PistolShift = -4.5f;

    protected virtual void PopulateFullscreen(ItemData data)
    {
        var rewards = data.Rewards();
        // Cycle method 0 stays on the first reward, so a weapon there can be described by its
        // specialties; otherwise the texts come from the offer.
        if (data.CycleMethod() == 0 && WeaponOf(rewards.FirstOrDefault()) is { } weapon)
        {
            DescribeWeapon(weapon);
        }
        else
        {
            foreach (var line in (int[])[1, 2, 4, 5])
                ShowParagraph(line, DialogText(line));
        }
        ShowLine(textBlocks[3], "TX_OFFER_Dialog_", data.FullscreenText(3));
        Audio.Post("Hud/DynamicOffer");
        ShowContents(data, Bound<UIElement>("GACHAPANEL"));
        if (Bound<UIStackPanel>("REWARDSPANEL") is not { } row)
            return;
        ShowMiniCards(data, rewards, row);
        DisplayReward();
    }

    /// <summary>Null for any other reward.</summary>
    protected static WeaponCardDefinition? WeaponOf(string? reward) =>
        CardDefinitionManager.Instance.CardDefinition(new FriendlyIDData(reward).cardID) as WeaponCardDefinition;

    protected string? DialogText(int line) =>
        data?.FullscreenText(line) is { } key ? TextManager.Msg("TX_OFFER_Dialog_" + key) : null;

    /// <summary>Without a text, the grid that holds the line takes no room.</summary>
    protected void ShowParagraph(int line, string? text)
    {
        (textBlocks[line]?.Parent as UIGrid).SetPresent(!string.IsNullOrEmpty(text));
        if (!string.IsNullOrEmpty(text))
            textBlocks[line]?.Text = text;
    }

    static void ShowContents(ItemData data, UIElement? panel)
    {
        panel.SetPresent(data.type == ItemData.Type.Gacha);
        if (data.type != ItemData.Type.Gacha)
            return;
        var contents = new PackContents(MetaPurchaseManager.Instance.GetPurchaseItem(data.id ?? "")?.items ?? []);
        ShowAmounts(Find<UIStackPanel>(panel, "StackPanel: Cards"), contents.Rarities);
        ShowAmounts(Find<UIStackPanel>(panel, "StackPanel: Commodities"), contents.Commodities);
    }

    static void ShowAmounts(UIStackPanel? list, IEnumerable<(string Name, string Amount)> amounts)
    {
        // Hiding them all first keeps a line from showing for a rarity or commodity that the pack
        // doesn't hold.
        foreach (var line in list?.Children ?? [])
            line.SetPresent(false);
        foreach (var (name, amount) in amounts)
        {
            var line = Find<UIGrid>(list, $"Grid: {name}");
            Find<UITextBlock>(line, "TextBlock: Amount")?.Text = amount;
            line.SetPresent(true);
        }
    }

    void DescribeWeapon(WeaponCardDefinition weapon)
    {
        ShowParagraph(1, null);
        ShowParagraph(2, null);
        ShowParagraph(4, Specialty(0));
        ShowParagraph(5, Specialty(1));
        if (weapon.weaponType != "pistol")
            return;
        // InstanceAssetAtPositioner mounts the model below positionerWeapon, so the place must be
        // settled before a weapon is shown. Without a place for pistols, the usual one moves by
        // -4.5 along X.
        if (Positioner("WeaponPistol") is { } own)
            positionerWeapon = own;
        else
            positionerWeapon?.Transform.LocalPosition += Vector3.UnitX * PistolShift;

        string? Specialty(int index) =>
            weapon.specialties.ElementAtOrDefault(index) is { } name
                ? TextManager.Msg($"TX_WEAPON_Statistic_{name}")
                : null;
    }

    void ShowMiniCards(ItemData data, string[] rewards, UIStackPanel row)
    {
        // A missing or unreadable value gives 0, which hides the row. If the player still lacks A,
        // B and C, 1 lists all three and 2 lists B and C, while 3 lists the examples, owned or
        // not. Other numbers show the row without adding cards.
        var mode = int.TryParse(data.MiniRewards(), CultureInfo.InvariantCulture, out var number) ? number : 0;
        row.SetPresent(mode != 0);
        var shown = mode switch
        {
            1 => rewards,
            2 => rewards.Skip(1),
            3 => data.ExampleRewards(),
            _ => [],
        };
        foreach (var reward in shown)
        {
            if (XUIMiniCard.Create(autoLoadImage: true) is not { } card)
                continue;
            card.SetSizeFromHeight(miniCardHeight);
            card.Populate(new FriendlyIDData(reward));
            card.HideEquipped();
            card.HideIconRank();
            card.HideNew();
            card.HideFooter();
            card.SetVisibility(UIElement.VisibilityType.Visible);
            card.EnablePreviewOnClick(ModalDialog_FullScreenCard.DisplayFlags.None);
            // The card and its children take the row's layer, so that the cameras that draw the
            // row draw them too.
            Helper.SetLayer(card.SceneObject, row.SceneObject.Layer, recursive: true);
            row.AddChild(card.GetUIElement());
        }
    }
}
