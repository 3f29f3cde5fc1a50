/// <summary>The player's posts, by group and in the order in which they came.</summary>
public sealed class InboxStore
{
    readonly List<MetaMessage>[] inboxes =
    [
        [],
        [],
        [],
    ];

    public List<MetaMessage> GetMessages(MetaMessage.InBoxGroup group) => inboxes.ElementAtOrDefault((int)group) ?? [];

    /// <summary>Replaces a post with the same identifier.</summary>
    public void AddMessage(MetaMessage msg)
    {
        var inbox = inboxes.ElementAtOrDefault((int)msg.InboxGroup) ?? inboxes[0];
        var index = inbox.FindIndex(known => known.InternalID == msg.InternalID);
        if (index >= 0)
            inbox[index] = msg;
        else
            inbox.Add(msg);
    }

    public MetaMessage? FindMessage(MetaID uid) =>
        inboxes.SelectMany(static inbox => inbox).FirstOrDefault(message => message.InternalID == uid);

    public void RemoveMessage(MetaID uid) =>
        Array.ForEach(inboxes, inbox => inbox.RemoveAll(message => message.InternalID == uid));
}
