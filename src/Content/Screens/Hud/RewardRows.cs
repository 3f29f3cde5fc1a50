/*
 * Makes the parts that show what a mission pays and costs, shared by the pause panel and the
 * results screen. Objective hands its pieces over in the fields of a view, while Reward only names
 * them with the constants of RewardInfo. Both include BuffedIcon, which starts collapsed and so
 * takes no room until it is shown. CostingButton returns the row of icon and amount as cost, so
 * that hiding it leaves the caption.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The rows and buttons that show what a mission pays and costs.</summary>
public static class RewardRows
{
    /// <summary>
    /// A lambda can't assign an out parameter of the method around it, so the lambda fills the view
    /// and WidgetIn hands that over as row.
    /// </summary>
    public static UIElement Objective(out XUIPanelMissionObjective row) =>
        WidgetIn(
            "Objective",
            (XUIPanelMissionObjective view) =>
                Tile(
                    Across(
                            Space.S,
                            Image(Icon.StarOutline, ink: Ink.Accent).At(Anchor.Middle),
                            Readout(Face.Body).Fills().To(out view.uiTextBlockTitle),
                            BuffedIcon(out view.uiBuffedIcon),
                            Image(Icon.Cash).At(Anchor.Middle).To(out view.uiImageCommodity),
                            Readout(Face.Emphasis).To(out view.uiTextBlockCommodity)
                        )
                        .High(28)
                ),
            out row
        );

    /// <summary>
    /// The names must stay those of RewardInfo, as no field keeps these pieces; even the mark of
    /// BuffedIcon is dropped here. Amounts are aligned right in at least 48, which keeps short
    /// figures in one column.
    /// </summary>
    public static UIElement Reward() =>
        Across(
                Space.S,
                Readout(Face.Body).Named(RewardInfo.PromptName).Fills(),
                BuffedIcon(out _),
                Image(Icon.Cash).At(Anchor.Middle).Named(RewardInfo.IconName),
                Counter(Face.Emphasis).RightAligned().AtLeast(width: 48).Named(RewardInfo.AmountName)
            )
            .High(26);

    /// <summary>Marks a figure that a buff has raised.</summary>
    public static UIElement BuffedIcon(out XUIBuffedIcon mark) =>
        TouchArea(Image(Icon.Upgrade, 16, Ink.Good).To(out var arrow))
            .At(Anchor.Middle)
            .Named(RewardInfo.BuffedName)
            .Collapsed()
            .With((XUIBuffedIcon icon) => icon.uiImageIcon = arrow)
            .With(out mark);

    /// <summary>A button that also shows its cost in energy.</summary>
    public static UIButton CostingButton(string key, out UIElement cost, out UIImage icon, out UITextBlock amount) =>
        ButtonAround(
                Row(
                        Space.S,
                        Caption(key, Look.Quiet),
                        Row(
                                2,
                                Image(Icon.Energy, 16, Ink.Paper).At(Anchor.Middle).To(out icon),
                                Readout(Face.Emphasis).To(out amount)
                            )
                            .To(out cost)
                    )
                    .At(Anchor.Centre)
                    .Inset(Space.M, 0),
                Look.Quiet
            )
            .High(Space.Control);
}
