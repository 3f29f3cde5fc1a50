// How the time advances.
public partial class TimeModifier
{
    /// <summary>Updates the values for this frame, unless that has been done.</summary>
    public void CalculateValues()
    {
        if (IsDelayed || frame == TimeManager.FrameCount)
            return;
        frame = TimeManager.FrameCount;
        if (InheritMethod == InheritMethods.Managed)
            Rest();
        if (FindParent() is { } above)
            Follow(above);
        else
            RunAlone();
        if (ClampMode == ClampModes.Clamp)
            localTime = float.Clamp(localTime, 0, float.Max(0, clampEndTime - clampStartTime));
        time = DecodeTime(clampStartTime, clampEndTime, ClampMode, localTime, out increments);
    }

    /// <summary>Makes the values be recalculated when they are next read, even within this frame.</summary>
    public void InvalidateCacheTimeStamp() => frame = Never;

    /// <summary>Continues from another modifier's time, with its rate and window.</summary>
    public void Copy(TimeModifier mod)
    {
        TimeScale = mod.TimeScale;
        TimeScaleRandom = mod.TimeScaleRandom;
        randomScale = mod.randomScale;
        (startDelay, waited) = (mod.startDelay, mod.waited);
        (ClampMode, clampStartTime, clampEndTime) = (mod.ClampMode, mod.clampStartTime, mod.clampEndTime);
        (InheritMethod, parent) = (mod.InheritMethod, mod.parent);
        Adjust(mod.LocalTime);
    }

    /// <summary>Jumps to a time, and runs on from there in the next frame.</summary>
    public void SetLocalTime(float localtime)
    {
        Adjust(localtime);
        Seeks++;
        if (IsDelayed)
            Sought = (DecodeTime(clampStartTime, clampEndTime, ClampMode, localtime, out var passed), passed);
        else
            Sought = (time, increments);
    }

    /// <summary>Corrects the time slightly without counting as a jump.</summary>
    internal void Adjust(float localtime)
    {
        localTime = localtime;
        Rest();
        InvalidateCacheTimeStamp();
        CalculateValues();
    }

    void Rest()
    {
        deltaTime = 0;
        rests = true;
    }

    void Follow(TimeModifier above)
    {
        above.CalculateValues();
        if (InheritMethod == InheritMethods.FromParent)
        {
            localTime = above.time;
            deltaTime = DecodeDeltaTime(above.deltaTime, deltaTimeMode);
            return;
        }
        localTime += deltaTime; // from the last frame
        deltaTime = DecodeDeltaTime(InternalTimeScale * above.deltaTime, deltaTimeMode);
    }

    void RunAlone()
    {
        if (!rests)
        {
            deltaTime = InternalTimeScale * DecodeDeltaTime(deltaTimeMode);
            localTime += deltaTime;
        }
        rests = false;
        if (InheritMethod != InheritMethods.Local)
            parent = TimeManager.RootTimeModifier(); // from the next frame on
    }

    TimeModifier? FindParent()
    {
        if (InheritMethod == InheritMethods.Local)
            return null;
        if (!parent.Alive())
            parent = Transform.Parent?.SceneObject.GetAbove<TimeModifier>(includeInactive: true);
        return parent;
    }

    /// <summary>The length of this frame, as a mode counts it.</summary>
    public static float DecodeDeltaTime(DeltaTimeModes mode) =>
        mode == DeltaTimeModes.Realtime ? TimeManager.RealtimeDeltaTime : DecodeDeltaTime(TimeManager.DeltaTime, mode);

    public static float DecodeDeltaTime(float deltaTime, DeltaTimeModes mode) =>
        mode == DeltaTimeModes.Clamp ? float.Min(deltaTime, TimeManager.MaximumDeltaTime) : deltaTime;

    /// <summary>Maps a time into a window from start to end.</summary>
    /// <param name="localTime">Counted from the window's start.</param>
    /// <param name="increments">How often the window has been passed, if it repeats or turns back.</param>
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
        rests = true;
        waited = 0;
        randomScale = GlobalRandom.Value * TimeScaleRandom;
        if (startDelay < 0)
            startDelay *= -GlobalRandom.Value;
        if (deltaTimeMode == DeltaTimeModes.Realtime)
            EnableRealtimeUpdate = true;
    }

    protected override void OnFrame()
    {
        if (IsDelayed)
            waited += DecodeDeltaTime(deltaTimeMode);
        else
            CalculateValues();
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() { }

    /// <summary>Makes the object's next use start like the first.</summary>
    public void PoolObject_OnDestroy()
    {
        Reset();
        OnWake();
    }

    /// <summary>Returns to the start, and looks for the modifier above again.</summary>
    public void Reset()
    {
        parent = null;
        localTime = time = deltaTime = 0;
        increments = 0;
        InvalidateCacheTimeStamp();
    }
}
