/// <summary>A record of what scripts have done recently and the results, for finding out why a script fails.</summary>
public sealed class DebugMessagerManager : MonoSingletonAuto<DebugMessagerManager>
{
    public const string MARKERTOKEN = ">*>*>*>*>*>*>*>*";

    const int MostKept = 500;

    /// <summary>The oldest entries are dropped when there are too many.</summary>
    public readonly List<MessageInstance> messageInstances = [];

    int forgotten;

    /// <summary>The next entry's number. Numbers don't change when older entries are dropped.</summary>
    public int NextIndex => forgotten + messageInstances.Count;

    /// <summary>The number of the entry for the running command.</summary>
    public int CommandIndex { get; set; }

    public void RegisterMessage(string uniqueID) => RegisterMessage(uniqueID, "", Colour.White);

    public void RegisterMessage(string uniqueID, string message, Colour debugColor) =>
        Register(new(uniqueID) { message = message, debugColor = debugColor });

    public void RegisterMessage(
        string _messageUniqueID,
        string _from,
        string _to,
        string _handler,
        string _action,
        string _parameters,
        string _results,
        int _time,
        Colour _debugColor
    ) =>
        Register(
            new(_messageUniqueID)
            {
                from = _from,
                to = _to,
                handler = _handler,
                action = _action,
                parameters = _parameters,
                results = _results,
                time = _time,
                debugColor = _debugColor,
            }
        );

    /// <summary>For results that only come later, because a command waits or needs another frame.</summary>
    public void SetDelayedMessageResult(int index, string strResult)
    {
        if (messageInstances.ElementAtOrDefault(index - forgotten) is { } entry)
            entry.results = strResult;
    }

    public void ClearMessageList()
    {
        forgotten = NextIndex;
        messageInstances.Clear();
    }

    /// <summary>Adds a line that separates the next entries from the earlier ones.</summary>
    public void AddMessageMarker(string markupMessage) =>
        RegisterMessage(MARKERTOKEN, MARKERTOKEN + markupMessage, Colour.White);

    void Register(MessageInstance entry)
    {
        if (messageInstances.Count == MostKept)
        {
            messageInstances.RemoveAt(0);
            forgotten++;
        }
        messageInstances.Add(entry);
    }

    /// <param name="uniqueID">The word that triggered the command.</param>
    public sealed class MessageInstance(string uniqueID)
    {
        public readonly string messageUniqueID = uniqueID;
        public string message = "";
        public string from = ""; // the marker with the script
        public string to = ""; // the marker that the command acts on
        public string handler = "";
        public string action = "";
        public string parameters = "";
        public string results = "";
        public int time = Time.FrameCount;
        public Colour debugColor = Colour.White;

        public override string ToString() =>
            message != ""
                ? message
                : $"frame {time}: {messageUniqueID} at {from} -> {handler} {action} \"{parameters}\" at {to}: {results}";
    }
}
