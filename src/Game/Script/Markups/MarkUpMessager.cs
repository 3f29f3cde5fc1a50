/// <summary>What a marker does about the news that <see cref="MarkUpMessager"/> brings it.</summary>
public sealed class MessageReceiverBase : Component
{
    readonly Dictionary<string, Action> messageDictionary = [];

    public void RegisterReceiveMessageDelegate(string messageType, Action action) =>
        messageDictionary[messageType] = messageDictionary.GetValueOrDefault(messageType) + action;

    public void ReceiveMessage(string messageType) => messageDictionary.GetValueOrDefault(messageType)?.Invoke();
}

/// <summary>Brings news to the markers that have asked for it. In a scene without one, nobody hears any.</summary>
public sealed class MarkUpMessager : MonoSingleton<MarkUpMessager>
{
    readonly List<(string Type, MessageReceiverBase Receiver)> interests = [];

    /// <summary>False if it has asked before.</summary>
    public static bool RegisterMessageInterest(string messageType, MessageReceiverBase receiver) =>
        Instance?.interests.AddUnique((messageType, receiver)) ?? false;

    public static bool UnregisterMessageInterest(string messageType, MessageReceiverBase receiver) =>
        Instance?.interests.Remove((messageType, receiver)) ?? false;

    /// <summary>Answers how many have heard.</summary>
    public static int BroadcastMarkupMessage(string messageType)
    {
        var listeners =
            Instance?.interests.FindAll(interest => interest.Type == messageType && interest.Receiver.Alive()) ?? [];
        listeners.ForEach(interest => interest.Receiver.ReceiveMessage(messageType));
        return listeners.Count;
    }

    public static void ReleaseMessageReceivers() => Instance?.interests.Clear();
}
