/*
 * Shows four copies of the same chest panel, one below the other, each in a different state of the
 * event. Compose stacks them, and Populate first gives all of them the same texts and progress and
 * then switches each to its state by its index. The number made in Compose must therefore cover
 * the four indices used at the end.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A cartel's event for a chest, from its announcement to its end.</summary>
public sealed class CartelChestSheet : ScreenExhibit
{
    protected override SceneObject Compose() =>
        Column(Space.M, Several(4, _ => CartelChest.Make().Get<UIElement>()!))
            .Wide(760)
            .At(Anchor.MiddleCentre)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        var panels = copy.GetAllBelow<XUIPanelCartelChest>();
        foreach (var panel in panels)
        {
            panel.uiTextBlockPreTime!.Text = "1d 4h";
            panel.uiTextBlockActiveTime!.Text = "5h 12m";
            panel.activeProgress!.SetRange(0, 3000);
            // 1840 of 3000 fills the bar to about 61 percent.
            panel.activeProgress.SetValue(1840);
            panel.uiTextBlockChest!.Text = "Gold chest";
            panel.uiTextBlockRewardCommodity1!.Text = "12,000";
            panel.uiImageRewardCommodity2!.AtlasSprite = Icon.Gold;
            panel.uiTextBlockRewardCommodity2!.Text = "25";
            panel.uiTextBlockTotalValue!.Text = "48,250";
        }
        panels[0].ShowForPreEvent(showTotal: false);
        panels[1].ShowForActiveEvent(showTotal: false);
        // The active event appears twice, without and with the total.
        panels[2].ShowForActiveEvent(showTotal: true);
        panels[3].ShowForEventEnded(showTotal: false);
    }
}
