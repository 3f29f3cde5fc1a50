/// <summary>A behaviour string that a brain can switch to.</summary>
public sealed class AIMultiAction(string name, string actions)
{
    public string multiActionName = name;
    public string actionString = actions;

    public AIMultiAction()
        : this("", "") { }
}

/// <summary>Controls a character, vehicle or prop: holds its actions, and lets the heaviest ones act.</summary>
public abstract partial class AIBrainBase : ScriptComponent, IPoolRecycleable, IPauseable
{
    public const string brainFilterDefault = "default";

    public List<AIMultiAction> multiActions = [];
    public bool brainActive = true; // if false, only the late hooks run
    public float stairSpeedMult = 1; // share of the speed kept on slopes

    [NotAuthored]
    public AIBrainStatus? brainStatus;

    [NotAuthored]
    public float currentMoveSpeed; // metres per second, over the ground

    [Authored]
    string brainFilter = brainFilterDefault;

    bool brainFilterLatch;
    CharController? myCharController;
    Vector3 vPreviousPosition;

    /// <summary>The group that the manager lists it in. It can't change after it has been read or set.</summary>
    public string BrainFilter
    {
        get
        {
            brainFilterLatch = true;
            return brainFilter;
        }
        set
        {
            if (brainFilterLatch)
                Log.Error("Brain Filter cannot be changed once latched", this);
            else
                (brainFilter, brainFilterLatch) = (value, true);
        }
    }

    public CharController? ownerChar =>
        myCharController.Alive() ? myCharController : myCharController = Get<CharController>();

    public SceneObject ownerObject => SceneObject;

    public abstract bool IsDead();

    public virtual void StartUpBrain()
    {
        AIBrainManager.Instance.AddBrain(this);
        brainStatus = SceneObject.GetOrAdd<AIBrainStatus>();
        brainStatus.CurrentState = AIBrainStatus.Status.Passive;
        vPreviousPosition = Transform.Position;
    }

    public void OnComponentAdd<T>(T comp)
        where T : Component
    {
        if (comp is CharController character)
            myCharController = character;
    }

    public bool CanHitBrain(HitInfo hitInfo)
    {
        if (!SceneObject.ActiveInHierarchy)
            return false;
        var can = true;
        foreach (var action in Actions)
            can &= action.CanActionProcessHit(hitInfo);
        return can;
    }

    /// <summary>Offers a hit to each action in turn, until one of them keeps it.</summary>
    public void HitBrain(HitInfo hitInfo)
    {
        if (!SceneObject.ActiveInHierarchy)
            return;
        foreach (var action in Actions)
        {
            if (action.ActionProcessHit(hitInfo))
                return;
        }
    }

    public virtual void KillMe(HitInfo? hitInfo) => ownerChar?.Kill();

    public void HandleRemoval() => ownerChar?.SetFlaggedForRemoval();

    public virtual void CleanUpMarkUps() { }

    public virtual void ReturnToPoolCleanUp() { }

    void IPauseable.OnPause(bool doPause) => Enabled = !doPause;

    void IPoolRecycleable.PoolObject_Warmup() { }

    void IPoolRecycleable.PoolObject_Start() { }

    void IPoolRecycleable.PoolObject_OnDestroy()
    {
        foreach (var action in Actions)
            action.OnPoolObjectDestroy();
        ReturnToPoolCleanUp();
    }

    protected override void OnDestroyed()
    {
        if (AIBrainManager.ValidInstance())
            AIBrainManager.Instance.RemoveBrain(this);
    }

    void CalculateCurrentMoveSpeed()
    {
        // While time stands still, the last speed is kept.
        if (Time.Delta > 0)
            currentMoveSpeed = Bearing.Distance(vPreviousPosition, Transform.Position) / Time.Delta;
        vPreviousPosition = Transform.Position;
    }
}
