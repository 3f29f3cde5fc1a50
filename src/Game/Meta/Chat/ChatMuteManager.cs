/// <summary>The players whom the player has muted. The server keeps the list, as one of his cards.</summary>
public static class ChatMuteManager
{
    const string MuteCard = "miscChatMute";

    static MetaCard? Card => ProfileManager.Instance.FindCard(MuteCard);

    /// <summary>The names of the muted players, each as it was when he was muted.</summary>
    public static Dictionary<MetaID, string> GetMutes()
    {
        var mutes = new Dictionary<MetaID, string>();
        foreach (var (id, name) in (Card?.GenericStringA ?? []).Zip(Card?.GenericStringA2 ?? []))
            mutes[id] = MetaUTF8String.Decode(name);
        return mutes;
    }

    public static bool IsMuted(MetaID? player) =>
        player is { Valid: true } && Card?.GenericStringA?.Contains(player.ID) == true;

    /// <summary>Only what players write themselves can be muted.</summary>
    public static bool IsMuted(MetaChatMessage message) =>
        message.MsgType is MetaChatType.NewGlobal or MetaChatType.NewCartel && IsMuted(message.ProfileID);

    public static void AddMute(MetaID id, string name)
    {
        if (!IsMuted(id))
            Send(done => ProfileManager.Instance.RequestChatAddMutes([id], [name], done), onComplete: null);
    }

    /// <summary>Players who aren't muted are ignored.</summary>
    public static void RemoveMutes(IEnumerable<MetaID> ids, Action? onComplete)
    {
        var muted = ids.Where(IsMuted).ToList();
        if (muted.Count == 0)
            onComplete?.Invoke();
        else
            Send(done => ProfileManager.Instance.RequestChatUpdateMutes(null, null, muted, done), onComplete);
    }

    /// <summary>Then fetches all chats again, since the muted players' lines come or go.</summary>
    static void Send(Func<Action<RequestHandle>, RequestHandle> request, Action? onComplete) =>
        ChatHelpers.AskServer(
            request,
            () =>
            {
                var profile = ProfileManager.Instance;
                profile.cartelChat.chatHash = profile.globalChat.chatHash = "";
                profile.privateChat.ResetCacheHashes();
                ChatPoll.HurryAll();
                onComplete?.Invoke();
            }
        );
}
