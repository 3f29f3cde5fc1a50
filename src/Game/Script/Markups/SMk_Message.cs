/// <summary>A piece of script: what one marker has done at another when it hears certain words.</summary>
public sealed class SMk_Message : SMk_Base
{
    public string fromMarkupName = "";
    public string toMarkupName = "";
    public string messageParams = ""; // the message string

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

    void AddMessager(MarkUp from, MarkUp to)
    {
        messager = from.SceneObject.GetOrAdd<Messager>();
        messager.SetTriggerMessage(messageParams, to.SceneObject);
    }
}
