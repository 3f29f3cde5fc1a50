/*
 * Builds the templates of four purchase dialogs: confirming a purchase, lacking a resource, buying
 * a gold square and running out of energy. Each public method gives Template a name and a callback
 * that lays out the dialog and stores its changing parts in the fields of the view. The energy
 * dialog is the largest: its rows all come from Way, two of them through Waiting and LowerStake,
 * and it collects icons from several rows once they exist. Texts given as keys are fixed here,
 * while empty readouts and null paragraphs are stored in fields to be filled later.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The small dialogs that ask for money.</summary>
public static class StoreDialogs
{
    /// <summary>
    /// Shared by the buttons of all energy rows, so they form one column whatever their labels; the
    /// words beside them take the remaining width.
    /// </summary>
    const float PriceWidth = 150;

    /// <summary>
    /// Stays on the layer that Dialog gives it, while the other three dialogs move to the overlay
    /// layer. The second With has no out argument, so the type written on its lambda parameter
    /// selects the component to configure on the purchase button.
    /// </summary>
    public static SceneObject Confirmation() =>
        Template(
            "PF_Dialog_PurchaseConfirmation",
            (ModalDialog_PurchaseConfirmation view) =>
                Dialog(
                    "TX_PURCHASECONFIRMATION_Confirm_Title",
                    Column(
                        Space.L,
                        Paragraph("TX_PURCHASECONFIRMATION_Confirm_Prompt", Face.Body),
                        Actions(
                            Button("TX_PURCHASECONFIRMATION_Confirm_Cancel", Look.Quiet).With(out view.buttonCancel),
                            Widgets
                                .PurchaseButton()
                                .With(out view.buttonPurchase)
                                .With(
                                    (XUIPurchaseButton price) =>
                                        (price.displayOnly, price.displayOnlyPlaySFX) = (true, false)
                                )
                        )
                    ),
                    width: 440
                )
        );

    /// <summary>
    /// Has room for three lacking resources, each an icon with an amount. All three places are
    /// created visible, so a shortage of only one resource means hiding the other two.
    /// </summary>
    public static SceneObject Resource() =>
        Template(
            "PF_Dialog_PurchaseResource",
            (ModalDialog_PurchaseResource view) =>
            {
                // Sets the length of both arrays and the number of places laid out, so the indexes
                // 0 to 2 passed to Lacking always fit.
                const int places = 3;
                (view.uiImageCommodityItem, view.uiTextBlockCommodityItem) = (
                    new UIImage[places],
                    new UITextBlock[places]
                );
                // The arrays must exist by now, because Lacking stores its parts straight into
                // their elements and would throw on a null array.
                return Dialog(
                        "TX_PURCHASECONFIRMATION_MissingResource_Title",
                        Column(
                            Space.L,
                            Paragraph(null, Face.Body).To(out view.uiTextBlockPrompt),
                            Row(Space.L, Several(places, Lacking)),
                            Actions(
                                Widgets
                                    .PurchaseButton(headed: true)
                                    .With(out view.buttonPurchase)
                                    .With(
                                        (XUIPurchaseButton price) =>
                                            (price.displayOnly, price.displayOnlyPlaySFX) = (true, false)
                                    )
                            )
                        )
                    )
                    .OnLayer(MenuLayers.Overlay);

                // Image and text get the same index, so entry i of both arrays describes one
                // resource.
                UIElement Lacking(int i) =>
                    Amount(
                        Image(Icon.Cash, 28).To(out view.uiImageCommodityItem[i]),
                        Readout(Face.LargeFigure).To(out view.uiTextBlockCommodityItem[i])
                    );
            }
        );

    /// <summary>
    /// Shows the level, the current value and the next value in one tile, the next one in the
    /// colour for good news. Unlike the two dialogs above, it leaves the display settings of the
    /// purchase button as they come.
    /// </summary>
    public static SceneObject GoldSquare() =>
        Template(
            "PF_Dialog_PurchaseGoldSquare",
            (ModalDialog_PurchaseGoldSquare view) =>
                Dialog(
                        "TX_DIALOG_GoldSquares_Title",
                        Column(
                            Space.L,
                            Paragraph("TX_DIALOG_GoldSquares_Prompt", Face.Body),
                            Tile(
                                Across(
                                    Space.M,
                                    Image(Icon.Perk, 44, Ink.Accent).At(Anchor.Middle),
                                    Column(
                                            0,
                                            Readout(Face.Label).High(20).To(out view.uiTextBlockLevel),
                                            Readout(Face.Figure).To(out view.uiTextBlockValueCurrent),
                                            Readout(Face.Small.In(Ink.Good)).High(20).To(out view.uiTextBlockValueNext)
                                        )
                                        .Fills()
                                )
                            ),
                            Actions(Widgets.PurchaseButton(headed: true).With(out view.buttonPurchase))
                        )
                    )
                    .OnLayer(MenuLayers.Overlay)
        );

    /// <summary>
    /// Offers the ways out of an energy shortage, one per row. The advert, single purchase and PvP
    /// rows are stored as section elements, so they can be shown or hidden as a whole; the waiting
    /// and refill rows are not stored.
    /// </summary>
    public static SceneObject MissingEnergy() =>
        Template(
            "PF_Dialog_MissingEnergy",
            (ModalDialog_MissingEnergy view) =>
            {
                // Built before anything else because the arrays below are made from images that
                // this expression creates, partly inside Waiting and LowerStake. The emblem and
                // the band have no field of their own and are kept in locals until then.
                var content = Column(
                    Space.S,
                    Across(
                            Space.M,
                            Image(Icon.Energy, 44).At(Anchor.Middle).To(out var emblem),
                            Column(
                                    0,
                                    Readout(Face.LargeFigure).To(out view.uiTextBlockHeaderEnergyPrompt),
                                    Paragraph(null, Face.Body).To(out view.uiTextBlockInfoEnergyPrompt)
                                )
                                .Fills()
                        )
                        .Margins(bottom: Space.S),
                    Fill(Ink.Information).High(2).Margins(bottom: Space.S).To(out var band),
                    Waiting(view),
                    LowerStake(view),
                    Way(
                            AroundIcon(
                                out view.uiTextBlockAdvertEnergyPromptPre,
                                Image(Icon.Energy).To(out view.uiImageAdvertEnergy),
                                out view.uiTextBlockAdvertEnergyPromptPost
                            ),
                            Widgets.PurchaseButton().With(out view.buttonAdvert)
                        )
                        .To(out view.uiElementSectionAdvert),
                    Way(
                            Readout(Face.Body).To(out view.uiTextBlockBuySinglePrompt),
                            Widgets.PurchaseButton().With(out view.buttonBuySingle)
                        )
                        .To(out view.uiElementSectionBuySingle),
                    Way(
                        Text("TX_DIALOG_MissingEnergy_BuyRefill_Prompt", Face.Body),
                        Widgets.PurchaseButton().With(out view.buttonBuyRefill)
                    )
                );
                // Collects six icons: the emblem, the waiting icon, the advert icon and the three
                // PvP costs. The pale ghost behind the waiting icon is left out, so a change made
                // through this array does not reach it. The exclamation mark is needed because the
                // compiler cannot see that Waiting has assigned the field.
                view.uiBatteryImages =
                [
                    emblem,
                    view.uiImageWaitEnergy!,
                    view.uiImageAdvertEnergy,
                    .. view.uiImagePvPCosts,
                ];
                view.uiColouredElements = [band];
                return Dialog("TX_DIALOG_MissingEnergy_Title", content, width: 540).OnLayer(MenuLayers.Overlay);
            }
        );

    /// <summary>
    /// Two icons lie in one place, a pale one behind and a coloured one that fills from the bottom
    /// up. At a fill of one half, the lower half shows in colour and the upper half only as the
    /// pale shape.
    /// </summary>
    static UIElement Waiting(ModalDialog_MissingEnergy view) =>
        Way(
            Row(
                6,
                AroundIcon(
                    out view.uiTextBlockWaitEnergyPromptPre,
                    Pile(
                        Image(Icon.Energy, ink: Ink.Hairline).To(out view.uiImageWaitEnergyGhost),
                        Image(Icon.Energy)
                            .Set(icon => icon.FillType = UIElement.FillDirectionType.BottomToTop)
                            .To(out view.uiImageWaitEnergy)
                    ),
                    out view.uiTextBlockWaitEnergyPromptPost
                ),
                Counter(Face.Emphasis).To(out view.uiTextBlockWaitTimer)
            ),
            Button(null, Look.Quiet).With(out view.buttonWait)
        );

    static UIElement LowerStake(ModalDialog_MissingEnergy view)
    {
        // Assigned first because the row below takes the array as its content, and MissingEnergy
        // spreads it afterwards. Three icons is thus the highest cost the row can show one by one;
        // a lower cost needs some of them hidden.
        view.uiImagePvPCosts = [Image(Icon.Energy), Image(Icon.Energy), Image(Icon.Energy)];
        return Way(
                Row(Space.XS, Readout(Face.Body).To(out view.uiTextBlockPvPEnergyPrompt), view.uiImagePvPCosts),
                Button("TX_DIALOG_MissingEnergy_PvP_ButtonText", Look.Quiet).With(out view.buttonPvP)
            )
            .To(out view.uiElementSectionPvP);
    }

    /// <summary>
    /// The sentence is split into two texts so that the icon can stand in the middle of it. Whoever
    /// sets the words has to fill both halves, and a half with no words should be left empty, not
    /// skipped, or it keeps its old text.
    /// </summary>
    static UIElement AroundIcon(out UITextBlock before, UIElement icon, out UITextBlock after) =>
        Row(Space.XS, Readout(Face.Body).To(out before), icon.At(Anchor.Middle), Readout(Face.Body).To(out after));

    /// <summary>One way to get energy.</summary>
    static UIElement Way(UIElement words, UIButton button) =>
        Plate(
            Ink.Ground,
            Across(Space.M, words.At(Anchor.Middle).Margins(left: Space.S).Fills(), button.Wide(PriceWidth)),
            Space.S
        );
}
