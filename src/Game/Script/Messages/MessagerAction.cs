/// <summary>A command for scripts. Returns a result for people to read, or an empty text.</summary>
/// <param name="source">The marker whose script runs the command.</param>
public delegate string ScriptCommand(string parameters, SceneObject source);

/// <summary>A family of script commands, on the marker that they affect. Its words go to the marker's script.</summary>
public abstract class MessagerAction : ScriptComponent
{
    protected const string Failed = "FAILED!";

    [NotAuthored]
    public Messager? ownerMessager;

    readonly Dictionary<string, ScriptCommand> actionDictionary = [];

    public MarkUp? markup => Get<MarkUp>();

    /// <summary>Called when a script has named one of the family's commands.</summary>
    public virtual void InitAction(Messager owner) => ownerMessager = owner;

    /// <summary>Null if the family has no such command. Case matters.</summary>
    public ScriptCommand? CommandNamed(string commandName)
    {
        if (actionDictionary.Count == 0)
            InitActionDictionary();
        return actionDictionary.GetValueOrDefault(commandName);
    }

    /// <summary>Runs a command without a script.</summary>
    public void DoAction(string actionID, string param, SceneObject source) =>
        CommandNamed(actionID)?.Invoke(param, source);

    public void MessageSend(string msg) => ownerMessager?.MessageSend(msg);

    /// <summary>Meets the marker's condition, and sends a word.</summary>
    public void SetEvaluateTrue(string msg) => ownerMessager?.SetConditionMet(msg);

    public void MessagerLevelInit() => MessageSend(Messager_Constants.msgGEN_LevelInit);

    protected virtual void InitActionDictionary()
    {
        AddAction(ScriptCall.DefaultCommand, Command_Default);
        AddAction(Messager_Constants.msgGEN_Init, Command_Init);
        AddAction(Messager_Constants.msgGEN_InitRepeat, Command_Init);
        AddAction("AWAKE", Command_Awake);
        AddAction("SLEEP", Command_Sleep);
        AddAction("INITSLEEP", Command_Sleep);
    }

    protected void AddAction(string actionKey, ScriptCommand action) => actionDictionary[actionKey] = action;

    protected void AddAction(string actionKey, Func<string, string> action) =>
        AddAction(actionKey, (parameters, _) => action(parameters));

    protected void AddAction(string actionKey, Action<string, SceneObject> action) =>
        actionDictionary[actionKey] = (parameters, source) =>
        {
            action(parameters, source);
            return "";
        };

    protected void AddAction(string actionKey, Action<string> action) =>
        AddAction(actionKey, (string parameters, SceneObject _) => action(parameters));

    protected void AddAction(string actionKey, Action action) => AddAction(actionKey, (string _) => action());

    /// <summary>The command for the family's type word alone.</summary>
    protected virtual void Command_Default(string parameters, SceneObject source) { }

    protected virtual void Command_Init(string parameters) { }

    protected virtual void Command_Awake(string parameters, SceneObject source) => SceneObject.Active = true;

    void Command_Sleep() => SceneObject.Active = false;
}
