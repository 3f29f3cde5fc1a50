using System.Globalization;

/// <summary>What all rows that show a reward or a cost have in common.</summary>
public static class RewardDisplay
{
    const float FadeSeconds = 0.5f;

    public static void ShowIcon(UIImage icon, string commodity)
    {
        Tween.CancelAll(icon.SceneObject);
        icon.AtlasSprite = MenuMode_Helpers.GetCommodityAtlasSprite(commodity, false);
        icon.VertexColour = MenuMode_Helpers.GetCommodityImageColour(commodity, false);
    }

    /// <param name="commodity">Null for plain points, which have no icon.</param>
    public static void ShowAmount(UIImage? icon, UITextBlock? figure, string? commodity, string amount)
    {
        icon.SetPresent(commodity != null);
        if (icon != null && commodity != null)
            ShowIcon(icon, commodity);
        figure.ShowText(amount);
        figure.SetColour(MenuMode_Helpers.GetCommodityTextColour(commodity));
    }

    /// <summary>Fades an icon in when the typing of the amount beside it begins.</summary>
    public static void FadeInAfterTyping(UIImage icon, UITextBlock amount)
    {
        SetOpacity(0);
        Tween
            .Value(icon.SceneObject, 0f, 1f, FadeSeconds, SetOpacity)
            .Delay(amount.Get<UITextTyper>()?.charInitalTimeOffset ?? 1)
            .Ease(TweenEase.CubicInOut);

        void SetOpacity(float opacity) => icon.VertexColour = icon.VertexColour with { A = opacity };
    }

    /// <summary>Marks a reward that the player's buffs have raised; the mark's tooltip says by how much.</summary>
    public static void ShowBonus(
        XUIBuffedIcon mark,
        long bonus,
        string key = "TX_MISSION_BuffedReward",
        ModalDialog_ToolTip.Layout layout = ModalDialog_ToolTip.Layout.LeftItem
    )
    {
        mark.GetUI()!.SetPresent(bonus > 0);
        if (bonus > 0)
            mark.EnableToolTip(
                TextManager.Msg(key).Replace("<VALUE>", bonus.ToString(CultureInfo.InvariantCulture)),
                layout
            );
    }

    /// <summary>The first kind of energy among a mission's costs; null if there is none, or it has no amount.</summary>
    public static (string Commodity, int Amount)? EnergyIn(IEnumerable<string>? costs) =>
        CommodityText.TryParse(costs?.FirstOrDefault(IsEnergy), out var commodity, out var amount)
            ? (commodity, amount)
            : null;

    public static bool IsEnergy(string cost) =>
        CommodityText.TrySplit(cost, out var commodity, out _)
        && commodity is Commodities.Energy or Commodities.DuelEnergy or Commodities.EventEnergy;
}
