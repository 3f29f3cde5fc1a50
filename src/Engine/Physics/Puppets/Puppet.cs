namespace Vaskel;

/// <summary>
/// Bodies and joints in the shape of a character, below this object, each named after its bone. They follow the
/// character while it lives. When it dies, they take over from the animation, fall, and come to rest.
/// </summary>
public class Puppet : ScriptComponent
{
    // Newton metres per kilogram of a limb: enough to hold a pose, not to stand up.
    const float Strength = 20;

    // Two successive poses show how fast the character is moving when it dies.
    const int PosesToWatch = 2;

    // Metres a second that one push may give to one limb. More would tear a hand off its joint.
    const float HardestKick = 8;

    // Seconds, since a body at the top of its bounce is slow too.
    const float RestBeforeFreezing = 0.4f;

    // Limbs that lie on each other or are stuck may tremble for ever. After these seconds, they are stopped.
    const float LongestTremble = 2;
    const float LyingSpace = 0.5f; // metres around a place; a trunk that stays within them is only trembling

    public Transform? targetRoot; // the animated skeleton

    [Authored]
    PuppetMode mode;

    readonly List<Muscle> muscles = [];
    PuppetSettings settings = new();
    float deadTime,
        lyingTime,
        restTime;
    Vector3 lyingPlace;
    int posesSeen;

    public PuppetMode Mode
    {
        get => mode;
        set
        {
            if (mode == value)
                return;
            mode = value;
            if (Awake)
                SwitchMode();
        }
    }

    public PuppetState State { get; private set; }

    /// <summary>Dead, but the bodies still follow the animation. Pushes wait until they fall.</summary>
    internal bool IsAboutToFall => mode == PuppetMode.Active && State != PuppetState.Alive && !Falls;

    /// <summary>Whether the bodies have taken over from the animation.</summary>
    bool Falls => posesSeen == PosesToWatch;

    /// <summary>From 0 to 1: how far the muscles have let go.</summary>
    float Slackness => deadTime < settings.killDuration ? deadTime / settings.killDuration : 1;

    /// <summary>Makes the character die, with the default settings if none are given.</summary>
    public void Kill(PuppetSettings? how = null)
    {
        settings = how ?? new PuppetSettings();
        if (State != PuppetState.Alive)
            return;
        posesSeen = 0;
        Enter(PuppetState.Dead);
    }

    /// <summary>Gives the skeleton back to the animation.</summary>
    public void Resurrect()
    {
        if (State == PuppetState.Alive)
            return;
        GiveBack();
        Enter(PuppetState.Alive);
    }

    /// <summary>Spreads what a limb can't take of a push over the whole body, and returns the limb's share.</summary>
    internal Vector3 Cushion(RigidBody limb, Vector3 impulse)
    {
        var most = HardestKick * limb.Mass;
        if (impulse.Length() <= most)
            return impulse;
        var own = impulse.Normalised() * most;
        var gain = (impulse - own) / muscles.Sum(static muscle => muscle.Body.Mass);
        foreach (var muscle in muscles)
            muscle.Body.Velocity += gain;
        return own;
    }

    /// <summary>
    /// Whether the puppet's bodies ignore a collider. The character's own shapes, on its bones and around it, move with
    /// the bodies, and would push them for ever.
    /// </summary>
    internal bool PassesThrough(Collider other)
    {
        if (other.carrier != null)
            return other.carrier.puppet == this && !settings.enableInternalCollisionsOnKill;
        return targetRoot.Alive()
            && (
                other.Transform.IsBelow(targetRoot)
                || (other.SceneObject.Layer == SceneObject.Layer && targetRoot.IsBelow(other.Transform))
            );
    }

    protected internal override void OnWake()
    {
        foreach (var body in SceneObject.GetAllBelow<RigidBody>(includeInactive: true))
        {
            if (targetRoot.Alive() && FindBone(targetRoot, body.Name) is { } bone)
                muscles.Add(new Muscle(body, bone));
            else
                Log.Warning(
                    $"[PUPPET] {Name} has a body {body.Name}, but its skeleton no such bone; it stays still",
                    body
                );
            body.IsKinematic = true;
            body.puppet = this;
        }
        foreach (var muscle in muscles)
            muscle.Carrier = muscles.Find(other => other.Body == muscle.Joint?.ConnectedBody);
        SwitchMode();
    }

    /// <summary>Applies a new mode to the bodies.</summary>
    protected virtual void SwitchMode()
    {
        if (mode != PuppetMode.Active)
            GiveBack();
        foreach (var muscle in muscles)
            muscle.Body.SceneObject.Active = mode != PuppetMode.Disabled;
        if (mode != PuppetMode.Disabled)
            FollowAnimation();
    }

    /// <summary>Called on every change between alive, dead and frozen.</summary>
    protected virtual void SwitchState() { }

    /// <summary>Lets the bodies begin to fall, at the speed of the animation.</summary>
    protected virtual void AliveToDead()
    {
        deadTime = lyingTime = restTime = 0;
        foreach (var muscle in muscles)
        {
            muscle.Joint?.HasLimits = settings.enableAngularLimitsOnKill;
            muscle.Body.AngularDrag = settings.deadMuscleDamper;
            muscle.LetGo(Time.Delta);
        }
        foreach (var muscle in muscles)
            muscle.Body.CatchUpOnPushes();
    }

    protected internal override void OnFixedStep()
    {
        if (!Falls || muscles.Count == 0)
            return;
        deadTime += Time.FixedStep;
        if (State == PuppetState.Dead)
        {
            // While the muscles still hold it up, a standing body is as still as a lying one.
            if (Slackness == 1 && HasComeToRest())
                Freeze();
            else
                Weaken();
        }
        else if (!settings.freezePermanently && muscles.Exists(static muscle => !muscle.Body.IsSleeping))
        {
            lyingTime = 0;
            Enter(PuppetState.Dead);
        }
    }

    protected internal override void OnLateFrame()
    {
        if (mode == PuppetMode.Disabled)
            return;
        if (Falls)
            LeadSkeleton();
        else if (State == PuppetState.Alive || mode == PuppetMode.Kinematic)
            FollowAnimation();
        else if (posesSeen == 0 || Time.Delta > 0)
            WatchAnimation();
    }

    void WatchAnimation()
    {
        posesSeen++;
        if (Falls)
            AliveToDead();
        else
            FollowAnimation();
    }

    void FollowAnimation()
    {
        foreach (var muscle in muscles)
            muscle.FollowBone();
    }

    void LeadSkeleton()
    {
        foreach (var muscle in muscles)
            muscle.WatchBone();
        foreach (var muscle in muscles)
            muscle.LeadBone();
    }

    void GiveBack()
    {
        foreach (var muscle in muscles)
            muscle.Body.earlyPushes = null;
        if (!Falls)
            return;
        posesSeen = 0;
        foreach (var muscle in muscles)
            muscle.TakeBack();
    }

    void Weaken()
    {
        var weight = Blend.Linear(1, settings.deadMuscleWeight, Slackness);
        foreach (var muscle in muscles)
        {
            muscle.Reunite();
            muscle.Pull(Strength * muscle.Body.Mass * weight, Slackness);
        }
    }

    bool HasComeToRest()
    {
        var fastest = 0f;
        foreach (var muscle in muscles)
            fastest = MathF.Max(fastest, muscle.Body.Velocity.LengthSquared());
        restTime = fastest <= settings.maxFreezeSqrVelocity ? restTime + Time.FixedStep : 0;
        var trunk = muscles[0].Body.Transform.Position;
        lyingTime += Time.FixedStep;
        if (Vector3.Distance(trunk, lyingPlace) > LyingSpace)
            (lyingPlace, lyingTime) = (trunk, 0);
        return restTime >= RestBeforeFreezing || lyingTime >= LongestTremble;
    }

    void Freeze()
    {
        foreach (var muscle in muscles)
            muscle.Body.Velocity = muscle.Body.AngularVelocity = Vector3.Zero;
        muscles[0].Body.Sleep();
        foreach (var muscle in muscles)
            muscle.Body.IsKinematic = settings.freezePermanently;
        if (muscles[0].Body.IsSleeping)
            Enter(PuppetState.Frozen);
    }

    void Enter(PuppetState state)
    {
        State = state;
        SwitchState();
    }

    internal static Transform? FindBone(Transform root, string name) => root.Name == name ? root : root.FindBelow(name);
}
