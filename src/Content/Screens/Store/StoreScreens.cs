/*
 * Builds the store with its section buttons and shelf, the smaller top-up dialog, the offer tile,
 * the frame for server-made offers and the dialog for missing gear. Store and TopUp both hold a
 * Shelf, whose row starts empty and is sized for the tile that Tile makes as a separate widget.
 * Section and Tile share the clickable face from Lit and the turning model from Showpiece.
 * Callbacks store the parts in the fields of the view, and the store's sections register
 * themselves there in the order in which they are laid out.
 */
using Vaskel.Content.Characters;
using static Vaskel.Content.Screens.Kit;
using StoreType = ModalDialog_PurchaseCommodity.StoreType;

namespace Vaskel.Content.Screens;

/// <summary>The store, the top-up dialog, and the tile that fills the rows of both.</summary>
public static class StoreScreens
{
    /// <summary>
    /// Also sets the width of the top-up dialog and the limit for the tile's header text, so a
    /// change here resizes all three.
    /// </summary>
    const float TileWidth = 250;
    /// <summary>
    /// Used for the tile and for the shelf, which is therefore exactly one tile high.
    /// </summary>
    const float TileHeight = 420;

    /// <summary>
    /// Holds two pages in one frame, the choice of sections and the shelf of one section. Both
    /// start inactive, so the store opens without either until one is activated, and only one
    /// should be active at a time because they overlap.
    /// </summary>
    public static SceneObject Store() =>
        Template(
            "PF_Dialog_PurchaseCommodity",
            (ModalDialog_PurchaseCommodity view) =>
            {
                // Each Section call also adds an entry to view.sectionPanels, so the order of the
                // calls is the order of that array. The model paths repeat names made in Goods,
                // such as PF_Consumable_Gold02, and have to match them.
                var sections = Downwards(
                    Space.M,
                    Text("TX_STORE_Title", Face.Title).High(Space.Control),
                    Across(
                            Space.M,
                            Section(view, StoreType.Offers, GameAssetManager.ChestPath("GemChest"), Ink.Epic),
                            Section(
                                view,
                                StoreType.Hard,
                                StoreModel.ConsumablePath("PF_Consumable_Gold02"),
                                Ink.Accent
                            ),
                            Section(view, StoreType.Cash, StoreModel.ConsumablePath("PF_Consumable_Cash02"), Ink.Good),
                            Section(
                                view,
                                StoreType.Consumables_All,
                                StoreModel.ConsumablePath("PF_Consumable_ShopConsumable"),
                                Ink.Information
                            )
                        )
                        .Fills(),
                    Across(
                        Space.M,
                        Spring(),
                        Button("TX_STORE_AdForGold", Look.Quiet, Icon.Video).With(out view.buttonSectionAdForGold)
                    )
                );
                var purchase = Downwards(
                    Space.M,
                    Readout(Face.Title).High(Space.Control).To(out view.uiTextBlockSection),
                    Shelf(out view.shelf, isTopUp: false).At(Anchor.Top).Fills()
                );
                var content = Pile(
                    Stretched(Surface.FadeFromTop, Ink.Raised with { A = 0.6f }),
                    ScreenFrame(
                        null,
                        Pile(
                            Text("TX_STORE_PlayMoney", Face.Small).High(Space.Control).At(Anchor.BottomLeft),
                            sections.Inactive().To(out view.uiElementSections),
                            purchase.Inactive().To(out view.uiElementPurchase)
                        )
                    )
                );
                // The fader itself is discarded, but its type has to be written out, since that
                // tells With which component is meant.
                return Root("UIRoot:Store", Solid(Fill(Ink.Ground, content)).With(out UIFader _), MenuLayers.Overlay)
                    .Set(root => root.Modal = true);
            }
        );

    /// <summary>
    /// The width fits three tiles exactly: 3 * 250, the two gaps between them and a margin of
    /// Space.L on each side. With a fourth offer the row is wider than the dialog.
    /// </summary>
    public static SceneObject TopUp() =>
        Template(
            "PF_Dialog_PurchaseCommodityLite",
            (ModalDialog_PurchaseCommodityLite view) =>
                Dialog(
                        null,
                        Column(Space.M, Shelf(out view.shelf, isTopUp: true), Text("TX_STORE_PlayMoney", Face.Small)),
                        width: 3 * TileWidth + 2 * Space.M + 2 * Space.L
                    )
                    .OnLayer(MenuLayers.Overlay)
        );

    /// <summary>The offer's layout comes from the server, and is built below the template.</summary>
    public static SceneObject DynamicOffer()
    {
        // Uses no layout callback, as there is nothing to lay out yet: the view only gets a
        // deserializer on a child object of its own.
        var view = New<ModalDialog_DynamicOffer>("PF_Dialog_DynamicOffer");
        (view.lateBinding, view.deserializer) = (true, Place("Layout").Add<Ulvar.SceneDeserializer>());
        // Passing false keeps the child's local position, so the layout sits relative to the
        // dialog and moves with it.
        view.deserializer.Transform.SetParent(view.Transform, keepWorldPose: false);
        return view.SceneObject;
    }

    /// <summary>
    /// The four colours go through Faint like the glow made by Lit, so tinting the glow with one of
    /// them changes the hue but keeps the opacity of 0.3.
    /// </summary>
    public static SceneObject Tile() =>
        Widget(
            "PF_Panel_PurchaseCommodity",
            (XUIPanelPurchaseCommodity view) =>
            {
                (view.colourCash, view.colourHard) = (Faint(Ink.Good), Faint(Ink.Accent));
                (view.colourSlowMo, view.colourArmorPierce) = (Faint(Ink.Information), Faint(Ink.Bad));
                view.SceneObject.Add<UIFader>();
                // The model and the flat picture share one place, and the picture starts hidden.
                // The VIP text is stored in two fields that point at the same element, so hiding
                // uiGridVIP hides the text as well.
                var face = Downwards(
                    Space.S,
                    Amount(
                            Image(Icon.Gold, 28).At(Anchor.Middle).To(out view.uiImageHeader),
                            Readout(Face.LargeFigure)
                                .AtMost(width: TileWidth - 2 * Space.M)
                                .To(out view.uiTextBlockHeader)
                        )
                        .High(Space.Control)
                        .At(Anchor.Centre),
                    Pile(Showpiece(out view.model), Photograph(200, 200).Hidden().To(out view.uiImageMain)).Fills(),
                    Amount(
                            Image(Icon.SlowMotion).At(Anchor.Middle).To(out view.uiImageCount),
                            Readout(Face.Figure).To(out view.uiTextBlockCount)
                        )
                        .At(Anchor.Centre)
                        .To(out view.uiGridCount),
                    Readout(Face.Label.In(Ink.Accent)).Centred().To(out view.uiTextBlockVIP).To(out view.uiGridVIP),
                    Widgets.PurchaseButton(headed: true).With(out view.buttonPurchase)
                );
                // The glow is taken out of Lit here because it is the part to be recoloured; the
                // button must be stored before its click sound can be set on the next line.
                var tile = Lit(face, Ink.Accent, out var glow).Sized(TileWidth, TileHeight).With(out view.buttonPanel);
                view.buttonPanel.clickSFX = XUIAudioHelper.SFX.None;
                view.uiColouredElements = [glow];
                return tile;
            }
        );

    /// <summary>
    /// Puts the large card on the left and the three answers (buy, gacha or remove) below the
    /// prompt on the right. The prompt fills the spare height, which keeps the buttons at the
    /// bottom.
    /// </summary>
    public static SceneObject MissingGear() =>
        Template(
            "PF_Dialog_BuyMissingGear",
            (ModalDialog_BuyMissingGear view) =>
                Dialog(
                        "TX_DIALOG_BuyMissingGear_Title",
                        Across(
                            Space.L,
                            Cards.Large(out view.cardUI),
                            Downwards(
                                    Space.S,
                                    Tutors
                                        .Portrait(Agency.Handler, "Handler in the wardrobe")
                                        .Sized(96, 96)
                                        .At(Anchor.Left),
                                    Paragraph("TX_DIALOG_BuyMissingGear_Prompt", Face.Body).Fills(),
                                    Column(
                                        Space.S,
                                        Widgets.PurchaseButton(headed: true).With(out view.buttonBuy),
                                        Button("TX_DIALOG_BuyMissingGear_Gacha", Look.Primary, Icon.Cards)
                                            .With(out view.buttonGacha),
                                        Button("TX_DIALOG_BuyMissingGear_Remove", Look.Quiet)
                                            .With(out view.buttonRemove)
                                    )
                                )
                                .Fills()
                        ),
                        width: 640
                    )
                    .OnLayer(MenuLayers.Overlay)
        );

    /// <summary>
    /// Builds one section button and its entry in the view. The text keys are made from the name of
    /// the enum member, as in TX_STORE_Section_Cash and TX_STORE_Section_Cash_Prompt, so renaming a
    /// member also changes the keys it looks up.
    /// </summary>
    static UIElement Section(ModalDialog_PurchaseCommodity view, StoreType type, string model, Colour colour)
    {
        var section = new ModalDialog_PurchaseCommodity.XUISectionPanel { storeType = type, modelPath = model };
        // The entry joins the array before its model and button are set through the local
        // variable, which works only with a reference type. The array must not be null beforehand,
        // since it is spread.
        view.sectionPanels = [.. view.sectionPanels, section];
        var face = Downwards(
            Space.XS,
            Showpiece(out section.model).Fills(),
            Text($"TX_STORE_Section_{type}", Face.Heading).Centred(),
            Paragraph($"TX_STORE_Section_{type}_Prompt", Face.Small).Centred().High(Space.XL)
        );
        return Lit(face, colour, out _).With(out section.button).Fills();
    }

    /// <summary>A tile that takes clicks, with a glow behind its model.</summary>
    static UIButton Lit(UIElement face, Colour colour, out UIImage glow) =>
        ButtonAround(
            Pile(Stretched(Surface.Glow, Faint(colour)).Inset(0, Space.XL).To(out glow), face.Inset(Space.M)),
            Look.Quiet with
            {
                Plate = Ink.Panel,
            }
        );

    /// <summary>
    /// Replaces the opacity and does not multiply it, so a colour that is already half transparent
    /// also ends at 0.3.
    /// </summary>
    static Colour Faint(Colour colour) => colour with { A = 0.3f };

    /// <summary>
    /// The rotator is created first because Showcase takes it as content. The model component then
    /// receives both stage and rotator; without this step it would have no link to the scene shown
    /// in its window.
    /// </summary>
    static UIElement Showpiece(out StoreModel model)
    {
        var rotator = Place("Rotator");
        var window = Showcase(out var stage, side: 1.3f, middle: 0.3f, rotator)
            .Sized(230, 230)
            .At(Anchor.MiddleCentre)
            .With(out model);
        (model.stage, model.rotator) = (stage, rotator);
        return window;
    }

    /// <summary>
    /// The row inside the scroll viewer starts empty, and the notice for an empty shelf starts
    /// hidden in the same place. Code that fills the shelf has to switch the notice on when there
    /// are no offers.
    /// </summary>
    static UIElement Shelf(out OfferShelf shelf, bool isTopUp) =>
        WidgetIn(
                "Shelf",
                view =>
                {
                    view.isTopUp = isTopUp;
                    return Pile(
                        Strip(Row(Space.M).At(Anchor.Centre).To(out view.uiStackPanel)).To(out view.uiScrollViewer),
                        Text("TX_STORE_Empty", Face.Body).Centred().Hidden().To(out view.uiElementEmpty)
                    );
                },
                out shelf
            )
            .High(TileHeight);
}
