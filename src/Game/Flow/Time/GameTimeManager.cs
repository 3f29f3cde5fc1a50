/// <summary>
/// Lets parts of the game run at their own speeds, each with a name. Three of them together set the engine's speed; the
/// others only matter to code that asks for them.
/// </summary>
[RunOrder(100)] // after everything that may set a speed in the late frame
public sealed class GameTimeManager : MonoSingletonAuto<GameTimeManager>
{
    public const string globalTimeContextID = "EngineTime";
    public const string slowMoPowerTimeContextID = "SlowMoTime";
    public const string slowMoBreachTimeContextID = "SlowMoBreach";
    public const string projectileTimeContextID = "ProjectileTime";
    public const string projectileVFXTimeContextID = "ProjectileVFXTime";
    public const string impactCameraTimeContextID = "ImpactCameraTime";

    const float FixedStep = 0.02f;
    const float SlowFixedStep = 0.002f; // otherwise bodies would jerk in slow motion

    readonly Dictionary<string, TimeContext> timeContextMap = [];
    readonly List<TimeContext> engineContexts = [];
    float ooTimeScale = 1;

    public override void OnCreate() => SetTimeScale(projectileVFXTimeContextID, 0.1f);

    /// <summary>Accepts any name, and creates the context on first use.</summary>
    public TimeContext Context(string ctx)
    {
        if (timeContextMap.TryGetValue(ctx, out var context))
            return context;
        timeContextMap[ctx] = context = new TimeContext();
        if (ctx is globalTimeContextID or slowMoPowerTimeContextID or slowMoBreachTimeContextID)
            engineContexts.Add(context);
        return context;
    }

    public float TimeScale(string context) => Context(context).timeScale;

    /// <summary>The length of this frame in seconds, at that context's speed.</summary>
    public float DeltaTime(string context) => Context(context).deltaTime;

    /// <summary>Whether anything slows the engine down.</summary>
    public bool InSlowMo() => engineContexts.Exists(static context => context.timeScale < 1);

    /// <summary>Whether this does.</summary>
    public bool InSlowMo(string context) => TimeScale(context) < 1;

    /// <summary>The engine's speed changes in the late frame.</summary>
    public void SetTimeScale(string context, float value)
    {
        var changed = Context(context);
        changed.timeScale = MathF.Max(value, 0);
        changed.Update();
    }

    /// <summary>The factor from engine seconds to real ones; 1 while the engine is stopped.</summary>
    public float TimeScalarReal() => ooTimeScale;

    public float TimeScalarPlayer() => PlayerController.GetActivePlayer()?.GetTimeScalar() ?? 1;

    public float AccumulateEngineTime()
    {
        var scale = 1f;
        foreach (var context in engineContexts)
            scale *= context.timeScale;
        return scale;
    }

    public void RefreshEngineTime()
    {
        var scale = AccumulateEngineTime();
        ooTimeScale = scale == 0 ? 1 : 1 / scale;
        Time.Scale = scale;
        Time.FixedStep = scale < 1 ? SlowFixedStep : FixedStep;
    }

    /// <summary>Ends every pause and slow motion.</summary>
    public void ResetEngineTime()
    {
        foreach (var context in engineContexts)
            context.timeScale = 1;
    }

    protected override void OnLateFrame()
    {
        foreach (var context in timeContextMap.Values)
            context.Update();
        if (engineContexts.Count > 0)
            RefreshEngineTime();
    }

    /// <summary>One speed, and the length of a frame at that speed.</summary>
    public sealed class TimeContext
    {
        public float timeScale = 1;
        public float unscaledDeltaTime = Time.UnscaledDelta;
        public float deltaTime = Time.Delta;

        public void Update()
        {
            unscaledDeltaTime = Time.UnscaledDelta;
            deltaTime = unscaledDeltaTime * timeScale;
        }
    }
}
