using static AnimActionSMB;

namespace Vaskel.Content.Characters;

/// <summary>
/// What everybody on foot can do, as the states that brains ask for: stand, walk, halt, look round, start at a shot,
/// run and die. What he does when he stands alarmed is left to the callers.
/// </summary>
sealed class Repertoire
{
    const float Moving = 0.1f; // of "moveBlend"
    const float Alarmed = 0.5f; // of "alerted"

    /// <param name="arms">What his arms do if he holds something.</param>
    /// <param name="tense">What he does when he is alarmed and has nowhere to go.</param>
    /// <param name="freezes">Whether he stands in the snow.</param>
    /// <param name="smokes">Whether he can. At an alarm he drops his cigarette.</param>
    public Repertoire(
        string name,
        Movement stand,
        Gait walk,
        Movement run,
        Motion tense,
        Action<Pose, float>? arms = null,
        bool freezes = false,
        bool smokes = false
    )
    {
        Controller = Parameters(name);
        Body = Controller.Layer("Fullbody").WithIk();
        Idle = Body.State("Idle", stand.ToClip());
        Walk = Body.State("Walk", walk.Walk().Do(arms ?? walk.SwingArms).ToClip());
        var start = Frightened.Start(arms);
        if (smokes)
            start.Call(0.1f, nameof(AnimEventProxy.OnAnimEvent_AIBrainHandler), "resetProp");
        Start = Body.State("Start", start.ToClip()).AtSpeed(1.5f);
        Run = Body.State("Run", Motion.Along("walkSprint", (0, Walk.motion.clip!), (1, run.ToClip())));
        Arrive = Body.State("Arrive", Turning.Halt(arms).ToClip()).AtSpeed(1.6f).With(new BlendToVantageSMB());
        Tense = Body.State("Tense", tense);
        AddCalmLife(arms);
        AddFidgets(arms, freezes);
        if (smokes)
            Add(Activity.Smoke, Smoking.Smoke(arms).ToClip());
        AddAlarm();
        AddDeath();
    }

    public AnimatorController Controller { get; }

    public AnimatorLayer Body { get; }

    public AnimatorState Idle { get; }

    public AnimatorState Walk { get; }

    public AnimatorState Start { get; }

    public AnimatorState Run { get; }

    /// <summary>Comes to rest on his marker.</summary>
    public AnimatorState Arrive { get; }

    public AnimatorState Tense { get; }

    /// <summary>Adds an activity that replaces standing idle if his behaviour asks for it.</summary>
    public void Add(Activity activity, AnimationClip clip, float fade = 0.45f)
    {
        var state = Calm(Body.State(activity.ToString(), clip)).With(new StandAboutSMB());
        Idle.To(state).WhenEqual("jumpIdle", (int)activity).Fading(fade);
    }

    /// <summary>Makes him come to rest from a state in which he runs.</summary>
    public AnimatorState ArrivesFrom(AnimatorState state)
    {
        state.To(Arrive).WhenBelow("moveBlend", Moving).Fading(0.15f);
        return state;
    }

    /// <summary>Makes him run on from a state as soon as he has somewhere to go.</summary>
    public AnimatorState RunsFrom(AnimatorState state)
    {
        state.To(Run).WhenAbove("moveBlend", Moving).Fading(0.25f);
        return state;
    }

    static AnimatorController Parameters(string name) =>
        new AnimatorController(name)
            .Float("moveBlend") // 0 stands, anything above walks or runs
            .Float("walkSprint")
            .Float("stoodUp", 1) // 0 kneels
            .Float("alerted")
            .Float("alertedBlend")
            .Float("blendToTarget") // how much of the way onto his marker he covers in this frame
            .Int("jumpIdle")
            .Float("extendedIdleType") // the number of a fidget; 0 for none
            .Int("animActionType", (int)AnimActionType.NONE)
            .Trigger("trAction")
            .Trigger("trDeath");

    // A state that he leaves when he is alarmed, has an action to do, or sets off.
    AnimatorState Calm(AnimatorState state)
    {
        state.To(Start).WhenAbove("alerted", Alarmed).Fading(0.08f);
        state.transitions.Add(
            new AnimatorTransition { to = "Action" }
                .When("trAction")
                .Fading(0.3f)
        );
        if (state != Walk)
            state.To(Walk).WhenAbove("moveBlend", Moving).Fading(0.25f);
        return state;
    }

    void AddCalmLife(Action<Pose, float>? arms)
    {
        var action = Body.State("Action", Standing.LookRound(arms).ToClip())
            .With(new AnimActionSMB { actionTypeOnEnter = AnimActionType.ACTION });
        var halt = Calm(Body.State("Halt", Turning.Halt(arms).ToClip()));
        Calm(Idle);
        Calm(Walk).To(halt).WhenBelow("moveBlend", Moving).Fading(0.2f);
        halt.To(Idle).After().Fading(0.3f);
        action.To(Start).WhenAbove("alerted", Alarmed).Fading(0.08f);
        action.To(Idle).After().Fading(0.2f);
    }

    void AddFidgets(Action<Pose, float>? arms, bool freezes)
    {
        var fidgets = Fidgets.Of(arms, freezes).ToList();
        Idle.With(new StandAboutSMB { fidgets = fidgets.Count });
        foreach (var (i, fidget) in fidgets.Index())
        {
            var state = Calm(Body.State(fidget.Name, fidget.ToClip()));
            Idle.To(state).WhenEqual("extendedIdleType", i + 1).Fading(0.4f);
            state.To(Idle).After().Fading(0.4f);
        }
    }

    void AddAlarm()
    {
        Start.To(Run).After(0.55f).WhenAbove("moveBlend", Moving).Fading(0.25f);
        Start.To(Tense).After(0.8f).Fading(0.35f);
        RunsFrom(Arrive);
        ArrivesFrom(Run);
        Run.To(Walk).WhenBelow("alerted", Alarmed).Fading(0.3f);
        Arrive.To(Tense).After().Fading(0.3f);
        RunsFrom(Tense).To(Idle).WhenBelow("alerted", Alarmed).Fading(0.7f);
    }

    // Usually his ragdoll takes over at once. If he kneels in slow motion, a clip throws him back first.
    void AddDeath()
    {
        var sink = Frightened.KeelOver().Call(0.3f, nameof(AnimEventProxy.OnAnimEvent_MessageRelay), "ragdoll");
        var death = Body.State(
            "Death",
            Motion.Along("stoodUp", (0, sink.ToClip()), (1, Frightened.TakeHit().ToClip()))
        );
        Body.FromAny(death).When("trDeath").Fading(0.1f);
    }
}
