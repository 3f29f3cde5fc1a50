/*
 * Shows the display of a running mission in several states, and the results that follow it.
 * MissionDisplay fills the whole display with samples and then calls Change, where the derived
 * classes hide what doesn't fit their state and show what does. MissionResults stands apart: it
 * builds another screen and fills it by itself.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

/// <summary>All controls and messages of a mission at once.</summary>
public class MissionDisplay : ScreenExhibit
{
    protected override SceneObject Compose() => InGameScreen.Make();

    protected override void Populate(SceneObject copy)
    {
        var hud = copy.Get<MenuMode_ElementCollection_InGame>()!.elements;
        hud.uiTextBlock_Objective.Text = "Take out the paymaster's clerk";
        (hud.uiTextBlock_ClipAmount.Text, hud.uiTextBlock_ClipSize.Text) = ("3", "5");
        hud.uiImageReloadProgress.SetShown(true);
        (hud.uiImageReloadProgress.FillAmount, hud.buttonThermal.uiImageProgress.FillAmount) = (0.4f, 0.7f);
        // A power-up button without a value text is passed over.
        foreach (var button in hud.buttonPowerUpList)
            button.uiTextBlockValue?.Text = "× 2";
        hud.hudZoomSlider.uiTextBlockFactor!.Text = "8.0×";
        hud.hudZoomSlider.Enabled = false; // it would ask for the mission's cameras
        hud.uiElementAlert.SetShown(true);
        hud.uiTimelineAlert!.PlayRange("Alert_2");
        hud.uiTextBlock_MissionChatter.Text =
            "He is the one in the red coat. The others only carry the boxes, so leave them be.";
        hud.timelineChatter.PlayRange("Show");
        // Must stay last, because overrides undo part of the setup above: MissionRoundWon, for
        // one, hides the alert that was just shown.
        Change(hud);
    }

    /// <summary>
    /// Does nothing here, so MissionDisplay itself shows the full set.
    /// </summary>
    protected virtual void Change(UIElementCollection_InGame hud) { }
}

/// <summary>The end of a duel's round, with a notice that came at the same time, and points beside the sight.</summary>
public sealed class MissionRoundWon : MissionDisplay
{
    protected override void Change(UIElementCollection_InGame hud)
    {
        hud.uiElementAlert.SetShown(false);
        hud.uiGridPVPHeat.SetShown(true);
        hud.uiGridPvPNotify.SetShown(true);
        hud.uiTextBlockPvpNotify.Text = "The opponent has lost the connection";
        hud.pvpWinLoseHUD.Show(win: true, "The opponent was hit");
        // The points rise by 25 a line, from 60 to 85 to 110, which makes the order of the lines
        // visible.
        foreach (var (i, line) in hud.uiTextBlockScoringMessages.Index())
        {
            line.SetShown(true);
            (line.Text, line.FontColour) = ($"Guard +{60 + 25 * i}", UIPalette.cW);
        }
    }
}

public sealed class MissionPaused : MissionDisplay
{
    protected override void Change(UIElementCollection_InGame hud)
    {
        // The display and the chatter were filled by the base class, and are hidden so that the
        // pause menu stands alone.
        hud.uiElementHUD.SetShown(false);
        hud.uiElementChatter.SetShown(false);
        hud.pauseUI.Get<UIElement>()!.SetShown(true);
        // Each reward is a commodity and an amount joined by a colon. The list needs at least
        // three entries; the first is given true and the others false, so that both looks appear.
        hud.pauseUI.objectivesList[0].Populate("Take out the paymaster's clerk", ["commodityCash:400"], true, false);
        hud.pauseUI.objectivesList[1].Populate("Do it with a head shot", ["commodityHard:5"], false, false);
        hud.pauseUI.objectivesList[2].Populate("Don't miss", ["commodityGold:1250"], false, false);
        hud.pauseUI.uiTextBlockRestartEnergy.Text = "1";
    }
}

public sealed class MissionLost : MissionDisplay
{
    protected override void Change(UIElementCollection_InGame hud)
    {
        hud.uiElementHUD.SetShown(false);
        hud.uiElementChatter.SetShown(false);
        hud.uiElementSniped.SetShown(true);
        // The outcome is an escaped target, so this border is hidden although the block around it
        // is shown.
        hud.uiBorderSnipedNoBlood.SetShown(false);
        hud.uiElementSnipedText.Text = "The target got away";
    }
}

public sealed class MissionResults : ScreenExhibit
{
    protected override bool OverWorld => false;

    public override int Frames => 110;

    protected override SceneObject Compose() => ResultsScreen.Make();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<MenuMode_ElementCollection_MissionComplete>()!.elements;
        // Every row is wrapped and hidden first, so rows beyond the three used below don't show
        // whatever their builder put there.
        var rows = Array.ConvertAll(view.uiRewardBonuses, row => new RewardInfo(row));
        Array.ForEach(rows, row => row.Hide());
        // The totals further down are texts and aren't summed from the rows: 1200 and 250 in cash
        // make the "1,450" there. Whoever changes a row has to change the total as well.
        rows[0].Show("Fee", "commodityCash", 1200, bonus: 120);
        rows[1].Show("Bonus for the job", "commodityHard", 5, bonus: 0);
        rows[2].Show("Do it with a head shot", "commodityCash", 250, bonus: 0);
        (view.uiTextBlockHeaderTitle.Text, view.uiTextBlockTotalPrompt.Text) = ("Mission complete", "Total");
        (view.uiTextBlockTotalCash.Text, view.uiTextBlockTotalHard.Text, view.uiTextBlockEnergy.Text) = (
            "1,450",
            "5",
            "1"
        );
        // Uses the same commodity names as the rows, so that the icons of the totals agree with
        // theirs.
        RewardDisplay.ShowIcon(view.uiImageTotalCash, "commodityCash");
        RewardDisplay.ShowIcon(view.uiImageTotalHard, "commodityHard");
        view.uiImageTotalClanPoints.SetPresent(false);
        view.uiTextBlockTotalClanPoints.SetPresent(false);
        view.starsTimeline.PlayRange("Stars_0_2");
    }
}
