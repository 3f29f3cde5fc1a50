/// <summary>A row with one objective of a mission, and what it pays, or a tick once it has been achieved.</summary>
public sealed class XUIPanelMissionObjective : ScriptComponent
{
    public UITextBlock uiTextBlockTitle = null!;
    public UIImage uiImageCommodity = null!;
    public UITextBlock uiTextBlockCommodity = null!;
    public XUIBuffedIcon uiBuffedIcon = null!;

    public void Populate(string title, IEnumerable<string>? rewards, bool wasAchieved, bool useTeleTyper)
    {
        uiTextBlockTitle.Text = title;
        uiTextBlockTitle.FontColour = wasAchieved ? UIPalette.cGyL : UIPalette.cW;
        // An achieved objective is treated as having no reward. The empty commodity then leads to
        // the tick and to a hidden amount.
        var (commodity, amount) = wasAchieved ? ("", 0) : MainReward(rewards);
        // Cash alone is raised by the buff, and a fraction is rounded up: if 1001 becomes 1101.1,
        // the row shows 1102 and the bonus icon gets 101. For other commodities the bonus is 0.
        var buffed =
            commodity == Commodities.Cash
                ? (long)MathF.Ceiling(BuffManager.Instance.ModifyStat(amount, BuffManager.MissionRewardHash))
                : amount;
        uiTextBlockCommodity.Text = commodity == "" ? "" : MenuMode_Helpers.FormatNumber(buffed);
        uiTextBlockCommodity.SetPresent(commodity != "");
        UITextTyper.UseTyper(uiTextBlockTitle, useTeleTyper, true);
        UITextTyper.UseTyper(uiTextBlockCommodity, useTeleTyper, true);
        RewardDisplay.ShowBonus(uiBuffedIcon, buffed - amount);
        // Hidden in one case: an objective not yet achieved that pays nothing. The tick is still
        // assigned below, but isn't seen.
        uiImageCommodity.SetShown(wasAchieved || commodity != "");
        if (commodity == "")
        {
            // A fade begun by an earlier call for a reward may still be running on this icon, and
            // would otherwise act on the tick.
            Tween.CancelAll(uiImageCommodity.SceneObject);
            (uiImageCommodity.AtlasSprite, uiImageCommodity.VertexColour) = ("Icon_Tick", UIPalette.cG);
            return;
        }
        RewardDisplay.ShowIcon(uiImageCommodity, commodity);
        if (useTeleTyper)
            RewardDisplay.FadeInAfterTyping(uiImageCommodity, uiTextBlockCommodity);
    }

    /// <summary>Replaces the tick, which would say that the current attempt has achieved the objective.</summary>
    public void ShowPaid()
    {
        // Call this after Populate, which writes the same icon and text again and so would undo
        // it.
        uiImageCommodity.SetPresent(false);
        uiTextBlockCommodity.Text = TextManager.Msg("TX_MISSION_Objective_Paid");
        uiTextBlockCommodity.SetPresent(true);
    }

    /// <summary>Makes the row look like another.</summary>
    public void PopulateFrom(XUIPanelMissionObjective donor)
    {
        // Copies what the other row displays now, not the rewards behind it. Later changes to that
        // row don't carry over, and no typing starts here.
        Copy(donor.uiTextBlockTitle, uiTextBlockTitle);
        Copy(donor.uiTextBlockCommodity, uiTextBlockCommodity);
        uiImageCommodity.AtlasSprite = donor.uiImageCommodity.AtlasSprite;
        uiImageCommodity.VertexColour = donor.uiImageCommodity.VertexColour;
        uiImageCommodity.Visibility = donor.uiImageCommodity.Visibility;
        uiBuffedIcon.GetUI()!.Visibility = donor.uiBuffedIcon.GetUI()!.Visibility;

        static void Copy(UITextBlock from, UITextBlock to) =>
            (to.Text, to.FontColour, to.Visibility) = (from.Text, from.FontColour, from.Visibility);
    }

    /// <summary>Bullion before cash, and else whatever there is most of.</summary>
    static (string Commodity, long Amount) MainReward(IEnumerable<string>? rewards)
    {
        // Adds up entries of the same commodity before comparing, so that a reward split over
        // several entries counts with its whole amount.
        var sum = new CommodityCalculator();
        sum.Add(rewards);
        // The key is a tuple, compared from left to right with true above false: 5 bullion come
        // before 5000 cash, and these before 9000 of anything else. Amount decides among the
        // others. With no totals the result is an empty commodity and 0, which Populate reads as
        // no reward.
        return sum.FetchTotals()
            .Select(total => total.Split(':')[0])
            .Select(commodity => (Commodity: commodity, Amount: sum.FetchTotalValue(commodity)))
            .OrderByDescending(reward =>
                (reward.Commodity == Commodities.Bullion, reward.Commodity == Commodities.Cash, reward.Amount)
            )
            .FirstOrDefault(("", 0));
    }
}
