/*
 * Builds the armoury's two editors, in which gear and perks are picked, upgraded and put into
 * slots. GearEditor and PerkEditor supply what differs, namely the panel of the picked card, the
 * drop targets and the hint, and Editor arranges these above a strip of cards with a footer.
 * Selected does the same for the picked card: it builds what both kinds share, and gear adds
 * chips, two buttons and a level-up animation. WidgetIn gives each builder a view to fill and
 * hands that view back through an out argument. Both editors start inactive, so the caller has to
 * activate the one it wants.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// The editors of gear and perks: the picked card at the upper left, the slots at the right, all cards below.
public static partial class ArmouryScreen
{
    /// <summary>
    /// Fixed, so that the drop targets beside it get the rest of the row.
    /// </summary>
    const float SelectedWidth = 544;
    /// <summary>
    /// Added to the height of a card in the strip, so that there is room for more than the card
    /// itself.
    /// </summary>
    const float GroupHeading = 28;
    /// <summary>
    /// Applied twice in LargeCard, to the drawing and to the space that the layout reserves. The
    /// two must agree, or the card and its touch area no longer match.
    /// </summary>
    const float LargeCardScale = 0.58f;

    /// <summary>
    /// Gear has a single drop target, which covers the right side except for a margin of BuffsWidth
    /// and two gaps. The highlight lies inside the target, and so keeps to the same bounds.
    /// </summary>
    static UIElement GearEditor(XUIObjectDragAndDrop carrier, out XUILoadoutMode_Gear editor) =>
        WidgetIn(
                "Gear editor",
                (XUILoadoutMode_Gear view) =>
                    Editor(
                        view,
                        carrier,
                        SelectedGear(out view.selectedCard),
                        Holder(Highlight().To(out view.uiElementActiveDropHighlight))
                            .Margins(right: BuffsWidth + Space.XL + Space.S)
                            .To(out view.uiElementActiveDropTarget),
                        "TX_LOADOUT_Gear_Hint"
                    ),
                out editor
            )
            .Inactive();

    /// <summary>
    /// Each slot is a target of its own here, with its own highlight, where gear has one for the
    /// whole side.
    /// </summary>
    static UIElement PerkEditor(XUIObjectDragAndDrop carrier, out XUILoadoutMode_Perks editor) =>
        WidgetIn(
                "Perk editor",
                (XUILoadoutMode_Perks view) =>
                {
                    // The array must exist before the slots are built, since each of them is
                    // written into its place in it. Its length comes from the game's own number of
                    // perks per mission, and the grid below follows it.
                    view.slots = new XUIPanelPerkSlot[PerkManager.perksPerMission];
                    // Each slot is inset by Space.XS and the whole grid is let out by as much. The
                    // gaps between slots are thus twice Space.XS, while the outer slots still end
                    // flush with the editor's edge.
                    var slots = Cells(2, Several(view.slots.Length, i => PerkSlot(out view.slots[i]).Inset(Space.XS)))
                        .Inset(-Space.XS);
                    // The shade reaches Space.M beyond the editor on each side, and comes first in
                    // the pile so that it lies behind it.
                    return Pile(
                        Fill(Ink.Shade).Inset(-Space.M),
                        Editor(
                            view,
                            carrier,
                            SelectedPerk(out view.selectedCard),
                            Holder(slots),
                            "TX_LOADOUT_Perk_Hint"
                        )
                    );
                },
                out editor
            )
            .Inactive();

    /// <summary>
    /// The frame of both editors. It works on their common base LoadoutEditor, so the fields set
    /// here have to be declared there and not in one of the two. The upper row takes the height
    /// that the strip and the footer leave.
    /// </summary>
    static UIElement Editor(
        LoadoutEditor view,
        XUIObjectDragAndDrop carrier,
        UIElement selected,
        UIElement targets,
        string hint
    )
    {
        // The caller owns the object that carries a dragged card; the editor only keeps a
        // reference to it.
        view.cardDragAndDrop = carrier;
        var footer = Across(
            Space.S,
            Readout(Face.Label).Margins(right: Space.M).To(out view.uiTextBlockTitle),
            Image(Icon.Mouse, 16, Ink.Secondary).At(Anchor.Middle),
            Text(hint, Face.Small).Fills(),
            ButtonAround(Readout(Face.Label.In(Ink.Paper)).Named("TextBlock").Inset(Space.S, 0), Look.Bare)
                .Named("Sort")
                .With(out view.buttonSort)
        );
        // The height is computed from the width of the cards, so a change to
        // AvailableCards.CardWidth carries over to the strip. The scroll viewer and the row inside
        // it go into the view separately: one scrolls, the other receives the cards.
        var cards = Strip(Row(Space.M).To(out view.uiStackPanelCards))
            .High(XUIMiniCard.GetCardHeight(AvailableCards.CardWidth) + GroupHeading + Space.XS)
            .To(out view.uiScrollViewerCards);
        // The picked card's panel starts inactive, since nothing is picked when the editor is
        // built.
        return Downwards(
            Space.S,
            Across(Space.S, selected.Wide(SelectedWidth).Inactive(), targets.Fills()).Fills(),
            Solid(Panel(Column(0, cards, footer.High(36)).Inset(Space.M, 0), padding: 0))
        );
    }

    /// <summary>
    /// Starts hidden. Gear's drop target and each perk slot get one of their own and keep the
    /// reference, which is needed to show it.
    /// </summary>
    static UIBorder Highlight() =>
        Plate(Ink.Accent with { A = 0.12f }, Backed(Surface.BoldOutline, Ink.Accent)).Hidden();

    /// <summary>
    /// An out argument must match its parameter's type exactly, so the widget arrives in a local
    /// UISelectedGear first and is then passed on as the base type that Editor's callers store.
    /// </summary>
    static UIElement SelectedGear(out SelectedCardPanel panel)
    {
        var element = WidgetIn(
            "Selected gear",
            (UISelectedGear view) =>
            {
                var chips = Row(
                    Space.XS,
                    BuffChips(out view.buttonBuffSlots),
                    Chip(Icon.Armour).With(out view.buttonArmour),
                    Chip(Icon.Gear).With(out view.buttonGearRating).Sounding(XUIAudioHelper.SFX.Card_Info)
                );
                var content = Selected(
                    view,
                    chips,
                    Widgets.PurchaseButton(headed: true).Named("Buy").With(out view.buttonBuy),
                    Button(null, Look.Primary).Named("Equip").With(out view.buttonEquip)
                );
                // Selected has to run before this, since it sets the uiTextBlockLevel that grows
                // here. "Rest" covers 0 to 0.5, where the scale is 1. "Level up" starts at 1 with
                // the number at 1.8 times its size, which is back to 1 at 1.5, shortly before the
                // pause at 1.6. The key at 0.99 keeps the jump out of both ranges.
                return content.Animated(
                    out view.timelineLevel,
                    seconds: 2,
                    plays: "Rest",
                    Grows(view.uiTextBlockLevel, (0, 1), (0.99f, 1), (1, 1.8f), (1.5f, 1)),
                    Timeline.Range("Rest", 0, 0.5f, Ulvar.TimelineRange.EndAction.Pause),
                    Timeline.Range("Level up", 1, 1.6f, Ulvar.TimelineRange.EndAction.Pause)
                );
            },
            out var gear
        );
        panel = gear;
        return element;
    }

    /// <summary>
    /// A perk has no chips and no buttons besides the shared ones, so Selected gets null figures
    /// and no further arguments.
    /// </summary>
    static UIElement SelectedPerk(out SelectedCardPanel panel)
    {
        var element = WidgetIn("Selected perk", (UISelectedPerk view) => Selected(view, figures: null), out var perk);
        panel = perk;
        return element;
    }

    /// <summary>
    /// Fills the fields of the base type that gear and perks share. The figures may be null, so the
    /// column of details has to accept a missing child. The buttons passed in come after those for
    /// packs and promotion.
    /// </summary>
    static UIElement Selected(SelectedCardPanel view, UIElement? figures, params UIElement[] buttons)
    {
        var details = Column(
            Space.S,
            Across(
                Space.S,
                Readout(Face.Heading).Fills().To(out view.uiTextBlockName),
                Readout(Face.Label).To(out view.uiTextBlockRarityName)
            ),
            Paragraph(null, Face.Small.In(Ink.Paper)).To(out view.uiTextBlockDescription),
            figures,
            Level(view),
            NextRank(out view.statSlider)
        );
        return SolidPanel(
            Downwards(
                Space.S,
                Across(Space.M, LargeCard(view), details.Fills()).Fills(),
                Actions(
                    PacksButton().With(out view.buttonGacha),
                    Widgets.PurchaseButton(headed: true).Named("Promote").With(out view.buttonUpgrade),
                    buttons
                )
            )
        );
    }

    /// <summary>
    /// Draws the full-size card smaller instead of laying it out anew, so that its proportions stay
    /// those of the large card.
    /// </summary>
    static UIElement LargeCard(SelectedCardPanel view)
    {
        var card = Cards.Large(out view.fullScreenCard);
        view.fullScreenCard.uiTextBlockNumber!.Inactive(); // too small to read here
        // Scaling changes the drawing but not the size that the layout sees, so the holder keeps
        // the card's full measures. The pivot at zero makes it shrink towards its corner and not
        // its middle.
        var holder = Holder(card)
            .Sized(card.Width, card.Height)
            .Set(shrunk => (shrunk.Pivot, shrunk.Scale) = (Vector2.Zero, new Vector2(LargeCardScale)));
        // Reserves the scaled size, rounded to whole units: a card of 300 by 400 would take 174 by
        // 232. The canvas lets the larger holder lie in that space without being squeezed, and the
        // touch area covers just what is seen.
        return Pile(Canvas(holder), TouchArea().Lifted(20).To(out view.uiButtonSelectedCard))
            .Sized(MathF.Round(card.Width * LargeCardScale), MathF.Round(card.Height * LargeCardScale))
            .At(Anchor.Top);
    }

    /// <summary>
    /// The white fill and the spring share the width of the bar, and the layout that holds them
    /// goes into the view. The level can thus be shown through their proportion: shares of 3 and 2
    /// would fill 60 percent.
    /// </summary>
    static UIElement Level(SelectedCardPanel view) =>
        Across(
                Space.S,
                Text("TX_LOADOUT_Level", Face.Label),
                Fill(
                        Ink.Hairline,
                        Across(0, Fill(Colour.White).Fills().To(out view.uiBorderLevel), Spring())
                            .To(out view.uiGridLevelLayout)
                    )
                    .High(6)
                    .At(Anchor.Middle)
                    .Fills(),
                Image(Icon.Upgrade, 16, Ink.Good).At(Anchor.Middle).To(out view.uiImageLevelFull),
                Readout(Face.Label.In(Ink.Paper)).To(out view.uiTextBlockLevel)
            )
            .To(out view.uiElementLevel);

    /// <summary>
    /// Shows what the next rank brings: one reward beside the heading, and up to five changed
    /// figures below.
    /// </summary>
    static UIElement NextRank(out XUIPanelGearPerkStatSlider slider) =>
        WidgetIn(
            "Next rank",
            (XUIPanelGearPerkStatSlider view) =>
            {
                (view.detailsStats, view.rewardStats) = (new XUIUpgradeStat[5], new XUIUpgradeStat[1]);
                // Relies on the arrays made just above: the number of lines is the length of
                // detailsStats, and each line is stored at its own index. At 19 a line, the five
                // take 95 below the heading.
                var lines = Column(
                    0,
                    Across(
                        Space.S,
                        Text("TX_LOADOUT_NextRank", Face.Label).Fills(),
                        UpgradeLine(out view.rewardStats[0])
                    ),
                    Several(view.detailsStats.Length, i => UpgradeLine(out view.detailsStats[i]))
                );
                return Plate(
                    Ink.Raised,
                    Pile(
                        lines.Inset(Space.S, Space.XS),
                        Backed(Surface.Outline, Ink.Good).To(out view.uiElementHighlight)
                    )
                );
            },
            out slider
        );

    /// <summary>
    /// The lambda's view has no written type, because the compiler takes it from the out parameter.
    /// The change has a text of its own after the value, so that it can be green and strong while
    /// the value stays plain.
    /// </summary>
    static UIElement UpgradeLine(out XUIUpgradeStat line) =>
        WidgetIn(
            "Upgrade stat",
            view =>
                Across(
                        Space.S,
                        Image(Icon.Upgrade, 14).At(Anchor.Middle).To(out view.uiImageIcon),
                        Readout(Face.Small).Fills().To(out view.uiTextBlockName),
                        Readout(Face.Small.In(Ink.Paper)).To(out view.uiTextBlockStat),
                        Readout(Face.Small with { Strong = true, Colour = Ink.Good }).To(out view.uiTextBlockStatDelta)
                    )
                    .High(19),
            out line
        );

    /// <summary>
    /// Stacks the open slot, the locked one and the highlight in the same space. Both states are
    /// built and neither is hidden here, so the slot's own code has to choose which one shows. The
    /// highlight comes last, to lie over either.
    /// </summary>
    static UIElement PerkSlot(out XUIPanelPerkSlot slot) =>
        WidgetIn(
            "Perk slot",
            (XUIPanelPerkSlot view) =>
            {
                // The whole of this becomes the face of a button, so a press anywhere on a locked
                // slot counts, and not just one on the price.
                var locked = Column(
                    Space.XS,
                    Image(Icon.Locked, 28, Ink.Secondary).At(Anchor.Centre),
                    Text("TX_LOADOUT_Perk_LockedSlot", Face.Small).Centred(),
                    Amount(
                            Image(Icon.Gear, ink: Ink.Paper).At(Anchor.Middle),
                            Readout(Face.Figure).To(out view.uiTextBlockUnlockCost)
                        )
                        .At(Anchor.Centre)
                );
                return Pile(
                    Panel(OpenSlot(view), Space.S).To(out view.uiElementSectionAvailable),
                    ButtonAround(locked.At(Anchor.Middle), Look.Quiet with { Plate = Ink.Panel })
                        .With(out view.buttonSectionLocked),
                    Highlight().To(out view.uiBorderHighlight)
                );
            },
            out slot
        );

    /// <summary>
    /// The card with its text and the prompt for an empty slot fill the same space below the title,
    /// and each goes into the view so that one can replace the other. The filled side clips, so a
    /// long description is cut off at the slot's edge. The empty side is stored twice: as a button
    /// for presses, and as an element to show or hide.
    /// </summary>
    static UIElement OpenSlot(XUIPanelPerkSlot view) =>
        Downwards(
            Space.S,
            Across(
                Space.S,
                Readout(Face.Emphasis).Fills().To(out view.uiTextBlockTitle),
                Pile(
                    Chip(Icon.Upgrade)
                        .Named("Boost")
                        .With(out view.buttonBoost)
                        .Sounding(XUIAudioHelper.SFX.Card_UpgradeButton),
                    Backed(Surface.Outline, Ink.Accent).To(out view.uiBorderHeaderGoldOverlay)
                )
            ),
            Pile(
                    Across(
                            Space.S,
                            Cards.Mini(out view.card, 72).At(Anchor.Top),
                            Paragraph(null, Face.Small).Fills().To(out view.uiTextBlockInfo)
                        )
                        .Clipping()
                        .To(out view.uiElementPopulated),
                    TouchArea(
                            Backed(
                                Surface.Outline,
                                Ink.Hairline,
                                Text("TX_LOADOUT_Perk_EmptySlot_Prompt", Face.Small).Centred()
                            )
                        )
                        .With(out view.buttonEmpty)
                        .To(out view.uiElementEmpty)
                )
                .Fills()
        );
}
