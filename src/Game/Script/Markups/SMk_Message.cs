/// <summary>A piece of script: what one marker does at another when it gets a certain word.</summary>
public sealed class SMk_Message : SMk_Base
{
    /// <summary>A label for the author only. The message string decides what happens.</summary>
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
    public int group; // an index in the scenario's groupNames

    public SMk_Message() { }

    /// <summary>Creates a message that takes effect at once.</summary>
    public SMk_Message(MarkUp from, MarkUp to, string messageString)
    {
        (fromMarkupName, toMarkupName, messageParams) = (from.Name, to.Name, messageString);
        AddMessager(from, to);
    }

    /// <summary>Whether the game has added this message, so that the scenario's file doesn't contain it.</summary>
    public bool autoAddedMessage { get; init; }

    /// <summary>The script that contains this message.</summary>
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

    /// <summary>For developers: draws a line between the two markers.</summary>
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
