using System.Globalization;

// The actions that a brain has.
public abstract partial class AIBrainBase
{
    const string NoMultiAction = "NONE";

    /// <summary>In the order in which behaviour strings named them, with one action of each class.</summary>
    public readonly List<AIAction> actionListValues = [];

    int multiActionIndex = -1;
    int previousmultiActionIndex = -1;

    /// <summary>The last behaviour string applied.</summary>
    public string actionString { get; private set; } = "";

    public string activeMultiAction { get; private set; } = NoMultiAction;

    /// <summary>The actions, for a loop that may add or remove some of them.</summary>
    public ActionWalk Actions => new(actionListValues);

    /// <summary>False if there already is an action of that class.</summary>
    public bool RegisterAIAction(AIAction newAction)
    {
        if (GetExistingAction(newAction.GetType()) != null)
            return false;
        actionListValues.Add(newAction);
        return true;
    }

    public AIAction? GetExistingAction(Type? actionType)
    {
        foreach (var action in actionListValues)
        {
            if (action.GetType() == actionType)
                return action;
        }
        return null;
    }

    /// <param name="name">A token from behaviour strings.</param>
    public AIAction? GetActionByName(string name) => GetExistingAction(ActionTokens.ClassOf(name));

    /// <summary>The action of exactly this class.</summary>
    public T? FindAIAction<T>()
        where T : AIAction => (T?)GetExistingAction(typeof(T));

    /// <summary>The first action of this class or a derived one.</summary>
    public T? FindAIActionTypeAndBase<T>()
        where T : AIAction
    {
        foreach (var action in actionListValues)
        {
            if (action is T wanted)
                return wanted;
        }
        return null;
    }

    /// <summary>Searches this brain, then the active ones below it.</summary>
    public T? FindAIActionInChildren<T>()
        where T : AIAction =>
        SceneObject.GetAllBelow<AIBrain>().Select(brain => brain.FindAIAction<T>()).FirstOrDefault(a => a != null);

    public T? FindAIActionInParents<T>()
        where T : AIAction
    {
        for (var parent = Transform.Parent; parent != null; parent = parent.Parent)
        {
            if (parent.Get<AIBrain>()?.FindAIAction<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>For tools: the value of an action's field as text; empty if there is no such field.</summary>
    public static string GetReflectedVariableValue(AIAction action, string name) =>
        Convert.ToString(action.GetType().GetField(name)?.GetValue(action), CultureInfo.InvariantCulture) ?? "";

    /// <summary>For tools: sets a field as a behaviour string would. Unreadable values are ignored.</summary>
    public static void SetReflectedVariable(AIAction action, string name, string value)
    {
        if (
            action.GetType().GetField(name) is { } field
            && AIBrainManager.ParseAIActionParameterValue(field.FieldType, value) is { } parsed
        )
            field.SetValue(action, parsed);
    }

    /// <summary>Drops an action at the next update.</summary>
    public void RemoveAction(Type actionType) => GetExistingAction(actionType)?.removeMeFromBrain = true;

    /// <summary>Applies one of several behaviour strings, picked at random.</summary>
    public void SetAIActions(List<string>? aiActionChoices)
    {
        if (aiActionChoices is { Count: > 0 })
            InitialiseActions(aiActionChoices.GetRandom());
    }

    /// <summary>Replaces all actions with those of a behaviour string.</summary>
    public void SetAIActions(string newActionString)
    {
        ClearOutActions();
        InitialiseActions(newActionString);
    }

    /// <summary>Adds the actions of a behaviour string. Existing ones are set up again.</summary>
    public void InitialiseActions(string newActionString)
    {
        foreach (var term in AIBrainManager.Instance.GetCachedActionParameters(newActionString, addToCache: true)!)
        {
            if (GetExistingAction(term.actionType) is not { } action)
                RegisterAIAction(action = (AIAction)Activator.CreateInstance(term.actionType)!);
            action.SetActionOwnerBrain(this);
            term.SetInstanceParameters(action);
            action.InitialiseAction();
            action.SetupAccessorActions();
        }
        activeActions.Clear();
        backgroundActions.Clear();
        actionString = newActionString;
        HandleLateInitialisation();
    }

    /// <summary>Only changes fields of existing actions. False if one of the actions is missing.</summary>
    public bool SetExistingActionsInstanceParameters(List<AIBrainManager.AIActionParameterCache> terms)
    {
        var foundAll = true;
        foreach (var term in terms)
        {
            if (GetExistingAction(term.actionType) is { } action)
                term.SetInstanceParameters(action);
            else
                foundAll = false;
        }
        return foundAll;
    }

    public void ClearOutActions()
    {
        foreach (var action in Actions)
            action.OnRemove();
        actionListValues.Clear();
        activeActions.Clear();
        backgroundActions.Clear();
    }

    public void ResetAIString() => (actionString, activeMultiAction) = ("", NoMultiAction);

    /// <summary>Switches to one of the <see cref="multiActions"/>, either now or at the next update.</summary>
    public void SetMultiActionIndex(int newIndex, bool forceChange)
    {
        multiActionIndex = newIndex < multiActions.Count ? newIndex : 0;
        if (forceChange)
            HandleMultiActionChange();
    }

    public void HandleLateInitialisation()
    {
        foreach (var action in Actions)
            action.LateInit();
        InitialiseAnimatorMovement();
    }

    public void PostWeaponAdd()
    {
        foreach (var action in Actions)
            action.PostWeaponAdd();
    }

    public void PostCharacterSetup()
    {
        foreach (var action in Actions)
            action.PostCharacterSetup();
    }

    public void UserEvent(string id, object? data)
    {
        foreach (var action in Actions)
            action.UserEvent(id, data);
    }

    void HandleMultiActionChange()
    {
        previousmultiActionIndex = multiActionIndex;
        if (multiActions.ElementAtOrDefault(multiActionIndex) is not { } chosen)
            return;
        SetAIActions(chosen.actionString);
        activeMultiAction = chosen.multiActionName;
    }

    /// <summary>Iterates over the actions that were there at the start, and copes with removals.</summary>
    public struct ActionWalk(List<AIAction> actions)
    {
        readonly int count = actions.Count;
        int index = -1;

        public readonly AIAction Current => actions[index];

        public readonly ActionWalk GetEnumerator() => this;

        public bool MoveNext() => ++index < count && index < actions.Count;
    }
}
