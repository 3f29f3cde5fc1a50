// UNFINISHED: muted players are not left out, and changed or deleted messages are not listed.
/// <summary>What the game knows of one chat.</summary>
/// <param name="ignoreHistoric">The first reply brings nothing that counts as new.</param>
public sealed class MetaChatCache(bool ignoreHistoric)
{
    public string chatHash = "";
    public List<MetaChatMessage> messages = [];
    public List<MetaChatMessage> newMessages = [];

    public void DeltaChatMessages(MetaChatMessageAll msgs)
    {
        newMessages = ignoreHistoric
            ? []
            : msgs.Messages.FindAll(message => !messages.Exists(known => known.InternalID == message.InternalID));
        ignoreHistoric = false;
        if (msgs.Hash.Length > 0)
            (chatHash, messages) = (msgs.Hash, msgs.Messages);
    }
}
