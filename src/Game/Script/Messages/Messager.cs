/// <summary>A command that waits for a word.</summary>
/// <param name="family">The object with the command; null for a command added by code.</param>
/// <param name="command">The command's name in scripts.</param>
public sealed class AMessage(
    string word,
    ScriptCommand handler,
    string parameter,
    float delay,
    MessagerAction? family = null,
    string command = ""
)
{
    public readonly string msgID = word;
    public readonly MessagerAction? messagerAction = family;
    public readonly string commandName = command;
    public readonly ScriptCommand handlerCommandFunc = handler;
    public readonly string parameter = parameter;
    public readonly float delayValue = delay; // seconds; no delay if 0 or less
    public float delayTimer = delay;
    public int msgIndex = -1; // the number of the note about it, while it waits
}

/// <summary>One marker's script: gets words, and runs the commands that wait for them, now or after a delay.</summary>
public sealed partial class Messager : ScriptComponent
{
    // Scripts come from outside, and could trigger each other endlessly.
    const int DeepestChain = 32;
    const int MostCommandsAWord = 10_000;
    const int MostDelayed = 1000;

    static int depth,
        commandsRun;

    public readonly List<AMessage> actionMessages = [];
    public readonly List<AMessage> delayedMessages = [];

    bool overflowed; // reported only once, as this can happen a thousand times a frame

    /// <summary>Set when a timer or counter runs out, or by "GO". Waypoints hold their walkers until then.</summary>
    public bool MessagerConditionMet { get; set; }

    /// <summary>Sends a word to a marker's script, if both exist.</summary>
    public static void Tell(MarkUp? marker, string msg)
    {
        if (marker.Alive())
            marker.Get<Messager>()?.MessageSend(msg);
    }

    public void StartUpMessagerActions() => MessageSend(Messager_Constants.msgGEN_StartUp);

    public void SetConditionMet(string msg)
    {
        MessagerConditionMet = true;
        MessageSend(msg);
    }

    /// <summary>Runs all commands that wait for a word, in the order as written. Case doesn't matter.</summary>
    public void MessageSend(string msg)
    {
        if (depth++ == 0)
            commandsRun = 0;
        for (var i = 0; i < actionMessages.Count; i++)
        {
            var message = actionMessages[i];
            if (!message.msgID.Equals(msg, StringComparison.OrdinalIgnoreCase))
                continue;
            if (RunsInCircles(msg))
                break;
            if (message.delayValue > 0)
                Delay(message);
            else
                Note(message, Run(message));
        }
        depth--;
    }

    protected override void OnFrame()
    {
        for (var i = delayedMessages.Count - 1; i >= 0; i = Math.Min(i, delayedMessages.Count) - 1)
        {
            var message = delayedMessages[i];
            if ((message.delayTimer -= Time.Delta) > 0)
                continue;
            delayedMessages.RemoveAt(i);
            message.delayTimer = message.delayValue;
            DebugMessagerManager.Instance.SetDelayedMessageResult(message.msgIndex, Run(message, message.msgIndex));
        }
    }

    // Once true, this stays true until the first word in the chain has been dealt with.
    bool RunsInCircles(string msg)
    {
        if (commandsRun > MostCommandsAWord)
            return true;
        if (++commandsRun <= MostCommandsAWord && depth <= DeepestChain)
            return false;
        commandsRun = MostCommandsAWord + 1;
        Log.Error(
            $"[SCRIPT] \"{msg}\" at {Name} keeps the script running in circles; the rest of the chain is dropped",
            this
        );
        return true;
    }

    void Delay(AMessage message)
    {
        message.delayTimer = message.delayValue;
        if (delayedMessages.Count < MostDelayed)
        {
            message.msgIndex = DebugMessagerManager.Instance.NextIndex;
            Note(message, $"waits for {message.delayValue} s");
            delayedMessages.Add(message);
        }
        else if (!overflowed)
        {
            overflowed = true;
            Log.Error(
                $"[SCRIPT] Too many commands wait at {Name}; more, as for \"{message.msgID}\", are dropped",
                this
            );
        }
    }

    void Note(AMessage message, string result) =>
        DebugMessagerManager.Instance.RegisterMessage(
            message.msgID,
            Name,
            message.messagerAction.Alive() ? message.messagerAction.Name : "",
            message.messagerAction?.GetType().Name ?? "",
            message.commandName,
            message.parameter,
            result,
            Time.FrameCount,
            Colour.White
        );

    /// <param name="noted">The number of the command's note, if it already has one.</param>
    string Run(AMessage message, int? noted = null)
    {
        var notes = DebugMessagerManager.Instance;
        (var outer, notes.CommandIndex) = (notes.CommandIndex, noted ?? notes.NextIndex);
        try
        {
            return message.handlerCommandFunc(message.parameter, SceneObject);
        }
        catch (Exception error)
        {
            Log.Error(
                $"[SCRIPT] A command at {Name} failed with \"{message.parameter}\", and the script goes on: {error}",
                this
            );
            return error.GetBaseException().Message;
        }
        finally
        {
            notes.CommandIndex = outer;
        }
    }
}
