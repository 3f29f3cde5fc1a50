using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The dialogs that open from the chats.</summary>
public static class ChatDialogs
{
    const int MostOptions = 8;

    /// <summary>Also opens from other lists. The game puts it beside what was clicked.</summary>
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
}
