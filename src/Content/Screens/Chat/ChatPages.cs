using static ChatHelpers;
using static Vaskel.Content.Screens.ChatRows;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The pages of the side window on which players write to each other.</summary>
public static class ChatPages
{
    public static UIElement Global() =>
        WidgetIn("Global", (PageGlobal view) => Chat("TX_CHAT_Global_Empty", out view.messageWindow), out _);

    public static UIElement Cartel() =>
        WidgetIn(
            "Cartel",
            (PageCartel view) =>
                Pile(
                    Downwards(
                            Space.S,
                            ButtonAround(
                                    Across(
                                            Space.S,
                                            Emblems.Widget(28, out view.cartelIcon).At(Anchor.Middle),
                                            PlainLine(Face.Emphasis).Fills().To(out view.uiTextBlockClanName),
                                            Image(Icon.Forward, ink: Ink.Secondary)
                                        )
                                        .Inset(Space.M, 0),
                                    Look.Quiet
                                )
                                .High(Space.Control)
                                .With(out view.buttonClanInfo),
                            Chat("TX_CHAT_Cartel_Empty", out view.messageWindow).Fills()
                        )
                        .To(out view.uiElementJoined),
                    Notice(
                            "TX_CHAT_Cartel_None",
                            Button("TX_CHAT_Cartel_Find", Look.Primary, Icon.Cartel).With(out view.buttonJoin)
                        )
                        .To(out view.uiElementAvailable)
                ),
            out _
        );

    public static UIElement Private() =>
        WidgetIn(
            "Private",
            (PagePrivate view) =>
                Pile(
                    Downwards(
                            Space.M,
                            Pile(
                                    ScrollList(Column(Space.S).To(out view.uiStackPanelRooms)),
                                    Invitation("TX_CHAT_Private_Empty").To(out view.uiElementNoRooms)
                                )
                                .Fills(),
                            Actions(Button("TX_CHAT_Private_Lock", Look.Quiet, Icon.Locked).With(out view.buttonLockPM))
                        )
                        .To(out view.uiElementRooms),
                    Downwards(
                            Space.S,
                            Across(
                                Space.S,
                                IconButton(Icon.Back, Look.Quiet).With(out view.buttonLeaveRoom),
                                PlainLine(Face.Emphasis).Fills().To(out view.uiTextBlockRoomName)
                            ),
                            Chat("TX_CHAT_Room_Empty", out view.messageWindow).Fills()
                        )
                        .Hidden()
                        .To(out view.uiElementMessages),
                    Notice(
                            "TX_CHAT_Private_Locked",
                            Button("TX_CHAT_Private_Unlock", Look.Primary, Icon.Unlocked).With(out view.buttonUnlockPM)
                        )
                        .Hidden()
                        .To(out view.uiElementLocked)
                ),
            out _
        );

    static UIElement Chat(string emptyKey, out XUIChatMessageWindow window) =>
        WidgetIn(
            "Chat",
            view =>
                Downwards(
                    Space.S,
                    Pile(
                            ScrollList(Column(Space.XS).To(out view.uiStackPanel)).To(out view.uiScrollViewer),
                            Invitation(emptyKey).Hidden().To(out view.uiElementEmpty)
                        )
                        .Fills(),
                    Across(
                        Space.S,
                        EntryLine().Fills().With(out view.buttonEnterMessage),
                        Button("TX_CHAT_Send", Look.Primary).With(out view.buttonSend)
                    )
                ),
            out window
        );

    static UITextBlock Invitation(string key) =>
        Paragraph(key, Face.Body.In(Ink.Secondary)).Centred().At(Anchor.Middle).Inset(Space.L, 0);

    static UIElement Notice(string key, UIButton way) =>
        Column(Space.M, Paragraph(key, Face.Body).Centred(), way.At(Anchor.Centre)).At(Anchor.Middle).Inset(Space.L, 0);
}
