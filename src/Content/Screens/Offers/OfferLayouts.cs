/*
 * Builds the seven offer layouts, each an element tree under a root that carries an offer
 * controller. All pairs them with their ids, and OffersPack serializes what it returns.
 * Fullscreen, StorePanel, Banner and StoryPage compose the trees from the small pieces below them
 * and from the goods in the other half of the class, then end in Presenting, directly or through
 * Embedded, which attaches the controller and tells it its type. Nothing here fills in texts or
 * prices: Bound records an id for an element, and other parts are told apart by object name alone.
 */
using Ulvar;
using static OfferController;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The layouts of the server's offers. The game fills the elements that they bind by name.</summary>
public static partial class OfferLayouts
{
    /// <summary>
    /// The dialogs' stagger and the story page's pulse both start from this one event name.
    /// </summary>
    const string ShownEvent = "OnShowOffer";

    /// <summary>Each layout with the id by which offers name it.</summary>
    public static IEnumerable<(string ID, UIRoot Root)> All() =>
        [
            ("Offer", Fullscreen<OfferControllerGeneric>(OneReward())),
            ("OfferPair", Fullscreen<OfferController2Card>(TwoCards())),
            ("OfferStarter", Fullscreen<OfferControllerStarter>(OneReward(WeaponCount()))),
            ("OfferSurvey", Fullscreen<OfferControllerDebug>(Survey())),
            ("OfferPanel", StorePanel()),
            ("OfferBanner", Banner()),
            ("OfferStory", StoryPage()),
        ];

    /// <summary>
    /// Sets the goods beside a page of words and buttons. Both halves fill, so each gets about 430
    /// of the dialog's 860 by 440, the size at which OfferSkins draws its backdrops.
    /// </summary>
    static UIRoot Fullscreen<T>(UIElement goods)
        where T : OfferController, new()
    {
        // Kept in a variable because the stagger below needs the column itself. The numbers skip
        // 3, since TEXT3 is the label above the title.
        var details = Column(
            Space.M,
            Line(1, Face.Body),
            Line(2, Face.Body.In(Ink.Secondary)),
            Benefit(4),
            Benefit(5),
            Contents(),
            Row(Space.S).Bound("REWARDSPANEL")
        );
        // Only the details fill, so they take the height that heading, countdown and buttons
        // leave, and the buttons stay at the bottom however many details there are.
        var page = Downwards(
            Space.M,
            Column(
                Space.XS,
                Readout(Face.Label).StartAligned().Bound("TEXT3"),
                Readout(Face.Title).StartAligned().Bound("TITLE"),
                Fill(Ink.Accent).High(2).Margins(top: Space.XS).Bound("COLOUR2")
            ),
            details.Fills(),
            Countdown().At(Anchor.Left),
            Across(
                    Space.S,
                    Decline().At(Anchor.Right).Bound("CANCEL").Fills(),
                    Widgets.PurchaseButton(headed: true).AtLeast(170).Bound("PURCHASE")
                )
                .Margins(top: Space.S)
        );
        var dialog = Pile(Across(gap: 0, goods.Fills(), page.Inset(Space.L).Fills())).Named("Grid: Dialog");
        var root = BareDialog(Shadowed(Framed(dialog)).Sized(860, 440)).OnLayer(MenuLayers.Overlay);
        ScreenGraphs.Stagger(details.SceneObject, ShownEvent, details);
        return Presenting<T>(root, ControllerType.Fullscreen);
    }

    /// <summary>Its text may take two lines: before a weapon purchase it says that it buys only the weapon.</summary>
    static UIButton Decline() =>
        ButtonAround(
                Paragraph(null, Face.Label.In(Ink.Paper))
                    .Centred()
                    .At(Anchor.Middle)
                    .Named("TextBlock")
                    .Inset(Space.M, 0),
                Look.Quiet
            )
            .High(Space.Control)
            .AtLeast(120)
            .Named("Decline");

    /// <summary>
    /// A card for the store: the whole face is one button for the offer, with a separate purchase
    /// button over its lower edge.
    /// </summary>
    static UIRoot StorePanel()
    {
        var goods = Pile(
            Backdrop(),
            Window(),
            CardPlace("Card", scale: 0.55f),
            Pile(
                    Plate(Ink.Information, Readout(Face.Label.In(Ink.Ground)).Bound("TEXT3"))
                        .Padded(Space.S, 2)
                        .Bound("COLOUR3")
                )
                .At(Anchor.TopLeft)
                .Inset(Space.S),
            Countdown().At(Anchor.TopRight).Inset(Space.S)
        );
        // The fixed height of 38 keeps the title at the same level in each panel, whatever the
        // length of TEXT4.
        var words = Column(
            Space.XS,
            Readout(Face.Action).Centred().Bound("TITLE"),
            Paragraph(null, Face.Small).Centred().High(38).Bound("TEXT4")
        );
        // The gap at the end reserves the strip that the purchase button covers; without it the
        // button would lie over the words.
        var face = Downwards(Space.S, goods.Fills(), words.Inset(Space.M, 0), Gap(0, Space.Control + Space.L));
        // The two buttons are siblings, not nested, so PURCHASE and OFFER stay separate targets.
        var panel = Pile(
            ButtonAround(face.Inset(1), Look.Quiet).Bound("OFFER"),
            Widgets.PurchaseButton().At(Anchor.Bottom).Inset(Space.M).Lifted(2).Bound("PURCHASE")
        );
        return Embedded<OfferControllerGeneric>(panel.Sized(250, 420), ControllerType.Panel);
    }

    /// <summary>
    /// Uses the plain OfferController, unlike the other layouts, which name a derived one. The
    /// chest is a skin picture, so it has a size of its own here.
    /// </summary>
    static UIRoot Banner()
    {
        var face = Across(
            Space.S,
            Styled("").Sized(28, 28).Bound("CHEST"),
            Column(0, Readout(Face.Label.In(Ink.Paper)).Bound("TITLE"), Readout(Face.Small).Bound("TEXT1"))
                .At(Anchor.Middle)
                .Fills()
        );
        return Embedded<OfferController>(
            ButtonAround(face.Inset(Space.S, 0), Look.Quiet).Sized(200, Space.Control).At(Anchor.Middle).Bound("OFFER"),
            ControllerType.Button
        );
    }

    /// <summary>Only the goods: the story board has the words, the price and the countdown.</summary>
    static UIRoot StoryPage()
    {
        var page = Framed(
            Downwards(
                gap: 0,
                OneReward(lens: 22).Fills(),
                Across(Space.M, Benefit(4).Fills(), Benefit(5).Fills(), Row(Space.S).Bound("REWARDSPANEL"))
                    .Inset(Space.M, Space.S)
            )
        );
        var root = Embedded<OfferControllerGeneric>(page.Sized(440, 300).At(Anchor.MiddleCentre), ControllerType.Offer);
        // The pulse works on the page and not on its root; at 1.04 the 440 by 300 page reaches
        // about 458 by 312.
        ScreenGraphs.Pulse(page.SceneObject, ShownEvent, page, size: 1.04f);
        return root;
    }

    /// <summary>
    /// For layouts that sit inside another screen. The root is named after its type, so
    /// ControllerType.Panel gives UIRoot:Panel.
    /// </summary>
    static UIRoot Embedded<T>(UIElement content, ControllerType type)
        where T : OfferController, new() =>
        Presenting<T>(Root($"UIRoot:{type}", content).Set(root => root.Passthrough = true), type);

    /// <summary>
    /// Last step of each layout: adds the controller to the root and sets its type.
    /// </summary>
    static UIRoot Presenting<T>(UIRoot root, ControllerType type)
        where T : OfferController, new() => root.With((T controller) => controller.type = type);

    /// <summary>
    /// Attaches a binding component to the element with a single entry that points back at the
    /// element, then returns the element so that calls can be chained. Where it stands in a chain
    /// matters: after a wrapper such as Pile it binds the wrapper, before it the content.
    /// </summary>
    static T Bound<T>(this T element, string id)
        where T : UIElement =>
        element.With((UIBinding names) => names.bindings = [new() { id = id, element = element }]);

    /// <summary>
    /// The panel's alpha is forced to 1 so that nothing shows through the frame, and the padding of
    /// 1 keeps the content off the hairline.
    /// </summary>
    static UIBorder Framed(UIElement content) =>
        Plate(Ink.Panel with { A = 1 }, Backed(Surface.Outline, Ink.Hairline, content, padding: 1));

    /// <summary>The grid round the line gives up its room if the offer has no such text.</summary>
    static UIGrid Line(int number, Face face) => Pile(Paragraph(null, face).Bound($"TEXT{number}"));

    /// <summary>
    /// The id belongs to the text and not to the row, so the tick is outside the binding.
    /// </summary>
    static UIGrid Benefit(int number) =>
        Across(Space.S, Image(Icon.Tick, 16, Ink.Good), Readout(Face.Emphasis).Fills().Bound($"TEXT{number}"));

    /// <summary>
    /// TIMEPANEL is the whole panel with its icon, while the digits are a separate part known by
    /// the name TextBlock: Time.
    /// </summary>
    static UIStackPanel Countdown() =>
        Amount(Image(Icon.Timer, 16, Ink.Secondary), Counter(Face.Small.In(Ink.Paper), "").Named("TextBlock: Time"))
            .Bound("TIMEPANEL");

    /// <summary>The contents of a pack; the game shows the lines for which it has an amount.</summary>
    static UIGrid Contents()
    {
        (string Name, AtlasSprite Icon, Colour Ink)[] commodities =
        [
            ("Cards", Icon.Cards, Ink.Paper),
            ("Cash", Icon.Cash, Ink.Good),
            ("Hard", Icon.Gold, Ink.Accent),
        ];
        // The enum names become both row names and text keys: Rare gives Grid: Rare and
        // TX_RARITY_Rare. Renaming a member would therefore change both.
        CardRarity[] rarities = [CardRarity.Rare, CardRarity.Epic, CardRarity.Legendary, CardRarity.Mythical];
        // The same name serves twice here too: Cash gives the row Grid: Cash and the key
        // TX_OFFER_Contents_Cash.
        var amounts = Array.ConvertAll(
            commodities,
            each => Promised(each.Name, Image(each.Icon, ink: each.Ink), $"TX_OFFER_Contents_{each.Name}")
        );
        var cards = Array.ConvertAll(
            rarities,
            each =>
                Promised(
                    $"{each}",
                    Image(Icon.Diamond, 16, MenuMode_Helpers.GetRarityColour(each)),
                    $"TX_RARITY_{each}"
                )
        );
        return Across(
                Space.M,
                Column(Space.XS, amounts).Named("StackPanel: Commodities").Fills(1.3f),
                Column(Space.XS, cards).Named("StackPanel: Cards").Fills()
            )
            .Bound("GACHAPANEL");

        // Each row calls its number TextBlock: Amount, so only the name of the row tells one
        // amount from another.
        static UIElement Promised(string name, UIImage icon, string key) =>
            Across(
                    Space.S,
                    icon,
                    Readout(Face.Emphasis).Named("TextBlock: Amount"),
                    Text(key, Face.Body.In(Ink.Secondary)).Fills()
                )
                .High(22)
                .Named($"Grid: {name}");
    }
}
