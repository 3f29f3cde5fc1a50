/// <summary>What scripts have done of late, and what came of it: for whoever asks why one doesn't do what it should.</summary>
public sealed class DebugMessagerManager : MonoSingletonAuto<DebugMessagerManager>
{
    public const string MARKERTOKEN = ">*>*>*>*>*>*>*>*";

    const int MostKept = 500;

    /// <summary>The oldest go when there are too many.</summary>
    public readonly List<MessageInstance> messageInstances = [];

    int forgotten;

    /// <summary>What the next entry will go by. Numbers stay the same when older entries go.</summary>
    public int NextIndex => forgotten + messageInstances.Count;

    /// <summary>What the entry of the command that runs now goes by.</summary>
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

    /// <summary>For what shows only later: a command that waits, or needs another frame.</summary>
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

    /// <summary>Parts what follows from what was before.</summary>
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

    /// <param name="uniqueID">The word that set it off.</param>
    public sealed class MessageInstance(string uniqueID)
    {
        public readonly string messageUniqueID = uniqueID;
        public string message = "";
        public string from = ""; // the marker whose script it is
        public string to = ""; // the marker that it acts on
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
