// How the time moves on.
public partial class TimeModifier
{
    /// <summary>The modifier that governs an object: its own, or the nearest above it, or the root.</summary>
    public static ITimeModifier GetTimeModifier(SceneObject go) => FindFor(go) ?? (ITimeModifier)new TimeModifierRoot();

    internal static TimeModifier? FindFor(SceneObject? go) =>
        go?.GetAbove<TimeModifier>(includeInactive: true) ?? TimeManager.RootTimeModifier();

    /// <summary>Brings the values up to this frame; once they are, it does nothing.</summary>
    public void CalculateValues()
    {
        if (frame != TimeManager.FrameCount)
            Compute(advance: frame != Never); // the first frame shows the start
    }

    /// <summary>Goes to a time, and runs on from there in the next frame.</summary>
    public void SetLocalTime(float localtime)
    {
        Adjust(localtime);
        Seeks++;
        SoughtTime = time;
    }

    /// <summary>Sets the time right by a little, which is no reason to notice it.</summary>
    internal void Adjust(float localtime)
    {
        localTime = localtime;
        Compute(advance: false);
    }

    void Compute(bool advance)
    {
        if (IsDelayed)
            return;
        frame = TimeManager.FrameCount;
        var above = Parent();
        above?.CalculateValues();
        if (above != null && InheritMethod == InheritMethods.FromParent)
        {
            localTime = above.time;
            deltaTime = Limited(above.deltaTime);
        }
        else
        {
            deltaTime = Limited((TimeScale + randomScale) * (above?.deltaTime ?? ClockDelta));
            if (advance && InheritMethod != InheritMethods.Managed)
                localTime += deltaTime;
        }
        if (ClampMode == ClampModes.Clamp)
            localTime = float.Clamp(localTime, 0, float.Max(0, clampEndTime - clampStartTime));
        time = DecodeTime(clampStartTime, clampEndTime, ClampMode, localTime, out increments);
    }

    TimeModifier? Parent()
    {
        if (InheritMethod == InheritMethods.Local || deltaTimeMode == DeltaTimeModes.Realtime)
            return null;
        if (!parent.Alive())
            parent = FindFor(Transform.Parent?.SceneObject);
        return parent;
    }

    float ClockDelta =>
        deltaTimeMode == DeltaTimeModes.Realtime ? TimeManager.RealtimeDeltaTime : TimeManager.DeltaTime;

    float Limited(float delta) =>
        deltaTimeMode == DeltaTimeModes.Clamp ? float.Min(delta, TimeManager.MaximumDeltaTime) : delta;

    /// <summary>Where a time falls in a window from start to end.</summary>
    /// <param name="localTime">Counted from the start.</param>
    /// <param name="increments">How often the window has been passed, when it repeats or turns back.</param>
    public static float DecodeTime(
        float startTime,
        float endTime,
        ClampModes clampType,
        float localTime,
        out int increments
    )
    {
        increments = 0;
        var length = endTime - startTime;
        if (clampType <= ClampModes.Linear)
            return startTime + localTime;
        if (length <= 0)
            return startTime;
        if (localTime >= 0 && localTime < length)
            return startTime + localTime;
        if (clampType == ClampModes.Clamp)
            return float.Clamp(startTime + localTime, startTime, endTime);
        increments = (int)(localTime / length);
        var rest = localTime - length * increments;
        return clampType == ClampModes.PingPong && int.IsOddInteger(increments) ? endTime - rest : startTime + rest;
    }

    protected override void OnWake()
    {
        frame = Never;
        randomScale = GlobalRandom.Value * timeScaleRandom;
        delayLeft = startDelay < 0 ? GlobalRandom.Value * -startDelay : startDelay;
    }

    protected override void OnFrame()
    {
        if (IsDelayed)
            delayLeft -= Limited(ClockDelta);
        else
            CalculateValues();
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() { }

    /// <summary>The next use of the object starts like the first.</summary>
    public void PoolObject_OnDestroy()
    {
        parent = null;
        localTime = time = deltaTime = 0;
        increments = 0;
        OnWake();
    }
}
