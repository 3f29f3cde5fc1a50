/*
 * Builds the templates of the dialogs about cards, new items and chests. Each method gives
 * Template a function that receives the dialog's view, creates the elements, stores them in the
 * view's fields and returns the root. NewItem and Promotion go through Covering, which turns the
 * whole background into a dismiss button and lays the picture and any controls over it; the rest
 * use the framed or bare dialog. Elements that are both placed and animated, or both placed and
 * stored, are made first as locals, because the tree and the other user must hold the same
 * instance.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs that show and explain cards.</summary>
public static class CardDialogs
{
    /// <summary>
    /// The card stands on the left and a panel 360 wide explains it on the right. Rarity,
    /// description and hint each have a holder stored next to their text, so a whole section can be
    /// handled apart from its words. The gear list starts empty, with a touch area piled over it
    /// that is inactive at first; switched on, it would cover the list. The close button is not
    /// stored in the view and is marked by its name.
    /// </summary>
    public static SceneObject Details() =>
        Template<ModalDialog_FullScreenCard>(
            "PF_Dialog_FullScreenCard",
            view =>
                BareDialog(
                        Row(
                            Space.L,
                            Cards.Large(out view.cardFullScreen).At(Anchor.Middle),
                            Panel(
                                    Column(
                                        Space.M,
                                        Across(
                                            Space.S,
                                            Holder(
                                                    Readout(Face.Title)
                                                        .StartAligned()
                                                        .To(out view.uiTextBlockCardRarity)
                                                )
                                                .Fills()
                                                .To(out view.uiElementCardRarity),
                                            IconButton(Icon.Close, Look.Bare).Named("Button: Header Close")
                                        ),
                                        Holder(Paragraph(null, Face.Body).To(out view.uiTextBlockCardDescription))
                                            .To(out view.uiElementCardDescription),
                                        Column(
                                                Space.S,
                                                Text("TX_DIALOG_FullScreenCard_AtBest", Face.Label),
                                                Pile(
                                                    Column(0).To(out view.uiStackPanelCardGearDetails),
                                                    TouchArea().Inactive().With(out view.buttonExplain)
                                                )
                                            )
                                            .To(out view.uiElementCardGearDetails),
                                        Holder(Paragraph(null, Face.Small).To(out view.uiTextBlockCardHint))
                                            .To(out view.uiElementCardHint)
                                    ),
                                    Space.L
                                )
                                .Wide(360)
                                .At(Anchor.Middle)
                        )
                    )
                    .OnLayer(MenuLayers.Confirmation)
        );

    /// <summary>
    /// One dialog serves weapons and cards. The view gets a stage for a weapon model and a large
    /// card in the same place, and a rarity plate for each kind.
    /// </summary>
    public static SceneObject NewItem() =>
        Template<ModalDialog_NewItem>(
            "PF_Dialog_NewItem",
            view =>
            {
                // Made before the window, which takes it as its content. Its transform then
                // becomes the view's positioner, so a model put there stands in front of the
                // window's camera.
                var stand = Cards.Swaying("Weapon");
                // The window has to exist before its camera can be read, which is why the view's
                // fields are set on the following line.
                var weapon = ModelWindow(out view.stage, out var window, MenuLayers.Weapon, default, 1536, stand);
                (view.transform3DModelPositioner, view.uiViewportCamera) = (stand.Transform, window.ViewCamera);
                // Kept as a local because it goes into the pile and is also moved by the timeline.
                var title = Readout(Face.Title.In(Ink.Accent)).Centred().To(out view.uiTextBlockTitle);
                // The card lies above the weapon window, and both grow together because the
                // timeline scales this pile.
                var thing = Pile(weapon, Cards.Large(out view.cardUI).At(Anchor.MiddleCentre));
                // The plates' colours are starting values: the view stores the borders as well as
                // the texts, so both can be changed per item.
                var caption = Row(
                    12,
                    Plate(Ink.Common, Readout(Face.Label.In(Ink.Ground)).To(out view.uiTextBlockRarity))
                        .Padded(12, Space.S)
                        .At(Anchor.Middle)
                        .To(out view.uiBorderRarity),
                    Plate(Colour.White, Readout(Face.Label).To(out view.uiTextBlockWeaponRarity))
                        .Padded(12, Space.S)
                        .At(Anchor.Middle)
                        .To(out view.uiBorderWeaponRarity),
                    Column(
                        0,
                        Readout(Face.Heading).To(out view.uiTextBlockInfoHeader),
                        Readout(Face.Body.In(Ink.Secondary)).To(out view.uiTextBlockInfoFooter)
                    )
                );
                // Beams come first in the pile and so lie behind everything else. Title and
                // caption start 30 off their places, on opposite sides, and arrive together, while
                // the item grows from 0.7 to full size in 0.4 seconds. The action button is passed
                // as a control, outside the animated pile and above the dismiss button, so a press
                // on it acts instead of closing the dialog, and it does not move with the rest.
                return Covering(
                    Pile(
                            Beams(900, Ink.Accent with { A = 0.2f }),
                            title.At(Anchor.Top).Margins(top: Space.XL),
                            thing,
                            caption.At(Anchor.BottomCentre).Margins(bottom: 60),
                            ClickHint()
                        )
                        .Animated(
                            out view.mainTimelineController,
                            seconds: 1,
                            plays: null,
                            Slides(title, (0, 0, -30), (Motion.Slow, 0, 0)),
                            Grows(thing, (0, 0.7f), (0.4f, 1)),
                            Slides(caption, (0, 0, 30), (Motion.Slow, 0, 0))
                        ),
                    out view.uiButtonDismiss,
                    Actions(Button(null, Look.Primary).With(out view.buttonAction)).Inset(Space.Edge)
                );
            }
        );

    /// <summary>
    /// The card trembles and shrinks, then bursts to its new level while the light opens behind it
    /// and the numbers change.
    /// </summary>
    public static SceneObject Promotion() =>
        Template<ModalDialog_CardLevelUp>(
            "PF_Dialog_CardLevelUp",
            view =>
            {
                // The instant of the burst, in seconds. The tremble, both growths and the number
                // event are timed from it, so changing it shifts them together. Later than 1.3,
                // the card's last key at moment + 0.5 would fall outside the range that ends at
                // 1.8.
                const float moment = 0.8f;
                // Six rows made in advance. The array is stored in the view and the same rows are
                // put in the column below the title.
                view.uiElementsDetailStats = Several(6, _ => StatRow());
                // The timeline scales this holder, not the beams inside it.
                var light = Holder(Beams(860, Ink.Accent with { A = 0.3f }));
                // Shaking and scaling are applied to this pile, which leaves the card view's own
                // element untouched.
                var card = Pile(Cards.Large(out view.cardUI));
                // The angle swings about 11 times a second (70 / 2π), by up to 3 times Pace.In;
                // from the moment on the factor is 0, so the card ends exactly upright. Its size
                // goes from 1 to 0.9 at 0.8 seconds, 1.15 at 0.9 and back to 1 at 1.3. The light
                // grows from nothing between 0.8 and 1.2. The name given to plays must match that
                // of the range, which pauses at 1.8 and so holds the final picture.
                return Covering(
                    Pile(
                            Row(
                                    60,
                                    Pile(light, card),
                                    Column(
                                            Space.S,
                                            Text("TX_DIALOG_CardLevelUp_Title", Face.Display.In(Ink.Accent)),
                                            view.uiElementsDetailStats
                                        )
                                        .Wide(400)
                                        .At(Anchor.Middle)
                                )
                                .At(Anchor.MiddleCentre),
                            ClickHint()
                        )
                        .Named("CardLevelUPTimeline")
                        .Animated(
                            out _,
                            seconds: 2,
                            plays: "CardLevelUpRange",
                            Follows(
                                card,
                                nameof(card.Angle),
                                time => 3 * MathF.Sin(time * 70) * (time < moment ? Pace.In(time, moment) : 0)
                            ),
                            Grows(card, (0, 1), (moment, 0.9f), (moment + 0.1f, 1.15f), (moment + 0.5f, 1)),
                            Grows(light, (moment, 0), (moment + 0.4f, 1)),
                            Timeline.Range("CardLevelUpRange", 0, 1.8f, EndAction.Pause),
                            Timeline.EnableEvent("NumberChangeEvent", moment)
                        ),
                    out view.uiButtonDismiss
                );
            }
        );

    /// <summary>
    /// The list starts empty, and the view gets both the column to fill and the scroller around it.
    /// The height is fixed at 440, so a long list scrolls instead of stretching the dialog. No
    /// title is given.
    /// </summary>
    public static SceneObject RegionCards() =>
        Template<ModalDialog_RegionCardUnlocks>(
            "PF_Dialog_RegionCardUnlocks",
            view =>
                Dialog(
                        null,
                        ScrollList(Column(0).To(out view.uiStackPanelCards)).High(440).To(out view.uiScrollViewerCards),
                        width: 700
                    )
                    .OnLayer(MenuLayers.Overlay)
        );

    /// <summary>
    /// Shows a chest beside its contents, with a footer for its state and a button to open or buy
    /// it.
    /// </summary>
    public static SceneObject DuelChest() =>
        Template<ModalDialog_PvPChestUnlock>(
            "PF_Dialog_PvPChestUnlock",
            view =>
            {
                // Four rows made in advance, stored in the view and then placed in the column
                // under the card count.
                view.uiElementCardRaritySlots = Several(4, _ => RarityRow());
                // An empty place for the chest: the model is attached to it later.
                var stand = Place("Chest");
                // Lowers the chest a little, turns it and tilts it. The order of the two turns
                // matters: swapped, the tilt would go about another axis and the chest would lean
                // sideways.
                stand.Transform.SetLocalPose(
                    new Vector3(0, -0.32f, 0),
                    Rotation.About(Vector3.UnitX, -16) * Rotation.About(Vector3.UnitY, 155)
                );
                // The same object is given to the model window below, so whatever is attached here
                // appears in its picture.
                view.tfChestModelAttachPoint = stand.Transform;
                // The window itself is discarded, as this view is given the stage but no camera,
                // unlike NewItem.
                var chest = ModelWindow(out view.stage, out _, MenuLayers.Weapon, new(0, 0, -2.7f), 512, stand);
                // The open and purchase buttons are piled in one place and stored separately, so
                // the footer keeps its layout whichever is in use. The purchase button is set to
                // display its price without buying or sounding by itself. In the footer's second
                // line the icon and the counter are stored apart, so either can change alone. The
                // chest has a fixed 240 by 240 square, and the texts fill what is left of the
                // width of 600.
                return Dialog(
                        "TX_DIALOG_PvPChestUnlock_Title",
                        Column(
                            Space.M,
                            Across(
                                Space.L,
                                Pile(Stretched(Surface.Glow, Ink.Secondary with { A = 0.4f }), chest).Sized(240, 240),
                                Column(
                                        Space.S,
                                        Readout(Face.Label).To(out view.uiTextBlockZone),
                                        Readout(Face.Heading).To(out view.uiTextBlockName),
                                        Amount(
                                            Image(Icon.Cash).To(out view.uiImageCommodity),
                                            Readout(Face.Emphasis).To(out view.uiTextBlockCommodity)
                                        ),
                                        Amount(
                                            Image(Icon.Cards),
                                            Readout(Face.Emphasis).To(out view.uiTextBlockCardsCount)
                                        ),
                                        Column(Space.XS, view.uiElementCardRaritySlots)
                                            .To(out view.uiElementCardRarities)
                                    )
                                    .At(Anchor.Middle)
                                    .Fills()
                            ),
                            Rule(),
                            Across(
                                Space.M,
                                Column(
                                        Space.XS,
                                        Paragraph(null, Face.Body).To(out view.uiTextBlockFooterLine1),
                                        Amount(
                                            Image(Icon.Timer).To(out view.uiImageFooterLine2),
                                            Counter(Face.Emphasis, "").To(out view.uiTextBlockFooterLine2)
                                        )
                                    )
                                    .Fills(),
                                Pile(
                                        Button(null, Look.Primary)
                                            .With(out view.buttonPositiveAction)
                                            .Sounding(XUIAudioHelper.SFX.Crate_Open),
                                        Widgets
                                            .PurchaseButton(headed: true)
                                            .With(out view.buttonPurchaseAction)
                                            .With(
                                                (XUIPurchaseButton price) =>
                                                    (price.displayOnly, price.displayOnlyPlaySFX) = (true, false) // the chest asks
                                            )
                                    )
                                    .At(Anchor.Middle)
                            )
                        ),
                        width: 600
                    )
                    .OnLayer(MenuLayers.Overlay);
            }
        );

    /// <summary>A dialog that fills the picture, and takes clicks everywhere.</summary>
    /// <param name="controls">Lie above that, and take their own clicks.</param>
    /// <param name="unfaded">Lies on top, and may fade on its own.</param>
    internal static UIRoot Covering(
        UIElement picture,
        out UIButton everywhere,
        UIElement? controls = null,
        UIElement? unfaded = null
    ) =>
        Root(
                "UIRoot:Dialog",
                Pile(
                    Pile(
                            Holding<UIButton>(
                                    "Button: Dismiss",
                                    Pile(
                                        Fill(Ink.Ground),
                                        Stretched(Surface.Glow, Ink.Secondary with { A = 0.22f }),
                                        Stretched(Surface.Vignette, Colour.Black with { A = 0.5f })
                                    )
                                )
                                .To(out everywhere),
                            picture,
                            controls
                        )
                        .With(out UIFader _),
                    unfaded
                ),
                MenuLayers.Confirmation
            )
            .Set(root => root.Modal = true);

    /// <summary>
    /// A text and nothing more: the click it speaks of is taken by the dismiss button that Covering
    /// lays under the whole picture. It sits at the bottom edge, so captions placed there need a
    /// larger margin, as in NewItem.
    /// </summary>
    internal static UIElement ClickHint() =>
        Text("TX_DIALOG_CardReward_Continue", Face.Small).Centred().At(Anchor.Bottom).Margins(bottom: Space.Edge);

    /// <summary>
    /// Promotion stores whole rows and none of their parts, so the names are what tells icon, name
    /// and figure apart; keep them when changing the layout. The figure accepts rich text, so part
    /// of it can be formatted differently from the rest.
    /// </summary>
    static UIElement StatRow() =>
        Tile(
            Across(
                Space.S,
                Image(Icon.Upgrade).Named("Image: Icon"),
                Readout(Face.Body).Named("TextBlock: Name").Fills(),
                Counter(Face.Figure, "").Set(text => text.RichTextFormat = true).Named("TextBlock: Stat")
            )
        );

    /// <summary>
    /// As in StatRow, the parts are marked by name because the view stores just the row. The left
    /// margin sets the row in beneath the total card count, of which it is a share.
    /// </summary>
    static UIElement RarityRow() =>
        Row(
            Space.S,
            Image(Icon.Cards, 16).Margins(left: 26).Named("Image"),
            Readout(Face.Body).Named("TextBlock: Count"),
            Readout(Face.Body.In(Ink.Secondary)).Named("TextBlock: Rarity")
        );
}
