/*
 * Builds the popup of actions for one chat message and carries out the chosen one. Show filters a
 * fixed list by message type, cartel and the player's permits, and Offer hands what is left to
 * ModalDialog_PopupMenu, which runs the choice once it has closed. A choice can therefore open a
 * further dialog: ChooseBan a second menu, MuteSender a confirmation. Requests go through
 * ChatHelpers.AskServer with the sender's ID read at construction. Show doesn't test IsFor itself,
 * so callers must.
 */
using static ModalDialog_GenericConfirmation;
using static TextManager;

/// <summary>
/// What the player can do about a line and its sender. The menu keeps its line, since the row on the screen may show
/// another by the time he has chosen.
/// </summary>
/// <param name="place">Where it opens, as <see cref="ModalDialog_PopupMenu.Show"/> has it.</param>
sealed class ChatLineMenu(
    MetaChatMessage message,
    string shownText,
    ChatHelpers.XUIChatMessageWindow? window,
    Vector2 place
)
{
    /// <summary>
    /// Each number is both the end of a text key and the length sent to the server, so a new one
    /// also needs its ChatBan and ProfBan texts.
    /// </summary>
    static readonly int[] banDays = [1, 3, 7];

    readonly MetaID sender = message.FetchProfileID();
    readonly string senderName = ChatHelpers.NameOrNone(message.FetchName());

    /// <summary>False for the player's own lines, and those of the game's makers.</summary>
    public static bool IsFor(MetaChatMessage message) =>
        message.MsgType != MetaChatType.AdminChat && !ChatHelpers.IsOwn(message);

    public void Show()
    {
        var isGlobal = message.MsgType == MetaChatType.NewGlobal;
        // Either permit opens the ban entry; ChooseBan then decides which kinds of ban are listed.
        var mayBan =
            ProfileManager.CheckPermit(MetaUserPermitIndex.ProfileBan)
            || ProfileManager.CheckPermit(MetaUserPermitIndex.ChatBan);
        // The order here is the order of the buttons. The popup drops options beyond its buttons,
        // so the last entries would go first. A cartel line with a valid CartelID, seen without
        // ban permits, gives Reply, Message, ViewCartel and CopyToClipboard.
        List<(bool Offered, string Key, Action Action)> all =
        [
            (true, "Reply", Reply),
            (true, "Message", MessageSender),
            (
                isGlobal && CartelHelpers.GetCanInvitePlayerToCartel(message.CartelID),
                "InviteToJoinCartel",
                InviteSender
            ),
            (isGlobal, "MutePlayer", MuteSender),
            (message.CartelID is { Valid: true }, "ViewCartel", ViewCartel),
            (mayBan && message.MsgType != MetaChatType.CartelJoinRequest, "Ban", ChooseBan),
            (true, "CopyToClipboard", () => UlvarClipboard.SetClipboard(shownText)),
        ];
        Offer([
            .. all.Where(static option => option.Offered)
                .Select(static option => (Msg($"TX_CHAT_PopupMenu_{option.Key}"), option.Action)),
        ]);
    }

    /// <summary>
    /// Also called without the menu, by a long press on the line. The name goes in unescaped
    /// because it becomes editable text, and the space at the end lets the player type straight on.
    /// </summary>
    public void Reply() =>
        window?.StartNewMessage(Msg("TX_CHAT_PopupMenu_Reply_MsgTemplate").Replace("<NAME>", senderName) + " ");

    /// <summary>
    /// The name is escaped because the popup puts its title into a text block as it stands.
    /// </summary>
    void Offer(List<(string, Action)> options) =>
        ModalDialog_PopupMenu.Show(place, UITextBlock.EscapeTags(senderName), options);

    void MessageSender() =>
        ModalDialog_MessagePlayer.Show(
            UITextBlock.EscapeTags(senderName),
            (text, end) =>
            {
                ChatPMManager.Instance.Check();
                // The dialog stays open until the answer comes: end(true) closes it, end(false)
                // puts the text back into its line.
                ChatHelpers.AskServer(
                    done => ProfileManager.Instance.RequestPrivateChatDirectPM(sender, ChatHelpers.LineOf(text), done),
                    () =>
                    {
                        ChatPMManager.Instance.RequestUpdate();
                        end(true);
                    },
                    () => end(false)
                );
            }
        );

    void InviteSender() =>
        ChatHelpers.AskServer(
            done => ProfileManager.Instance.RequestCartelInviteMember(sender, "", done),
            static () =>
                ShowOneButtonPositive(
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_Title",
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_Prompt",
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_ButtonText",
                    buttonAction: null
                )
        );

    /// <summary>
    /// Stores the name as fetched, without escaping or a substitute; the list of mutes escapes it
    /// when it shows it.
    /// </summary>
    void MuteSender() => Confirm("Mute", () => ChatMuteManager.AddMute(sender, message.FetchName()));

    void ViewCartel()
    {
        MenuOverlay_RightStrip.HideChatWindow();
        MenuMode_Cartel.ShowForCartel(message.CartelID);
    }

    void ChooseBan()
    {
        // With only the ChatBan permit this gives three options, with ProfileBan six. For three
        // days the keys end in ChatBan3 and ProfBan3.
        var options = banDays.Select(days => Ban("ChatBan", isFromChat: true, days));
        if (ProfileManager.CheckPermit(MetaUserPermitIndex.ProfileBan))
            options = options.Concat(banDays.Select(days => Ban("ProfBan", isFromChat: false, days)));
        Offer([.. options]);

        (string, Action) Ban(string key, bool isFromChat, int days) =>
            (
                Msg($"TX_CHAT_PopupMenu_{key}{days}"),
                () =>
                    Confirm(
                        "BAN",
                        () =>
                            ChatHelpers.AskServer(
                                done =>
                                    ProfileManager.Instance.RequestBanProfile(sender, isFromChat ? 1 : 0, days, done),
                                onDone: null
                            )
                    )
            );
    }

    /// <summary>
    /// Builds the three keys from one word, so "Mute" gives TX_CHAT_Mute_Title and its case must
    /// match the texts. Cancelling runs nothing.
    /// </summary>
    static void Confirm(string what, Action action) =>
        ShowTwoButton(
            $"TX_CHAT_{what}_Title",
            $"TX_CHAT_{what}_Prompt",
            $"TX_CHAT_{what}_ButtonText",
            action,
            "TX_GENERIC_CANCEL",
            null
        );
}
