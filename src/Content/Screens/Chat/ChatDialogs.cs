using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs that open from the chats.</summary>
public static class ChatDialogs
{
    const int MostOptions = 8;

    /// <summary>The menu also opens from other lists. The game puts it beside the thing that was clicked.</summary>
    public static SceneObject PopupMenu() =>
        Template<ModalDialog_PopupMenu>(
            "PF_Dialog_PopupMenu",
            view =>
            {
                view.buttonOptions = new XUIButtonHelper[MostOptions];
                return Root(
                        "UIRoot:Dialog",
                        Canvas(
                            Solid(
                                    DialogPanel(
                                        titleKey: null,
                                        Column(
                                            Space.XS,
                                            Column(
                                                Space.XS,
                                                Several(
                                                    MostOptions,
                                                    i => Button(null, Look.Quiet).With(out view.buttonOptions[i])
                                                )
                                            ),
                                            Paragraph(null, Face.Small).To(out view.uiTextBlockFooter)
                                        )
                                    )
                                )
                                .Wide(300)
                                .With(out UIFader _)
                                .With(out UIScaler _)
                                .To(out view.uiCanvasItem)
                        )
                    )
                    .Set(root => root.Modal = true);
            }
        );

    public static SceneObject MessagePlayer() =>
        Template<ModalDialog_MessagePlayer>(
            "PF_Dialog_MessagePlayer",
            view =>
                Dialog(
                    "TX_CHAT_PopupMenu_Message",
                    Column(
                        Space.L,
                        ChatRows.EntryLine().With(out view.buttonStartMessage),
                        Actions(
                            Button("TX_DIALOG_Cancel", Look.Quiet).With(out view.buttonCancel),
                            Button("TX_CHAT_Send", Look.Primary).With(out view.buttonSend)
                        )
                    )
                )
        );

    public static SceneObject Mutes() =>
        Template<ModalDialog_ChatMutes>(
            "PF_Dialog_ChatMutes",
            view =>
                Dialog(
                    "TX_CHAT_Mutes_Title",
                    Column(
                        Space.M,
                        Paragraph("TX_CHAT_Mutes_Empty", Face.Body).To(out view.uiElementEmpty),
                        ScrollList(Column(Space.S).To(out view.uiStackPanelList)).AtMost(height: 320),
                        Actions(
                            Button("TX_DIALOG_Cancel", Look.Quiet).With(out view.buttonCancel),
                            Button("TX_CHAT_Mutes_Save", Look.Primary).With(out view.buttonUpdate)
                        )
                    )
                )
        );
}
