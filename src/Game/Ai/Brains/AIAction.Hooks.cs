// The calls that a brain makes to its actions, in the order of a character's life.
public abstract partial class AIAction
{
    /// <summary>Called when a behaviour string has named the action and set its fields.</summary>
    public virtual void InitialiseAction() { }

    /// <summary>Called after <see cref="InitialiseAction"/>; the place for <see cref="AddAccessorAction"/>.</summary>
    public virtual void SetupAccessorActions() { }

    /// <summary>Called when the whole behaviour string has been applied, so that the other actions exist.</summary>
    public virtual void LateInit() { }

    /// <summary>Called when the brain has started and its character is armed.</summary>
    public virtual void PostWeaponAdd() { }

    /// <summary>Called when the character is in its place; twice for a character that comes in a wave.</summary>
    public virtual void PostCharacterSetup() { }

    /// <summary>Called when a wave has shown the character.</summary>
    public virtual void OnSpawned() { }

    public virtual int EvaluateWeight() => ActionWeights.INACTIVE;

    /// <summary>Called when the action wins its group. Background actions get this call in every frame.</summary>
    public virtual void ActivateAction() { }

    public virtual void DeactivateAction() { }

    /// <summary>Runs each frame unless a much heavier action shuts this one out.</summary>
    public virtual void BrainUpdate() { }

    /// <summary>Runs in the same frames as <see cref="BrainUpdate"/>, if the action's weight is above 0.</summary>
    public virtual void BrainAwakeUpdate() { }

    /// <summary>Runs in the same frames as <see cref="BrainUpdate"/>, if the action leads its group.</summary>
    public virtual void BrainActiveUpdate() { }

    public virtual void BrainLateUpdate() { }

    public virtual void BrainAwakeLateUpdate() { }

    public virtual void BrainActiveLateUpdate() { }

    /// <summary>Called when the path brain has arrived where it was sent.</summary>
    public virtual void HandleLocationReached() { }

    /// <summary>Called while the brain still has its old status. The result isn't used.</summary>
    public virtual bool ChangeOfBrainStatus(AIBrainStatus.Status newStatus) => false;

    public virtual void ReceiveBeaconMessage(string messageID) { }

    public virtual void UserEvent(string id, object? data) { }

    public virtual void OnAnimEvent_AIBrainHandler(int i) { }

    public virtual void OnAnimEvent_AIBrainHandler(string s) { }

    public virtual void OnAnimEvent_MessageRelay(string s) { }

    /// <summary>If one action refuses a hit, the whole brain does.</summary>
    public virtual bool CanActionProcessHit(HitInfo hitInfo) => true;

    /// <summary>True if the actions after this one mustn't get the hit.</summary>
    public virtual bool ActionProcessHit(HitInfo hitInfo) => false;

    /// <summary>Called when the brain drops all its actions.</summary>
    public virtual void OnRemove() => ownerBrain = null;

    /// <summary>Called when the character returns to its pool.</summary>
    public virtual void OnPoolObjectDestroy() => ownerBrain = null;
}
