/// <summary>Runs from one number of seconds to another, up or down, and raises an event at the end.</summary>
public sealed class TriggerTimer : Trigger
{
    public enum Mode
    {
        Stopped = 0,
        Running = 1,
    }

    public float initialValue;
    public float targetValue = 1;
    public bool loop;
    public bool resetOnStart = true;
    public Mode state;

    float currentValue;

    [TriggerFunction]
    public void StartTimer()
    {
        state = Mode.Running;
        if (resetOnStart)
            ResetTimer();
    }

    [TriggerFunction]
    public void StopTimer() => state = Mode.Stopped;

    [TriggerFunction]
    public void ResetTimer() => currentValue = initialValue;

    protected override void OnWake() => ResetTimer();

    protected override void OnFrame()
    {
        // Nothing is raised if the start equals the target, and a timer that ran out without
        // looping needs a reset to run again.
        if (state != Mode.Running || currentValue == targetValue)
            return;
        // Moves towards the target in either direction by at most one frame's time and lands on it
        // exactly, so the equality tests work: from 0.95 to 1 with a step of 0.1, the limits are
        // 0.85 and 1.05, which gives 1.
        currentValue = Math.Clamp(targetValue, currentValue - Time.Delta, currentValue + Time.Delta);
        Raise("OnNotifyTime(float)", currentValue);
        if (currentValue != targetValue)
            return;
        Raise("OnTimeUp");
        if (loop)
            ResetTimer();
        else
            StopTimer();
    }
}
