/// <summary>What a script can have done. The answer says what came of it, to people; empty if there is nothing to say.</summary>
/// <param name="source">The marker whose script asks for it.</param>
public delegate string ScriptCommand(string parameters, SceneObject source);

/// <summary>One family of script commands, on the marker that they act on. What it has to say goes to that marker's script.</summary>
public abstract class MessagerAction : ScriptComponent
{
    protected const string Failed = "FAILED!";

    [NotAuthored]
    public Messager? ownerMessager;

    readonly Dictionary<string, ScriptCommand> actionDictionary = [];

    public MarkUp? markup => Get<MarkUp>();

    /// <summary>A script has named one of its commands.</summary>
    public virtual void InitAction(Messager owner) => ownerMessager = owner;

    /// <summary>None for a word that is no command of this family. Case counts.</summary>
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

    /// <summary>Meets the marker's condition, and says so with a word.</summary>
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

    /// <summary>What the family's type word does by itself.</summary>
    protected virtual void Command_Default(string parameters, SceneObject source) { }

    protected virtual void Command_Init(string parameters) { }

    protected virtual void Command_Awake(string parameters, SceneObject source) => SceneObject.Active = true;

    void Command_Sleep() => SceneObject.Active = false;
}
