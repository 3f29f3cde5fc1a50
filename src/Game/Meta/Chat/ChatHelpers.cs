/// <summary>What all chats have in common, and their pages in the side window.</summary>
public static partial class ChatHelpers
{
    static MetaConsts Consts => MetaConstsManager.metaConsts;

    /// <summary>Whether the player may see a line at all.</summary>
    public static bool GetIsValidMessage(MetaChatMessage message) =>
        message.MsgType switch
        {
            MetaChatType.AdminChat or MetaChatType.NewGlobal => true,
            MetaChatType.CartelJoinRequest => CartelHelpers.GetIsPlayerCartelValid()
                && ProfileManager.Instance.CartelMember is { Rank: <= MetaCartelRank.Elder },
            MetaChatType.NewCartel => CartelHelpers.GetIsPlayerCartelValid()
                && (message.Recip is not [_, ..] || message.Recip.Contains(ProfileManager.Instance.GetAnalID())),
            _ => false,
        };

    public static bool IsOwn(MetaChatMessage message) =>
        message.FetchProfileID() == ProfileManager.Instance.GetAnalID();

    /// <summary>Players have no name before their first missions.</summary>
    public static string NameOrNone(string name) => name == "" ? TextManager.Msg("TX_CHAT_Nameless") : name;

    /// <summary>What the player has typed, as all chats send it: a text key, and the value for that text.</summary>
    public static string[] LineOf(string text) => ["TX_CHATMESSAGE_Player", text];

    /// <summary>Waits for a request. If the server declines it, the player is told why.</summary>
    public static void AskServer(
        Func<Action<RequestHandle>, RequestHandle> request,
        Action? onDone,
        Action? onFailed = null
    ) =>
        UIHelper.AskServer(
            request,
            reply =>
            {
                if (CartelHelpers.JoinClanGracefulFailed(reply))
                    onFailed?.Invoke();
                else
                    onDone?.Invoke();
            },
            onFailed
        );

    /// <summary>Whether the player is banned from writing; if so, tells him for how long.</summary>
    public static bool TellIfBanned()
    {
        if (ProfileManager.Instance.GetProfile().ChatBanUntil is not { } end || !end.IsInTheFuture())
            return false;
        var left = end.AbsSpanFromServer;
        var isForGood = left.TotalDays >= Consts.chatLifetimeBanMinDays;
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            "TX_CHAT_BanMessage_Title",
            TextManager
                .Msg(isForGood ? "TX_CHAT_BanMessage_Prompt_Permanent" : "TX_CHAT_BanMessage_Prompt")
                .Replace("<REMAINING>", MenuMode_Helpers.FormatTime(left)),
            "TX_CHAT_BanMessage_ButtonText",
            buttonAction: null
        );
        return true;
    }

    /// <summary>Sends what the player has typed in a window. If that fails, he gets it back.</summary>
    static void Post(
        XUIChatMessageWindow window,
        string text,
        Func<string[], Action<RequestHandle>, RequestHandle> request,
        Action onDone
    ) =>
        AskServer(
            done => request(LineOf(text), done),
            () =>
            {
                window.ScrollToNext();
                onDone();
            },
            () => window.Restore(text)
        );
}
