// What a brain tells its actions, in the order of a character's life.
public abstract partial class AIAction
{
    /// <summary>A behaviour string has named it, and has set its fields.</summary>
    public virtual void InitialiseAction() { }

    /// <summary>Follows <see cref="InitialiseAction"/>: the place for <see cref="AddAccessorAction"/>.</summary>
    public virtual void SetupAccessorActions() { }

    /// <summary>The whole behaviour string has been applied, so the other actions are there.</summary>
    public virtual void LateInit() { }

    /// <summary>The brain has started, and its character is armed.</summary>
    public virtual void PostWeaponAdd() { }

    /// <summary>The character stands in its place. One that comes in a wave hears this twice.</summary>
    public virtual void PostCharacterSetup() { }

    /// <summary>The character has been shown by a wave.</summary>
    public virtual void OnSpawned() { }

    public virtual int EvaluateWeight() => ActionWeights.INACTIVE;

    /// <summary>It has won its group. A background action hears this in every frame.</summary>
    public virtual void ActivateAction() { }

    public virtual void DeactivateAction() { }

    /// <summary>In every frame in which no heavier band shuts it out.</summary>
    public virtual void BrainUpdate() { }

    /// <summary>In those frames, while it weighs more than nothing.</summary>
    public virtual void BrainAwakeUpdate() { }

    /// <summary>In those frames, while it is the heaviest of its group.</summary>
    public virtual void BrainActiveUpdate() { }

    public virtual void BrainLateUpdate() { }

    public virtual void BrainAwakeLateUpdate() { }

    public virtual void BrainActiveLateUpdate() { }

    /// <summary>The path brain has come to where it was sent.</summary>
    public virtual void HandleLocationReached() { }

    /// <summary>The brain still has its old status. Nobody looks at the answer.</summary>
    public virtual bool ChangeOfBrainStatus(AIBrainStatus.Status newStatus) => false;

    public virtual void ReceiveBeaconMessage(string messageID) { }

    public virtual void UserEvent(string id, object? data) { }

    public virtual void OnAnimEvent_AIBrainHandler(int i) { }

    public virtual void OnAnimEvent_AIBrainHandler(string s) { }

    public virtual void OnAnimEvent_MessageRelay(string s) { }

    /// <summary>One action that refuses a hit refuses it for the whole brain.</summary>
    public virtual bool CanActionProcessHit(HitInfo hitInfo) => true;

    /// <summary>True keeps the hit from the actions that come after this one.</summary>
    public virtual bool ActionProcessHit(HitInfo hitInfo) => false;

    /// <summary>The brain gives up all its actions.</summary>
    public virtual void OnRemove() => ownerBrain = null;

    /// <summary>The character goes back to its pool.</summary>
    public virtual void OnPoolObjectDestroy() => ownerBrain = null;
}
