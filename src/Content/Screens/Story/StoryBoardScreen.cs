using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// UNFINISHED: words and the field for a name; the speaker's figure, cards and offers are missing.
/// <summary>A call from the handler.</summary>
public static class StoryBoardScreen
{
    public static SceneObject Make()
    {
        var view = new UIElementCollection_StoryBoard();
        var call = Column(
            Space.L,
            Row(Space.S, Image(Icon.Chat, ink: Ink.Secondary), Text("TX_STORY_Handler", Face.Label)),
            Paragraph(null, Face.Figure with { Strong = false }).To(out view.uiTextBlockStory),
            Pile(NameField().With(out view.xuiButtonInputText)).To(out view.uiGridInput),
            Actions(Button("TX_STORY_Continue", Look.Primary).With(out view.buttonContinue))
        );
        var root = Root("UIRoot:StoryBoard", Panel(call, Space.XL).Wide(600).At(Anchor.MiddleCentre));
        var scene = ScreenScene("MenuScene_StoryBoard", transitions: true, root);
        scene.Add<MenuMode_ElementCollection_StoryBoard>().elements = view;
        return scene;
    }

    static UIButton NameField() =>
        ButtonAround(
                Across(
                        Space.S,
                        Readout(Face.Figure).Named("TextBlock").Fills(),
                        Image(Icon.Edit, ink: Ink.Secondary).At(Anchor.Middle)
                    )
                    .Inset(Space.M, 0),
                Look.Quiet with
                {
                    Plate = Ink.Ground,
                }
            )
            .High(Space.Control + Space.S);
}
