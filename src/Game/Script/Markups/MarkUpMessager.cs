/// <summary>A marker's reactions to messages from <see cref="MarkUpMessager"/>.</summary>
public sealed class MessageReceiverBase : Component
{
    readonly Dictionary<string, Action> messageDictionary = [];

    public void RegisterReceiveMessageDelegate(string messageType, Action action) =>
        messageDictionary[messageType] = messageDictionary.GetValueOrDefault(messageType) + action;

    public void ReceiveMessage(string messageType) => messageDictionary.GetValueOrDefault(messageType)?.Invoke();
}

/// <summary>Delivers messages to markers that have registered for them. Without one, there are no messages.</summary>
public sealed class MarkUpMessager : MonoSingleton<MarkUpMessager>
{
    readonly List<(string Type, MessageReceiverBase Receiver)> interests = [];

    /// <summary>False if the receiver is already registered for this message.</summary>
    public static bool RegisterMessageInterest(string messageType, MessageReceiverBase receiver) =>
        Instance?.interests.AddUnique((messageType, receiver)) ?? false;

    public static bool UnregisterMessageInterest(string messageType, MessageReceiverBase receiver) =>
        Instance?.interests.Remove((messageType, receiver)) ?? false;

    /// <summary>Returns the number of receivers.</summary>
    public static int BroadcastMarkupMessage(string messageType)
    {
        var listeners =
            Instance?.interests.FindAll(interest => interest.Type == messageType && interest.Receiver.Alive()) ?? [];
        listeners.ForEach(interest => interest.Receiver.ReceiveMessage(messageType));
        return listeners.Count;
    }

    public static void ReleaseMessageReceivers() => Instance?.interests.Clear();
}
