/*
 * Builds the panel of a cartel's event from three columns: its state, the chest, and the reward or
 * total. The states before, during and after the event are piled on one place, and so are the
 * reward and the total. Nothing is hidden here, so whoever fills the view has to show one of each
 * pile and hide the rest. Before, Meanwhile and the small helpers pass the changing parts out into
 * fields of the view.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>A cartel's event: its progress at the left, and at the right the chest with the rewards.</summary>
public static class CartelChest
{
    /// <summary>
    /// Gives a picture of 108 by 72, taken as a photo of 216 by 144. The panel is 128 high, so a
    /// much larger picture would leave no room for the label under the chest.
    /// </summary>
    const int PictureHeight = 72;

    /// <summary>
    /// The state column fills the width that the other two leave, so long texts there do not push
    /// the chest out of line. The elements for the three states, the chest, the reward and the
    /// total are stored as whole columns, so each can be switched as one.
    /// </summary>
    public static SceneObject Make() =>
        Widget<XUIPanelCartelChest>(
            "PF_CartelChest",
            view =>
                Panel(
                        Across(
                            Space.L,
                            Pile(
                                    Before(view).To(out view.uiElementPre),
                                    Meanwhile(view).To(out view.uiElementActive),
                                    Column(
                                            Space.XS,
                                            Text("TX_CARTEL_Chest_Over", Face.Heading),
                                            Text("TX_CARTEL_Chest_OverHint", Face.Body.In(Ink.Secondary))
                                        )
                                        .To(out view.uiElementPost)
                                )
                                .At(Anchor.Middle)
                                .Fills(),
                            Column(
                                    0,
                                    Picture().At(Anchor.Centre),
                                    Readout(Face.Label).Centred().To(out view.uiTextBlockChest)
                                )
                                .At(Anchor.Middle)
                                .To(out view.uiElementChest),
                            Pile(
                                    Column(
                                            Space.XS,
                                            Text("TX_CARTEL_Chest_Reward", Face.Label),
                                            Commodity(
                                                out view.uiImageRewardCommodity1,
                                                out view.uiTextBlockRewardCommodity1
                                            ),
                                            Commodity(
                                                out view.uiImageRewardCommodity2,
                                                out view.uiTextBlockRewardCommodity2
                                            )
                                        )
                                        .To(out view.uiElementReward),
                                    Column(
                                            Space.XS,
                                            Text("TX_CARTEL_Chest_Total", Face.Label),
                                            Counter(Face.LargeFigure).To(out view.uiTextBlockTotalValue)
                                        )
                                        .To(out view.uiElementTotal)
                                )
                                .At(Anchor.Middle)
                        )
                    )
                    .High(128)
        );

    /// <summary>
    /// Has a chest picture of its own beside the text, apart from the one in uiElementChest. The
    /// chest column can therefore be hidden before the event without losing the picture.
    /// </summary>
    static UIElement Before(XUIPanelCartelChest view) =>
        Across(
            Space.L,
            Picture().At(Anchor.Middle),
            Column(
                    Space.XS,
                    Text("TX_CARTEL_Chest_Before", Face.Heading),
                    TimeLeft("TX_CARTEL_Chest_BeginsIn", out view.uiTextBlockPreTime)
                )
                .At(Anchor.Middle)
                .Fills()
        );

    /// <summary>
    /// The time left and the progress bar are separate outputs, and setting one does not move the
    /// other, so both need an update as the event goes on.
    /// </summary>
    static UIElement Meanwhile(XUIPanelCartelChest view) =>
        Column(
            Space.XS,
            Text("TX_CARTEL_Chest_Active", Face.Heading),
            TimeLeft("TX_CARTEL_Chest_EndsIn", out view.uiTextBlockActiveTime),
            Widgets.ValueBar(Ink.Accent, out view.activeProgress)
        );

    /// <summary>
    /// Passes out only the counter. The words beside it come from the text key and are fixed when
    /// the row is built, which is why each state makes its own row.
    /// </summary>
    static UIElement TimeLeft(string key, out UITextBlock time) =>
        Row(
            Space.S,
            Image(Icon.Timer, 16).At(Anchor.Middle),
            Text(key, Face.Body.In(Ink.Secondary)),
            Counter(Face.Emphasis).To(out time)
        );

    /// <summary>
    /// The cash icon is only what the row starts with. The image is passed out along with the
    /// amount, so that the icon can be changed to suit the reward.
    /// </summary>
    static UIElement Commodity(out UIImage icon, out UITextBlock amount) =>
        Amount(Image(Icon.Cash).At(Anchor.Middle).To(out icon), Counter(Face.Figure).To(out amount));

    /// <summary>
    /// Each call makes a new element, since the panel shows the chest in two places and one element
    /// cannot stand in both. Kind and height are the same, so both pictures ask for the same
    /// material name.
    /// </summary>
    static UIImage Picture() => Cards.ChestPicture(ModalDialog_CardReward.ChestType.GoldChest, PictureHeight);
}
