/// <summary>The mood of the brain on its object. The brain's actions are told when it changes.</summary>
public sealed class AIBrainStatus : Component
{
    public enum Status
    {
        PlayerControlled = -1,
        Unset = 0,
        Passive = 1,
        Alert = 2,
        Aggressive = 3,
        Asleep = 4,
        Dead = 1000,
        ImpendingDeath = 1001,
    }

    /// <summary>Setting this tells nobody.</summary>
    public Status CurrentState { get; set; } = Status.Passive;

    /// <summary>Whether the character hasn't noticed anything.</summary>
    public bool IsAtEase => CurrentState is Status.Passive or Status.Asleep;

    AIBrain? BrainInLevel => Get<AIBrain>() is { SceneObject.ActiveInHierarchy: true } brain ? brain : null;

    /// <param name="_newState">The name of a status. Case doesn't matter.</param>
    public void NotifyStatusChange(string _newState)
    {
        if (StatusNamed(_newState) is { } status)
            NotifyStatusChange(status, wakeFromAsleep: false);
        else
            Log.Warning($"[AI] \"{_newState}\" is no status; {Name} keeps the one it has", this);
    }

    /// <summary>Null if there is no status with that name. Case doesn't matter.</summary>
    public static Status? StatusNamed(string name) =>
        Enum.TryParse<Status>(name, ignoreCase: true, out var status) && Enum.IsDefined(status) ? status : null;

    public void NotifyStatusChange(Status _newState, bool wakeFromAsleep)
    {
        var sleepsOn = CurrentState == Status.Asleep && !wakeFromAsleep;
        if (BrainInLevel is not { } brain || _newState == CurrentState || sleepsOn)
            return;
        if (_newState is Status.Passive or Status.Alert)
            brain.ownerAnim?.SetFloat(AnimationConstants.animVAR_Alerted, _newState == Status.Alert ? 1 : 0);
        foreach (var action in brain.Actions)
            action.ChangeOfBrainStatus(_newState);
        CurrentState = _newState;
    }

    public void ReceiveBeaconMessage(string messageID)
    {
        if (BrainInLevel is not { } brain)
            return;
        foreach (var action in brain.Actions)
            action.ReceiveBeaconMessage(messageID);
    }
}
