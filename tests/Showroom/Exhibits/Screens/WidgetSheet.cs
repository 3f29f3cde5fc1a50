/*
 * Lays out the shared widgets on one panel: a header across the top, option rows and buttons side
 * by side under it, and a ribbon at the bottom. Compose only builds the template and drops the
 * component references that the widget makers hand out. Populate therefore finds the components
 * again in the living copy, by type or by object name, and fills them there.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The small parts that screens share, filled through their own components.</summary>
public sealed class WidgetSheet : ScreenExhibit
{
    /// <summary>
    /// With the valley off, the base class has the visitor's camera clear to a plain colour.
    /// </summary>
    protected override bool OverWorld => false;

    protected override SceneObject Compose() =>
        Panel(
                Column(
                    Space.M,
                    Widgets.HeaderStrip(),
                    Across(
                        Space.L,
                        Column(
                                Space.S,
                                OptionRows.Toggle(out _),
                                OptionRows.Cyclic(out _),
                                OptionRows.Slider(out _),
                                OptionRows.Action(out _)
                            )
                            .Fills(),
                        Column(
                                Space.M,
                                Widgets.SecondaryButton(out _),
                                Widgets.DownloadButton(out _),
                                Widgets.ValueBar(Ink.Good, out _),
                                Row(Space.XL, [.. Several(2, _ => Widgets.PurchaseButton()), Widgets.VipIcon(out _)])
                                    .Margins(top: Space.L, bottom: Space.L)
                            )
                            .Fills()
                    ),
                    Widgets.Ribbon(
                        out _,
                        Widgets.RibbonItem(Icon.Globe, Icon.Globe, "TX_DIALOG_Continue", out _),
                        Widgets.RibbonItem(Icon.Arena, Icon.Arena, "TX_WIDGET_Vip", out _),
                        Widgets.RibbonItem(Icon.Cards, Icon.Cards, "TX_OPTION_Title", out _)
                    )
                ),
                Space.L
            )
            .Inset(Space.XL)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        // These two blocks are found by the names of their objects, so a renamed object in the
        // widgets needs the same change here.
        UIHelper.SetTextBlockText(copy, "TextBlock: Name", "The upper valley");
        UIHelper.SetTextBlockText(copy, "TextBlock: Type", "Region");
        // Each kind of option row occurs once in the template, so a search by type finds the right
        // one. A second row of a kind would need another way to tell them apart.
        copy.GetBelow<XUIOptionPanelToggle>()!.Populate("Music", true, null);
        copy.GetBelow<XUIOptionPanelCyclic>()!.Populate(0, ["English"], null, null);
        copy.GetBelow<XUIOptionPanelSlider>()!.Populate("Sensitivity", 0.3f, null, null, null);
        copy.GetBelow<XUIOptionPanelButton>()!.Populate("Credits");
        var secondary = copy.GetBelow<XUIButtonSecondaryA>()!;
        (secondary.uiTextBlockTitle!.Text, secondary.uiTextBlockValue!.Text) = ("Upgrade", "3 of 8");
        // The search includes inactive objects, so the icon is found even if it is hidden until
        // Show.
        secondary.SceneObject.GetBelow<XUINotifyIcon>(true)!.Show(2, XUINotifyIcon.Badge.Red, showActualCount: true);
        // The overlays are keyed by the very commodity strings that the loop below passes, so both
        // places must change together. They are set first, so that they are there when the buttons
        // are populated.
        MetaConstsManager.metaConsts.purchaseOverlays = ["commodityHard:50", "0", "commodityHard:90", "1"];
        // The two buttons get 50 + 40 * 0 = 50 and 50 + 40 * 1 = 90.
        foreach (var (index, button) in copy.GetAllBelow<XUIPurchaseButton>().Index())
            button.PopulateForCommodity($"commodityHard:{50 + 40 * index}");
        var bar = copy.GetBelow<XUIProgressBar>()!;
        // The range comes before the value: 35 between 0 and 50 is 70 percent of the way.
        bar.SetRange(0, 50);
        bar.SetValue(35);
        var ribbon = copy.GetBelow<XUIButtonRibbon>()!;
        // Ids count from 0 in the order in which the items are found, so SelectButton(1) picks the
        // second, and only after it has been added.
        foreach (var (id, item) in copy.GetAllBelow<XUIButtonRibbonItem>().Index())
            ribbon.AddButton(id, item, onClick: null);
        ribbon.SelectButton(1);
    }
}
