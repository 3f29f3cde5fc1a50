/// <summary>What the game knows of one chat, and what the last reply has changed in it.</summary>
/// <param name="ignoreHistoric">Whether nothing in the first reply counts as new.</param>
public sealed class MetaChatCache(bool ignoreHistoric)
{
    public string chatHash = ""; // the server compares it with its own
    public List<MetaChatMessage> messages = [];
    public List<MetaChatMessage> newMessages = [];
    public List<MetaChatMessage> modMessages = [];
    public List<MetaChatMessage> delMessages = [];

    public static MetaChatMessage? FindChatMessage(List<MetaChatMessage> msgs, MetaID? uid) =>
        msgs.Find(message => message.InternalID == uid);

    /// <summary>Takes in a reply. Lines of players whom the player has muted count as gone.</summary>
    public void DeltaChatMessages(MetaChatMessageAll msgs)
    {
        (newMessages, modMessages, delMessages) = ([], [], []);
        if (msgs.Hash.Length > 0)
        {
            var present = msgs.Messages.FindAll(static message => !ChatMuteManager.IsMuted(message));
            foreach (var message in present)
            {
                var known = FindChatMessage(messages, message.InternalID);
                if (known == null && !ignoreHistoric)
                    newMessages.Add(message);
                else if (known != null && !MetaChatMessage.CheckFields(known, message))
                    modMessages.Add(message);
            }
            delMessages = messages.FindAll(known => FindChatMessage(present, known.InternalID) == null);
            (chatHash, messages) = (msgs.Hash, present);
        }
        ignoreHistoric = false;
    }
}
