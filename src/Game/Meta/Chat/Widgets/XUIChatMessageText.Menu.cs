/*
 * Offers the actions for the chat line that this row shows. OnClickMenu puts the keyboard away,
 * takes the entries that MenuOptions allows for the message and the player's permits, and has
 * ShowMenu open them as a popup over the row's menu mark. The popup runs the chosen action after
 * closing, so ChooseBan can open a second menu through ShowMenu, and muting or banning can ask
 * through Confirm first. The actions work on chatMessage, shownText and parentObject, which Create
 * and Populate fill, so the row must be populated before a click.
 */
using static ModalDialog_GenericConfirmation;
using static TextManager;

// What the player can do about a line and its sender.
public sealed partial class XUIChatMessageText
{
    /// <summary>
    /// Used for the text key as well as for the request: 7 gives the keys ending in ChatBan7 and
    /// ProfBan7 and is sent as the number of days.
    /// </summary>
    static readonly int[] banDays = [1, 3, 7];

    /// <summary>
    /// Read from chatMessage at each use, so it follows the message that Populate set last.
    /// </summary>
    MetaID Sender => chatMessage.FetchProfileID();

    string SenderName => ChatHelpers.NameOrNone(chatMessage.FetchName());

    /// <summary>None for a line of his own, or of the game's makers.</summary>
    List<(string Text, Action Action)> MenuOptions()
    {
        // An empty list is enough to keep the menu shut, since the popup opens nothing without
        // options.
        if (IsAdminChat || ChatHelpers.IsOwn(chatMessage))
            return [];
        var isGlobal = chatMessage.MsgType == MetaChatType.NewGlobal;
        // One of the two permits is enough for the entry itself; the kinds of ban are sorted out
        // in ChooseBan.
        var mayBan =
            ProfileManager.CheckPermit(MetaUserPermitIndex.ProfileBan)
            || ProfileManager.CheckPermit(MetaUserPermitIndex.ChatBan);
        // Conditions are checked when the menu is built, not when an entry is chosen. Invitations
        // and muting are only for global lines, and ViewCartel needs a CartelID that is neither
        // null nor invalid, which ViewCartel itself doesn't check again.
        List<(bool Offered, string Key, Action Action)> all =
        [
            (true, "Reply", Reply),
            (true, "Message", MessageSender),
            (
                isGlobal && CartelHelpers.GetCanInvitePlayerToCartel(chatMessage.CartelID),
                "InviteToJoinCartel",
                InviteSender
            ),
            (isGlobal, "MutePlayer", MuteSender),
            (chatMessage.CartelID is { Valid: true }, "ViewCartel", ViewCartel),
            (mayBan && chatMessage.MsgType != MetaChatType.CartelJoinRequest, "Ban", ChooseBan),
            (true, "CopyToClipboard", () => UlvarClipboard.SetClipboard(shownText)),
        ];
        return
        [
            .. all.Where(static option => option.Offered)
                .Select(static option => (Msg($"TX_CHAT_PopupMenu_{option.Key}"), option.Action)),
        ];
    }

    void OnClickMenu()
    {
        // An open keyboard is hidden before the menu comes up.
        if (Ulvar.OSKHelper.Instance.GetIsActive())
            Ulvar.OSKHelper.Instance.Hide();
        ShowMenu(MenuOptions());
    }

    void ShowMenu(List<(string, Action)> options)
    {
        // The popup wants a point in the space above the UI roots, hence uiSpace: false. It gets
        // the middle of the mark: X 100 and Width 40 give 120. The mark must be set in the prefab,
        // as nothing here tests it for null.
        var place = UIUtility.CalculateRenderRect2(uiElementMenu!, uiSpace: false);
        ModalDialog_PopupMenu.Show(
            new Vector2(place.X + place.Width / 2, place.Y + place.Height / 2),
            UITextBlock.EscapeTags(SenderName),
            options
        );
    }

    /// <summary>
    /// Does nothing without a window. The sender's name fills the template, and a space follows for
    /// the player's own words.
    /// </summary>
    void Reply() =>
        parentObject?.StartNewMessage(Msg("TX_CHAT_PopupMenu_Reply_MsgTemplate").Replace("<NAME>", SenderName) + " ");

    void MessageSender() =>
        ModalDialog_MessagePlayer.Show(text =>
            ChatHelpers.AskServer(
                done => ProfileManager.Instance.RequestPrivateChatDirectPM(Sender, ChatHelpers.TypedLine(text), done),
                ChatPMManager.Instance.RequestUpdate
            )
        );

    void InviteSender() =>
        ChatHelpers.AskServer(
            done => ProfileManager.Instance.RequestCartelInviteMember(Sender, "", done),
            static () =>
                ShowOneButtonPositive(
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_Title",
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_Prompt",
                    "TX_CHAT_PopupMenu_InviteToJoinCartel_ButtonText",
                    buttonAction: null
                )
        );

    /// <summary>
    /// The mute is added only after the player confirms.
    /// </summary>
    void MuteSender() => Confirm("Mute", () => ChatMuteManager.AddMute(Sender, chatMessage.FetchName()));

    void ViewCartel()
    {
        MenuOverlay_RightStrip.HideChatWindow();
        MenuMode_Cartel.ShowForCartel(chatMessage.CartelID);
    }

    void ChooseBan()
    {
        // Chat bans come first and profile bans are added only with their own permit, so a holder
        // of ChatBan alone sees three options and a holder of ProfileBan six. The sequence is lazy
        // and runs when ShowMenu gets its list.
        var options = banDays.Select(days => Ban("ChatBan", isFromChat: true, days));
        if (ProfileManager.CheckPermit(MetaUserPermitIndex.ProfileBan))
            options = options.Concat(banDays.Select(days => Ban("ProfBan", isFromChat: false, days)));
        ShowMenu([.. options]);

        (string, Action) Ban(string key, bool isFromChat, int days) =>
            (
                Msg($"TX_CHAT_PopupMenu_{key}{days}"),
                () =>
                    Confirm(
                        "BAN",
                        () =>
                            ChatHelpers.AskServer(
                                done =>
                                    ProfileManager.Instance.RequestBanProfile(Sender, isFromChat ? 1 : 0, days, done),
                                onDone: null
                            )
                    )
            );
    }

    void AnswerRequest(bool accept) =>
        ChatHelpers.AskServer(
            done => ProfileManager.Instance.RequestActionJoinCartelRequest(chatMessage.InternalID!, accept, done),
            () => parentObject?.RemoveMessage(chatMessage.InternalID)
        );

    /// <summary>
    /// The word is part of three text keys, so "BAN" asks for TX_CHAT_BAN_Title, TX_CHAT_BAN_Prompt
    /// and TX_CHAT_BAN_ButtonText. The cancel button has no action.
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
