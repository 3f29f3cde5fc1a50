/// <summary>A piece of script: what one marker has done at another when it hears certain words.</summary>
public sealed class SMk_Message : SMk_Base
{
    /// <summary>What its author files it under. The message string alone says what it does.</summary>
    public enum MessageType
    {
        Notify = 0,
        Awake = 1,
        Sleep = 2,
        Reset = 3,
        Message = 4,
    }

    public string fromMarkupName = "";
    public string toMarkupName = "";
    public string messageParams = ""; // the message string
    public MessageType messageType;
    public int group; // of the scenario's groupNames

    public SMk_Message() { }

    /// <summary>One that is in force at once.</summary>
    public SMk_Message(MarkUp from, MarkUp to, string messageString)
    {
        (fromMarkupName, toMarkupName, messageParams) = (from.Name, to.Name, messageString);
        AddMessager(from, to);
    }

    /// <summary>The game has put it there, and the scenario's file doesn't have it.</summary>
    public bool autoAddedMessage { get; init; }

    /// <summary>The script that it has become part of.</summary>
    public Messager? messager { get; private set; }

    public override void PrepFromLoad()
    {
        var markers = MarkUpManager.Instance;
        if (markers?.FindMarkupByName(fromMarkupName) is { } from && markers.FindMarkupByName(toMarkupName) is { } to)
            AddMessager(from, to);
        else
            Log.Warning(
                $"[SCRIPT] \"{messageParams}\" is left out: there is no marker \"{fromMarkupName}\", or none \"{toMarkupName}\""
            );
    }

    /// <summary>Shows developers from where to where it goes.</summary>
    public void DrawLink()
    {
        if (
            MarkUpManager.Instance?.FindMarkupByName(fromMarkupName) is { } from
            && MarkUpManager.Instance.FindMarkupByName(toMarkupName) is { } to
        )
            DebugLines.Add(from.Transform.Position, to.Transform.Position, dbgColor);
    }

    void AddMessager(MarkUp from, MarkUp to)
    {
        messager = from.SceneObject.GetOrAdd<Messager>();
        messager.SetTriggerMessage(messageParams, to.SceneObject);
    }
}
