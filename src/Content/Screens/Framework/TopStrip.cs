/*
 * Builds the root of the strip and connects its elements to the MenuOverlay_TopStrip view on that
 * root. Make creates the root around an empty holder first, since the view has to exist before the
 * builders can write into its fields, and adds the finished strip to the holder afterwards.
 * Social, Energy, Level and Total each make a widget with a view of its own, which they pass back
 * through an out parameter. Purse instead takes the strip's view, because it sets several of its
 * fields.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The strip on top of the menus: the back button at the left; level, energy and money at the right.</summary>
public static class TopStrip
{
    public static UIRoot Make()
    {
        var root = Root("UIRoot:TopStrip", Holder().To(out var place)).With(out MenuOverlay_TopStrip view);
        // The Spring takes up the free width, which keeps the back and home buttons at the left
        // and pushes the rest to the right. Where an entry can be shown or hidden, the view gets
        // the object of the Holder around it, so the place in the row is switched along with the
        // button inside.
        var content = Across(
            Space.M,
            Holder(Button(null, Look.Bare with { Lettering = Ink.Paper }, Icon.Back).With(out view.buttonBack))
                .At(Anchor.Middle)
                .ObjectTo(out view.goVisibility_Back),
            Holder(IconButton(Icon.Menu, Look.Bare).With(out view.buttonHome))
                .At(Anchor.Middle)
                .ObjectTo(out view.goVisibility_Home),
            Spring(),
            Holder(Pile().Named("Offer banner").Sized(200, Space.Control).Clipping().With(out view.offerUI))
                .At(Anchor.Middle)
                .ObjectTo(out view.goVisibility_Offers),
            Energy(out view.energyUI),
            Level(out view.commodityXPUI),
            Holder(Total("leagueTrophyCount", Commodities.Trophies, out view.commodityTrophiesUI))
                .ObjectTo(out view.goVisibility_Trophies),
            Purse(view)
        );
        // The social button shares the pile with the content rather than standing in its row, so
        // it takes no width from the row and can lie over the back button's place.
        var strip = Fill(
                Ink.Panel,
                Pile(
                    content.Margins(left: Space.S, right: Space.Edge),
                    Social(out view.facebookUI),
                    Rule().At(Anchor.Bottom)
                )
            )
            .High(Space.TopStrip)
            .At(Anchor.Top);
        place.AddChild(strip);
        // The view needs the strip element itself here, so this has to wait until the strip is
        // built.
        view.zDepthAdjustForwards = [strip];
        root.Layer = MainLayer;
        return root;
    }

    /// <summary>Lies where screens other than the main menu have their back button.</summary>
    static UIElement Social(out XUITopStripFacebook social) =>
        WidgetIn(
                "Social network",
                view =>
                    ButtonAround(
                            Across(
                                    Space.S,
                                    ButtonIcon(Icon.Person, Look.Bare),
                                    Readout(Face.Small.In(Ink.Paper)).Fills().To(out view.uiTextBlockPrompt),
                                    Image(Icon.Gold, 16).At(Anchor.Middle).To(out view.uiImageCommodity)
                                )
                                .Inset(Space.S, 0),
                            Look.Bare
                        )
                        .High(Space.Control)
                        .With(out view.button),
                out social
            )
            .At(Anchor.MiddleLeft)
            .Margins(left: Space.M)
            .Collapsed();

    /// <summary>Cash and gold, which lead to the store, and the advert that pays gold.</summary>
    static UIElement Purse(MenuOverlay_TopStrip view) =>
        Row(
                Space.XS,
                ButtonAround(
                        Row(
                                Space.M,
                                Total(Commodities.Cash, Commodities.Cash, out view.commodityCashUI),
                                Total(Commodities.Gold, Commodities.Gold, out view.commodityHardUI),
                                Image(Icon.Store, ink: Ink.Paper).At(Anchor.Middle).ObjectTo(out view.goVisibility_Shop)
                            )
                            .Inset(12, 0),
                        Look.Quiet
                    )
                    .With(out view.buttonCommodities),
                Holder(IconButton(Icon.Video, Look.Quiet).With(out view.buttonAdForHard))
                    .ObjectTo(out view.goVisibility_AdForHard)
            )
            .High(Space.Control)
            .At(Anchor.Middle);

    /// <summary>
    /// The coin only serves to create the image; its sprite is replaced by the one looked up for
    /// the commodity.
    /// </summary>
    static UIImage IconOf(string commodity) =>
        Image(Icon.Coin)
            .At(Anchor.Middle)
            .Set(icon =>
                icon.AtlasSprite = MenuMode_Helpers.GetCommodityAtlasSprite(commodity, ensureGreyscale: false)
            );

    /// <summary>
    /// What is counted and what is pictured can differ: trophies are counted as leagueTrophyCount
    /// but shown with the icon of Commodities.Trophies. Cash and gold use the same key for both.
    /// </summary>
    static UIElement Total(string counted, string shownAs, out XUICommodityTotal total) =>
        WidgetIn(
            counted,
            (XUICommodityTotal view) =>
            {
                // C# lets no lambda capture an out parameter, so the builder works on the view it
                // is handed, and WidgetIn passes that view out through total. The other widgets
                // here follow the same pattern.
                view.commodityType = counted;
                return Amount(IconOf(shownAs), Counter(Face.Figure).To(out view.uiTextBlockValue));
            },
            out total
        );

    /// <summary>
    /// Unlike Total, this also gives the view its icon and a second, smaller text for the cap, and
    /// the whole widget can be pressed. It starts hidden.
    /// </summary>
    static UIElement Energy(out XUITopStripEnergy energy) =>
        WidgetIn(
            "Energy",
            (XUITopStripEnergy view) =>
                TouchArea(
                        Row(
                            Space.XS,
                            IconOf(Commodities.Energy).To(out view.uiImage),
                            Counter(Face.Figure).To(out view.uiTextBlockValue),
                            Readout(Face.Small).Margins(top: Space.XS).To(out view.uiTextBlockCap)
                        )
                    )
                    .Hidden()
                    .With(out view.button),
            out energy
        );

    /// <summary>
    /// The progress bar is a hairline plate with a row of two parts on it, a coloured fill and an
    /// empty Spring. The view gets that row as uiGridProgressLayout, so progress is a matter of how
    /// the two parts share the width. The plate itself goes to the view as uiElementAttractor.
    /// </summary>
    static UIElement Level(out XUICommodityXP level) =>
        WidgetIn(
            "Level",
            (XUICommodityXP view) =>
                Column(
                        Space.XS,
                        Across(
                            Space.S,
                            Readout(Face.Label.In(Ink.Paper)).Fills().To(out view.uiTextBlockLevel),
                            Readout(Face.Small).To(out view.uiTextBlockAmount)
                        ),
                        Fill(
                                Ink.Hairline,
                                Across(0, Fill(Ink.Information).Fills(), Spring()).To(out view.uiGridProgressLayout)
                            )
                            .High(Space.XS)
                            .Set(bar => view.uiElementAttractor = bar)
                    )
                    .Wide(160)
                    .At(Anchor.Middle),
            out level
        );
}
