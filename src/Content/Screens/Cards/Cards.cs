/*
 * Builds the small card and the pieces that go with it in lists: groups, chest pictures, closed
 * chests and boost squares. The builders put their elements into fields of a view through out
 * arguments, and those fields are later used to fill and show them; Group instead only names its
 * parts. Mini joins Art, Footer and Marks into one card and lays a reveal for each entry of
 * Rarities over it. Many parts start hidden, collapsed or inactive, so a fresh card shows little
 * until it is filled.
 */
using Ulvar;
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>Cards at both sizes, and the groups that lists hold them in.</summary>
public static partial class Cards
{
    static readonly Face Tiny = Face.Small with { Strong = true, Colour = Ink.Paper };

    /// <summary>
    /// Enum.GetValues sorts by value and Except keeps that order, so the list runs from the lowest
    /// rarity to the highest. It sets the order of the reveals here and of the backs of the large
    /// card. Unknown is left out, so it has neither.
    /// </summary>
    static readonly CardRarity[] Rarities = [.. Enum.GetValues<CardRarity>().Except([CardRarity.Unknown])];

    /// <summary>
    /// The width is free and the height follows from it through XUIMiniCard.GetCardHeight, so cards
    /// of any width keep the proportions that the game expects.
    /// </summary>
    public static UIButton Mini(out XUIMiniCard card, float width = 110)
    {
        // The card, its fader and its scaler all come from the button's own object. The card has
        // to be fetched first, since the other two are stored in its fields.
        var button = Holding<UIButton>("PF_MiniCard")
            .With(out card)
            .With(out card.uiFader)
            .With(out card.uiBorderScaler);
        var view = card;
        // The background frame is stored in two fields, uiBorderEdge and uiBorderCardBackground,
        // so a change through one shows in the other. Art and footer share the height as 200 to
        // 44: with 122 to divide, the art gets 100 and the footer 22. The last row has a share of
        // zero. The overlay lies across the bottom of the card at a fixed height of 22 and starts
        // hidden.
        var face = Pile(
            Framing(Surface.Plate, Ink.Ground).To(out view.uiBorderEdge).To(out view.uiBorderCardBackground),
            Downwards(0, Art(view).Fills(200), Footer(view).Fills(44), Gap(0, 0).Fills(0))
                .Inset(2)
                .To(out view.uiGridPopulated),
            Pile(
                    Fill(Ink.Raised, Readout(Tiny).Centred().Inset(2, 0).To(out view.uiTextBlockOverlay))
                        .To(out view.uiBorderOverlayBackground)
                )
                .High(22)
                .Inset(2)
                .At(Anchor.Bottom)
                .Hidden()
                .To(out view.uiGridOverlay),
            Framing(Surface.BoldOutline, Ink.Common).To(out view.uiBorderRarity)
        );
        // The marks are joined to the face here so that a reveal, which scales this pile, takes
        // them along.
        var whole = Pile(face, Marks(view));
        // The reveals lie beside the card, not round it, so the card stays visible while they are
        // inactive. A running reveal shrinks the card from 1.45 to 1 and flares its light to 1.6
        // plus 0.25 times the rarity's value, so a value of 2 peaks at 2.1 after 0.15 and is gone
        // at 0.6. The names come from XUIMiniCard.RevealTimelineOf, which has to go on giving the
        // names that the game looks up.
        button.AddChild(Pile(whole, Array.ConvertAll(Rarities, rarity => Reveal(rarity, whole))));
        // A reveal makes the card and its light larger than the button, and clipping would cut
        // them off at its edge.
        button.ClipContents = false;
        return button.Sized(width, XUIMiniCard.GetCardHeight(width)).At(Anchor.MiddleCentre);
    }

    /// <summary>A heading over a grid that the game divides and fills.</summary>
    public static UIElement Group(string name) =>
        Downwards(
                0,
                Fill(
                        Ink.Clear,
                        Across(
                            Space.S,
                            Readout(Face.Label).AtLeast(height: 28).Named("TextBlock: Header").Fills(),
                            Button(null, Look.Bare).Named("Button: Sort"),
                            IconButton(Icon.Back, Look.Bare).Named("Button: Toggle Visibility")
                        )
                    )
                    .Margins(left: Space.S)
                    .Named("Border: Header"),
                Pile().Named("Grid: Items").Fills()
            )
            .Named(name);

    /// <summary>
    /// The height sets everything: the picture is shown 1.5 times as wide as it is high. Both the
    /// chest cards and the cartel panel use it.
    /// </summary>
    public static UIImage ChestPicture(ModalDialog_CardReward.ChestType kind, int height)
    {
        // The photo has twice the shown size in each direction, which keeps it sharp when the
        // screen is scaled up. For a height of 80 it is 240 by 160, shown as 120 by 80.
        var picture = Photo.Of(Chests.Make(kind), 3 * height, 2 * height, round: -25, up: 18);
        // The name holds the kind and the height, so pictures of the same chest at different sizes
        // do not share a name.
        return Photograph(1.5f * height, height, KitAssets.PictureMaterial($"Chest {kind} at {height}", picture));
    }

    /// <summary>A closed chest, between the time that it takes to open and a word for its state.</summary>
    public static UIElement Chest(out XUIChestCard card, ModalDialog_CardReward.ChestType kind) =>
        WidgetIn(
            "Chest card",
            view =>
            {
                // This is set before the pile is built because the pile takes the array itself as
                // its last children. The outline that gets coloured is therefore the very one on
                // screen.
                view.uiColouredElements = [Backed(Surface.BoldOutline, Ink.Secondary)];
                return Pile(
                    Plate(Ink.Raised),
                    Column(
                            Space.XS,
                            Amount(
                                    Image(Icon.Timer, 16).To(out view.uiImageTimer),
                                    Counter(Face.Emphasis, "").To(out view.uiTextBlockTimer)
                                )
                                .At(Anchor.Centre),
                            ChestPicture(kind, height: 80).To(out view.uiImageBody),
                            Readout(Face.Label).Centred().To(out view.uiTextBlockFooter)
                        )
                        .Inset(Space.S),
                    view.uiColouredElements
                );
            },
            out card
        );

    /// <summary>The level of a perk slot's boost, and its effect.</summary>
    public static UIElement BoostSquare(out XUIMiniCardGoldSquare square) =>
        WidgetIn(
            "Boost square",
            view =>
                Row(
                    Space.S,
                    Plate(Ink.Paper, Readout(Face.Figure).Centred().To(out view.uiTextBlock))
                        .Sized(Space.Control, Space.Control)
                        .To(out view.uiBorder),
                    Pile(
                        Column(
                            0,
                            Readout(Face.Emphasis).To(out view.uiTextBlockBoost),
                            Readout(Face.Small).To(out view.uiTextBlockNextBoost)
                        ),
                        Readout(Face.Body).To(out view.uiTextBlockMultiLine)
                    )
                ),
            out square
        );

    /// <summary>Has its usual thickness on a card in a list, and is thicker on larger cards.</summary>
    static UIBorder Framing(AtlasSprite sprite, Colour ink)
    {
        const int thickness = 11;
        return Backed(sprite, ink)
            .Set(frame => frame.Border = new RectOffset(thickness, thickness, thickness, thickness));
    }

    /// <summary>
    /// The picture has no size of its own (NaN) and is stretched until it covers the area in its
    /// own proportions. What sticks out is cut off by the clipping at the end, without which a wide
    /// picture would run over the frame.
    /// </summary>
    static UIGrid Art(XUIMiniCard view) =>
        Pile(
                Stretched(Surface.Glow, Ink.Secondary with { A = 0.4f }),
                Stretched(Surface.Glow, Ink.Accent).Collapsed().To(out view.uiImageCardGlow),
                Photograph(float.NaN, float.NaN)
                    .Set(art => art.Stretch = UIContent.Stretch.UniformToFill)
                    .At(Anchor.MiddleCentre)
                    .To(out view.uiImageCard),
                Image(Icon.Cards, 44, Ink.Hairline).At(Anchor.MiddleCentre).Inactive().To(out view.uiImageMystery),
                Readout(Face.Display).Centred().Hidden().To(out view.uiTextBlockMystery),
                Readout(Face.Label.In(Ink.Paper)).Centred().Inset(Space.XS).Hidden().To(out view.uiTextBlockCard)
            )
            .Clipping();

    /// <summary>
    /// Only the inner grid with the experience is hidden. The footer itself stays, so the art above
    /// keeps its height whether or not progress is shown. The bar is made of a filled part and a
    /// spring that share one row, and the proportion between them is the progress.
    /// </summary>
    static UIGrid Footer(XUIMiniCard view) =>
        Pile(
                Pile(
                        Fill(Ink.Raised).To(out view.uiBorderXPBarBG),
                        Across(
                                0,
                                Fill(Colour.White with { A = 0.6f }).Fills().To(out view.uiBorderXPProgress),
                                Spring()
                            )
                            .To(out view.uiGridXPProgress),
                        Readout(Tiny.OverWorld).Centred().To(out view.uiTextBlockXP),
                        Image(Icon.Upgrade, 14, Ink.Paper)
                            .At(Anchor.MiddleLeft)
                            .Margins(left: Space.XS)
                            .Inactive()
                            .ObjectTo(out view.goXPProgressFull)
                    )
                    .Hidden()
                    .To(out view.uiGridXP)
            )
            .To(out view.uiGridFooter);

    /// <summary>
    /// The equipped tick and the badge for new cards take the same corner and both start hidden, so
    /// they are meant to be shown one at a time. Each chip sits in a pile of its own because the
    /// fields hold grids, not borders.
    /// </summary>
    static UIGrid Marks(XUIMiniCard view) =>
        Pile(
                Pile(Chip(Row(2, Image(Icon.Rank, 12, Ink.Secondary), Readout(Tiny).To(out view.uiTextBlockRank))))
                    .At(Anchor.TopLeft)
                    .Hidden()
                    .To(out view.uiGridRank),
                Pile(Chip(Readout(Tiny).To(out view.uiTextBlockCount)))
                    .At(Anchor.BottomRight)
                    .Collapsed()
                    .To(out view.uiGridCount),
                Pile(Image(Surface.Round, 22, Ink.Good), Image(Icon.Tick, 14, Ink.Ground))
                    .At(Anchor.TopRight)
                    .Hidden()
                    .To(out view.uiGridEquipped),
                Pile(Badge(Ink.Accent, out var news).Set(_ => news.TextManagerMessage = "TX_MINICARD_New"))
                    .At(Anchor.TopRight)
                    .Hidden()
                    .To(out view.uiGridNew)
            )
            .Inset(5);

    /// <summary>
    /// The large card uses this too, for its rank and count, so a change of padding shows at both
    /// sizes.
    /// </summary>
    static UIBorder Chip(UIElement content) => Plate(Ink.Panel, content).Padded(6, 2);

    /// <summary>The card is dealt, and a light of its rarity's colour flares up over it.</summary>
    static UIElement Reveal(CardRarity rarity, UIElement card) =>
        Holder(Stretched(Surface.Glow, MenuMode_Helpers.GetRarityColour(rarity)).To(out var flare))
            .Named(XUIMiniCard.RevealTimelineOf(rarity))
            .Animated(
                out TimelineController _,
                seconds: 1,
                plays: "Reveal",
                Grows(card, (0, 1.45f), (Motion.Slow, 1)),
                Grows(flare, (0, 1), (0.15f, 1.6f + 0.25f * (int)rarity), (0.6f, 0)),
                Timeline.Range("Reveal", 0, 0.7f, EndAction.Pause)
            )
            .Inactive();
}
