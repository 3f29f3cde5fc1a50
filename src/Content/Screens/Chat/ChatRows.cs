using static UITextBlock;
using static Vaskel.Content.Screens.Kit;
using ColourSet = XUIChatMessageText.ColourSet;

namespace Vaskel.Content.Screens;

/// <summary>The rows and parts of the chats' lists.</summary>
public static class ChatRows
{
    const float SideMark = 3;

    /// <summary>A click on the text opens a menu with everything that can be done about the message.</summary>
    public static SceneObject Message() =>
        Pooled(
            1000, // the three chats may all be full, and the cartel's has its news and requests too
            "PF_ChatMessage",
            (XUIChatMessageText view) =>
            {
                view.colourDefault = Colours(Ink.Raised, Ink.Secondary);
                view.colourOwn = Colours(Blend.Linear(Ink.Raised, Ink.Accent, 0.15f), Ink.Accent);
                view.colourAdmin = Colours(Blend.Linear(Ink.Raised, Ink.Information, 0.15f), Ink.Information);
                view.colourPosative = Colours(Ink.Ground, Ink.Good);
                view.colourNegative = Colours(Ink.Ground, Ink.Bad);
                var head = Across(
                    Space.S,
                    Paragraph(null, Face.Small with { Strong = true }).Plain().Fills().To(out view.uiTextBlockName),
                    Readout(Face.Small).To(out view.uiTextBlockType),
                    Emblems.Widget(IconSize, out view.cartelIcon),
                    PlainLine(Face.Small).To(out view.uiTextBlockCartel),
                    Readout(Face.Small).To(out view.uiTextBlockTime),
                    Image(Icon.Menu, 16, Ink.Secondary).To(out view.uiElementMenu)
                );
                var answers = Row(
                        Space.S,
                        Button("TX_CARTELMESSAGE_JoinRequest_ButtonText_Reject", Look.Quiet)
                            .With(out view.buttonActionNegative),
                        Button("TX_CARTELMESSAGE_JoinRequest_ButtonText_Accept", Look.Primary)
                            .With(out view.buttonActionPositive)
                    )
                    .At(Anchor.Right)
                    .To(out view.uiElementAnswers);
                return Across(
                    gap: 0,
                    Side(out view.uiImageSpeechLeft),
                    Plate(
                            Ink.Raised,
                            Column(
                                Space.XS,
                                TouchArea(
                                        Column(
                                            Space.XS,
                                            head,
                                            Holder(Paragraph(null, Face.Body).To(out view.uiTextBlockMessage))
                                                .Clipping()
                                                .To(out view.uiElementMessage)
                                        )
                                    )
                                    .With(out view.buttonPanel),
                                Pile().At(Anchor.Left).To(out view.uiElementMiniCardParent),
                                answers
                            )
                        )
                        .Padded(12, Space.S)
                        .Fills()
                        .To(out view.uiBorderBackground),
                    Side(out view.uiImageSpeechRight)
                );
            }
        );

    public static SceneObject Room() =>
        Pooled(
            40,
            "PF_ChatPrivateRoom",
            (XUIChatPrivateRoom view) =>
                ButtonAround(
                        Pile(
                            Side(out view.uiElementMark).At(Anchor.Left),
                            Column(
                                    Space.XS,
                                    Across(
                                        Space.S,
                                        PlainLine(Face.Emphasis).Fills().To(out view.uiTextBlockName),
                                        Readout(Face.Small).To(out view.uiTextBlockType),
                                        Readout(Face.Small).To(out view.uiTextBlockTime)
                                    ),
                                    Holder(
                                            PlainLine(Face.Small)
                                                .Set(static line => line.ScaleToFit = ScaleToFitType.None)
                                                .At(Anchor.Left)
                                                .To(out view.uiTextBlockMessage)
                                        )
                                        .Clipping()
                                        .AtLeast(height: 18) // the badge needs the room also before anybody has written
                                        .Margins(right: IconSize)
                                )
                                .Inset(Space.M, Space.S),
                            Widgets.NotifyIcon(out view.notifyIcon).At(Anchor.BottomRight).Shifted(-Space.S, -Space.XS)
                        ),
                        Look.Quiet
                    )
                    .With(out view.buttonPanel)
        );

    /// <summary>A button that shows what is typed. The game moves a long text to keep its end visible.</summary>
    public static UIButton EntryLine() =>
        ButtonAround(
                Holder(
                        Readout(Face.Body)
                            .Set(static line => line.ScaleToFit = ScaleToFitType.None)
                            .At(Anchor.MiddleLeft)
                            .Named("TextBlock")
                    )
                    .Clipping()
                    .Inset(12, 0),
                new Look(Ink.Ground, Ink.Paper, Ink.Secondary)
            )
            .High(Space.Control);

    /// <summary>For names and other texts that players choose: markup in them is ignored.</summary>
    public static UITextBlock PlainLine(Face face) => Readout(face).Plain();

    static UITextBlock Plain(this UITextBlock text) => text.Set(_ => text.RichTextFormat = false);

    static ColourSet Colours(Colour panel, Colour name) =>
        new()
        {
            panel = panel,
            name = name,
            text = Ink.Paper,
        };

    /// <param name="most">The game shows no more than this many.</param>
    static SceneObject Pooled<T>(int most, string name, Func<T, UIElement> compose)
        where T : Component, new()
    {
        var row = Widget(name, compose);
        row.Add<PoolObject>().maxInstances = most;
        return row;
    }

    static UIElement Side(out UIElement? mark) => Fill(Ink.Secondary).Wide(SideMark).To(out mark);
}
