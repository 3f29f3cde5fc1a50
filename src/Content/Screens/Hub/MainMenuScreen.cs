using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// UNFINISHED: has the campaign and the options only; the tiles of the other ways to play are missing.
/// <summary>The game's name over the region's picture, and the way into the campaign.</summary>
public static class MainMenuScreen
{
    public static SceneObject Make()
    {
        var view = new UIElementCollection_MainMenu();
        var content = Pile(
            Stretched(Surface.FadeFromLeft, Ink.Panel).Wide(640).At(Anchor.Left),
            ScreenFrame(
                null,
                Pile(
                    Column(Space.XS, Text("TX_MAINMENU_Title", Face.Display), Text("TX_MAINMENU_Motto", Face.Body))
                        .At(Anchor.TopLeft)
                        .Margins(left: Space.M, top: Space.XL),
                    Row(
                            Space.S,
                            Button("TX_MAINMENU_Options", Look.OverWorld, Icon.Options).With(out view.buttonSettings),
                            Button("TX_MAINMENU_Quit", Look.OverWorld, Icon.Leave).With(out view.buttonQuit)
                        )
                        .At(Anchor.BottomLeft),
                    Campaign(view).Wide(340).At(Anchor.BottomRight)
                )
            )
        );
        var scene = ScreenScene("MenuScene_MainMenu", transitions: true, Root("UIRoot:MainMenu", content));
        scene.Add<MenuMode_ElementCollection_MainMenu>().elements = view;
        return scene;
    }

    static UIElement Campaign(UIElementCollection_MainMenu view)
    {
        var look = Look.Primary;
        var face = Column(
            Space.M,
            Column(
                Space.XS,
                Text("TX_MAINMENU_Campaign", Face.Label),
                Across(
                    Space.M,
                    Readout(Face.Heading).Fills().To(out view.uiTextBlockRegion),
                    Amount(
                        Image(Icon.Star, ink: Ink.Accent).At(Anchor.Middle),
                        Readout(Face.Emphasis).To(out view.uiTextBlockStars)
                    )
                )
            ),
            Plate(
                    look.Plate,
                    Row(Space.S, ButtonIcon(Icon.Play, look), Caption("TX_MAINMENU_Play", look)).At(Anchor.Centre)
                )
                .High(Space.Control)
        );
        return ButtonAround(face.Inset(Space.L), Look.Quiet with { Plate = Ink.Panel }).With(out view.buttonCampaign);
    }
}
