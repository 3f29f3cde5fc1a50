using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>Small dialogs that the game puts beside something, with a tab that points at it.</summary>
public static class Bubbles
{
    const int Lines = 8;
    const float TabRoom = 10;

    public static SceneObject ToolTip() =>
        Template<ModalDialog_ToolTip>(
            "PF_Dialog_ToolTip",
            view =>
            {
                (view.uiImageLines, view.uiTextBlockLines) = (new UIImage[Lines], new UITextBlock[Lines]);
                var lines = Several(
                    Lines,
                    i =>
                        Across(
                            gap: 0,
                            Image(Icon.Dot).At(Anchor.Top).Margins(top: 4, right: Space.S).To(out view.uiImageLines[i]),
                            Paragraph(null, Face.Body).Inset(0, 3).Fills().To(out view.uiTextBlockLines[i])
                        )
                );
                return Floating(
                    Pile(
                            Tab(Anchor.TopCentre).To(out view.uiElementTabAbove),
                            Tab(Anchor.BottomCentre).To(out view.uiElementTabBelow),
                            Tab(Anchor.MiddleLeft).To(out view.uiElementTabLeft),
                            Tab(Anchor.MiddleRight).To(out view.uiElementTabRight),
                            Body(Column(0, lines))
                        )
                        .AtMost(width: 360)
                        .To(out view.uiCanvasItem)
                );
            }
        );

    public static SceneObject StarBarReward() =>
        Template<ModalDialog_StarBarPopup>(
            "PF_Dialog_StarBarPopup",
            view =>
                Floating(
                    Pile(
                            Tab(Anchor.BottomCentre).To(out view.uiElementTabBelow),
                            TouchArea(
                                    Body(
                                        Column(
                                            Space.S,
                                            Readout(Face.Label).Centred().To(out view.uiTextBlockTitle),
                                            Cards
                                                .ChestPicture(ModalDialog_CardReward.ChestType.Standard, 84)
                                                .At(Anchor.Centre)
                                                .To(out view.uiImageReward),
                                            Cards.Mini(out _, width: 90).At(Anchor.Centre),
                                            Paragraph(null, Face.Emphasis).Centred().To(out view.uiTextBlockPrompt)
                                        )
                                    )
                                )
                                .With(out view.buttonAction)
                        )
                        .Wide(220)
                        .To(out view.uiCanvasItem)
                )
        );

    static UIRoot Floating(UIElement bubble) =>
        Root("UIRoot:Dialog", Canvas(bubble.With(out UIFader _).With(out UIScaler _))).Set(root => root.Modal = true);

    static UIElement Body(UIElement content) => Plate(Ink.Raised, content).Padded(Space.M, 12).Inset(TabRoom);

    /// <summary>A square that stands on its corner, half hidden behind the bubble.</summary>
    static UIElement Tab(Anchor side) =>
        Holder(Plate(Ink.Raised).Inset(3).Turned(45)).Sized(2 * TabRoom, 2 * TabRoom).At(side);
}
